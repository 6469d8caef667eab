namespace Tests;

public class MetaProgressionTests : Play
{
    [Theory]
    //          died,  level before and in the run, levels credited, points, cores kept of 7
    [InlineData(false, 0,  12,  12, 13, 7)]
    [InlineData(false, 8,  21,  13, 15, 7)]
    [InlineData(false, 21, 8,   0,  0,  7)]
    [InlineData(true,  0,  5,   1,  1,  4)]
    [InlineData(true,  0,  6,   2,  2,  4)]
    [InlineData(true,  9,  14,  1,  2,  4)]
    [InlineData(true,  9,  9,   0,  0,  4)]
    public void A_death_credits_a_part_of_what_leaving_credits_whole(bool died, int before, int runLevel, int credited, int points, int kept)
    {
        var account = World.Add(new MetaProgression { creditedLevel = before });
        var result = died ? account.ProcessDeath(7, runLevel) : account.ProcessExtraction(7, runLevel);
        Assert.Equal((credited, points, kept, 7 - kept), (result.levelsCredited, result.pointsAwarded, result.coresKept, result.coresLost));
        Assert.Equal(before + credited, account.creditedLevel);
        Assert.Equal(result.newLevelsReached, result.levelsCredited + result.levelsLost);
    }

    [Fact]
    public void The_next_start_of_the_program_finds_it_again()
    {
        var account = World.Add(new MetaProgression());
        account.ProcessExtraction(0, runLevel: 4);
        account.TrySaveCheckpoint(20);
        account.TrySaveCheckpoint(10);
        account.TrySaveCheckpoint(23);
        account.Object.DestroyNow();
        account = World.Add(new MetaProgression());
        Assert.Equal((4, 20), (account.creditedLevel, account.highestCheckpointWave));
    }

    [Fact]
    public void Balances_are_the_servers_and_never_turn_negative()
    {
        var account = World.Add(new MetaProgression());
        account.OverrideFromServer(new() { total_mc_balance = 5_000_000_000, mc_credited_today = 7, cc_daily_cap_dust = 0, credited_level = 3 });
        Assert.Equal((int.MaxValue, 7, 250_000_000, 3), (account.permanentCores, account.mcCreditedToday, account.ccDailyCapDust, account.creditedLevel));
        account.ApplyExtractResult(new() { mc_direct = 900, mc_penalty_kept = 100, mc_total_kept = 1000, mc_pending = 50, vault_cap = 9 });
        Assert.Equal((int.MaxValue, 250_000, 9, 1050), (account.permanentCores, account.mcDailyCap, account.mcVaultCap, account.totalMcEarned));
        account.ApplyConversion(2500, 2, newMcBalance: -1);
        Assert.Equal((0, 2500, 2f), (account.permanentCores, account.totalMcConverted, account.totalQuorlPaid));
    }

    [Theory]
    [InlineData(39, 1)]
    [InlineData(40, 2)]
    [InlineData(99, 4)]
    public void Stacks_grow_with_the_account(int level, int stack) =>
        Assert.Equal(stack, World.Add(new MetaProgression { creditedLevel = level }).GetConsumableMaxStack());
}
