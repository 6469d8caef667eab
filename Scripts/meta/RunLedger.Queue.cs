namespace Game;

// Results that the server has not judged yet. They outlive the program.
public sealed partial class RunLedger
{
    static readonly Saved<PendingEnvelope> pending = new("zarn_pending_submits", missing: new());
    static readonly Saved<string> pendingAlone = new("zarn_pending_submit");            // once, there was room for a single one

    /// <summary>The results of one wallet, the oldest first.</summary>
    public static PendingEntry[] GetPending(string walletAddress)
    {
        AdoptOlderForms();
        string owner = WalletMark.Of(walletAddress);
        return Array.FindAll(pending.Value.entries, result => result.wallet == owner);
    }

    /// <summary>From here on the result is safe. Of the same run only the last one counts.</summary>
    public static PendingEntry SavePending(string submitJson)
    {
        var result = PendingEntry.Of(submitJson);
        var all = pending.Value.entries;
        int known = Array.FindIndex(all, other => other.run_id == result.run_id);
        pending.Value = new() { entries = known < 0 ? [.. all, result] : [.. all[..known], result, .. all[(known + 1)..]] };
        return result;
    }

    public static void RemovePendingByRunId(string runId) =>
        pending.Value = new() { entries = Array.FindAll(pending.Value.entries, result => result.run_id != runId) };

    static void AdoptOlderForms()
    {
        var (known, all) = (pending.Value.entries, pending.Value.entries);
        if (pendingAlone.IsThere)
        {
            var oldest = PendingEntry.Of(pendingAlone);
            pendingAlone.Delete();
            if (!Array.Exists(all, result => result.run_id == oldest.run_id)) all = [oldest, .. all];
        }
        if (Array.Exists(all, result => result.wallet == ""))
            all = Array.ConvertAll(all, result => result.wallet == "" ? PendingEntry.Of(result.submit_json) : result);
        if (all != known) pending.Value = new() { entries = all };
    }
}
