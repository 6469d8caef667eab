namespace Tests;

public class ItemIconStudioTests : Play
{
    [Fact]
    public void Each_icon_is_taken_when_it_is_wanted_and_nothing_of_the_studio_stays()
    {
        Assert.Null(ItemIconStudio.GetShop(ShopItemType.Pickaxe));      // no graphics card
        int pictures = 0;
        Camera.Film = (frame, width, height) =>
        {
            Assert.NotEmpty(frame.Batches);
            pictures++;
            return Texture.Paint(width, height, (_, _) => Color.White);
        };
        Assert.Same(ItemIconStudio.GetShop(ShopItemType.Pickaxe), ItemIconStudio.GetShop(ShopItemType.Pickaxe));
        Assert.Equal(1, pictures);
        foreach (var type in Enum.GetValues<ShopItemType>()) Assert.Equal(type != ShopItemType.Empty, ItemIconStudio.GetShop(type) != null);
        foreach (var type in Enum.GetValues<QuestSampleType>()) Assert.Equal(type != QuestSampleType.None, ItemIconStudio.GetQuest(type) != null);
        Assert.Equal(18, pictures);
        Assert.Null(World.Root.Find("ItemIconStudio"));
        Assert.Null(Camera.Main);
    }

    /// <summary>The first frames go by on a thread that can't draw, while the window opens.</summary>
    [Fact]
    public void All_are_taken_before_a_page_needs_them_as_soon_as_there_is_a_window()
    {
        Start.Run(atTitle: true);
        Step(0.5f);
        int pictures = 0;
        Camera.Film = (_, width, height) =>
        {
            pictures++;
            return Texture.Paint(width, height, (_, _) => Color.White);
        };
        Step(4.5f);                     // so long the title keeps even the fastest player
        Assert.Equal(18, pictures);
    }

    [Fact]
    public void What_comes_out_blank_is_told_once_and_left_out()
    {
        var told = new List<string>();
        (Camera.Film, Log.Write) = ((_, width, height) => new(width, height), told.Add);
        try
        {
            Assert.Null(ItemIconStudio.GetShop(ShopItemType.Pickaxe));
            Assert.Null(ItemIconStudio.GetShop(ShopItemType.Pickaxe));
        }
        finally { (Camera.Film, Log.Write) = (null, Console.WriteLine); }
        Assert.Single(told, line => line.EndsWith("icon came back blank, using tile fallback: Pickaxe"));
    }
}
