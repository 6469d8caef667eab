namespace Game;

/// <summary>The Monster Cores collected in this run.</summary>
public sealed class ResourceManager : Service<ResourceManager>
{
    public int startingCores;

    public event Action<int>? OnCoresChanged;

    public int CurrentCores { get; private set; }

    protected override void OnCreate() => CurrentCores = startingCores;
    protected override void OnStart() => OnCoresChanged.Raise(CurrentCores);

    public bool CanAfford(int cost) => CurrentCores >= cost;
    public void ResetForNewRun() => Change(0);

    public void AddCores(int amount)
    {
        if (amount > 0) Change(CurrentCores + amount);
    }

    public bool SpendCores(int amount)
    {
        if (amount <= 0 || !CanAfford(amount)) return false;
        Change(CurrentCores - amount);
        return true;
    }

    void Change(int total)
    {
        CurrentCores = total;
        OnCoresChanged.Raise(total);
    }
}
