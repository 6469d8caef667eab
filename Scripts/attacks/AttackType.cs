namespace Game;

/// <summary>All attacks: nine spells and seven weapons. The names lead to their pictures.</summary>
public enum AttackType
{
    None, Punch, Fire, Water, Earth, Wind, Lightning, Light, Shadow, Healing, Gravity,
    Boomerang, SwordShield, Lance, TwoHandedAxe, Hammer, BowArrow,
}
