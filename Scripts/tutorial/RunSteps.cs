namespace Game;

/// <summary>What steps ask of the run: they are written in the menu, before there is one, and until then they do nothing and wait.</summary>
static class RunSteps
{
    public static TutorialStep Task(string id, Func<TutorialRunController, bool> done, params string[] lines) =>
        TutorialStep.DoAction(id, () => TutorialRunController.Instance is { } run && done(run), lines).PlayBeat();

    public static TutorialStep Tell(string id, params string[] lines) => TutorialStep.Say(id, lines).PlayBeat();

    extension(TutorialStep step)
    {
        // Where the bubble stands; it must leave free what the step is about.
        public TutorialStep Above() => step.RestAt(0.5f, 0.84f);
        public TutorialStep Below() => step.RestAt(0.5f, 0.16f);
        public TutorialStep BelowLeft() => step.RestAt(0.33f, 0.16f);
        public TutorialStep AtLeft() => step.RestAt(0.17f, 0.53f);

        /// <param name="height">metres above it; over a slime, the guide must not hide its "!"</param>
        /// <param name="aside">metres to its right, where he leaves free what is written over it</param>
        public TutorialStep PointingAt(Func<TutorialRunController, SceneObject?> find, float height = 1.5f, float aside = 0)
        {
            (step.target, step.worldOffset, step.guideOffset) = (TargetKind.World, new(0, height, 0), new(aside, height, 0));
            step.worldTarget = () => TutorialRunController.Instance is { } run ? find(run) : null;
            return step;
        }

        public TutorialStep PointingAt(string anchor)
        {
            (step.target, step.anchorKey) = (TargetKind.Anchor, anchor);
            return step;
        }

        public TutorialStep Entering(Action<TutorialRunController> act) => step.OnEnter(WhenThere(act));
        public TutorialStep Leaving(Action<TutorialRunController> act) => step.OnComplete(WhenThere(act));
    }

    static Action WhenThere(Action<TutorialRunController> act) => () =>
    {
        if (TutorialRunController.Instance is { } run) act(run);
    };
}
