namespace Tests;

public class PortalTests : Play
{
    const int EAST = 1, NORTH = 5;

    static WavePlan Plan(int count, params int[] places) => new(5, places, EnemySlotKind.Hunter, count);

    [Fact]
    public void Portals_share_what_the_wave_is_worth()
    {
        var plan = Plan(21, EAST, NORTH);
        int each = Balance.ComputeEnemyHPInt(5);
        var portal = WaveSpawnPortal.Open(EAST, plan);
        Assert.Equal(Maths.Round(21 * each / 2f), portal.maxHealth);
        plan.Boss = BossKind.SporeKing;
        Assert.Equal(Maths.Round(31 * each / 2f), WaveSpawnPortal.Open(NORTH, plan).maxHealth);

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
        var portal = WaveSpawnPortal.Open(EAST, Plan(20, EAST));
        float health = portal.currentHealth;
        portal.TakeDamage(amount);
        portal.TakeDamageFromMana(amount);
        portal.TakeDamageNoAggro(amount);
        portal.TakeDamageNoVFX(amount, isMana: true);
        Assert.Equal(health - 4 * taken, portal.currentHealth);
        Assert.Equal(taken > 0, World.Find("WorldSpaceHealthBar") != null);
    }
}
