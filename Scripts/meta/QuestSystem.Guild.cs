namespace Game;

// Other figures of the guild.
public sealed partial class QuestSystem
{
    const long DUST = 1_000_000;            // in 1 Crystal Core (CC)

    /// <summary>Whole CC.</summary>
    public event Action<int>? OnLocalCCChanged;

    public long LocalCCBalanceDust => 0;
    public int LocalCCBalance => (int)Math.Min(LocalCCBalanceDust / DUST, int.MaxValue);

    protected override void OnStart() => OnLocalCCChanged.Raise(LocalCCBalance);
}
