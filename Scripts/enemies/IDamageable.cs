namespace Game;

/// <summary>What an attack can wear down.</summary>
public interface IDamageable
{
    bool IsAlive { get; }

    void TakeDamage(float damage);
}
