namespace Tests;

public class MusicTests : Play
{
    readonly MusicManager music;
    readonly AudioSource source;

    public MusicTests()
    {
        music = World.Add(new MusicManager { titleMusic = new("Title", new float[10 * AudioClip.RATE]) });
        source = music.Get<AudioSource>()!;
    }

    string Clip => source.Clip!.Name.Replace("Music/", "");

    void Expect(string clip, float volume, float tolerance = 0.02f)
    {
        Assert.Equal(clip, Clip);
        Assert.Equal(volume, source.Volume, tolerance);
        Assert.True(music.IsPlaying());
    }

    [Fact]
    public void One_piece_fades_into_the_next_also_in_a_pause()
    {
        Expect("Title", 0.5f);
        Time.Scale = 0;
        music.PlayRunMusic();
        Step(seconds: 0.15f);
        Expect("Title", 0.25f);
        music.PlayRunMusic();                   // asked for already
        Step(seconds: 0.16f);
        Expect("TimeToFight", 0, 0.03f);
        Step(seconds: 0.15f);
        Expect("TimeToFight", 0.25f, 0.03f);
        music.SetMusicVolume(0.3f);
        Step(seconds: 0.2f);
        Expect("TimeToFight", 0.3f, 0);

        music.PlayShopMusic();
        Step(seconds: 0.15f);
        music.StopShopMusic();                  // fades on from where it was
        Expect("TimeToFight", 0.15f);
        Step(seconds: 0.7f);
        Expect("Title", 0.3f, 0);
        music.PlayRunMusic();
        Step(seconds: 0.7f);
        Expect("TimeToFight", 0.3f, 0);
    }

    [Fact]
    public void After_the_shop_the_hubs_piece_goes_on_where_it_was()
    {
        Step(seconds: 14);                      // of a piece of ten
        music.PlayShopMusic();
        Step(seconds: 5);
        music.StopShopMusic();
        Step(seconds: 1);
        Expect("Title", 0.5f);
        Assert.Equal(5, source.At, 0.1f);       // a part of a second passed while it faded
    }

    [Theory]
    [InlineData(true, "Victory2")]
    [InlineData(false, "BeginnersLuckRemastered2")]
    public void The_end_of_a_run_is_heard_until_its_results_are_closed(bool hasExtracted, string clip)
    {
        var results = World.Add(new RunResultsUI());
        music.PlayRunMusic();
        Step(seconds: 1);
        music.PlayResultsMusic(hasExtracted);
        results.Show(new(), 1, 0, 0, 1);
        music.PlayTitleMusic();
        Step(seconds: 1);
        Expect(clip, 0.5f);
        Assert.False(source.Loops);
        results.Hide();
        Step(seconds: 1);
        Expect("Title", 0.5f);
    }

    [Fact]
    public void Held_back_music_gives_way_to_the_next_run_and_else_comes_after_the_end()
    {
        music.PlayResultsMusic(extracted: true);
        music.PlayTitleMusic();
        Step(seconds: 1);
        music.PlayRunMusic();
        Step(seconds: 150);
        Expect("TimeToFight", 0.5f);

        music.PlayResultsMusic(extracted: true);
        music.PlayTitleMusic();
        Step(seconds: 100);
        Expect("Victory2", 0.5f);
        Step(seconds: 30);
        Expect("Title", 0.5f);
        Assert.True(source.Loops);
    }
}
