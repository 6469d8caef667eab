namespace Game;

/// <summary>Decides which defeated enemies leave tokens.</summary>
public interface IDropAuthority
{
    /// <summary>Stands in the run's record beside each drop.</summary>
    string AuthorityName { get; }

    bool RollTokenDropForBoss(int wave, out int tokenCount);
    bool RollTokenDropForEnemy(int wave, out int tokenCount);
}
