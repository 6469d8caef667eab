namespace Messages;

/// <summary>The store's answer.</summary>
public sealed record PurchaseSkinResult
{
    public bool ok, idempotent;
    public string skin_id = "";
    public float cc_debited;
    public string tx_signature = "", explorer_url = "", reason_code = "";
    public bool pending_reconciliation;        // nobody knows yet whether the payment went through
}
