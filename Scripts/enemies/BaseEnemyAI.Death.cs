namespace Game;

// Its death, and what it leaves.
public abstract partial class BaseEnemyAI
{
    /// <summary>Game time until which blows under way may still end on the dead enemy.</summary>
    public float fatalityWindowEnd { get; private set; } = NEVER;
    public bool IsInFatalityWindow => fatalityWindowEnd > Time.Now;

    protected virtual void Die()
    {
        UnregisterActiveEnemy(this);
        (CurrentState, hasDestination) = (EnemyState.Dead, false);
        dodgeWindow.Stop();
        flash.Stop();
        HideStunStars();
        if (isBoss) FallAsBoss();
        else SFXManager.Instance?.Play(SFXType.EnemyDeath, 0.35f);

        DropLoot();
        if (lastHitWasMana) PlayerStats.Instance?.AddStatXP(StatType.INT, Balance.intXPPerManaKill);
        ReportDeath();
        if (isBoss) QuestSystem.Instance?.NotifyBossKilled();

        if (Get<EnemyPhysics>()?.TryStartDeathSmash(lastDamageAmount) == true) return;
        OpenFatalityWindow();
        TriggerDeathEffects();
        StartDeathSequence();
    }

    /// <summary>All around feels it.</summary>
    void FallAsBoss()
    {
        SFXManager.Instance?.Play(SFXType.BossDeath, 0.8f);
        HitJuice.Shake(0.5f, 0.5f);
        HitJuice.Instance?.DoHitStop(Balance.bossKillFreezeDuration);
        HitEffectManager.Instance?.SpawnBossFall(Position with { Y = BodyRadius });
        GrassRipple.Emit(Position);
    }

    /// <summary>To all who keep count.</summary>
    protected void ReportDeath()
    {
        GameManager.Instance?.AddEnemyKilled();
        OnEnemyDeath.Raise(this);
    }

    protected void OpenFatalityWindow()
    {
        if (Balance.fatalityWindowEnabled) fatalityWindowEnd = Time.Now + Balance.fatalityWindowDuration;
    }

    /// <summary>Blows find it until the fatality window closes.</summary>
    protected internal void DisableColliderForDeath()
    {
        Run(Disable());

        Routine Disable()
        {
            if (IsInFatalityWindow) yield return Seconds(fatalityWindowEnd - Time.Now);
            hull?.Enabled = false;
        }
    }

    protected virtual void TriggerDeathEffects()
    {
        SetBaseColor(Color.Gray(0.5));
        DisableColliderForDeath();
        HitEffectManager.Instance?.SpawnEnemyDeathBurst(Position + new Vector3(0, 0.5f, 0));
    }

    /// <summary>The last that is seen of it; then the body goes back to its pool.</summary>
    protected internal virtual void StartDeathSequence()
    {
        Animator?.SetMoving(false);
        if (Animator is { } animator) animator.PlayDeath(ReturnToPool);
        else DeathEffectUtil.Play(Object, ReturnToPool);
    }

    // ---- loot ----

    protected virtual void DropLoot()
    {
        XPOrb.SpawnAt(Position, experienceValue);
        if (isRoamer) return;
        MonsterCore.SpawnAt(Position, Random.Whole(Balance.coreDropMin, Balance.coreDropMax));
        if (Random.Value < GetPotionDropChance()) PotionPickup.SpawnAt(Position);
        TryDropQuestSample(Position);
    }

    protected virtual float GetPotionDropChance() => 0;
    protected virtual QuestSampleSource GetQuestSampleSource() => isBoss ? QuestSampleSource.BossSlime : QuestSampleSource.None;

    protected void TryDropQuestSample(Vector3 dropPos)
    {
        if (!TutorialRunController.SampleSuppressedFor(this) && GetQuestSampleSource() is not QuestSampleSource.None and var source)
            ContractSystem.RollSampleDrop(source, dropPos);
    }
}
