using System.Text.Json;

namespace Engine;

/// <summary>
/// A file for the user's eyes alone that is always replaced as a whole and keeps the version before: whatever cuts a write
/// short, a good copy remains. Writing goes on beside the frame.
/// </summary>
public sealed class SafeFile(string path)
{
    readonly string former = path + ".old", next = path + ".new";
    Func<byte[]>? latest;                         // still to be written
    Task writing = Task.CompletedTask;

    /// <param name="parse">when it finds the file damaged, it is given the version before</param>
    public void Read(Action<byte[]> parse)
    {
        foreach (string version in (string[])[path, former])
            try
            {
                if (!File.Exists(version)) continue;
                parse(File.ReadAllBytes(version));
                return;
            }
            catch (JsonException error)
            {
                Log.Warning($"{version} is damaged and put aside: {error.Message}");
                File.Move(version, version + ".damaged", overwrite: true);
            }
    }

    public void Write(byte[] content) => Write(() => content);

    /// <summary>If several versions come while one is being written, only the last of them follows.</summary>
    /// <param name="content">is asked beside the frame, too</param>
    public void Write(Func<byte[]> content)
    {
        Interlocked.Exchange(ref latest, content);
        writing = writing.ContinueWith(_ => WriteLatest(), TaskScheduler.Default);
    }

    public void Finish() => writing.Wait();

    void WriteLatest()
    {
        if (Interlocked.Exchange(ref latest, null) is not { } content) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var stream = new FileStream(next, options))
            {
                stream.Write(content());
                stream.Flush(flushToDisk: true);
            }
            if (File.Exists(path)) File.Replace(next, path, former);
            else File.Move(next, path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} could not be saved: {error.Message}");
        }
    }
}
