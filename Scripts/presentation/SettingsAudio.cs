namespace Game;

/// <summary>The two volumes that the player sets, from 0 to 1, kept from start to start.</summary>
public static class SettingsAudio
{
    static readonly Saved<float>
        sfx = new("audio.sfxVolume", missing: 1) { Waits = true },
        music = new("audio.musicVolume", missing: 0.5f) { Waits = true };

    public static float SfxVolume => Math.Clamp(sfx, 0, 1);
    public static float MusicVolume => Math.Clamp(music, 0, 1);

    public static void SetSfxVolume(float v)
    {
        sfx.Value = Math.Clamp(v, 0, 1);
        SFXManager.Instance?.SetMasterVolume(v);
    }

    public static void SetMusicVolume(float v)
    {
        music.Value = Math.Clamp(v, 0, 1);
        MusicManager.Instance?.SetMusicVolume(v);
    }

    /// <summary>Writes them down; while a slider moves, they are only heard.</summary>
    public static void Commit() => Store.Save();

    public static void Apply()
    {
        SFXManager.Instance?.SetMasterVolume(SfxVolume);
        MusicManager.Instance?.SetMusicVolume(MusicVolume);
    }
}
