namespace Game;

/// <summary>What a level-up can add beside attacks; each can be taken several times.</summary>
public enum PerkType
{
    QuickStone, GravityStone, OmniStone, EarthStone, VitalityStone, VacuumStone, TheDove, GoldenManaPouch, ShadeStep,
    StunStone, SurgeStone,
}
