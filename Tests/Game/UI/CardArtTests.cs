namespace Tests;

public class CardArtTests : Play
{
    [Fact]
    public void A_shipped_picture_wins_over_the_drawn_sign()
    {
        Assert.False(CardArt.GetAttackArt(AttackType.Hammer).tintable);
        var sign = CardArt.GetAttackArt(AttackType.None);
        Assert.Equal((true, "CardArt.Glyph.None"), (sign.tintable, sign.sprite.Name));
    }

    /// <summary>Places are hundredths of the width and the height.</summary>
    [Theory]
    [InlineData(AttackType.None, 50, 50, 1)]
    [InlineData(AttackType.None, 50, 80, 0)]
    [InlineData(AttackType.Shadow, 28, 50, 1)]          // a crescent, open to the right
    [InlineData(AttackType.Shadow, 68, 50, 0)]
    [InlineData(AttackType.Fire, 50, 60, 1)]            // a notch at the foot
    [InlineData(AttackType.Fire, 50, 25, 0)]
    [InlineData(AttackType.Wind, 84, 50, 1)]            // of the ring, only the right half
    [InlineData(AttackType.Wind, 64, 56, 0)]
    [InlineData(AttackType.BowArrow, 10, 50, 1)]
    [InlineData(AttackType.BowArrow, 70, 60, 0)]
    public void Signs_cover_what_their_shapes_say(AttackType type, int x, int y, float alpha) =>
        Assert.Equal(alpha, CardArt.DrawGlyph(type).Texture[x * 96 / 100, y * 96 / 100].A);

    [Fact]
    public void Edges_of_a_sign_are_covered_in_ninths()
    {
        var texture = CardArt.DrawGlyph(AttackType.Light).Texture;
        for (int i = 0; i < 96 * 96; i++)
        {
            float ninths = texture[i % 96, i / 96].A * 9;
            Assert.Equal(MathF.Round(ninths), ninths, 0.02f);
        }
    }
}
