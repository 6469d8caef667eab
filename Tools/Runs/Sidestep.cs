namespace Tools;

/// <summary>Leads past a crate: a Guardian who has run against something for a while steps aside.</summary>
sealed class Sidestep
{
    const float PATIENCE = 0.5f, STEP = 0.4f;                    // seconds; metres

    Vector3 lastPlace;
    float lastMove;

    public Vector2 Past(Vector3 at, Vector2 way)
    {
        if (way == default || Vector3.Distance(at, lastPlace) > STEP) (lastPlace, lastMove) = (at, Time.Now);
        return Time.Now > lastMove + PATIENCE ? new(-way.Y, way.X) : way;
    }
}
