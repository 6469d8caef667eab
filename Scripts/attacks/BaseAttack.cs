namespace Game;

/// <summary>Something with which the Guardian attacks by himself.</summary>
public abstract class BaseAttack : Component
{
    public static int MAX_LEVEL => Balance.maxAttackLevel;
}
