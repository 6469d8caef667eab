namespace Desktop;

/// <summary>There is nothing to draw on, or nothing to draw with.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);
