namespace Messages;

/// <summary>The store's answer.</summary>
public sealed record PurchaseSkinResult : DealResult
{
    public bool idempotent;
    public string skin_id = "";
    public float cc_debited;
    public string tx_signature = "", explorer_url = "";
    public bool pending_reconciliation;        // nobody knows yet whether the payment went through
}
