namespace Game;

/// <summary>The two volumes that the player sets, from 0 to 1, kept from start to start.</summary>
public static class SettingsAudio
{
    const string KeySfx = "audio.sfxVolume", KeyMusic = "audio.musicVolume";
    const float DefaultSfx = 1, DefaultMusic = 0.5f;

    public static float SfxVolume => Math.Clamp(Store.GetFloat(KeySfx, DefaultSfx), 0, 1);
    public static float MusicVolume => Math.Clamp(Store.GetFloat(KeyMusic, DefaultMusic), 0, 1);

    public static void SetSfxVolume(float v)
    {
        Store.Set(KeySfx, Math.Clamp(v, 0, 1));
        SFXManager.Instance?.SetMasterVolume(v);
    }

    public static void SetMusicVolume(float v)
    {
        Store.Set(KeyMusic, Math.Clamp(v, 0, 1));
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
