namespace Messages;

/// <summary>The guild's answer to a finished contract.</summary>
public sealed record TurnInContractV3Result
{
    public bool ok;
    public string reason_code = "";
    public long contract_id;
    public string contract_key = "";
    public long payout_dust, tax_dust;
    public string tx_signature = "", explorer_url = "";
    public bool on_chain_pending, reconciliation_queued;
    public string payout_outcome = "";
    public long refund_dust, attempted_payout_dust, cap_dust, credited_today_dust;
    public string reward_currency = "";
    public long new_mc_balance, mc_direct, mc_kept, mc_vault_added;
}
