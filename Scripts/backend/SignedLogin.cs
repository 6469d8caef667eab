namespace Game;

/// <summary>A challenge that a wallet has signed.</summary>
/// <param name="Signature">in Base64</param>
public sealed record SignedLogin(string Address, string Message, string Signature);
