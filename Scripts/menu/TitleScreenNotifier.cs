namespace Game;

/// <summary>Tells that the title screen has gone, however it went.</summary>
public sealed class TitleScreenNotifier : Component
{
    protected override void OnDestroy() => GameManager.Instance?.OnTitleScreenDismissed();
}
