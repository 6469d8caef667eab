namespace Game;

/// <summary>A look that the Guardian can wear.</summary>
public sealed record CharacterSkinDef(string Id, string Name);
