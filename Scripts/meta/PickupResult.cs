namespace Game;

/// <summary>Where something that the Guardian picked up went.</summary>
public enum PickupResult { AddedToBag, AddedToInventory, AutoSold, Failed }
