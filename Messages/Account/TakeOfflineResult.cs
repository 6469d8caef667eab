namespace Messages;

/// <summary>If it is ok, the account now holds just what the machine does. Else the account knew more, and is still to be read.</summary>
public sealed record TakeOfflineResult : DealResult;
