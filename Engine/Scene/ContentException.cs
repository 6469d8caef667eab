namespace Engine;

/// <summary>Something that came with the game is missing or damaged.</summary>
public sealed class ContentException(string path)
    : FatalException($"\"{path}\", which came with the game, is missing or damaged. Please install the game again.");
