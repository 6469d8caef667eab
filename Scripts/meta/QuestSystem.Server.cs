namespace Game;

// What is asked of the guild.
public sealed partial class QuestSystem
{
    const string UNREACHABLE = "Server unreachable";

    public Task<bool> RefreshFromServerAsync(bool includeTutorial, bool force) => Task.FromResult(false);
    public Task<TakeOutcome> AcceptContractAsync(string questId) => Task.FromResult(new TakeOutcome(false, UNREACHABLE));
    public Task<TurnInOutcome> TurnInContractAsync(string questId) => Task.FromResult(new TurnInOutcome(false, reason: UNREACHABLE));
    public Task<AbandonOutcome> AbandonContractAsync(string questId) => Task.FromResult(new AbandonOutcome(false, UNREACHABLE));

    /// <returns>the Crystal Cores granted with the licence, in dust; -1 when there is none yet</returns>
    public Task<long> SignUpAsync() => Task.FromResult(-1L);

    public void OnPlayerDeath()
    {
        ClearRunCounts();
        OnContractsChanged.Raise();
    }
}
