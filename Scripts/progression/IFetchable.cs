namespace Game;

/// <summary>Loot that can be taken from afar.</summary>
public interface IFetchable
{
    /// <summary>As if the Guardian had touched it.</summary>
    void CollectByTap();
}
