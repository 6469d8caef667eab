namespace Messages;

/// <summary>A contract on offer. With the currency "mc", fee and payout are Monster Cores, else dust.</summary>
public sealed record ContractTemplateRow
{
    public string contract_key = "", display_name = "", subject_art_key = "";
    public int difficulty_lv;
    public string required_rank = "";
    public int required_count;
    public long payout_dust, accept_fee_dust;
    public float sample_drop_chance;
    public int weekly_cap;
    public bool is_locked, is_active;
    public string lore_blurb = "", issued_by = "";
    public bool is_tutorial_only;
    public string reward_currency = "";
    public ContractObjectiveRow[] objectives = [];
}
