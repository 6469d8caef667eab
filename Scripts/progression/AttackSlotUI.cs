namespace Game;

/// <summary>What the Guardian carries: a row of attacks, and below it a row of perks.</summary>
public sealed class AttackSlotUI : Service<AttackSlotUI>
{
    const int MAX_SLOTS = 10, ROW_STEP = 70;
    const float GAP = 7, LEFT_MARGIN = 14, TOP_OFFSET = -175;
    const float PHASE_STEP = 0.17f, PERK_PHASE = 0.09f;         // seconds between the lights of neighbours

    readonly LoadoutSlot[]
        attacks = MakeSlots(new(0, 0, 0, 0.9), new(0.4, 0.4, 0.4, 0.5), new(0.2, 0.2, 0.2, 0.3), 0),
        perks = MakeSlots(new(0.05, 0.05, 0.2, 0.9), new(0.5, 0.3, 0.7, 0.5), new(0.25, 0.15, 0.35, 0.4), PERK_PHASE);

    static LoadoutSlot[] MakeSlots(Color ground, Color rim, Color icon, float phase) =>
        [.. Enumerable.Range(0, MAX_SLOTS).Select(i => new LoadoutSlot(ground, rim, icon, phase + i * PHASE_STEP))];

    protected override void OnSecondCopy() => Destroy();

    protected override void OnCreate() => Object.Add(new Element("SlotContainer", Area.Pinned(0, 1, 300, 140, LEFT_MARGIN, TOP_OFFSET), new NarrowFit(),
        MakeRow("AtkRow", attacks, 0), MakeRow("PerkRow", perks, -ROW_STEP)));

    static Element MakeRow(string name, LoadoutSlot[] slots, float y) => new(name, Area.Pinned(0, 1, 280, LoadoutSlot.SLOT_SIZE, 0, y),
        [.. slots.Select((slot, i) => slot.Build($"S{i}", i * (LoadoutSlot.SLOT_SIZE + GAP)))]);

    protected override void OnStart()
    {
        if (AttackSlotManager.Instance is { } slots)
        {
            slots.OnAttackEquipped += (_, _) => RefreshAll();
            slots.OnAttackLeveled += _ => RefreshAll();
            slots.OnSlotsChanged += RefreshAll;
        }
        PerkManager.Instance?.OnPerksChanged += RefreshAll;
        RefreshAll();
    }

    public void RefreshAll()
    {
        if (AttackSlotManager.Instance is not { } slots) return;
        for (int i = 0; i < MAX_SLOTS; i++)
        {
            attacks[i].Object.Active = i < slots.activeAttackSlots;
            perks[i].Object.Active = i < slots.activePerkSlots;
            if (slots.GetAttackInSlot(i) is { } attack) attacks[i].ShowAttack(attack);
            else attacks[i].ShowEmpty();
        }
        int next = 0;
        foreach (var (type, stacks) in PerkManager.Instance?.GetAllPerks() ?? []) perks[next++].ShowPerk(type, stacks);
        while (next < MAX_SLOTS) perks[next++].ShowEmpty();
    }
}
