namespace Game;

// How to defend the Great Tree, and to heal it.
public sealed partial class TutorialRunController
{
    const float DEFEND_DISTANCE = 24, HEAL_TEACH_AMOUNT = 40, TREE_LESSON_DAMAGE = 100;

    Ref<BaseEnemyAI> defendSlime;
    float treeFloor = float.PositiveInfinity;           // no blow hurts a tree with less health
    float healGoal;
    bool treeHealWindowOpen;

    // ---- defend ----

    public bool DefendSlimeDead => IsGone(defendSlime);

    /// <summary>The Guardian has struck it.</summary>
    public bool DefendSlimeEngaged => DefendSlimeDead || defendSlime.Now!.GetHealthPercentage() < 1;

    /// <summary>It comes from the west, at his height, and heeds only the tree.</summary>
    public void SpawnTreeAttackerFarSide()
    {
        defendSlime = SpawnAlone(Guardian with { X = Tree.X - DEFEND_DISTANCE }, chaseTree: true);
        if (defendSlime.Now is { } slime) Object.Add(new SceneObject("TutThrallPath", new TutorialPathLine(slime)));
    }

    public void FocusTreePath()
    {
        focusAnchor.Position = defendSlime.Now is { } slime ? (Tree + slime.Position) / 2 : Tree;
        Show(focusAnchor);
    }

    public void OpenTreeDamageWindow() => treeFloor = (TreeHealth.Instance?.currentHealth ?? 0) - TREE_LESSON_DAMAGE;
    public void CloseTreeDamageWindow() => treeFloor = float.PositiveInfinity;

    // ---- heal ----

    public bool HealLessonDone => TreeHealth.Instance is not { } tree || tree.currentHealth >= healGoal;

    /// <summary>Who defended it well has a lesson, too: it always lacks enough to be healed.</summary>
    public void BeginHealLesson()
    {
        if (TreeHealth.Instance is not { } tree) return;
        treeFloor = 0;
        tree.DrainHealth(HEAL_TEACH_AMOUNT - (tree.maxHealth - tree.currentHealth));
        CloseTreeDamageWindow();
        (healGoal, treeHealWindowOpen) = (tree.currentHealth + HEAL_TEACH_AMOUNT - 0.5f, true);
    }

    public void CloseTreeHealWindow() => treeHealWindowOpen = false;
}
