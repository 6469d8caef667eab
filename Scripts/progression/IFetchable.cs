namespace Game;

/// <summary>Loot that can be taken from afar.</summary>
public interface IFetchable
{
    /// <summary>Not when the Guardian has more than enough of it.</summary>
    bool IsWanted => true;

    /// <summary>As if the Guardian had touched it.</summary>
    void CollectByTap();
}
