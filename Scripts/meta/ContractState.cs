namespace Game;

/// <summary>A complete contract waits to be turned in.</summary>
public enum ContractState { Active, Complete }
