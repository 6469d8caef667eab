namespace Tools;

/// <summary>What the Guardian can wear: as he is seen in a fight, and from near, from all sides.</summary>
sealed class Skins : Shot
{
    protected override void Build() => ArenaScene.Build();

    protected override void Play()
    {
        PlayerController3D.Instance!.Position = new(2, 1, -17);
        foreach (var (i, skin) in CharacterSkinManager.LoadAllSkins().Index())
            for (int turn = 0; turn < 4; turn++)
            {
                var figure = skin.modelTemplate.Copy();
                (figure.Position, figure.Rotation) = (new(turn * 2.4f - 6, 0, -18.5f - i * 3), Maths.Euler(0, 180 + turn * 70, 0));
                World.Add(figure);
            }
        Step(1);
        Take();
        Portrait.Arrange();
        foreach (var (i, skin) in CharacterSkinManager.LoadAllSkins().Index())
        {
            Portrait.Look(new(new(-2.4f, 2.6f, -25 - i * 3), Maths.Euler(14, 0, 0), 45), new(-2.4f, 0, -18), 30);
            Step(0.1f);
            Take(skin.id);
        }
    }
}
