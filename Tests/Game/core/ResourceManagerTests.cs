namespace Tests;

public class ResourceManagerTests : Play
{
    [Fact]
    public void Only_what_is_there_can_be_spent_and_every_change_is_told()
    {
        var cores = World.Add(new ResourceManager { startingCores = 5 });
        var totals = new List<int>();
        cores.OnCoresChanged += totals.Add;
        Step();
        cores.AddCores(3);
        cores.AddCores(0);
        cores.AddCores(-2);
        Assert.False(cores.SpendCores(9));
        Assert.False(cores.SpendCores(-1));
        Assert.True(cores.SpendCores(8));
        cores.AddCores(2);
        cores.ResetForNewRun();
        Assert.Equal([5, 8, 0, 2, 0], totals);
    }
}
