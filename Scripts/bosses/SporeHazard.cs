namespace Game;

/// <summary>Poison that the Spore King has spilled.</summary>
/// <param name="IsPatch">it dries up when he has lain open; what lies where he landed stays for the whole fight</param>
sealed record SporeHazard(SceneObject Pool, float Radius, bool IsPatch)
{
    public bool Covers(Vector3 place) => ((place - Pool.Position) with { Y = 0 }).Length() <= Radius;
}
