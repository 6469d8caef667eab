namespace Game;

// The Guardian: his stats and steps, and the tree that he defends.
public sealed partial class GameBalanceConfig
{
    // ---- Player stats, derived values and stat experience ----

    public float statXPMultiplier = 16;
    public float statXPPower = 1.5f;
    public float baseDamageFlat = 10;
    public float baseDamagePerSTR = 2;
    public float baseHealthFlat = 100;
    public float healthPerVIT = 10;
    public float walkSpeedMin = 2;
    public float walkSpeedMax = 3.5f;
    public float jogSpeedMin = 4;
    public float jogSpeedMax = 6;
    public float runSpeedMin = 6.5f;
    public float runSpeedMax = 10;
    public float baseSpeed = 2;
    public float maxLevelSpeedBonus = 2;
    public float spdSpeedMultiplier = 5;
    public float attackSpeedPerPoint = 0.02f;
    public float manaDamagePerINT = 0.04f;
    public float defReductionPerPoint = 1.5f;
    public float maxEvasionPercent = 70;
    public float regenMidPercent = 0.0667f;
    public float regenMaxPercent = 0.25f;
    public float strXPPerHit = 5.6f;
    public float vitXPPerDamageTaken = 3;
    public float vitXPPerHealTick = 4.5f;
    public float vitXPPerRegenTick = 0.8f;
    public float spdXPPerSecond = 4.7f;
    public float dexXPPerSecond = 8.8f;
    public float defXPPerDamageTaken = 4.2f;
    public float defXPPerShieldBlock = 8.5f;
    public int maxStatLevel = 125;
    public int perStatBaseCap = 125;
    public int maxStatPoints = 150;
    public int jogSPDThreshold = 20;
    public int runSPDThreshold = 50;
    public int speedBonusCapLevel = 50;
    public int regenUnlockVIT = 75;
    public int regenMidVIT = 125;
    public int runStatBonusInterval = 10;

    // ---- Player control ----

    public float playerRotationSpeed = 720;
    public float dodgeBurstMultiplier = 1.5f;
    public float dodgeDuration = 0.5f;
    public float playerIFrameDuration = 0.5f;

    // ---- The Great Tree ----

    public float treeStartingHP = 76;
    public float treeMaxHP = 500;
    public float treeDamageCooldown = 0.25f;
    public float treeAttackDamage = 10;
    public float treePlayerHealRate = 0.5f;                         // health per second
}
