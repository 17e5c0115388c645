using SDL;
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>Presses and releases of the mouse.</summary>
public static unsafe partial class Window
{
    private const byte LeftButton = (byte)SDL_BUTTON_LEFT;

    private static readonly ClickFilter clicks = new();

    /// <summary>
    /// Where this window is minimised under the pressed button, or another one takes the focus, X11 tells of no release. The window library
    /// takes the button for pressed from then on: of the next click it passes on only the end.
    /// </summary>
    private static bool isReleaseLost;

    private static bool IsPressed() => (SDL_GetGlobalMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    /// <summary>Makes good what nobody has told of the button that counts as pressed.</summary>
    internal static void CompareButton(bool isPressed)
    {
        if (isPressed != isReleaseLost || (isPressed && SDL_GetMouseFocus() != window))
            return;
        isReleaseLost = !isPressed;
        float x, y;
        SDL_GetMouseState(&x, &y);
        Input.Feed(new InputEvent(isPressed ? InputKind.PointerDown : InputKind.PointerLost) { Pointer = -1, Position = Place(x, y) });
    }

    /// <summary>What lay under the pressed button is no longer there: nobody lets go of anything at another place.</summary>
    private static void LosePress()
    {
        if (clicks.HeldSince(LeftButton) > 0)
            Input.Feed(new InputEvent(InputKind.PointerLost) { Pointer = -1, Position = Input.PointerPosition });
    }

    private static void TakeButton(in SDL_MouseButtonEvent button)
    {
        // Fingers also come as a mouse: they are taken as fingers.
        if (button.which == SDL_TOUCH_MOUSEID || !clicks.Take(button.button, button.down, button.timestamp))
            return;
        if (button.button == SDL_BUTTON_X1)
        {
            Input.Feed(new InputEvent(button.down ? InputKind.KeyDown : InputKind.KeyUp) { Key = Key.Escape });
            return;
        }
        if (button.button is not (SDL_BUTTON_LEFT or SDL_BUTTON_RIGHT))
            return;
        var press = new InputEvent(InputKind.PointerDown)
        {
            Pointer = button.button == SDL_BUTTON_LEFT ? -1 : -2,
            Position = Place(button.x, button.y),
            Nanoseconds = button.timestamp,
        };
        var isLeft = button.button == SDL_BUTTON_LEFT;
        if (button.down || (isLeft && isReleaseLost))
            Input.Feed(press);
        if (!button.down)
            Input.Feed(press with { Kind = InputKind.PointerUp });
        isReleaseLost &= !isLeft;
    }
}
