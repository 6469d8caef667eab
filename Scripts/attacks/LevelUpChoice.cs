namespace Game;

/// <summary>One card of a new level: what it gives, and what the player reads on it.</summary>
public readonly record struct LevelUpChoice()
{
    public LevelUpChoiceType choiceType { get; init; }
    public AttackType attackType { get; init; } = AttackType.Punch;
    public PerkType perkType { get; init; }

    /// <summary>Of the attack that grows or goes; −1 when the card concerns none.</summary>
    public int slotIndex { get; init; } = -1;
    public bool isPerk { get; init; }
    public bool isWeaponSwap => choiceType == LevelUpChoiceType.SwapWeapon;

    public string displayName { get; init; } = "";
    public string description { get; init; } = "";
    public string statsPreview { get; init; } = "";
    public Color color { get; init; }

    // Numbers of an attack; those before are 0 when it is new.
    public float dmgBefore { get; init; }
    public float dmgAfter { get; init; }
    public float cooldownBefore { get; init; }
    public float cooldown { get; init; }
    public float rangeBefore { get; init; }
    public float range { get; init; }

    /// <summary>The stat that it grows with, such as "STR".</summary>
    public string statTag { get; init; } = "";
    public string mechanicsText { get; init; } = "";
}
