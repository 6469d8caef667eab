namespace Tools;

/// <summary>The weapons of melee in a crowd.</summary>
sealed class Weapons() : AttackShot(
    (AttackType.SwordShield,  [4, 8, 13]),
    (AttackType.TwoHandedAxe, [4, 12, 24]),
    (AttackType.Hammer,       [5, 9, 14]),
    (AttackType.Lance,        [3, 8, 13]));
