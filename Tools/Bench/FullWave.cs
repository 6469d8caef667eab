namespace Tools;

/// <summary>What the benchmarks play: the most that the game brings at once. Nothing else knows what that is.</summary>
static class FullWave
{
    public static void Begin()
    {
        new Crowd().Open();
        int hostile = Layers.Named("Hostiles");
        foreach (var thing in World.Root)
            switch (thing.Name)
            {
                case "Slime":
                    thing.Layer = hostile;
                    thing.Add(new CapsuleCollider { IsTrigger = true });
                    break;
                case "Drop":
                    thing.Add(new SphereCollider { IsTrigger = true });
                    break;
                case "Shot":
                    thing.Add(new SphereCollider { IsTrigger = true, Touches = hostile }, new Rigidbody { UsesGravity = false });
                    break;
            }
    }
}
