namespace Messages;

/// <summary>The guild's bank makes Crystal Cores (CC) of Monster Cores (MC). The game shows beforehand what a server will do.</summary>
public static class BankTerms
{
    public const int TAX_PERCENT = 20, MC_PER_CC = 1000;                // what is left after the tax counts
    public const int BATCH = MC_PER_CC * 100 / (100 - TAX_PERCENT);     // MC that make one CC
}
