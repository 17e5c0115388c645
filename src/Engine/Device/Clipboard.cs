using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>The system's clipboard; without a window one of the program's own.</summary>
public static class Clipboard
{
    private static string own = "";

    public static string Text
    {
        get => SDL_HasClipboardText() ? SDL_GetClipboardText() ?? own : own;
        set
        {
            own = value;
            SDL_SetClipboardText(value);
        }
    }
}
