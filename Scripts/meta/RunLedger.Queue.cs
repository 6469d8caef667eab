namespace Game;

// Results that the server has not judged yet. They outlive the program.
public sealed partial class RunLedger
{
    const string PENDING_KEY = "zarn_pending_submits", PENDING_KEY_LEGACY = "zarn_pending_submit";

    static PendingEnvelope queue = new();
    static string? queueText;               // what the queue was read from, or written as

    /// <summary>The results of one wallet, the oldest first.</summary>
    public static PendingEntry[] GetPending(string walletAddress) => [.. Queue.entries.Where(entry => entry.Wallet == walletAddress)];

    /// <summary>From here on the result is safe. Of the same run only the last one counts.</summary>
    public static PendingEntry SavePending(string submitJson)
    {
        string runId = ReadRunId(submitJson);
        var entry = Queue.entries.Find(entry => entry.run_id == runId);
        if (entry == null) Queue.entries.Add(entry = new() { run_id = runId });
        (entry.submit_json, entry.saved_at_unix) = (submitJson, TimeUtil.NowUnixSeconds());
        SaveQueue();
        return entry;
    }

    public static void RemovePendingByRunId(string runId)
    {
        if (Queue.entries.RemoveAll(entry => entry.run_id == runId) > 0) SaveQueue();
    }

    /// <summary>It can be megabytes long, so it is read again only when somebody else has changed it.</summary>
    static PendingEnvelope Queue
    {
        get
        {
            string stored = Store.GetText(PENDING_KEY);
            if (ReferenceEquals(stored, queueText)) return queue;
            (queue, queueText) = (Wire.Read<PendingEnvelope>(stored) ?? new(), stored);
            AdoptOlderForm();
            return queue;
        }
    }

    /// <summary>Once, there was room for a single result.</summary>
    static void AdoptOlderForm()
    {
        if (Store.GetText(PENDING_KEY_LEGACY) is not { Length: > 0 } result) return;
        Store.Delete(PENDING_KEY_LEGACY);
        string runId = ReadRunId(result);
        if (queue.entries.Exists(entry => entry.run_id == runId)) return;
        queue.entries.Insert(0, new() { run_id = runId, submit_json = result, saved_at_unix = TimeUtil.NowUnixSeconds() });
        SaveQueue();
    }

    static string ReadRunId(string submitJson) => PendingEntry.Find(submitJson, "\"run_id\":\"", '"');

    static void SaveQueue()
    {
        queueText = Wire.Write(queue);
        Store.Set(PENDING_KEY, queueText);
    }
}
