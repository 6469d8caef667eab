namespace Game;

/// <summary>Light around the one thing to do on a page, for as long as it can be done.</summary>
sealed class Shine : Component
{
    protected override void OnUpdate() => Element.Alpha = Element.IsInteractable ? 1 : 0;
}
