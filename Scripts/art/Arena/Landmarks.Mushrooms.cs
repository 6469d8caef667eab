namespace Game;

sealed partial class Landmarks
{
    void GrowMushrooms()
    {
        Mesh mushroom = BuildMushroom();
        foreach (var (x, z, size) in new[] { (-67.5f, 5.5f, 1.5f), (-66f, -6f, 1.15f), (-73f, -2f, 2.1f),
            (-71f, 11f, 1.2f), (-65f, 9.5f, 0.6f), (-64.5f, -9f, 0.55f), (-69f, -11.5f, 1.4f), (-65.5f, 3.2f, 0.45f) })
            Put(mushroom, solid, new(x, 0, z), x * 40, size);
    }

    static Mesh BuildMushroom()
    {
        var builder = new MeshBuilder { Paint = Color.Hex(0xF3E4C0) };
        builder.Lathe(10, [new(0.62f, -0.05f), new(0.50f, 0.4f), new(0.36f, 1.4f), new(0.34f, 2.4f), new(0.42f, 2.9f)]);
        builder.Paint = Color.Hex(0xE9C79A);
        builder.Lathe(16, [new(0.40f, 2.75f), new(1.2f, 2.55f), new(1.85f, 2.45f)]);
        builder.Paint = Color.Hex(0x6FC3A2);
        builder.Lathe(16, [new(1.85f, 2.45f), new(2f, 2.6f), new(1.85f, 3.05f), new(1.4f, 3.5f), new(0.75f, 3.8f), new(0, 3.9f)]);
        builder.Paint = Color.Hex(0xD5F2DC);
        foreach (var (turn, ring, height, size) in new[] { (0.4f, 1.35f, 3.5f, 0.3f), (1.7f, 1.5f, 3.37f, 0.24f), (2.9f, 1.2f, 3.6f, 0.34f),
            (4.1f, 1.5f, 3.37f, 0.26f), (5.2f, 1.1f, 3.63f, 0.24f), (0.9f, 0.4f, 3.86f, 0.34f) })
            builder.Ball(new(MathF.Cos(turn) * ring, height, MathF.Sin(turn) * ring), new(size, size * 0.4f, size), 8, 4);
        return builder.Build();
    }
}
