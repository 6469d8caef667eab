namespace Game;

/// <summary>Gives hits their weight.</summary>
public static class HitJuice
{
    public static void Shake(float intensity, float duration) { }
}
