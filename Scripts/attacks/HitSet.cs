namespace Game;

/// <summary>Whom a blow has met. Each counts once, however many colliders it has, or once in every interval.</summary>
public sealed class HitSet
{
    readonly Dictionary<IDamageable, float> heldOff = [];       // until when, in game time
    readonly List<IDamageable> found = [];

    /// <summary>Seconds after which the same target counts again.</summary>
    public float Interval { get; set; } = float.PositiveInfinity;

    public void Clear() => heldOff.Clear();

    /// <summary>Whether it lives and counts now; then it is noted.</summary>
    public bool Meet(IDamageable target)
    {
        if (!target.IsAlive || heldOff.TryGetValue(target, out float end) && Time.Now < end) return false;
        heldOff[target] = Time.Now + Interval;
        return true;
    }

    /// <summary>Walks those of a query that count now. They may be hurt meanwhile, which can start other queries.</summary>
    /// <param name="count">of the colliders in <see cref="PhysicsHelper.HitBuffer"/></param>
    public Walk In(int count)
    {
        found.Clear();
        foreach (var collider in PhysicsHelper.HitBuffer.AsSpan(0, count))
            if (collider.GetInParents<IDamageable>() is { } target) found.Add(target);
        return new(this);
    }

    public struct Walk(HitSet set)
    {
        int next;

        public readonly IDamageable Current => set.found[next - 1];
        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            while (next < set.found.Count)
                if (set.Meet(set.found[next++])) return true;
            return false;
        }
    }
}
