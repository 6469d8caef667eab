using System.Globalization;

namespace Desktop;

static class Program
{
    const string TITLE = "ZARN: Ferrun";
    const float REHEARSAL_SECONDS = 10;

    /// <summary>Plays the game. <c>--headless SECONDS FILE.png</c> plays it without a window and ends with a picture.</summary>
    static int Main(string[] args)
    {
        try
        {
            if (args is ["--headless", var seconds, var file])
                return Rehearse(float.Parse(seconds, CultureInfo.InvariantCulture), file);
            return Play();
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
            Console.Error.WriteLine($"The game has crashed. What is known about it stands in {CrashReport.Write(error)}");
            return 1;
        }
    }

    static int Play()
    {
        Window window;
        try { window = new(TITLE, 1280, 720); }
        catch (NoDisplayException error)
        {
            Console.WriteLine($"No window can be opened here ({error.Message}), so the game plays {REHEARSAL_SECONDS} seconds without one.");
            return Rehearse(REHEARSAL_SECONDS, Path.Combine(Path.GetTempPath(), "guardian.png"));
        }
        using (window)
        using (var input = new InputDevices())
        using (var sound = new SoundDevice())
        {
            window.OtherEvents = input.Handle;
            window.OtherEvents += sound.Handle;
            Store.Open(Path.Combine(App.DataFolder, "store.json"));
            CrashReport.GraphicsDriver = window.Driver;
            Game.Start.Run();
            new GameLoop(window).Run();
        }
        return 0;
    }

    /// <summary>As fast as it can, unseen.</summary>
    static int Rehearse(float seconds, string file)
    {
        using var window = new Window(TITLE, 64, 64, visible: false, vsync: false);
        CrashReport.GraphicsDriver = window.Driver;
        var painter = new WorldPainter(window.Gl);
        Canvas.ScreenSize = new(1280, 720);
        Game.Start.Run();
        for (float left = seconds; left > 0; left -= 1 / 60f) World.Step(1 / 60f);
        painter.Photograph().SaveAsPng(file);
        Console.WriteLine($"A picture of its last moment: {Path.GetFullPath(file)}");
        if (Log.Errors > 0) Console.Error.WriteLine($"{Log.Errors} errors were logged.");
        return Log.Errors > 0 ? 1 : 0;
    }
}
