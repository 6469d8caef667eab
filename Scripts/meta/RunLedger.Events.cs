namespace Game;

// What happens in a run. Before the first one there is nothing to write it into.
public sealed partial class RunLedger
{
    public void LogKill(string enemyName, int typeId, int wave, string killer)
    {
        if (run == null) return;
        run.ledger.kills.Add(new() { enemyType = enemyName, enemy_type_id = typeId, wave = wave, runTime = RunTime, killer = killer });
        if (openWave?.wave == wave) openWave.kills++;
    }

    /// <param name="merges">how many drops became this one</param>
    /// <param name="factor">of the perks, when it was dropped</param>
    /// <param name="rawValue">as it was dropped; without one, as it was counted</param>
    public void LogTokenDrop(int wave, int tokenCount, string source, int merges = 0, bool isMerged = false, float factor = 1, int? rawValue = null)
    {
        if (run == null) return;
        int dropped = rawValue ?? tokenCount;
        run.ledger.core_drops.Add(new()
        {
            wave = wave, runTime = RunTime, tokenCount = tokenCount, source = source, authority = DropAuthority.Instance?.AuthorityName ?? "none",
            mergeLevel = merges, wasStationary = isMerged, perkMultiplier = factor, rawValue = dropped,
        });
        if (openWave?.wave != wave) return;
        openWave.mc_dropped += dropped;
        openWave.mc_picked_up += tokenCount;
    }

    /// <inheritdoc cref="LogTokenDrop"/>
    public void LogXpDrop(int wave, int experience, string source, int merges, bool isMerged, float factor, int rawValue)
    {
        if (run == null) return;
        run.ledger.xp_pickups.Add(new()
        {
            wave = wave, run_time = RunTime, xp_value = experience, source = source,
            merge_level = merges, was_stationary = isMerged, perk_multiplier = factor, raw_value = rawValue,
        });
        if (openWave?.wave != wave) return;
        openWave.xp_dropped += rawValue;
        openWave.xp_picked_up += experience;
    }

    public void NoteDamageDealt(float amount) => openWave?.damage_dealt += MathF.Max(0, amount);
    public void NoteDamageTaken(float amount) => openWave?.damage_taken += MathF.Max(0, amount);

    public void LogCardUpgraded() => run?.ledger.cards_upgraded += 1;
    public void LogTreeHpObserved(float currentHp) => run?.ledger.max_tree_hp = Math.Max(run.ledger.max_tree_hp, (int)currentHp);
}
