using static Game.LevelUpChoiceType;

namespace Tests;

public class AttackSlotTests : AttackPlay
{
    readonly AttackSlotManager slots = new();
    readonly List<string> news = [];

    void Begin()
    {
        slots.OnAttackEquipped += (attack, slot) => news.Add($"{attack.Type} in {slot}");
        slots.OnAttackLeveled += attack => news.Add($"{attack.Type} Lv{attack.level}");
        slots.OnSlotsChanged += () => news.Add("slots");
        player.Add(slots);
        Step();
    }

    string Loadout => string.Join(" ", Enumerable.Range(0, 10).Select(slot => slots.GetAttackInSlot(slot)?.Type.ToString() ?? "-"));

    string TakeNews()
    {
        string told = string.Join(", ", news);
        news.Clear();
        return told;
    }

    [Fact]
    public void Cards_fill_change_and_strengthen_the_slots()
    {
        Begin();
        Assert.Equal("Punch in 0", TakeNews());
        slots.ApplyChoice(new() { choiceType = EquipNew, attackType = AttackType.Fire });
        slots.ApplyChoice(new() { choiceType = EquipNew, attackType = AttackType.Wind });
        slots.ApplyChoice(new() { choiceType = EquipNew, attackType = AttackType.Earth });
        slots.ApplyChoice(new() { choiceType = LevelUpExisting, attackType = AttackType.Fire, slotIndex = 1 });
        slots.ApplyChoice(new() { choiceType = LevelUpExisting, slotIndex = 7 });
        slots.ApplyChoice(new() { choiceType = LevelUpExisting });
        slots.ApplyChoice(new() { choiceType = Skip });
        slots.ApplyChoice(new() { choiceType = SwapWeapon, attackType = AttackType.Hammer, slotIndex = 0 });
        Assert.Equal("Fire in 1, Wind in 2, Fire Lv2, Hammer in 0", TakeNews());
        Assert.Equal("Hammer Fire Wind - - - - - - -", Loadout);
        Step();
        Assert.Equal(3, player.GetAll<BaseAttack>().Count);

        slots.ClearForNewRun();
        Assert.Equal("Punch in 0, slots", TakeNews());
        Assert.Equal("Punch - - - - - - - - -", Loadout);
        Assert.Equal((AttackType.Punch, 1), (slots.GetSlot0AttackType(), slots.GetAttackInSlot(0)!.level));
        Assert.Equal((null, null), (slots.GetAttackInSlot(-1), slots.GetAttackInSlot(10)));
        Step();
        Assert.Single(player.GetAll<BaseAttack>());
    }

    [Fact]
    public void The_account_opens_slots_in_the_middle_of_a_run()
    {
        var (progress, stats) = (World.Add(new MetaProgression()), player.Add(new PlayerStats()));
        Begin();
        TakeNews();
        for (int i = 0; i < 3; i++) slots.ApplyChoice(new() { choiceType = EquipNew, attackType = AttackType.Fire + i });
        Assert.Equal((3, "Punch Fire Water - - - - - - -"), (slots.activeAttackSlots, Loadout));
        TakeNews();
        progress.creditedLevel = Balance.attackSlotInterval;
        stats.SyncSlotsFromProgression();
        Assert.Equal((4, "slots"), (slots.activeAttackSlots, TakeNews()));
        slots.ApplyChoice(new() { choiceType = EquipNew, attackType = AttackType.Earth });
        Assert.Equal("Earth in 3", TakeNews());
    }

    [Fact]
    public void Developers_choose_what_he_starts_with()
    {
        (Balance.testLoadoutEnabled, Balance.testAttackLevel) = (true, 4);
        (Balance.testSlot0Weapon, Balance.testSlot2Attack) = (AttackType.Lance, AttackType.Light);
        Begin();
        Assert.Equal("Lance - Light - - - - - - -", Loadout);
        Assert.Equal((4, 4), (slots.GetAttackInSlot(0)!.level, slots.GetAttackInSlot(2)!.level));
        Balance.waveTest.bossTestOnStart = true;
        slots.ClearForNewRun();
        Assert.Equal("Punch Lightning - - - - - - - -", Loadout);
        Assert.True(slots.GetAttackInSlot(1)!.IsMaxLevel());
    }
}
