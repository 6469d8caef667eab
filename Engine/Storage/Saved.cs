namespace Engine;

/// <summary>
/// A value that outlives the program, and reads like a field: <c>readonly Saved&lt;int&gt; cores = new("meta_cores");</c>
/// Nobody loads or saves it: what changes in a frame is on its way to the disk at the end of that frame, in one piece.
/// It may be an int, a long, a float, a bool, a string or a record, which is not changed but replaced. Two of one key are the same value.
/// </summary>
/// <param name="missing">what it is until it is set, and once it was deleted</param>
public sealed class Saved<T>(string key, T missing = default!)
{
    static readonly (Func<Entry, T, T> Read, Func<Entry, T, bool> Write) format =
        ((Func<Entry, T, T>, Func<Entry, T, bool>)?)Formats.Of.GetValueOrDefault(typeof(T)) ?? Formats.Record<T>();

    readonly Entry entry = Store.Find(key);

    /// <summary>For what changes with every blow: it comes to the disk with the next other change, at the end of the wave at the latest.</summary>
    public bool Waits { get; init; }

    public T Value
    {
        get => format.Read(entry, missing);
        set { if (format.Write(entry, value)) Store.NoteChange(Waits); }
    }

    /// <summary>Was it ever set?</summary>
    public bool IsThere => entry.IsThere;

    public void Delete() => Store.Delete(key);

    public static implicit operator T(Saved<T> saved) => saved.Value;
    public override string ToString() => Value?.ToString() ?? "";
}
