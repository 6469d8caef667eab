namespace Game;

/// <summary>Tells that the title screen has gone, however it went; but not when the window closes, and all goes.</summary>
public sealed class TitleScreenNotifier : Component
{
    protected override void OnDestroy()
    {
        if (World.Root.IsLive) GameManager.Instance?.OnTitleScreenDismissed();
    }
}
