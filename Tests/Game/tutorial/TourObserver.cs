namespace Tests;

/// <summary>Looks whether the player sees all that the tour shows him: nothing lies on something else, or beyond the screen.</summary>
public sealed class TourObserver : Component
{
    const int SEEN = 20;                        // frames; what only flies past hides nothing

    readonly Dictionary<string, int> frames = [];

    public IEnumerable<string> Faults => from fault in frames where fault.Value > SEEN select fault.Key;

    protected override void OnLateUpdate()
    {
        if (TutorialManager.Instance!.Step is not { } step || TreeSpeechBubble.Instance is not { IsDialogueActive: true, IsTyping: false } bubble) return;
        var (pet, orb) = (TutorialGuidePet.Instance!, TutorialGuideOrb.Instance!);
        if (pet.IsMoving || orb.IsMoving || World.Find("BubbleRoot")?.LocalScale.X != 1) return;
        List<(string Name, Rect Place)> all = [("bubble", bubble.BodyScreenRect)];
        if (World.Find("PetMoveRoot") != null) all.Add(("guide", TutorialPlaces.Around(pet.ScreenPosition, new(110 * bubble.ScaleFactor))));
        bool isToBeRead = step.litKey != "";                // then the arrow stands on it, and nothing else
        if (World.Find("Arrow") is Element arrow && !isToBeRead) all.Add(("arrow", arrow.OnScreen()));
        var target = TutorialAnchors.TryGetRect(isToBeRead ? step.litKey : step.anchorKey);
        if (target is { IsLive: true } && TutorialManager.Instance.LineHeld) all.Add(("target", target.OnScreen()));
        if (step.inRun) all.Add(("Guardian", Around(PlayerLocator.Get()!, 0.06f, 0.1f)));
        if (step.inRun && World.Find("OrbRoot") is { } root && OnScreen(root)) all.Add(("guide", Around(root, 0.04f, 0.04f)));
        foreach (var (name, place) in all)
        {
            if (!step.inRun && place.Common(new(default, Canvas.ScreenSize)) != place) Note($"{step.id}: {name} is cut off");
            foreach (var (other, there) in all)
                if (name != other && !place.Common(there).IsEmpty) Note($"{step.id}: {name} on {other}");
        }

        void Note(string fault) => frames[fault] = frames.GetValueOrDefault(fault) + 1;
    }

    static bool OnScreen(SceneObject body) => !Around(body, 0.01f, 0.01f).Common(new(default, Canvas.ScreenSize)).IsEmpty;

    /// <param name="width">of its picture, as a part of the screen's height</param>
    static Rect Around(SceneObject body, float width, float height)
    {
        var at = Camera.Main!.ToScreen(body.Position);
        return TutorialPlaces.Around(new(at.X, at.Y), new Vector2(width, height) * Canvas.ScreenSize.Y);
    }
}
