namespace Engine;

/// <summary>The game cannot go on, as something that came with it is missing or damaged. Its message is for the player.</summary>
public sealed class ContentException(string path)
    : Exception($"\"{path}\", which came with the game, is missing or damaged. Please install the game again.");
