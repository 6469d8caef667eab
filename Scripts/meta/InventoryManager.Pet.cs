namespace Game;

using static ShopItemType;

// The pet that comes along. The server hears of a choice only with the next run, so until it has judged that one, what it
// says is older than the choice.
public sealed partial class InventoryManager
{
    const string NO_RUN_YET = "-";

    readonly Saved<string>
        pet = new("pet_slot_type"),
        chosenBy = new("pet_slot_chosen_by"),               // the wallet: another one's server knows nothing of this choice
        choiceSentWith = new("pet_slot_sent_with");         // the run; empty when the server knows the choice

    ShopItemType serversPet = Empty;

    static string Wallet => WalletMark.Of(WalletManager.Instance?.WalletAddress ?? "");
    bool IsChoiceNews => choiceSentWith != "" && chosenBy == Wallet;

    public ShopItemType GetPetSlot() => Read(pet, Empty);
    public bool IsPetEquipped() => GetPetSlot() != Empty;

    public bool EquipPet(ShopItemType type)
    {
        if (GetInventoryCount(type) < 1) return false;
        Choose(type);
        return true;
    }

    public bool UnequipPet()
    {
        if (!IsPetEquipped()) return false;
        Choose(Empty);
        return true;
    }

    void Choose(ShopItemType type)
    {
        Swap(GetPetSlot(), type);
        (pet.Value, chosenBy.Value, choiceSentWith.Value) = (type.ToString(), Wallet, NO_RUN_YET);
    }

    /// <summary>One comes back to the storage, the other leaves it.</summary>
    static void Swap(ShopItemType back, ShopItemType away)
    {
        Add(STORAGE, back, 1);
        Add(STORAGE, away, -1);
    }

    // ---- the server's word ----

    public void NotePetSent(string runId)
    {
        if (IsChoiceNews) choiceSentWith.Value = runId;
    }

    public void NotePetJudged(string runId)
    {
        if (choiceSentWith == runId) choiceSentWith.Value = "";
    }

    public void SetPetSlotFromServer(ShopItemType type)
    {
        serversPet = type;
        if (!IsChoiceNews) (pet.Value, choiceSentWith.Value) = (type.ToString(), "");
    }

    /// <summary>After the server's counts, in which its own pet is the one that left the storage.</summary>
    void KeepChosenPet()
    {
        var chosen = GetPetSlot();
        if (!IsChoiceNews || chosen == serversPet) return;
        if (chosen == Empty || GetInventoryCount(chosen) > 0) Swap(serversPet, chosen);
        else (pet.Value, choiceSentWith.Value) = (serversPet.ToString(), "");           // the account owns none
    }
}
