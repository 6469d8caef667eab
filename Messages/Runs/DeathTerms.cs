namespace Messages;

/// <summary>What is left of a run that fails. The game shows it, a server credits it.</summary>
public static class DeathTerms
{
    public const float LEVELS_KEPT = 0.2f, CORES_KEPT = 0.5f;           // parts of what the run has brought, rounded up

    public static int KeepLevels(int gained) => (int)MathF.Ceiling(LEVELS_KEPT * gained);
    public static int KeepCores(int gathered) => (int)MathF.Ceiling(CORES_KEPT * gathered);
}
