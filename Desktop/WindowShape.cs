using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// How large the player's window is, from start to start, in units of the desktop, which can be coarser than pixels. Make it before
/// the scene, which is built beside the window: the store is for one thread.
/// </summary>
public sealed unsafe class WindowShape
{
    const SDL_WindowFlags FILLS = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
    const float HIGHEST = 0.9f;                 // part of the desktop: above it, the title bar lies beyond the edge

    readonly Saved<int>
        width  = new("window_width")  { Waits = true },
        height = new("window_height") { Waits = true },
        fills  = new("window_fills")  { Waits = true };         // the screen, or the desktop

    /// <param name="usualWidth">at the first start, where the screen has no scale; the same for the height</param>
    public (int Width, int Height, SDL_WindowFlags Fills) Recall(int usualWidth, int usualHeight)
    {
        var screen = SDL_GetPrimaryDisplay();
        float scale = SDL_GetDisplayContentScale(screen);
        int wide = width.IsThere ? width : (int)(usualWidth * scale), high = height.IsThere ? height : (int)(usualHeight * scale);
        SDL_Rect desktop;
        if (SDL_GetDisplayUsableBounds(screen, &desktop)) (wide, high) = (Math.Min(wide, desktop.w), Math.Min(high, (int)(HIGHEST * desktop.h)));
        return (wide, high, (SDL_WindowFlags)fills.Value);
    }

    public void Keep(SDL_Window* window)
    {
        var filled = SDL_GetWindowFlags(window) & FILLS;
        fills.Value = (int)filled;
        if (filled != 0) return;
        int wide, high;
        SDL_GetWindowSize(window, &wide, &high);
        (width.Value, height.Value) = (wide, high);
    }
}
