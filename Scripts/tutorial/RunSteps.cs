namespace Game;

/// <summary>What steps ask of the run: they are written in the menu, before there is one, and until then they do nothing and wait.</summary>
static class RunSteps
{
    const float BREATH = 0.6f;

    /// <summary>Who has done it before is not asked for it. Who does it now sees what came of it, before the guide goes on.</summary>
    public static TutorialStep Task(string id, Func<TutorialRunController, bool> done, params string[] lines)
    {
        bool isAsked = false;
        float doneAt = float.PositiveInfinity;          // real time: the game may stand still
        return TutorialStep.DoAction(id, IsComplete, lines).PlayBeat();

        bool IsComplete()
        {
            bool isDone = TutorialRunController.Instance is { } run && done(run);
            if (!isAsked)
            {
                isAsked = true;
                return isDone;
            }
            doneAt = isDone ? MathF.Min(doneAt, Time.RealNow) : float.PositiveInfinity;
            return Time.RealNow > doneAt + BREATH;
        }
    }

    public static TutorialStep Tell(string id, params string[] lines) => TutorialStep.Say(id, lines).PlayBeat();

    extension(TutorialStep step)
    {
        /// <param name="height">metres above it</param>
        public TutorialStep PointingAt(Func<TutorialRunController, SceneObject?> find, float height)
        {
            (step.target, step.worldOffset) = (TargetKind.World, Vector3.UnitY * height);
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
