namespace Game;

/// <summary>A look that the Guardian can wear.</summary>
/// <param name="modelTemplate">the figure, with its animator</param>
/// <param name="unlockedByDefault">everyone owns it</param>
public sealed record CharacterSkinDef(string id, string displayName, Template modelTemplate, bool unlockedByDefault = false)
{
    public static readonly CharacterSkinDef[] All =
    [
        new("rido", "Rido", new("Rido", () => GuardianModel.Make()), unlockedByDefault: true),
        new("ybot", "YBot", new("YBot", () => GuardianModel.Make(GuardianLook.YBot))),
    ];

    /// <summary>In Crystal Cores.</summary>
    public int unlockCost => SkinPrices.Of.GetValueOrDefault(id);
}
