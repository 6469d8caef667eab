namespace Game;

/// <summary>What an attack can wear down.</summary>
public interface IDamageable
{
    bool IsAlive { get; }

    void TakeDamage(float damage);

    // How it is struck matters only to enemies; all else just breaks.

    void TakeDamage(float damage, HitEffectType hitEffect) => TakeDamage(damage);
    void TakeDamageFromMana(float damage, HitEffectType hitEffect) => TakeDamage(damage);
    void TakeDamageNoVFX(float damage, bool isMana) => TakeDamage(damage);
}
