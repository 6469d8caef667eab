using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>How large the player's window is, from start to start, in units of the desktop, which can be coarser than pixels.</summary>
/// <param name="Width">when it fills neither the screen nor the desktop; the same for the height</param>
/// <param name="Fills">which of both it fills</param>
sealed unsafe record WindowShape(int Width, int Height, SDL_WindowFlags Fills = 0)
{
    const SDL_WindowFlags FILLS = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
    const float HIGHEST = 0.9f;                 // part of the desktop: above it, the title bar lies beyond the edge

    static readonly Saved<WindowShape?> kept = new("window_shape") { Waits = true };

    /// <param name="width">at the first start, where the screen has the usual scale; the same for the height</param>
    public static WindowShape Recall(int width, int height)
    {
        var screen = SDL_GetPrimaryDisplay();
        float scale = SDL_GetDisplayContentScale(screen);
        var shape = kept.Value ?? new((int)(width * scale), (int)(height * scale));
        SDL_Rect desktop;
        if (SDL_GetDisplayUsableBounds(screen, &desktop))
            shape = shape with { Width = Math.Min(shape.Width, desktop.w), Height = Math.Min(shape.Height, (int)(HIGHEST * desktop.h)) };
        return kept.Value = shape;
    }

    public static void Keep(SDL_Window* window)
    {
        var fills = SDL_GetWindowFlags(window) & FILLS;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        kept.Value = fills == 0 ? new(width, height) : kept.Value! with { Fills = fills };
    }
}
