using Desktop;

namespace Tools;

/// <summary>Draws picture scenes with the game's own renderer, without a display.</summary>
sealed class Studio : IDisposable
{
    readonly Window window = new("Studio", 64, 64, visible: false, vsync: false);
    readonly WorldPainter painter;

    public Studio() => painter = new(window.Gl);

    public static IReadOnlyList<Shot> Shots { get; } =
    [
        .. from type in typeof(Shot).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Shot)) && !type.IsAbstract
           orderby type.Name
           select (Shot)Activator.CreateInstance(type)!,
    ];

    /// <param name="file">pictures with a label get it before the ending</param>
    public void Draw(Shot shot, string file) => shot.TakeAll(label =>
    {
        string path = label == "" ? file : Path.ChangeExtension(file, null) + $"-{label}.png";
        painter.Photograph().SaveAsPng(path);
        Console.WriteLine(path);
    });

    public void Dispose() => window.Dispose();
}
