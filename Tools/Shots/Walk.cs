namespace Tools;

/// <summary>The Guardian on his way: setting off, at a run, against the bark, behind the tree and at the southern rim.</summary>
sealed class Walk : Shot
{
    protected override void Build()
    {
        ArenaScene.Build();
        if (GameInputManager.Instance == null) World.Add(new GameInputManager());
    }

    protected override void Play()
    {
        var player = PlayerController3D.Instance!;
        Step(0.5f);
        Input.LeftStick = new(0.8f, 0.6f);
        Step(0.1f);
        Take("start");
        Step(1);
        Take("walk");
        Input.LeftStick = new(0, 1);
        player.Position = new(-1, 1, -7);
        Step(2);
        Take("bark");
        player.Position = new(2, 1, 7);
        Input.LeftStick = new(1, 0);
        Step(2);
        Take("north");
        player.Position = new(2, 1, -60);
        Input.LeftStick = new(0, -1);
        Step(2);
        Take("rim");
    }
}
