using System.Globalization;

namespace Desktop;

static class Program
{
    const string TITLE = "ZARN: Ferrun";
    const float UNSEEN_SECONDS = 10;

    /// <summary>Plays the game. <c>--headless SECONDS FILE.png</c> plays it without a window and ends with a picture.</summary>
    static int Main(string[] args)
    {
        try
        {
            if (args is ["--headless", var seconds, var file])
                return PlayUnseen(Begin(), float.Parse(seconds, CultureInfo.InvariantCulture), file);
            Store.Open(Path.Combine(App.DataFolder, "store.json"));
            return Play(Begin());
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
            Console.Error.WriteLine($"The game has crashed. What is known about it stands in {CrashReport.Write(error)}");
            return 1;
        }
    }

    /// <summary>Builds the first scene while the window opens.</summary>
    static Task Begin()
    {
        Game.Start.Run();
        return Task.Run(() =>
        {
            World.Step(0);
            World.Step(0);          // in which all that is new starts
        });
    }

    static int Play(Task scene)
    {
        Window window;
        try { window = new(TITLE, 1280, 720); }
        catch (NoDisplayException error)
        {
            Console.WriteLine($"No window can be opened here ({error.Message}), so the game plays {UNSEEN_SECONDS} seconds without one.");
            return PlayUnseen(scene, UNSEEN_SECONDS, Path.Combine(Path.GetTempPath(), "guardian.png"));
        }
        using (window)
        using (var input = new InputDevices())
        using (var sound = new SoundDevice())
        {
            window.OtherEvents = input.Handle;
            window.OtherEvents += sound.Handle;
            CrashReport.GraphicsDriver = window.Driver;
            new GameLoop(window).Run(scene);
        }
        return 0;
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
        painter.Photograph().SaveAsPng(file);
        Console.WriteLine($"A picture of its last moment: {Path.GetFullPath(file)}");
        if (Log.Errors > 0) Console.Error.WriteLine($"{Log.Errors} errors were logged.");
        return Log.Errors > 0 ? 1 : 0;
    }
}
