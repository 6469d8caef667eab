namespace Tests;

public class PortalTests : Play
{
    const int EAST = 1;

    /// <summary>Wave 5 is a boss wave of 14 enemies: 83 health and 25 experience each, ten times as much for the boss.</summary>
    [Fact]
    public void Portals_share_what_the_wave_is_worth()
    {
        var budget = WaveBudget.ForWave(5, Balance);
        int each = Balance.ComputeEnemyHPInt(5);
        Assert.Equal((budget.totalEnemies + 10) * each, budget.totalHP);
        Assert.Equal((budget.totalEnemies + 10) * Balance.ComputeEnemyXP(5), budget.totalXP);

        var portal = WaveSpawnPortal.Open(EAST, wave: 5, portals: 2);
        Assert.Equal(Maths.Round(budget.totalHP / 2f), portal.maxHealth);
        portal.TakeDamage(10);
        portal.AddHealth(20, 0, 0);
        Assert.Equal((portal.maxHealth - 10, 1), (portal.currentHealth, BaseEnemyAI.ActiveEnemyCount));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-3, 0)]
    [InlineData(0.3f, 1)]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    public void Every_attack_takes_whole_numbers(float amount, int taken)
    {
        var portal = WaveSpawnPortal.Open(EAST, wave: 1);
        float health = portal.currentHealth;
        portal.TakeDamage(amount);
        portal.TakeDamageFromMana(amount);
        portal.TakeDamageNoAggro(amount);
        portal.TakeDamageNoVFX(amount, isMana: true);
        Assert.Equal(health - 4 * taken, portal.currentHealth);
        Assert.Equal(taken > 0, World.Find("WorldSpaceHealthBar") != null);
    }
}
