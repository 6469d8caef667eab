namespace Game;

/// <summary>
/// All that the game asks of its server. No question fails with an exception: where no answer comes, it is null, or false.
/// </summary>
public static partial class SupabaseClient
{
    const long UNAUTHORIZED = 401, UPGRADE_REQUIRED = 426;          // statuses
    const string SUPERSEDED = "\"reason_code\":\"session_superseded\"";

    /// <summary>How much that may change the account is on its way, and has been answered.</summary>
    sealed class Deeds { public int UnderWay, Done; }

    static string authToken = "";
    static Deeds? deedsOfPlayer;

    public static bool HasAuthToken => authToken != "";
    static Deeds MyDeeds => deedsOfPlayer ??= new();

    /// <summary>The same wallet has signed in elsewhere, which ends the session here.</summary>
    public static event Action? OnSessionSuperseded;

    public static void SetAuthToken(string? token)
    {
        authToken = token ?? "";
        if (!HasAuthToken) deedsOfPlayer = null;            // nobody waits for those that are still on their way
    }

    /// <summary>One exchange, whatever comes of it.</summary>
    /// <param name="useAuth">as the player who is signed in; else as anybody</param>
    public static async Task<EdgeFunctionResponse> CallEdgeFunctionDetailedAsync(string functionName, string jsonBody, bool useAuth)
    {
        if (!SupabaseConfig.IsConfigured) return default;
        string key = SupabaseConfig.SUPABASE_ANON_KEY;
        NetworkIndicator.PulseUpload();
        var answer = await Web.PostAsync($"{SupabaseConfig.SUPABASE_URL}/functions/v1/{functionName}", jsonBody,
            ("apikey", key),
            ("x-client-version", App.Version),
            ("Authorization", "Bearer " + (useAuth && HasAuthToken ? authToken : key)));
        NetworkIndicator.PulseDownload();
        NetworkIndicator.SetOffline(answer.statusCode == 0);
        if (answer.statusCode == UPGRADE_REQUIRED)
        {
            var refusal = Wire.Read<VersionRejectBody>(answer.body);
            ClientVersionGate.TriggerForceUpdate(refusal?.min_version, refusal?.client_download_url);
        }
        return answer;
    }

    static async Task<T?> AskAsAnybody<T>(string functionName, string jsonBody, Predicate<long> isAccepted) where T : class
    {
        return Read<T>(functionName, await CallEdgeFunctionDetailedAsync(functionName, jsonBody, useAuth: false), isAccepted);
    }

    /// <summary>What comes for a player who has left meanwhile is no answer for the one who plays now.</summary>
    static async Task<T?> Send<T>(string functionName, string jsonBody, Predicate<long> isAccepted, bool retryTransientOnce = false) where T : class
    {
        string player = Player;
        var answer = await CallWithReauthAsync(functionName, jsonBody, retryTransientOnce);
        return player == Player ? Read<T>(functionName, answer, isAccepted) : null;
    }

    static T? Read<T>(string functionName, EdgeFunctionResponse answer, Predicate<long> isAccepted) where T : class
    {
        var found = isAccepted(answer.statusCode) ? Wire.Read<T>(answer.body) : null;
        if (found == null) NoteFailure(functionName, answer);
        return found;
    }

    /// <summary>The player is only told that there was no answer. The text itself stays out of the log: it may hold what nobody else should read.</summary>
    static void NoteFailure(string functionName, EdgeFunctionResponse answer)
    {
        if (answer.statusCode == 0) return;         // Web has told
        Log.Warning($"[SupabaseClient] {functionName}: status {answer.statusCode}, and no answer to the question");
    }

    static Task<T?> Ask<T>(string functionName, Request request, Predicate<long> isAccepted, bool retryTransientOnce = false) where T : class =>
        Send<T>(functionName, Wire.Write(request), isAccepted, retryTransientOnce);

    static Task<bool> Tell(string functionName, Request request) => TellRaw(functionName, Wire.Write(request));

    static async Task<bool> TellRaw(string functionName, string jsonBody)
    {
        var answer = await CallWithReauthAsync(functionName, jsonBody);
        bool isDone = IsOk(answer.statusCode);
        if (!isDone) NoteFailure(functionName, answer);
        return isDone;
    }

    static bool IsOk(long status) => status == 200;
    static bool IsAny(long status) => true;

    static string Player => WalletManager.Instance?.WalletAddress ?? "";

    /// <summary>
    /// As the player who is signed in. If the server no longer knows his session, he signs in again, once, and the same is sent
    /// again; unless the session went to another device.
    /// </summary>
    /// <param name="retryTransientOnce">for questions, which change nothing</param>
    static async Task<EdgeFunctionResponse> CallWithReauthAsync(string functionName, string jsonBody, bool retryTransientOnce = false)
    {
        if (retryTransientOnce) return await CallAndRenewAsync(functionName, jsonBody, retryTransientOnce);
        var mine = MyDeeds;
        mine.UnderWay++;
        try { return await CallAndRenewAsync(functionName, jsonBody, retryTransientOnce); }
        finally
        {
            mine.UnderWay--;
            mine.Done++;
        }
    }

    static async Task<EdgeFunctionResponse> CallAndRenewAsync(string functionName, string jsonBody, bool retryTransientOnce)
    {
        var (player, token) = (Player, authToken);
        var answer = await CallEdgeFunctionDetailedAsync(functionName, jsonBody, useAuth: true);
        if (retryTransientOnce && answer.statusCode is 0 or 502 or 503 or 504)
        {
            await Time.RealDelay(Random.Range(0.35f, 0.9f));
            if (player != Player) return default;
            token = authToken;
            answer = await CallEdgeFunctionDetailedAsync(functionName, jsonBody, useAuth: true);
        }
        if (answer.statusCode != UNAUTHORIZED || player != Player) return answer;
        if (token == authToken && answer.body?.Contains(SUPERSEDED, StringComparison.Ordinal) == true)
        {
            authToken = "";
            OnSessionSuperseded.Raise();
            return default;
        }
        bool hasNewSession = token != authToken ? HasAuthToken : WalletManager.Instance is { } wallet && await wallet.RenewSessionAsync();
        return hasNewSession && player == Player ? await CallEdgeFunctionDetailedAsync(functionName, jsonBody, useAuth: true) : answer;
    }
}
