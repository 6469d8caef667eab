namespace Game;

/// <summary>Holds the one who decides about tokens.</summary>
public static class DropAuthority
{
    public static IDropAuthority? Instance { get; private set; }

    public static void SetInstance(IDropAuthority? authority) => Instance = authority;
}
