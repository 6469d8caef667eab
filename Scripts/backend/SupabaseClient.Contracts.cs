namespace Game;

// The guild's desk. A refusal is an answer, and says why.
public static partial class SupabaseClient
{
    public static Task<ListContractsResult?> ListContractsAsync(bool includeTutorial) => Ask<ListContractsResult>("list-contracts",
        new() { include_tutorial = includeTutorial ? true : null, include_mc_quests = true }, IsAny, retryTransientOnce: true);

    public static Task<AcceptContractResult?> AcceptContractAsync(string contractKey) =>
        Ask<AcceptContractResult>("accept-contract", new() { contract_key = contractKey }, IsAny);

    public static Task<TurnInContractV3Result?> TurnInContractV3Async(long contractId) =>
        Ask<TurnInContractV3Result>("turn-in-contract", new() { contract_id = contractId }, IsAny);

    public static Task<AbandonContractV3Result?> AbandonContractV3Async(long contractId) =>
        Ask<AbandonContractV3Result>("abandon-contract", new() { contract_id = contractId }, IsAny);

    public static Task<ClaimGLicenseResult?> ClaimGLicenseAsync() => Ask<ClaimGLicenseResult>("claim-g-license", new(), IsAny);

    /// <param name="those">only the game's own server can tell them from newer ones</param>
    public static Task<ForfeitContractsResult?> ForfeitActiveContractsAsync(long[]? those = null) =>
        Ask<ForfeitContractsResult>("forfeit-active-contracts", new() { contract_ids = SupabaseConfig.IsHome ? those : null }, IsAny);
}
