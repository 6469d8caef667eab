namespace Tools;

/// <summary>Lightning, shadows, healing, gravity and light in a crowd.</summary>
sealed class Mana() : AttackShot(
    (AttackType.Lightning, [2, 12]),
    (AttackType.Shadow,    [4, 9]),
    (AttackType.Healing,   [5, 20]),
    (AttackType.Gravity,   [6, 24, 98]),
    (AttackType.Light,     [4, 24]));
