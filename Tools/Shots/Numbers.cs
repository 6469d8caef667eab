namespace Tools;

/// <summary>The floating numbers and labels of a storm of hits.</summary>
sealed class Numbers : Shot
{
    const int TARGETS = 40;

    static readonly float[] blows = [4, 6, 9, 5, 14, 7, 11, 6, 22, 8];

    public override (int, int) Size => (1920, 1080);

    protected override void Build()
    {
        World.Add(new DamageNumbers());
        var jelly = new Material(Surface.Jelly) { Role = Role.Character, Ink = Palette.Wine, InkWidth = 1.7f };
        for (int i = 0; i < TARGETS; i++)
        {
            var body = new MeshRenderer(SlimeModel.Coarse.Body, jelly);
            World.Add(new SceneObject("Slime", body) { Position = PlaceOf(i) });
            body.Own.Color = Palette.Slimes[i % 4];
        }
    }

    protected override void Play()
    {
        for (int frame = 0; frame < 90; frame++)
        {
            int target = frame * 7 % TARGETS;
            DamageNumbers.Spawn(PlaceOf(target), blows[target % blows.Length], isCritical: frame % 23 == 0, target);
            Step();
        }
        DamageNumbers.SpawnTreeHeal(new(-9, 1, 9), 12, -1);
        DamageNumbers.SpawnTreeDamage(new(9, 1, 9), 12, -1);
        DamageNumbers.SpawnDodge(new(0, 0, -3));
        DamageNumbers.SpawnPlayerDamage(new(2, 0, -3), 24);
        DamageNumbers.SpawnStatUp(new(-2, 0, -3), "STR UP!");
        DamageNumbers.SpawnSampleCollect(new(5, 0, -5), "SLIME +1", Palette.Slimes[0]);
        DamageNumbers.SpawnCorePickup(new(-5, 0, -5), 25);
        Step(0.1f);
        Take();
    }

    static Vector3 PlaceOf(int target) => new(target % 10 * 2.6f - 12 + target / 10 % 2, 0, target / 10 * 3.4f - 2);
}
