using Desktop;
using SDL;
using static SDL.SDL3;

namespace Tests;

/// <summary>Starts of the game on a screen of 1024 × 768 that nobody sees.</summary>
public sealed unsafe class WindowTests : Play
{
    delegate void Deed(SDL_Window* window);

    [DrawnFact]
    public void The_window_fits_the_screen_and_opens_as_the_player_left_it()
    {
        if (OperatingSystem.IsWindows()) return;            // it has no such screen
        Assert.Equal((1024, 691, false), Open(then: window => SDL_SetWindowSize(window, 800, 500)));
        Assert.Equal((800, 500, false), Open(then: PressF11));
        Assert.True(Open(then: PressF11).IsFullScreen);
        Assert.Equal((800, 500, false), Open(then: _ => { }));
    }

    /// <returns>how it was before the player did something</returns>
    static (int Width, int Height, bool IsFullScreen) Open(Deed then)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var game = new Window("Test", 1280, 720, new WindowShape());
        using var all = SDL_GetWindows();
        var window = all![0];
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        bool isFullScreen = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        then(window);
        for (int frame = 0; frame < 2; frame++) game.TakeEvents();
        return (width, height, isFullScreen);
    }

    static void PressF11(SDL_Window* window)
    {
        SDL_Event press = new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_F11 } };
        SDL_PushEvent(&press);
    }
}
