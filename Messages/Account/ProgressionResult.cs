namespace Messages;

/// <summary>All that the server keeps about an account.</summary>
public sealed record ProgressionResult
{
    public string wallet_address = "";
    public long total_cores_earned;
    public float total_quorl_paid, total_quorl_spent;
    public int credited_level, highest_checkpoint_wave;
    public bool flagged;
    public int flag_count;
    public bool banned;
    public int
        permanent_str, permanent_vit, permanent_spd, permanent_dex, permanent_int, permanent_per, permanent_def, permanent_eva,
        permanent_favor, unspent_points;
    public long total_mc_balance, total_mc_earned, total_mc_spent, total_mc_converted, mc_pending_balance, mc_credited_today;
    public string mc_credited_today_date = "", mc_last_release_at = "";
    public long cc_credited_today_dust;
    public string cc_credited_today_date = "";
    public long cc_daily_cap_dust;
    public InventoryEntry[] inventory = [];
    public int stat_gem_free_resets_remaining;
    public long stat_gem_next_cost_mc;
    public long stat_xp_str, stat_xp_vit, stat_xp_spd, stat_xp_dex, stat_xp_int, stat_xp_per, stat_xp_def, stat_xp_eva, stat_xp_favor;
    public int
        stat_xp_level_str, stat_xp_level_vit, stat_xp_level_spd, stat_xp_level_dex, stat_xp_level_int, stat_xp_level_per,
        stat_xp_level_def, stat_xp_level_eva, stat_xp_level_favor;
    public string pet_slot_item = "";
    public string[] owned_skins = [];
    public bool proving_quest_complete, has_g_license;
    public string license_rank = "", equipped_skin = "";
    public string run_save = "";        // a run that was broken off, as JSON
    public long reset_generation;
    public int equipped_pet_level;
    public long equipped_pet_xp;
    public bool tutorial_done, tut_potion_claimed;
}
