namespace Game;

/// <summary>The kinds of sound; each has a folder of its own.</summary>
public enum SFXType
{
    PunchHit, SwordHit, HeavyHit, SlamHit, AxeSweep, LightHit, FireHit, WaterHit, StoneHit, WindHit, LightningHit,
    AbilityHit, GravityTick, WoodHit, BoxHit, SlimeHop, UIHover, UIDecline, UseItem, LaserStart, LaserTick, LevelUp,
    StatLevelUp, XPPickup, CorePickup, Merge, UIClick, UIConfirm, UIError, Equip, EnemyDeath, BeamFire, BossPhase,
    BossDeath, SplitterSplit, CrystalCoreConvert, ExtractSting, DeathSting, PlayerHurt, PlayerDeath, Heal, QuestAccept,
    QuestTurnIn, GravityCrush, Murmur,
}
