namespace Server;

// Monster Cores (MC), with what a day credits and the vault for what is above; Crystal Cores (CC), counted in dust.
sealed partial class Account
{
    const long MC_PER_DAY = 250_000, VAULT_HOLDS = 1_750_000;
    const int KEPT_BEYOND = 5;                          // one of so many, of what no vault takes
    const long CC = CrystalCores.DUST, CC_PER_DAY = 250 * CC;   // dust

    /// <summary>Where earned Monster Cores went.</summary>
    readonly record struct Credit(long Paid, long Vaulted, long Lost);

    public long dust;
    public DateOnly day;
    public List<ConversionRow> conversions = [];

    void TurnDay()
    {
        var today = Calendar.DayOf(now);
        if (day == today) return;
        long released = day == default ? 0 : Math.Clamp((today.DayNumber - day.DayNumber) * MC_PER_DAY, 0, progression.mc_pending_balance);
        if (released > 0) progression.mc_last_release_at = Calendar.Write(now);
        progression.mc_pending_balance -= released;
        progression.total_mc_balance += released;
        day = today;
        progression.mc_credited_today = progression.cc_credited_today_dust = 0;
        progression.mc_credited_today_date = progression.cc_credited_today_date = Calendar.Write(today);
    }

    Credit EarnMc(long amount)
    {
        long direct = Math.Min(amount, MC_PER_DAY - progression.mc_credited_today);
        long vaulted = Math.Min(amount - direct, VAULT_HOLDS - progression.mc_pending_balance);
        long kept = (amount - direct - vaulted) / KEPT_BEYOND;
        progression.mc_credited_today += direct;
        progression.mc_pending_balance += vaulted;
        progression.total_mc_balance += direct + kept;
        progression.total_mc_earned += direct + kept + vaulted;
        return new(direct + kept, vaulted, amount - direct - kept - vaulted);
    }

    void PayMc(long price)
    {
        if (progression.total_mc_balance < price) throw new Refusal("insufficient_mc");
        progression.total_mc_balance -= price;
        progression.total_mc_spent += price;
    }

    /// <returns>false when it is more than the rest of the day allows</returns>
    bool EarnCc(long amount)
    {
        if (amount > CcLeftToday) return false;
        progression.cc_credited_today_dust += amount;
        progression.total_quorl_paid += (float)amount / CC;
        dust += amount;
        return true;
    }

    long CcLeftToday => CC_PER_DAY - progression.cc_credited_today_dust;

    void PayCc(long price)
    {
        if (dust < price) throw new Refusal("insufficient_cc");
        dust -= price;
        progression.total_quorl_spent += (float)price / CC;
    }

    public ConvertMcResult Convert(long amount)
    {
        if (amount <= 0) throw new Refusal("bad_amount");
        if (amount % BankTerms.BATCH != 0) throw new Refusal("batch_misaligned");
        if (amount > progression.total_mc_balance) throw new Refusal("insufficient_mc");
        long crystals = amount / BankTerms.BATCH, tax = amount * BankTerms.TAX_PERCENT / 100;
        if (!EarnCc(crystals * CC)) throw new Refusal("daily_cap_hit");
        progression.total_mc_balance -= amount;
        progression.total_mc_converted += amount;
        conversions.Add(new()
        {
            id = Guid.NewGuid().ToString(), mc_amount = amount, cc_amount = crystals, rate_used = BankTerms.BATCH,
            status = "complete", utc_time = Calendar.Write(now),
        });
        return new()
        {
            ok = true, mc_debited = amount, mc_tax = tax, mc_to_convert = amount - tax, cc_amount = crystals,
            new_mc_balance = progression.total_mc_balance,
            cc_credited_today_dust = progression.cc_credited_today_dust, cc_daily_cap_dust = CC_PER_DAY, cc_remaining_today_dust = CcLeftToday,
        };
    }
}
