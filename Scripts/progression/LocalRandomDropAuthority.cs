namespace Game;

/// <summary>Grants each boss the same number of tokens, and other enemies none.</summary>
public sealed class LocalRandomDropAuthority : Component, IDropAuthority
{
    public string AuthorityName => "local-random";

    public bool RollTokenDropForBoss(int wave, out int tokenCount)
    {
        tokenCount = Balance.tokensPerBoss;
        return tokenCount > 0;
    }

    public bool RollTokenDropForEnemy(int wave, out int tokenCount)
    {
        tokenCount = 0;
        return false;
    }
}
