namespace Game;

/// <summary>The chest beside the tree that trains a new Guardian. It stands there closed and unseen yet.</summary>
public sealed class TrainingChest : Component
{
    public static TrainingChest SpawnAt(Vector3 position)
    {
        var chest = new TrainingChest();
        World.Add(new SceneObject("TrainingChest", new CombatCleanupTag(), chest) { Position = position });
        return chest;
    }
}
