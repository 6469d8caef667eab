namespace Tools;

/// <summary>Arrows and boomerangs in a crowd.</summary>
sealed class Ranged() : AttackShot(
    (AttackType.BowArrow,  [5, 9, 40, 72]),
    (AttackType.Boomerang, [8, 20, 45, 75]))
{
    protected override float Gap => 6;
}
