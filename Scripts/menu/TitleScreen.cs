namespace Game;

/// <summary>The first thing a player sees. There is no such screen yet.</summary>
public sealed class TitleScreen : Component;
