namespace Game;

/// <summary>A slider that is heard while it moves, and tells how loud it is.</summary>
sealed class VolumeControl(string name, string title, Func<float> read, Action<float> write, VolumeControl.Look look) : Component
{
    public readonly record struct Look(int Size, Color Title, Color Value, Color Track, Color Fill, Color Handle);

    public static readonly Look
        Day   = new(33, InvInk, Gain, new(0.78, 0.84, 0.94, 0.95), AccentEmerald, Color.White),
        Night = new(20, new(0.72, 0.82, 0.95), new(0.45, 0.85, 0.6), new(0.18, 0.22, 0.32, 0.95), new(0.3, 0.7, 0.45), new(0.88, 0.94, 1));

    readonly Text value = new($"{name}Value", (0.6, 0.55, 1, 1), "", look.Size, look.Value) { Align = Align.MiddleRight, Bold = true };
    Slider slider;

    public static Element MakeEffects(Area area, Look look) =>
        new VolumeControl("Sfx", "SOUND EFFECTS", () => SettingsAudio.SfxVolume, SettingsAudio.SetSfxVolume, look).Build(area);

    public static Element MakeMusic(Area area, Look look) =>
        new VolumeControl("Music", "MUSIC", () => SettingsAudio.MusicVolume, SettingsAudio.SetMusicVolume, look).Build(area);

    Element Build(Area area)
    {
        var track = UIHelper.MakeVolumeSlider($"{name}Slider", (0, 0, 1, 0.43), 1, Change, look.Track, look.Fill, look.Handle);
        slider = track.Get<Slider>()!;
        return new(name, area, this, new Text($"{name}Label", (0, 0.55, 0.6, 1), title, look.Size, look.Title) { Align = Align.MiddleLeft }, value, track);
    }

    /// <summary>It may have been changed elsewhere.</summary>
    protected override void OnEnable() => Show(read());

    void Show(float volume)
    {
        slider.Value = volume;
        value.Value = $"{Maths.Round(slider.Value * 100)}%";
    }

    void Change(float volume)
    {
        write(volume);
        Show(volume);
    }
}
