namespace Game;

/// <summary>Throws rocks.</summary>
public sealed class RockShotAttack : BaseAttack
{
    public static SceneObject BuildRockPrototype() => new("Rock") { Active = false };
}
