namespace Game;

/// <summary>
/// The floating numbers and short labels of a fight. Hits on one target that follow each other closely add up to one
/// number instead of a cloud of small ones; so do heals of the tree.
/// </summary>
public sealed class DamageNumbers : Service<DamageNumbers>
{
    public const float DAMAGE_NUMBER_HEIGHT = 1.8f;         // above the hit
    const float LABEL_HEIGHT = 2.5f, GENTLE_POP = 1.2f, STRONG_POP = 1.5f;
    const int PREWARMED = 30;

    readonly Dictionary<(int TargetId, bool IsHeal), Ref<DamageNumber>> stacks = [];
    ObjectPool pool;

    public static Camera? Cam => Camera.Main;

    protected override void OnCreate() => pool = new("DmgNum", () => new DamageNumber().Build(), PREWARMED, Object);

    /// <param name="targetId">any number that stands for what was hit</param>
    public static void Spawn(Vector3 worldPos, float damage, bool isCritical, int targetId) =>
        Instance?.SpawnOrStack(worldPos, damage, isCritical, targetId, isTree: false);

    public static void SpawnTreeDamage(Vector3 worldPos, float damage, int targetId) =>
        Instance?.SpawnOrStack(worldPos, damage, isCritical: false, targetId, isTree: true);

    public static void SpawnTreeHeal(Vector3 worldPos, float amount, int targetId) =>
        Instance?.SpawnHealOrStack(worldPos, amount, targetId, isTree: true);

    public static void Spawn(Vector3 worldPos, float damage, bool isCritical)
    {
        if (Instance?.Place(worldPos, DAMAGE_NUMBER_HEIGHT, jitter: 0.3f) is not { } number) return;
        number.UpdateNumberAppearance(damage, isCritical, isTree: false);
        number.Rise(1.25f, STRONG_POP);
    }

    public static void SpawnHeal(Vector3 worldPos, float amount)
    {
        if (Instance?.Place(worldPos, height: 0, jitter: 0.2f) is not { } number) return;
        number.ApplyHealAppearance(amount, isTree: false);
        number.Rise(1.6f, GENTLE_POP);
    }

    public static void SpawnDodge(Vector3 worldPos) =>
        SpawnLabel(worldPos, LABEL_HEIGHT, 0.3f, "DODGE", new(0.5, 0.85, 1, 0.9), 29, 0.6f, STRONG_POP);

    public static void SpawnPlayerDamage(Vector3 worldPos, float damage) =>
        SpawnLabel(worldPos, LABEL_HEIGHT, 0.3f, $"{Maths.Round(damage)}", new(1, 0.4, 0.4),
            damage >= Balance.damageNumberCriticalThreshold ? 46 : 39, 0.8f, STRONG_POP);

    public static void SpawnStatUp(Vector3 worldPos, string label) =>
        SpawnLabel(worldPos, 0, 0.2f, label, new(1, 0.95, 0.4), 48, 1.2f, GENTLE_POP);

    public static void SpawnSampleCollect(Vector3 worldPos, string label, Color color) =>
        SpawnLabel(worldPos, 0.4f, 0.3f, label, color, 52, 1.3f, GENTLE_POP);

    public static void SpawnCorePickup(Vector3 worldPos, int amount) =>
        SpawnLabel(worldPos, LABEL_HEIGHT, 0.3f, $"◆ +{amount}", new(1, 0.85, 0.15), 44, 1, GENTLE_POP);

    static void SpawnLabel(Vector3 worldPos, float height, float jitter, string text, Color color, int fontSize, float seconds, float pop)
    {
        if (Instance?.Place(worldPos, height, jitter) is not { } number) return;
        number.Show(text, color, fontSize);
        number.Rise(seconds, pop);
    }

    void SpawnOrStack(Vector3 worldPos, float damage, bool isCritical, int targetId, bool isTree)
    {
        if (stacks.GetValueOrDefault((targetId, false)).Now?.TryAddDamage(damage, isCritical) == true) return;
        var number = Place(worldPos, DAMAGE_NUMBER_HEIGHT, jitter: 0.3f);
        stacks[(targetId, false)] = number;
        number.GatherDamage(damage, isCritical, isTree);
    }

    void SpawnHealOrStack(Vector3 worldPos, float amount, int targetId, bool isTree)
    {
        if (amount <= 0 || stacks.GetValueOrDefault((targetId, true)).Now?.TryAddHeal(amount, TowardCamera(worldPos)) == true) return;
        var number = Place(worldPos, height: 0, jitter: 0.2f);
        stacks[(targetId, true)] = number;
        number.GatherHeal(amount, isTree);
    }

    DamageNumber Place(Vector3 worldPos, float height, float jitter)
    {
        var canvas = pool.Get();
        canvas.Position = TowardCamera(worldPos + Vector3.UnitY * height + Random.InSphere() * jitter);
        canvas.Active = true;
        return canvas.Get<DamageNumber>()!;
    }

    /// <summary>So that nothing near the hit stands before it.</summary>
    static Vector3 TowardCamera(Vector3 place) => Cam is { } camera ? place - camera.Object.Forward * 2 : place;

    internal static void Return(DamageNumber number) => Instance?.pool.Return(number.Object);
}
