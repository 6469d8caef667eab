namespace Game;

// What the tour says and asks for in the first run.
public sealed partial class TutorialRunController
{
    /// <summary>Built in the menu, before there is any run. All of them are <see cref="TutorialStep.inRun"/>.</summary>
    public static List<TutorialStep> BuildSteps() => [];
}
