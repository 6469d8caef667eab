namespace Tools;

/// <summary>Where a wave will come from: roots rise by the Great Tree, and shine as the danger comes near.</summary>
sealed class Roots : Shot
{
    protected override void Build() => ArenaScene.Build();

    protected override void Play()
    {
        PlayerController3D.Instance!.Position = new(0, 1, -12);
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
        SpawnArrowIndicator.ShowArrows([0, 3, 4]);
        Step(2);
        Take("rising");
        var enemies = new List<SceneObject>();
        foreach (int index in (int[])[0, 3, 4]) enemies.Add(World.Add(EnemyTemplates.Slime(new PlayerHunterAI { spawnPointIndex = index })));
        enemies[0].Position = new(0, 0, -40);
        enemies[1].Position = new(20, 0, -20);
        enemies[2].Position = new(-15, 0, -15);
        Step(2.5f);
        Take("pointing");
    }
}
