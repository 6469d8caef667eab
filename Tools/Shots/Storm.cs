namespace Tools;

/// <summary>
/// A fight at its height, with nine spells against all that can come: does a player still see where he is, what hurts him and
/// what he may take?
/// </summary>
sealed class Storm : Shot
{
    protected override void Build()
    {
        FullWave.Begin();
        FullWave.Arm(AttackTable.Spells);
        FullDisplay.PressTrays();           // folds them
    }

    protected override void Play()
    {
        Step(8.7f);
        Take();
        Step(0.7f);
        Take("later");
        Step(0.7f);
        Take("last");
    }
}
