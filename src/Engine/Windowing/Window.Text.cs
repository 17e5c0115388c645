using SDL;
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>Text that is typed with the help of the system.</summary>
public static unsafe partial class Window
{
    /// <summary>
    /// Input methods of X11 answer late: what was half composed, and the last keys, come back a moment after the writing ended. The window
    /// has to listen until then, else the next key passes for them, and the next Korean text begins with a Latin letter. In nanoseconds.
    /// </summary>
    private const ulong LongestLate = 1_000_000_000;

    private static bool isTextWanted;

    /// <summary>What the field that ended has already kept.</summary>
    private static string lateText = "";

    /// <summary>0 while nothing is awaited.</summary>
    private static ulong lateTextEnd;

    /// <summary>Lets text be typed; the system shows its own windows beside this place.</summary>
    internal static void StartText(Rect place)
    {
        if (window is null)
            return;
        var density = SDL_GetWindowPixelDensity(window);
        var corner = place.Min + Display.Offset;
        var area = new SDL_Rect
        {
            x = (int)(corner.X / density),
            y = (int)((Display.WindowSize.Y - corner.Y - place.Height) / density),
            w = (int)(place.Width / density),
            h = (int)(place.Height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
        isTextWanted = true;
    }

    /// <param name="composing">What is half composed. Whoever wrote has kept it: it does not come again.</param>
    internal static void StopText(string composing)
    {
        if (window is null)
            return;
        isTextWanted = false;
        BreakOff(composing);
    }

    private static void BreakOff(string composing)
    {
        SDL_StopTextInput(window);
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        SDL_StartTextInput(window);
        lateText = composing;
        lateTextEnd = SDL_GetTicksNS() + LongestLate;
    }

    private static void TakeText(string text)
    {
        var isLate = text == lateText;
        lateText = "";
        if (!isLate)
            Input.Feed(new InputEvent(InputKind.Text) { Text = text });
    }

    private static void TakeComposition(string text)
    {
        // Once something new is composed, nothing old follows.
        if (text.Length > 0)
            lateText = "";
        // Somebody types on after the end, into nothing.
        if (text.Length > 0 && lateTextEnd > 0 && !isTextWanted)
            BreakOff(text);
        else
            Input.Feed(new InputEvent(InputKind.Composition) { Text = text });
    }

    /// <summary>It may also never come: some input methods throw it away.</summary>
    private static void EndLateText()
    {
        if (lateTextEnd == 0 || SDL_GetTicksNS() < lateTextEnd)
            return;
        lateTextEnd = 0;
        lateText = "";
        if (!isTextWanted)
            SDL_StopTextInput(window);
    }
}
