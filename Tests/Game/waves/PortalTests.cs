namespace Tests;

public class PortalTests : Play
{
    const int EAST = 1, NORTH = 5;

    static WavePlan Plan(int count, params int[] places) => new(5, places, EnemySlotKind.Hunter, count);
    static WaveSpawnPortal Open(int place = EAST) => WaveSpawnPortal.Open(place, Plan(20, place));
    static SceneObject VisualOf(Component portal) => portal.Object["RainbowPortalVisual"];

    [Fact]
    public void Portals_share_what_the_wave_is_worth()
    {
        var plan = Plan(21, EAST, NORTH);
        int each = Balance.ComputeEnemyHPInt(5);
        var portal = WaveSpawnPortal.Open(EAST, plan);
        Assert.Equal(Maths.Round(21 * each / 2f), portal.maxHealth);
        plan.Boss = BossKind.SporeKing;
        Assert.Equal(Maths.Round((21 * each + Maths.Round(Balance.bossHPMultiplier * each)) / 2f), WaveSpawnPortal.Open(NORTH, plan).maxHealth);

        portal.TakeDamage(10);
        portal.AddHealth(20, 0, 0);
        Assert.Equal((portal.maxHealth - 10, 2), (portal.currentHealth, BaseEnemyAI.ActiveEnemyCount));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-3, 0)]
    [InlineData(0.3f, 1)]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    public void Every_attack_takes_whole_numbers(float amount, int taken)
    {
        var portal = Open();
        float health = portal.currentHealth;
        portal.TakeDamage(amount);
        portal.TakeDamageFromMana(amount);
        portal.TakeDamageNoAggro(amount);
        portal.TakeDamageNoVFX(amount, isMana: true);
        Assert.Equal(health - 4 * taken, portal.currentHealth);
        Assert.Equal(taken > 0, World.Find("WorldSpaceHealthBar") != null);
    }

    [Fact]
    public void Nothing_moves_or_stuns_it()
    {
        var portal = Open();
        var place = portal.Position;
        Assert.False(portal.TryPush(Vector3.UnitX));
        portal.Stun(3);
        Step(seconds: 1);
        Assert.Equal((place, false), (portal.Position, portal.IsStunned));
    }

    [Theory]
    [InlineData(100, 0, 6, 16, 0)]
    [InlineData(4, 60, 6, 1, 6)]
    public void It_leaves_few_but_rich_drops_around_it(int experience, int gold, int orbs, int orbValue, int cores)
    {
        var portal = Open();
        int own = Balance.ComputeEnemyXP(5) * 20 / 2;       // as the tuning values want half
        portal.AddHealth(0, experience - own, gold);
        portal.TakeDamage(1e6f);
        Assert.Equal((orbs, cores), (XPOrb.ActiveOrbs.Count, MonsterCore.ActiveCoins.Count));
        Assert.All(XPOrb.ActiveOrbs, orb => Assert.Equal(orbValue, orb.GetXPValue()));
        Assert.Equal(0, BaseEnemyAI.ActiveEnemyCount);
        Step(seconds: 2);
        Assert.All(XPOrb.ActiveOrbs, orb => Assert.InRange(Vector3.Distance(orb.Position, portal.Position), 0.9f, 4));
    }

    /// <summary>Until then, it is found from all sides.</summary>
    [Fact]
    public void It_widens_for_a_boss_and_its_hit_box_follows_its_mouth()
    {
        var portal = Open();
        var look = portal.Get<WavePortalVFX>()!;
        Assert.Equal(new Vector3(3, 4.8f, 3), VisualOf(portal).LocalScale);
        Assert.Equal(3, portal.GetXZColliderRadius(), 0.01f);

        look.ExpandForBoss(0.5f, duration: 1);
        Step(seconds: 1.1f);
        Assert.Equal(3, VisualOf(portal).LocalScale.X, 0.01f);
        look.ExpandForBoss(2, duration: 1);
        Step(seconds: 1.1f);
        Assert.Equal(9.7f, look.VisualCenter.Y, 0.1f);
        var box = portal.GetInChildren<BoxCollider>()!;
        Assert.Equal(new Vector3(12, 19.2f, 0.4f), box.Size);
        Assert.Equal(5.85f, portal.GetXZColliderRadius(), 0.05f);       // turned a little to the viewer
        Assert.Equal(look.VisualCenter.Y, box.Position.Y, 0.1f);
        var bar = (Element)portal.Object["WorldSpaceHealthBar"];
        Assert.Equal(0, bar.Alpha);                                     // it would lie over the boss
        look.ReturnFromBoss(duration: 1);
        Step(seconds: 1.1f);
        Assert.Equal((3, 1), (VisualOf(portal).LocalScale.X, bar.Alpha));
    }

    [Theory]
    [InlineData(EAST, -105)]
    [InlineData(2, 105)]
    [InlineData(NORTH, 180)]
    public void Portals_in_the_east_and_west_turn_a_little_to_the_viewer(int place, float yaw)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, yaw, 0));
        Assert.True(Vector3.Distance(way, VisualOf(Open(place)).Forward) < 0.01f);
    }

    /// <summary>Also in a pause.</summary>
    [Fact]
    public void It_trembles_as_strongly_as_it_is_told_and_comes_to_rest()
    {
        var look = Open().Get<WavePortalVFX>()!;
        var rest = look.VisualCenter;
        Time.Scale = 0;
        Assert.InRange(Farthest(1), 0.05f, 0.15f);
        Assert.InRange(Farthest(0.01f), 0.01f, 0.04f);
        Assert.Equal(0, Farthest(0), 0.0001f);

        float Farthest(float strength)
        {
            look.SetVibration(strength);
            float farthest = 0;
            for (int frame = 0; frame < 60; frame++)
            {
                Step();
                farthest = MathF.Max(farthest, Vector3.Distance(rest, look.VisualCenter));
            }
            return farthest;
        }
    }

    [Fact]
    public void Its_light_comes_and_goes_slowly_and_drops_fall_into_it_meanwhile()
    {
        var look = Open().Get<WavePortalVFX>()!;
        var (mouth, drops) = (look.Object["PortalSpiral"].Get<MeshRenderer>()!, look.Object["Droplets"].Get<ParticleSystem>()!);
        Step(seconds: 1.25f);
        Assert.Equal(0.5f, mouth.Own.Dissolve, 0.01f);
        Assert.True(drops.Particles.IsEmpty);
        Step(seconds: 1.3f);
        Assert.Equal(0, mouth.Own.Dissolve);
        Assert.InRange(drops.Particles.Length, 20, 50);
        float away = drops.Particles[0].Position.Length();
        Step(seconds: 0.5f);
        Assert.Equal(away - 0.3f, drops.Particles[0].Position.Length(), 0.02f);
        look.DissolveOut(2);
        Step(seconds: 2.1f);
        Assert.Equal((1, 0), (mouth.Own.Dissolve, drops.Particles.Length));
    }

    [Fact]
    public void One_that_only_shows_itself_opens_in_full_and_goes()
    {
        var portal = WaveManager.OpenVfxPortalAt(new(3, 5, 3), scale: 2, life: 4);
        Assert.Equal(new(3, 0.1f, 3), portal.Position);
        Step(seconds: 5.7f);
        Assert.False(portal.IsDestroyed);
        Step(seconds: 0.2f);
        Assert.True(portal.IsDestroyed);
    }

    /// <summary>In a pause as well.</summary>
    [Fact]
    public void A_flash_fades_where_an_enemy_comes_out_and_is_used_again()
    {
        World.Add(new PoolManager());
        Time.Scale = 0;
        for (int i = 0; i < 3; i++) SpawnBurstVFX.Spawn(new(i, 2, 0), Color.White);
        Assert.Equal(3, World.All<SpawnBurstVFX>().Count);
        Step(seconds: 0.45f);
        Assert.Equal(1.25f, World.Find<PointLight>()!.Intensity, 0.01f);
        Step(seconds: 0.5f);
        Assert.Empty(World.All<SpawnBurstVFX>());
        SpawnBurstVFX.Spawn(new(9, 2, 0), Color.White);
        Assert.Equal(new(9, 2, 0), Assert.Single(World.All<SpawnBurstVFX>()).Position);
        Assert.Equal(3, World.Root.GetAll<SpawnBurstVFX>().Count);
        Assert.Equal(24, World.Find<Sparks>()!.Particles.Length);
    }
}
