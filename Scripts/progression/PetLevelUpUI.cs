namespace Game;

/// <summary>Tells that a pet has reached a new level; no pet does yet.</summary>
public sealed class PetLevelUpUI : Service<PetLevelUpUI>;
