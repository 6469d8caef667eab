namespace Tools;

/// <summary>The strip of what the Guardian carries: as he starts, then three times as large with more in it.</summary>
sealed class Slots : Shot
{
    public override (int, int) Size => (1920, 1080);

    protected override void Build() => HeadlessRun.Begin(seed: 1);

    protected override void Play()
    {
        var slots = AttackSlotManager.Instance!;
        Take("start");
        World.Root["SlotContainer"].LocalScale = new(3);
        Equip(AttackType.Fire);
        Equip(AttackType.Gravity);
        for (int i = 0; i < 4; i++) PerkManager.Instance!.AcquirePerk(PerkType.VacuumStone);
        Step(0.1f);
        Take("more");
        while (!slots.GetAttackInSlot(0)!.IsMaxLevel()) slots.ApplyChoice(new() { choiceType = LevelUpChoiceType.LevelUpExisting, slotIndex = 0 });
        for (int i = 0; i < 10; i++) PerkManager.Instance!.AcquirePerk(PerkType.QuickStone);
        for (int i = 1; i <= 3; i++)
        {
            Step(0.5f);
            Take($"most{i}");
        }

        void Equip(AttackType type) => slots.ApplyChoice(new() { attackType = type });
    }
}
