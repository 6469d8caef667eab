namespace Tests;

public class WeaponPictureTests : Play
{
    static Texture Paint(string rows, Func<char, Color> color)
    {
        string[] lines = rows.Split(' ');
        return Texture.Paint(lines[0].Length, lines.Length, (x, y) => color(lines[lines.Length - 1 - y][x]));
    }

    static string Opaque(Texture picture) => string.Join(' ', Enumerable.Range(0, picture.Height).Reverse()
        .Select(y => string.Concat(Enumerable.Range(0, picture.Width).Select(x => picture[x, y].A > 0.5f ? '#' : '.'))));

    [Theory]
    [InlineData("wwwww wbbbw wbwbw wbbbw wwwww", "..... .###. .###. .###. .....")]        // white within the shape stays
    [InlineData("bwbb bbwb bbbb", "#.## #### ####")]                                             // a corner is no way through
    [InlineData("bbb bbb", "### ###")]
    public void What_is_white_around_a_shape_goes(string picture, string kept) =>
        Assert.Equal(kept, Opaque(WeaponSpriteUtil.KeyEdges(Paint(picture, at => at == 'w' ? Color.White : Color.Black))));

    [Theory]
    [InlineData(232, 240, 250, true)]
    [InlineData(231, 231, 231, false)]
    [InlineData(236, 240, 255, false)]
    public void Pale_colours_are_no_background(int red, int green, int blue, bool isBackground) =>
        Assert.Equal(isBackground ? 0 : 1, WeaponSpriteUtil.KeyEdges(Texture.Paint(1, 1, (_, _) => new(red / 255.0, green / 255.0, blue / 255.0)))[0, 0].A);

    [Theory]
    [InlineData(215, 255)]
    [InlineData(225, 128)]
    [InlineData(235, 0)]
    public void A_light_ground_can_also_fade_out(int gray, int alpha) =>
        Assert.Equal(alpha, PunchKitRegistry.KeyBrightness(Texture.Paint(1, 1, (_, _) => Color.Gray(gray / 255.0)), 215, 235).Bytes[3]);

    [Fact]
    public void A_picture_is_keyed_once_and_may_be_missing()
    {
        Assert.Same(WeaponSpriteUtil.LoadEdgeKeyedSprite("WeaponArt/Lance"), WeaponSpriteUtil.LoadEdgeKeyedSprite("WeaponArt/Lance"));
        Assert.Null(WeaponSpriteUtil.LoadEdgeKeyedSprite("WeaponArt/Spoon"));
    }

    // ---- how they are turned ----

    [Theory]
    [InlineData(3, 7, 4)]
    [InlineData(-1, 0, 0)]
    public void On_the_ground_its_right_side_shows_the_way(float x, float y, float z)
    {
        var sprite = World.Add(new SceneObject("Sprite"));
        var way = new Vector3(x, y, z);
        WeaponSpriteUtil.ApplyFlatGroundSprite(sprite, way);
        Assert.Equal(0, Vector3.Distance((way with { Y = 0 }).Direction(), sprite.Right), 0.001f);
        Assert.Equal(0, Vector3.Distance(-Vector3.UnitY, sprite.Forward), 0.001f);
        var before = sprite.Rotation;
        WeaponSpriteUtil.ApplyFlatGroundSprite(sprite, new(0, 5, 0));
        Assert.Equal(before, sprite.Rotation);
    }

    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(0, 1, 90, 0)]
    [InlineData(-1, 0, 180, 0)]
    [InlineData(1, 0, 0, 90)]
    public void Upright_it_faces_the_viewer_and_points_the_way(float x, float z, float angle, float offset)
    {
        var camera = World.Add(new SceneObject("Camera", new Camera()) { Position = new(0, 10, -7), LocalRotation = Maths.Euler(55, 0, 0) });
        var sprite = World.Add(new SceneObject("Sprite"));
        WeaponSpriteUtil.ApplyDirectionalBillboard(sprite, new(x, 0, z), offset);
        Assert.Equal(0, Vector3.Distance((sprite.Position - camera.Position).Direction(), sprite.Forward), 0.001f);
        Assert.Equal(MathF.Cos(float.DegreesToRadians(angle + offset)), Vector3.Dot(sprite.Right, camera.Right), 0.001f);
    }

    // ---- fists ----

    [Theory]
    [InlineData("toon_glove_yellow", 90, "PunchDown", -90, false)]
    [InlineData("toon_glove_yellow", 45, "PunchDown", -90, false)]
    [InlineData("toon_glove_yellow", 44, "PunchLeft", 0, true)]
    [InlineData("toon_glove_yellow", -90, "PunchUp", 90, false)]
    [InlineData("toon_glove_yellow", 170, "PunchLeft", 180, false)]
    [InlineData("anime_gauntlet_black_and_gold", 450, "Gauntlet", 0, false)]
    [InlineData("anime_gauntlet_black_and_gold", 200, "Gauntlet", 180, true)]
    [InlineData("anime_gauntlet_black_and_gold", -30, "Gauntlet", 0, false)]
    public void A_fist_has_a_picture_for_each_direction(string kit, float angle, string picture, float pointsTo, bool isFlipped)
    {
        var pick = PunchKitRegistry.PickForAngle(PunchKitRegistry.GetKit(kit)!, angle);
        Assert.Equal((picture, pointsTo, isFlipped), (Path.GetFileName(pick.sprite!.Name), pick.postFlipDefaultAngle, pick.flipX));
    }

    [Fact]
    public void The_chosen_fists_are_remembered()
    {
        Assert.Equal("toon_glove_yellow", PunchKitRegistry.GetActiveKit().id);
        Assert.True(PunchKitRegistry.SetActiveKitId("anime_gauntlet_black_and_gold"));
        Assert.False(PunchKitRegistry.SetActiveKitId("spoons"));
        Assert.Equal("anime_gauntlet_black_and_gold", Store.GetText("punch_kit_id"));
        Store.Set("punch_kit_id", "worn out");
        Assert.Equal(PunchKitRegistry.GetAllKits()[0], PunchKitRegistry.GetActiveKit());
    }
}
