namespace Messages;

/// <summary>What a player has on his machine when he signs in to the server that the game brings along.</summary>
public sealed record OfflineProgress
{
    public bool is_from_offline_play;
    public int credited_level, highest_checkpoint_wave;
    public long total_mc_balance;
    public bool? is_hunt_paid;                   // the first hunt; null: it is not done, or the account has heard of it
    public SubmitLedger holdings = new();        // stats, items and pet, as the record of a run tells them
    public string[] runs = [];                   // their results are still to come. What they have brought is in here, but for their cores
}
