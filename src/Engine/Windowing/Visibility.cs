using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>
/// Whether other windows cover the game on a desktop of X11. The window library does not ask there; under a desktop that composes its
/// pictures itself nobody is told, and the window counts as seen.
/// </summary>
internal static unsafe partial class Visibility
{
    private const string Library = "libX11.so.6";
    private const nint VisibilityChangeMask = 1 << 16;
    private const int VisibilityNotify = 15, FullyObscured = 2;
    private const byte QueryTree = 15, TranslateCoordinates = 40;

    private static delegate* unmanaged[Cdecl]<nint, nint, int> endGame;

    public static bool IsCovered { get; private set; }

    /// <summary>Asks to be told about this window.</summary>
    public static void Watch(SDL_Window* window)
    {
        IsCovered = false;
        var facts = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(facts, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var number = (nuint)SDL_GetNumberProperty(facts, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        Attributes known;
        if (display == 0 || XGetWindowAttributes(display, number, &known) == 0)
            return;
        if (endGame is null)
            endGame = XSetErrorHandler(&Forgive);
        SDL_SetX11EventHook(&Hear, 0);
        XSelectInput(display, number, known.OwnEvents | VisibilityChangeMask);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Hear(nint _, nint happening)
    {
        var change = (Change*)happening;
        if (change->Type == VisibilityNotify)
            IsCovered = change->State == FullyObscured;
        return true;
    }

    /// <summary>
    /// X11 ends the program at any error. The desktop may take the frame of the window away while the window library asks for its place,
    /// as between full screen and window: the next event tells it anew.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Forgive(nint display, nint error) =>
        ((Refusal*)error)->Request is QueryTree or TranslateCoordinates ? 0 : endGame(display, error);

    [LibraryImport(Library)]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, int> XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport(Library)]
    private static partial int XGetWindowAttributes(nint display, nuint window, Attributes* attributes);

    [LibraryImport(Library)]
    private static partial int XSelectInput(nint display, nuint window, nint events);

    /// <summary>XWindowAttributes of 64-bit systems, as far as it is read.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private struct Attributes
    {
        [FieldOffset(104)]
        public nint OwnEvents;
    }

    /// <summary>XVisibilityEvent of 64-bit systems.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct Change
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(40)]
        public int State;
    }

    /// <summary>XErrorEvent of 64-bit systems.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct Refusal
    {
        [FieldOffset(33)]
        public byte Request;
    }
}
