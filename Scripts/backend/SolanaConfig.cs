namespace Game;

/// <summary>Where Crystal Cores are counted.</summary>
public static class SolanaConfig
{
    public const string PREF_CLIENT_RPC_URL = "client_rpc_url";

    public static string QUORL_MINT => Settings.Instance.QUORL_MINT;

    /// <summary>The server's word goes before what is set here. The one that the game brings along counts them itself.</summary>
    public static string RPC_URL =>
        SupabaseConfig.IsHome                                     ? $"{SupabaseConfig.SUPABASE_URL}/rpc" :
        Store.GetText(PREF_CLIENT_RPC_URL) is { Length: > 0 } told ? told :
                                                                     Settings.Instance.RPC_URL;
}
