namespace Messages;

/// <summary>Contracts ask for kills by family. The game counts them as they fall, and a server once more when the run is over.</summary>
public static class EnemyFamily
{
    /// <returns>nothing for those that no contract asks for</returns>
    public static string Of(EnemyType type) => type switch
    {
        EnemyType.Hunter or EnemyType.Attacker => "slime",
        EnemyType.Sporekin                     => "sporekin",
        EnemyType.Splitter                     => "splitter",
        EnemyType.Boss                         => "boss",
        _                                      => "",
    };
}
