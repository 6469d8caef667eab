using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>Draws all that the player sees of the living world.</summary>
public sealed class WorldPainter
{
    readonly FramePainter painter;
    readonly Frame frame = new();

    public WorldPainter(GL gl)
    {
        painter = new(gl);
        Camera.Film = painter.Photograph;
    }

    /// <summary>In the last picture.</summary>
    public int DrawCalls => painter.DrawCalls;

    /// <summary>Into the window.</summary>
    public void Draw()
    {
        if (Camera.Main is not { } camera) return;
        camera.Fill(frame);
        painter.Draw(frame, (int)Canvas.ScreenSize.X, (int)Canvas.ScreenSize.Y);
    }

    /// <summary>What the window would show, at the size of <see cref="Canvas.ScreenSize"/>.</summary>
    public Texture Photograph()
    {
        frame.Clear();
        Camera.Main?.Fill(frame);
        return painter.Photograph(frame, (int)Canvas.ScreenSize.X, (int)Canvas.ScreenSize.Y);
    }
}
