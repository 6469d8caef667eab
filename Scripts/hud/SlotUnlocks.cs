namespace Game;

/// <summary>What a higher level of the account opens for the next runs.</summary>
public static class SlotUnlocks
{
    public static List<string> Between(int levelBefore, int levelNow)
    {
        List<string> news = [];
        Add("#4DD0FF", "Attack", PlayerStats.GetAttackSlotsAt);
        Add("#C48CFF", "Perk", PlayerStats.GetPerkSlotsAt);
        Add("#FFD94D", "Consumable", level => 1 + Math.Clamp(level / 20, 0, 3));
        int more = Stack(levelNow) - Stack(levelBefore);
        if (more > 0) news.Add($"<color=#FFD94D>NEW! Consumable Stack +{more}!</color>");
        return news;

        void Add(string color, string kind, Func<int, int> slotsAt)
        {
            for (int slot = slotsAt(levelBefore) + 1; slot <= slotsAt(levelNow); slot++)
                news.Add($"<color={color}>NEW! {kind} Slot {slot} Unlocked!</color>");
        }

        static int Stack(int level) => 1 + Math.Clamp(level / 20 - 1, 0, 3);
    }
}
