using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>The system's clipboard; without a window one of the program's own.</summary>
public static class Clipboard
{
    public static string Text
    {
        get => SDL_HasClipboardText() ? SDL_GetClipboardText() ?? field : field;
        set
        {
            field = value;
            SDL_SetClipboardText(value);
        }
    } = "";
}
