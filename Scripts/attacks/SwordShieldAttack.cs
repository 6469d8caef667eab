namespace Game;

/// <summary>The sword, and the shield that takes part of what comes from the front.</summary>
public sealed class SwordShieldAttack : BaseAttack
{
    /// <returns>the part of the damage that the shield keeps off: none, as long as there is no shield</returns>
    public float TryBlock(SceneObject? attacker) => 0;
}
