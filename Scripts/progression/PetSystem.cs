namespace Game;

/// <summary>The pet that fights beside the Guardian. There is none to equip yet.</summary>
public sealed class PetSystem : Service<PetSystem>
{
    public bool IsAnyPetEquipped => false;
    public int EquippedPetLevel => 0;
    public int EquippedPetXP => 0;
    public int RunXPGained => 0;
    public int PreRunOrbyLevel => 0;
    public int PreRunOrbyXP => 0;

    public void SpawnEquippedPet(SceneObject? player) { }
    public void CapturePreRunSnapshot() { }
    public void DespawnOrby() { }
}
