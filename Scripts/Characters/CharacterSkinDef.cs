namespace Game;

/// <summary>A look that the Guardian can wear.</summary>
/// <param name="modelTemplate">the figure, with its animator</param>
/// <param name="unlockCost">Crystal Cores</param>
/// <param name="unlockedByDefault">everyone owns it</param>
public sealed record CharacterSkinDef(string id, string displayName, Template modelTemplate, int unlockCost = 0, bool unlockedByDefault = false)
{
    public static readonly CharacterSkinDef[] All =
    [
        new("rido", "Rido", new("Rido", () => GuardianModel.Make()), unlockedByDefault: true),
        new("ybot", "YBot", new("YBot", () => GuardianModel.Make(GuardianLook.YBot)), unlockCost: 100),
    ];
}
