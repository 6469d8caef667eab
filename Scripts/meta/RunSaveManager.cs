using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>
/// Keeps the state of a run as the server hands it over or somebody saves it; no run saves itself, and none is resumed. A
/// signature binds the copy here to this machine, so that nobody writes himself a better one.
/// </summary>
public sealed class RunSaveManager : Service<RunSaveManager>
{
    const float EXPIRY_DAYS = 7;

    static readonly Saved<string>
        snapshot = new("ZarnRunSnapshot"), signature = new("ZarnRunSnapshotSig"),
        unsentBy = new("zarn_unsent_run_save_wallet"),                                  // whose snapshot the server does not have yet
        parked = new("zarn_pending_run_save"), parkedBy = new("zarn_pending_run_save_wallet");

    // ---- the run ----

    public void SaveSnapshot(RunSnapshot? run)
    {
        if (run == null) return;
        run.savedAtUtc = TimeUtil.UtcNow.ToString("O");
        Keep(Wire.Write(run));
        unsentBy.Value = WalletManager.LastWalletMark;
        if (WalletManager.IsSignedIn) Send(snapshot).GoOn();
    }

    static async Task Send(string run)
    {
        if (await SupabaseClient.SaveRunAsync(run) && run == snapshot) unsentBy.Value = "";
    }

    public bool HasValidSnapshot() => IsGenuine && Read(snapshot) != null;

    /// <summary>One that somebody has changed is thrown away, and so is one that is too old.</summary>
    public RunSnapshot? LoadSnapshot()
    {
        if (snapshot == "") return null;
        if (IsGenuine && Read(snapshot) is { } run) return run;
        ClearSnapshot();
        return null;
    }

    public void ClearSnapshot()
    {
        snapshot.Delete();
        signature.Delete();
        unsentBy.Delete();
        if (WalletManager.IsSignedIn) SupabaseClient.ClearRunAsync().GoOn();
    }

    public void RestoreFromServer(string? json)
    {
        if (json == null || Read(json) == null) return;
        Keep(json);
        unsentBy.Delete();
    }

    // ---- what is good ----

    static void Keep(string run) => (snapshot.Value, signature.Value) = (run, Sign(run));

    static bool IsGenuine => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign(snapshot)));

    static string Sign(string run)
    {
        byte[] key = [.. Encoding.UTF8.GetBytes(Settings.Instance.SNAPSHOT_SALT), .. Secret.Get("device", length: 32)];
        return Convert.ToBase64String(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(run)));
    }

    /// <returns>null when it can't be read or is too old</returns>
    static RunSnapshot? Read(string json) =>
        Wire.Read<RunSnapshot>(json) is { } run && TimeUtil.TryReadUtc(run.savedAtUtc, out var savedAt)
        && (TimeUtil.UtcNow - savedAt).TotalDays <= EXPIRY_DAYS ? run : null;

    // ---- what was never sent ----

    public static bool HasParkedSnapshot => parked != "";

    /// <summary>Before the run is wiped from this machine, what the server does not have is put aside for it.</summary>
    public static void ParkSnapshotForUpload()
    {
        if (snapshot == "" || unsentBy == "") return;
        (parked.Value, parkedBy.Value) = (snapshot, unsentBy);
        Log.Info("[RunSaveManager] Parked an un-sent mid-run save for upload on next sign-in.");
    }

    public static async Task FlushParkedSnapshotAsync()
    {
        if (HasParkedSnapshot && parkedBy == WalletMark.OfSignedIn && await SupabaseClient.SaveRunAsync(parked)) ClearParkedSnapshot();
    }

    public static void ClearParkedSnapshot()
    {
        parked.Delete();
        parkedBy.Delete();
    }
}
