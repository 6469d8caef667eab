using Tools;

namespace Tests;

public class ShotTests : Play
{
    public static TheoryData<string> Names => [.. Studio.Shots.Select(shot => shot.Name)];

    /// <summary>What no picture is taken of for months would else break unseen.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_picture_scene_opens(string name)
    {
        Studio.Find(name)!.Open();
        Step(seconds: 0.1f);
        Assert.True(Camera.Main != null);
    }
}
