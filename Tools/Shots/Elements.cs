namespace Tools;

/// <summary>Flames, waves, rocks and wind in a crowd.</summary>
sealed class Elements() : AttackShot(
    (AttackType.Fire,  [3, 7, 15, 30]));
