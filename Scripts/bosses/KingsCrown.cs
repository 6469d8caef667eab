namespace Game;

/// <summary>Floats upright over whatever side of the king is up.</summary>
sealed class KingsCrown : Component
{
    const float GAP = 0.025f;               // of an edge

    BlockerAI king;

    protected override void OnCreate() => king = GetInParents<BlockerAI>()!;
    protected override void OnLateUpdate() => Object.LocalPosition = Vector3.UnitY * (king.ReachTo(Vector3.UnitY) + GAP);
}
