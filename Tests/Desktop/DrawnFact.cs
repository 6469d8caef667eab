using Desktop;

namespace Tests;

/// <summary>A test that draws with OpenGL, and is skipped where there is none.</summary>
public sealed class DrawnFact : FactAttribute
{
    static readonly Lazy<string?> reason = new(() =>
    {
        try
        {
            new Window("Test", 64, 64).Dispose();
            return null;
        }
        catch (NoDisplayException error) { return error.Message; }
    });

    public DrawnFact() => Skip = reason.Value;
}
