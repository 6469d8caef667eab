using System.Globalization;
using Game;
using Server;

namespace Desktop;

/// <summary>The game as a program.</summary>
public static class Program
{
    const string TITLE = "ZARN: Ferrun";
    const float UNSEEN_SECONDS = 10;

    static int Main(string[] args)
    {
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => CrashReport.Tell((Exception)crash.ExceptionObject);
        switch (args)
        {
            case []: return Play();

            case ["--headless", var seconds, var file] when float.TryParse(seconds, CultureInfo.InvariantCulture, out float length):
                return PlayUnseen(Begin(), length, file);

            default:
                Console.Error.WriteLine("""
                    Without options, the game opens its window.
                    --headless SECONDS FILE.png    plays without one and ends with a picture
                    """);
                return 2;
        }
    }

    /// <summary>Until the player closes the window. Where none can be opened, it plays ten seconds and leaves a picture.</summary>
    /// <param name="eachFrame">for developers' tools</param>
    public static int Play(Action<GameLoop>? eachFrame = null)
    {
        Store.Open(Path.Combine(App.DataFolder, "store.json"));
        if (SupabaseConfig.IsHome) Web.AnswerBy(new BesideFrame { InnerHandler = new HomeHandler(new(Path.Combine(App.DataFolder, "home.json"), () => DateTime.UtcNow)) });
        var scene = Begin();
        Window window;
        try { window = new(TITLE, 1280, 720); }
        catch (NoDisplayException error)
        {
            Console.WriteLine($"No window can be opened here ({error.Message}), so the game plays {UNSEEN_SECONDS} seconds without one.");
            return PlayUnseen(scene, UNSEEN_SECONDS, Path.Combine(Directory.CreateTempSubdirectory("guardian-").FullName, "last.png"));
        }
        using (window)
        using (var input = new InputDevices())
        using (var sound = new SoundDevice())
        {
            if (Resources.Load<Texture>("Icons/Guardian") is { } icon) window.SetIcon(icon);
            window.OtherEvents = input.Handle;
            window.OtherEvents += sound.Handle;
            CrashReport.GraphicsDriver = window.Driver;
            App.OpenPage = Window.OpenPage;
            new GameLoop(window) { EachFrame = eachFrame }.Run(scene);
        }
        return 0;
    }

    /// <summary>Builds the first scene while the window opens.</summary>
    static Task Begin()
    {
        Start.Run();
        return Task.Run(() =>
        {
            World.Step(0);
            World.Step(0);          // in which all that is new starts
        });
    }

    /// <summary>As fast as it can.</summary>
    static int PlayUnseen(Task scene, float seconds, string file)
    {
        using var window = new Window(TITLE, 64, 64, visible: false, vsync: false);
        CrashReport.GraphicsDriver = window.Driver;
        var painter = new WorldPainter(window.Gl);
        scene.GetAwaiter().GetResult();
        Canvas.ScreenSize = new(1280, 720);
        for (float left = seconds; left > 0; left -= 1 / 60f) World.Step(1 / 60f);
        painter.Photograph().Save(file);
        Console.WriteLine($"A picture of its last moment: {Path.GetFullPath(file)}");
        if (Log.Errors > 0) Console.Error.WriteLine($"{Log.Errors} errors were logged.");
        return Log.Errors > 0 ? 1 : 0;
    }
}
