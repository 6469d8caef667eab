namespace Game;

/// <summary>Plays the game's music.</summary>
public sealed class MusicManager : Service<MusicManager>
{
    public void PlayTitleMusic() { }
    public void PlayRunMusic() { }
    public void PlayResultsMusic(bool extracted) { }
}
