namespace Tests;

public class LatticeTests
{
    [Theory]
    [InlineData(0.84f, 0)]
    [InlineData(0.86f, 1.7f)]
    [InlineData(-2.6f, -3.4f)]
    [InlineData(5, 5.1f)]
    public void A_place_belongs_to_the_nearest_square(float x, float middle) =>
        Assert.Equal(0, Vector3.Distance(new(middle, 3, 0), Lattice.SnapToLattice(new(x, 3, 0.1f), 1.7f)), 1e-5f);

    [Theory]
    [InlineData(-3, 2, -1, 0)]
    [InlineData(2, -3, 0, -1)]
    [InlineData(-1, 1, -1, 0)]
    [InlineData(0, 0, 0, 1)]
    public void A_way_becomes_one_along_the_lattice(float x, float z, float alongX, float alongZ) =>
        Assert.Equal(new(alongX, 0, alongZ), Lattice.SnapToAxis(new(x, 9, z)));

    /// <summary>Around one square and back, a hundred times, from between the squares.</summary>
    [Fact]
    public void Many_tumbles_neither_drift_nor_tilt()
    {
        var (place, turn) = (new Vector3(0.4f, 0.85f, -0.6f), Quaternion.Identity);
        Vector3[] round = [Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ];
        for (int i = 0; i < 400; i++)
        {
            var tumble = new Tumble(place, turn, round[i % 4], 1.7f);
            Assert.InRange(tumble.At(0.5f).Middle.Y, 1.19f, 1.21f);         // over its edge
            (place, turn) = tumble.At(1);
        }
        Assert.Equal(new(0, 0.85f, 0), place);
        var up = Vector3.Abs(Vector3.Transform(Vector3.UnitY, turn));
        Assert.Equal(1, MathF.Max(up.X, MathF.Max(up.Y, up.Z)), 1e-5f);
    }
}
