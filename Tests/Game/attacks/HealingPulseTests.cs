namespace Tests;

public class HealingPulseTests : AttackPlay
{
    readonly TreeHealth tree = new();

    /// <param name="away">metres from the Guardian to the tree</param>
    [Theory]
    [InlineData(1, 5.5f, 8, 5)]
    [InlineData(1, 7, 8, 0)]
    [InlineData(5, 7, 16, 11)]
    [InlineData(9, 20, 24, 0)]
    [InlineData(10, 20, 26, 18.5f)]
    public void It_heals_him_and_the_tree_when_it_is_near_or_he_has_mastered_it(int level, float away, float healed, float treeHealed)
    {
        World.Add(new SceneObject("Tree", tree) { Position = new(0, 0, away) });
        Step();
        health.TakeDamage(60);
        var (before, treeBefore) = (health.currentHealth, tree.currentHealth);
        Equip(new HealingPulseAttack { level = level }, slot: 1).Execute();
        Assert.Equal(healed, health.currentHealth - before, 0.01f);
        Assert.Equal(treeHealed, tree.currentHealth - treeBefore, 0.01f);
    }

    [Fact]
    public void It_weakens_all_around_him_once_and_rests_while_nobody_is_near()
    {
        var pulse = Equip(new HealingPulseAttack(), slot: 1);
        health.TakeDamage(60);
        float before = health.currentHealth;
        Step(seconds: 1);
        Assert.Equal(before, health.currentHealth);

        var box = DestructibleObject.SpawnAt(new(0, 0, -3));
        var (near, beyond) = (Put(5, 0), Put(-9, 0));
        near.Object.Add(new BoxCollider());
        Step(2 / 60f);
        Assert.Equal((1, 0), (near.Hits, beyond.Hits));
        Assert.Equal(pulse.GetDamage(), near.Lost);
        Assert.False(box.IsAlive);
    }
}
