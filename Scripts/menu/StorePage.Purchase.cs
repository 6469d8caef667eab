namespace Game;

// Buying a skin. The server takes the Crystal Cores; whatever becomes of its answer, one wish is paid for once.
public sealed partial class StorePage
{
    const string YBOT = "ybot";

    bool isBuying;

    static bool CanPayYbot => QuestSystem.Ensure().CanPay(SkinPrices.Of[YBOT] * CrystalCores.DUST);

    void OnYbotPurchaseClicked()
    {
        if (isBuying) return;
        if (!CanPayYbot) Refuse("NOT ENOUGH CC");
        else if (!WalletManager.IsSignedIn) Refuse("SIGN IN FIRST");
        else BuyYbot().GoOn();
    }

    async Task BuyYbot()
    {
        isBuying = true;
        try
        {
            Menu.txBar.Begin();
            var answer = await SupabaseClient.Attempt($"skin:{YBOT}", id => SupabaseClient.PurchaseSkinAsync(YBOT, id));
            switch (answer)
            {
                case null:
                    Menu.txBar.Fail("Network error. Try again.");
                    Refuse("NETWORK ERROR");
                    break;
                case { ok: true }:
                    Menu.txBar.Complete("YBot unlocked", answer.explorer_url, -CrystalCores.ToDust(answer.cc_debited));
                    Wear("YBOT UNLOCKED");
                    break;
                case { reason_code: "already_owned" }:
                    Menu.txBar.HideImmediate();
                    Wear("YBOT ALREADY OWNED");
                    break;
                default:
                    Menu.txBar.Fail("Purchase failed. Try again.");
                    Refuse(answer.reason_code switch
                    {
                        "cc_transfer_failed"   => "CC TRANSFER FAILED",
                        "in_flight"            => "PURCHASE IN FLIGHT",
                        "prior_attempt_failed" => "RETRY - PREVIOUS FAILED",
                        _                      => "PURCHASE FAILED",
                    });
                    break;
            }
        }
        finally { isBuying = false; }
    }

    void Wear(string message)
    {
        MetaProgression.Instance?.ApplyLocalSkinUnlock(YBOT);
        CharacterSkinManager.Instance?.EquipSkinById(YBOT);
        Refresh();
        Menu.ShowInventoryMessage(message, MenuToast.Success);
    }

    static void Refuse(string message) => Menu.ShowInventoryMessage(message, MenuToast.Refusal);
}
