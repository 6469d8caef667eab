namespace Tools;

/// <summary>Flames, waves, rocks and wind in a crowd.</summary>
sealed class Elements() : AttackShot(
    (AttackType.Fire,  [3, 7, 15, 30]),
    (AttackType.Water, [4, 12, 40, 120]),
    (AttackType.Earth, [3, 8, 16, 28]),
    (AttackType.Wind,  [3, 8, 16, 28]));
