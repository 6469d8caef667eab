namespace Messages;

/// <summary>Crystal Cores are counted in dust, on the chain as well as in messages.</summary>
public static class CrystalCores
{
    public const long DUST = 1_000_000;         // in one

    public static double FromDust(long dust) => dust / (double)DUST;
    public static long ToDust(double cores) => (long)Math.Round(cores * DUST);
}
