namespace Game;

/// <summary>Throws a boomerang that comes back.</summary>
public sealed class BoomerangAttack : BaseAttack
{
    public static SceneObject BuildBoomerangPrototype() => new("Boomerang") { Active = false };
}
