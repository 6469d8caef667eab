using static Game.LevelUpChoiceType;

namespace Tools;

/// <summary>The cards of a new level: every kind, on a large and on a small screen, as they are dealt, chosen and taken.</summary>
sealed class Cards : Shot
{
    static readonly LevelUpChoice[] choices =
    [
        new()
        {
            attackType = AttackType.Fire, displayName = "★ Flame Burst", description = "Fire mana erupts outward, scorching all nearby enemies.",
            color = new(1, 0.4, 0.1), dmgAfter = 18, cooldown = 2.4f, range = 4, statTag = "INT",
        },
        new()
        {
            choiceType = LevelUpExisting, slotIndex = 0, displayName = "Punch → Lv4", description = "A flurry of punches that push enemies back.",
            color = new(1, 0.8, 0.4), dmgBefore = 12, dmgAfter = 15.36f, cooldownBefore = 0.8f, cooldown = 0.8f,
            rangeBefore = 2.5f, range = 2.8f, statTag = "STR",
        },
        new()
        {
            isPerk = true, perkType = PerkType.VacuumStone, displayName = "◆ Vacuum Stone", color = new(0.3, 0.1, 0.5),
            statsPreview = "Lv1 | x1.3 range  x1.1 XP",
            description = "A mana stone infused with Gravity mana. 1.3x XP pickup range, 1.1x XP per orb.",
        },
        new()
        {
            attackType = AttackType.Gravity, displayName = "★ Gravity Well", color = new(0.5, 0.3, 0.8),
            description = "A singularity that drags enemies in and crushes them.",
            dmgAfter = 6, cooldown = 7, range = 9, statTag = "INT", mechanicsText = "PULL 8  •  TGT 5  •  DUR 1.5s  •  RATE 0.5s  •  CRUSH ×2  •  STUN 1s",
        },
        new()
        {
            attackType = AttackType.SwordShield, choiceType = SwapWeapon, slotIndex = 0, displayName = "Sword & Shield", color = new(0.6, 0.7, 0.85),
            description = "Slash with the sword, block with the shield.", dmgAfter = 22, cooldown = 0.9f, range = 3, statTag = "STR",
        },
        new() { choiceType = Skip, displayName = "SKIP", description = "No roll this time.", color = Color.Gray(0.4) },
    ];

    public override (int, int) Size => (1920, 1080);

    protected override void Build() => HeadlessRun.Begin(seed: 1);

    protected override void Play()
    {
        var experience = ExperienceSystem.Instance!;
        experience.JumpToLevel(5);
        AttackSlotManager.Instance!.GetAttackInSlot(0)!.level = 3;
        LevelUpUI.Instance!.ShowChoices([.. choices[..3]]);
        Step(0.1f);
        Take("dealt");
        Step(1.2f);
        Take("large");
        TakeAt(1280, 720, "small");
        TakeAt(1440, 1080, "old");
        Input.Press(Key.Digit2);
        Step(1);
        Take("held");
        Input.Release(Key.Digit2);
        LevelUpUI.Instance.ShowChoices([.. choices[3..]]);
        Step(1);
        Take("others");
        TakeAt(1280, 720, "others-small");
        LevelUpUI.Instance.OnCardClicked(0);
        Step(0.2f);
        Take("taken");

        Step(0.5f);
        experience.GainXP(experience.XPRequiredForNextLevel * 9 / 4);         // two levels
        Step(1);
        LevelUpUI.Instance.OnCardClicked(1);
        Step();
        Take("next");
        Step(0.1f);
        Take("turning");
    }
}
