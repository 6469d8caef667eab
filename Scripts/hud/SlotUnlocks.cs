namespace Game;

/// <summary>What a higher level of the account opens for the next runs.</summary>
public static class SlotUnlocks
{
    public static List<string> Between(int levelBefore, int levelNow)
    {
        List<string> news = [];
        Add("#4DD0FF", "Attack", PlayerStats.GetAttackSlotsAt);
        Add("#C48CFF", "Perk", PlayerStats.GetPerkSlotsAt);
        Add("#FFD94D", "Consumable", InventoryManager.GetBagSlotsAt);
        int more = MetaProgression.GetConsumableMaxStackAt(levelNow) - MetaProgression.GetConsumableMaxStackAt(levelBefore);
        if (more > 0) news.Add($"<color=#FFD94D>NEW! Consumable Stack +{more}!</color>");
        return news;

        void Add(string color, string kind, Func<int, int> slotsAt)
        {
            for (int slot = slotsAt(levelBefore) + 1; slot <= slotsAt(levelNow); slot++)
                news.Add($"<color={color}>NEW! {kind} Slot {slot} Unlocked!</color>");
        }
    }
}
