namespace Game;

/// <summary>For developers: opens the game on the results of a run that nobody played, when <c>debugShowResultsOnBoot</c> is on.</summary>
public sealed class DebugResultsBoot : Component
{
    const float SETTLING_SECONDS = 0.1f;
    const string EXPLORER = "https://explorer.solana.com/?cluster=devnet";

    static readonly RunEndResult fake = new()
    {
        wasExtraction = true, coresEarned = 245_678, coresKept = 245_678,
        newLevelsReached = 50, levelsCredited = 50, pointsAwarded = 50, newCreditedLevel = 50,
        mcDirect = 250_000, mcPending = 125_000, mcPenaltyKept = 2_500, mcToTreasury = 47_500,
        dailyCap = 250_000, vaultCap = 1_750_000, creditedToday = 250_000, serverSegmentsPresent = true,
    };

    protected override void OnStart() => Run(ShowResults());

    Routine ShowResults()
    {
        yield return RealSeconds(SETTLING_SECONDS);
        if (RunResultsUI.Instance is { } results)
        {
            World.Find<TitleScreen>()?.Object.Active = false;
            PauseManager.Instance?.ForceUnpause();
            results.ShowDebugPreview(fake, 37, 1842, 1923, 50, preStats: [2, 9, 14, 6, 19, 3, 11, 17], postStats: [7, 14, 20, 9, 35, 12, 22, 45]);
            results.ApplyServerSegments(fake);
            results.UpdatePayoutStatus("Payout queued · tx pending", success: true, EXPLORER, "Arrives in your wallet within 30s");
        }
        Object.Destroy();
    }
}
