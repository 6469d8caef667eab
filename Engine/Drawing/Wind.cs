namespace Engine;

/// <summary>What moves all that grows, besides the steady breeze: a wave that runs outwards through the grass.</summary>
public static class Wind
{
    public static Vector3 RippleCenter { get; set; }
    public static float RippleRadius { get; set; }

    /// <summary>How far it bends the grass; 0 without a wave.</summary>
    public static float RippleStrength { get; set; }

    /// <summary>1 when the air stands still.</summary>
    public static float Calm { get; set; }

    internal static void Reset()
    {
        (RippleCenter, RippleRadius, RippleStrength) = (default, 0, 0);
        Calm = 0;
    }
}
