namespace Game;

/// <summary>What a card does when it is taken; perks are told by <see cref="LevelUpChoice.isPerk"/>.</summary>
public enum LevelUpChoiceType { EquipNew, LevelUpExisting, Skip, SwapWeapon }
