namespace Messages;

/// <summary>What the game asks with. Each function has its own few of these; the others are left out.</summary>
public sealed record Request
{
    public string? run_id;
    public int[]? waves;
    public string? run_save;                // a run that was broken off, as JSON
    public string? item_type, skin_id, from, to;
    public int? count;
    public long? mc_amount;
    public string? reference_id;            // one intent: a second question with it gets the first outcome
    public PermanentStats? permanent_stats;
    public string? contract_key;
    public long? contract_id;
    public long[]? contract_ids;
    public bool? include_tutorial, include_mc_quests;
    public long? reset_generation;          // what was sent before the account was reset no longer counts
}
