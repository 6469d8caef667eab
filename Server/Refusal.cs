namespace Server;

/// <summary>Ends what an account was asked for. Nothing has changed until then.</summary>
/// <param name="reason">the code by which the game tells the player why</param>
/// <param name="needRank">for contracts</param>
/// <param name="wait">seconds until it can be asked again</param>
sealed class Refusal(string reason, int status = 422, string? needRank = null, int? wait = null) : Exception(reason)
{
    public int Status => status;
    public string Body => Wire.Write(new { ok = false, reason_code = Message, need_rank = needRank, retry_after_seconds = wait });
}
