namespace Game;

/// <summary>A ring on the ground that shows how far the Great Tree heals, while the Guardian stands within it.</summary>
public sealed class TreeHealingVFX : Component
{
    const float RING_RADIUS = 5.12f;            // of the effect as it is made

    Ref<SceneObject> healingZoneInstance;

    protected override void OnStart()
    {
        if (Get<TreeHealth>() is not { } tree || Resources.Load<Template>("VFX/SelectedPack/TreeHealingRing") is not { } template) return;
        var ring = template.Copy("TreeHealingRing");
        ring.Active = false;
        foreach (var system in ring.GetAll<ParticleSystem>()) system.Loops = true;
        healingZoneInstance = Object.Add(ring);
        (ring.Position, ring.Rotation) = (Position with { Y = 0.1f }, Maths.Euler(-90, 0, 0));
        ring.LocalScale = new(tree.GetHealingRange() / RING_RADIUS);
    }

    protected override void OnUpdate() => Show(Get<TreeHealth>() is { } tree && tree.IsAlive() && tree.IsPlayerInHealingRange());

    public void ResetEffects() => Show(false);

    void Show(bool isShown)
    {
        if (healingZoneInstance.Now is { } ring) ring.Active = isShown;
    }
}
