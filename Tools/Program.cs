using Tools;

switch (args)
{
    case ["shot"]:
        foreach (var shot in Studio.Shots) Console.WriteLine(shot.Name);
        return 0;

    case ["shot", "all", var folder]:
        using (var studio = new Studio())
            foreach (var shot in Studio.Shots) studio.Draw(shot, Path.Combine(folder, shot.Name + ".png"));
        return 0;

    case ["shot", var name, var file] when Studio.Shots.FirstOrDefault(shot => shot.Name == name) is { } wanted:
        using (var studio = new Studio()) studio.Draw(wanted, file);
        return 0;

    case ["waves", var seed, var count]:
        return RunReport.Print(ulong.Parse(seed), int.Parse(count));

    default:
        Console.Error.WriteLine("""
            ./dev shot                     lists the picture scenes
            ./dev shot NAME FILE.png       draws one
            ./dev shot all FOLDER          draws all
            ./dev waves SEED COUNT         plays so many waves, without a window
            """);
        return 1;
}
