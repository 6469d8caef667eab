namespace Game;

/// <summary>How a hit looks.</summary>
public enum HitEffectType
{
    Basic, Heavy, Massive, Fire, Ice, Lightning, Magic, Shadow, GroundSlam, FireExplosion, EnemyDeath, SwordSlash,
    Electrified, MagicAura, HealLeaves, SpawnPoof, SpawnSpiral,
}
