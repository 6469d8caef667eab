namespace Game;

/// <summary>The ten slots for what the Guardian attacks with; all of them are still empty.</summary>
public sealed class AttackSlotManager : Service<AttackSlotManager>
{
    public BaseAttack? GetAttackInSlot(int slot) => null;
    public void ClearForNewRun() => PerkManager.Instance?.ClearForNewRun();
}
