namespace Game;

/// <summary>What came back from the server. Status 0: nothing did.</summary>
public readonly record struct EdgeFunctionResponse(long statusCode, string? body);
