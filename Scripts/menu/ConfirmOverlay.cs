using static Game.MenuKit;

namespace Game;

/// <summary>A small question over the page, before something is given away.</summary>
public sealed class ConfirmOverlay : Component
{
    readonly TaskCompletionSource<bool> answer = new();

    public Task<bool> Answer => answer.Task;

    public Element Build(string title, string body, string confirmLabel, Color accent) => new Image("InvConfirmModal", Area.Full, new(0, 0, 0, 0.82),
        new Modal { OnBack = () => Close(false), DeafSeconds = 0.25f }, this,
        MakeCard("Panel", (0.3, 0.34, 0.7, 0.68), new(0.97, 0.985, 1, 0.98), 24, new Outline(accent, 2, -2),
            new Text("Title", (0.06, 0.8, 0.94, 0.95), title, Style.Plain(22, Align.Center, InvInk, bold: true)),
            new Text("Body", (0.08, 0.34, 0.92, 0.78), body, Style.Plain(15, Align.UpperCenter, InvSubText)),
            MakeBrightHubButton("Confirm", (0.08, 0.08, 0.49, 0.28), confirmLabel, accent, () => Close(true), 16),
            MakeBrightHubButton("Cancel", (0.51, 0.08, 0.92, 0.28), "CANCEL", Calm, () => Close(false), 16)));

    void Close(bool isAgreed)
    {
        Object.Destroy();
        answer.TrySetResult(isAgreed);
    }
}
