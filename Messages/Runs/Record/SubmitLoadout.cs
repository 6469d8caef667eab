namespace Messages;

/// <summary>What the Guardian fought with.</summary>
public sealed record SubmitLoadout
{
    public List<SubmitLoadoutSlot> attack_slots = [];
    public List<SubmitPerkEntry> perks = [];
    public string primary_weapon = "", character_skin = "";
}
