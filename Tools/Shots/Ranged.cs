namespace Tools;

/// <summary>Arrows and boomerangs in a crowd.</summary>
sealed class Ranged() : AttackShot(
    (AttackType.BowArrow,  [3, 6, 30, 69, 72, 80]),
    (AttackType.Boomerang, [5, 14, 40, 70, 110, 150]));
