namespace Tests;

using static TreeHealth.TreeHealthState;

public class TreeHealthTests : Play
{
    sealed class Slime : BaseEnemyAI;

    readonly TreeHealth tree = new() { attackDamage = 10, playerHealRate = 0.5f };

    public TreeHealthTests()
    {
        (Balance.treeStartingHP, Balance.treeDamageCooldown) = (76, 0.25f);             // however the game is tuned
        World.Add(tree);
    }

    static PlayerHealth Guardian(float z)
    {
        var health = new PlayerHealth();
        World.Add(new SceneObject("Player", new PlayerController3D(), health) { Position = new(0, 1, z) });
        Step(seconds: 0.1f);
        return health;
    }

    [Theory]
    [InlineData(376, Healthy)]
    [InlineData(375, Damaged)]
    [InlineData(76, Critical)]
    [InlineData(75, Dying)]
    [InlineData(0, Dead)]
    public void The_state_follows_the_part_of_health_that_is_left(float health, TreeHealth.TreeHealthState state)
    {
        Balance.treeStartingHP = health;
        tree.ResetToStartingHealth();
        Assert.Equal(state, tree.CurrentState);
    }

    [Fact]
    public void One_hit_counts_at_a_time_but_drains_go_on()
    {
        int hits = 0;
        tree.OnDamageTaken += _ => hits++;
        tree.ResetHealth();
        tree.DrainHealth(1);
        tree.TakeDamage(10);
        tree.TakeDamage(10);
        tree.DrainHealth(1);
        Assert.Equal((488f, 1), (tree.currentHealth, hits));
        Step(seconds: 0.3f);
        tree.TakeDamage(10);
        Assert.Equal(478, tree.currentHealth);
    }

    [Fact]
    public void It_dies_once_of_a_drain_and_stands_again_in_the_next_run()
    {
        int deaths = 0;
        tree.OnTreeDeath += () => deaths++;
        tree.DrainHealth(1000);
        tree.DrainHealth(1000);
        tree.Heal(10);
        Assert.Equal((1, 0f, false), (deaths, tree.currentHealth, tree.IsAlive()));
        tree.ResetToStartingHealth();
        Assert.Equal((76f, Critical), (tree.currentHealth, tree.CurrentState));
    }

    [Fact]
    public void Tree_and_Guardian_heal_each_other_in_its_ring()
    {
        tree.ResetHealth();
        tree.DrainHealth(200);
        var guardian = Guardian(-15);
        guardian.TakeDamage(20);
        var (before, his) = (tree.currentHealth, guardian.currentHealth);
        Step(seconds: 2);
        Assert.Equal(before + 10, tree.currentHealth, 0.2f);
        Assert.Equal(his + 1, guardian.currentHealth, 0.02f);

        guardian.Position = new(0, 1, -30);
        Step(seconds: 0.1f);
        Assert.False(tree.IsPlayerInHealingRange());
        before = tree.currentHealth;
        Step(seconds: 1);
        Assert.Equal(before, tree.currentHealth);
    }

    [Fact]
    public void Its_ring_shows_while_he_stands_in_it()
    {
        tree.Object.Add(new TreeHealingVFX());
        var guardian = Guardian(-15);
        Assert.True(IsRingShown());
        guardian.Position = new(0, 1, -30);
        Step(seconds: 2);
        Assert.False(IsRingShown());
        guardian.Position = new(0, 1, -15);
        Step(seconds: 0.1f);
        Assert.True(IsRingShown());

        static bool IsRingShown() => World.Root["TreeHealingRing"].GetAll<ParticleSystem>().Exists(system => system.Particles.Length > 0);
    }

    [Fact]
    public void A_weak_tree_heals_only_itself_and_a_dying_one_nobody()
    {
        var guardian = Guardian(-15);
        guardian.TakeDamage(20);
        tree.ResetHealth();
        tree.DrainHealth(410);
        Step(seconds: 0.1f);
        Assert.True(tree.currentHealth > 90);
        Assert.Equal(80, guardian.currentHealth);
        tree.DrainHealth(30);
        Step(seconds: 0.1f);
        float left = tree.currentHealth;
        Step(seconds: 1);
        Assert.Equal(left, tree.currentHealth);
    }

    [Fact]
    public void It_strikes_each_enemy_in_its_ring_once_a_second()
    {
        var (near, far) = (Enemy(-12), Enemy(-25));
        Step(seconds: 1.5f);
        Assert.Equal((30f, 50f), (near.currentHealth, far.currentHealth));
        tree.DrainHealth(70);           // dying, it only endures
        Step(seconds: 2);
        Assert.Equal(30, near.currentHealth);

        static Slime Enemy(float z)
        {
            var slime = new Slime();
            World.Add(new SceneObject("Slime", slime, new SphereCollider(), new SceneObject("Eye", new SphereCollider()) { Layer = Layers.Named("Hostiles") })
                { Position = new(0, 0, z), Layer = Layers.Named("Hostiles") });
            return slime;
        }
    }

    [Fact]
    public void The_tutorial_bounds_what_can_happen_to_it()
    {
        tree.ResetHealth();
        TutorialRunController.Begin(null);
        tree.TakeDamage(25);
        tree.DrainHealth(25);
        Assert.Equal(500, tree.currentHealth);
    }

    [Theory]
    [InlineData(30, 25)]
    [InlineData(-30, 25)]
    [InlineData(7, 2)]
    public void Distance_to_the_bark(float x, float distance) => Assert.Equal(distance, tree.DistanceToBark(new(x, 0, 0)), 0.01f);
}
