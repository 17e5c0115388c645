using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Quellmoor.Engine;

/// <summary>The window on the desktop: opens, tells what happens to it, shows each finished frame.</summary>
public static unsafe partial class Window
{
    private const int SmallestWidth = 270, SmallestHeight = 480;
    private const float NarrowestShape = 0.5f;    // longer windows have nothing to show at their foot
    private const int SmallestWideHeight = 540;   // a lower screen is hard to read
    private const int LargestHeight = 1920;
    private const ulong FrameLength = 1_000_000_000 / 60;   // nanoseconds
    private const ulong ScreenTolerance = FrameLength / 8;
    private const ulong HiddenFrameLength = 100_000_000;
    private const ulong LongestDark = 10_000_000_000;
    private const int LargestFrame = 40;
    private const string FullScreen = "Window.IsFullScreen", Maximized = "Window.IsMaximized", Width = "Window.Width", Height = "Window.Height";
    private const SDL_WindowFlags Unseen =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    /// <summary>The system itself keeps these as large as the monitor.</summary>
    private const SDL_WindowFlags Fitted = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;

    // Systems number fingers as they like; here the first one down is 0.
    private static readonly SDL_FingerID[] fingers = new SDL_FingerID[10];

    private static SDL_Window* window;
    private static ulong nextFrame;
    private static ulong firstFrame;

    /// <summary>What it began with; none when its size is not kept.</summary>
    private static (int Width, int Height)? firstSize;

    public static bool IsOpen => window is not null;

    /// <summary>The player has seen a picture.</summary>
    public static bool HasShown { get; private set; }

    /// <summary>Minimised, or covered by others: the game goes on in fewer frames, and nothing is drawn.</summary>
    public static bool IsHidden { get; internal set; }

    /// <summary>What shows a message beside all windows; tests put their own here.</summary>
    internal static Func<string, string, bool> Notifier { get; set; } = NotifyInSystem;

    /// <summary>Whether a window could be seen here.</summary>
    public static bool FindScreen() => SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);

    /// <summary>What the player chose the last time, where the desktop has room for it.</summary>
    public static (int Width, int Height) BestSize()
    {
        SDL_Rect free;
        if (!FindScreen() || !SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free))
            return (540, 960);
        var (width, height) = (Preferences.Get(Width, 0), Preferences.Get(Height, 0));
        if (width >= SmallestWidth && height >= SmallestHeight && width <= free.w && height <= free.h - LargestFrame)
            return (width, height);
        return FirstSize(free.w, free.h);
    }

    /// <summary>What nobody has chosen yet, in so much free room: wide, so that the fight is seen large; upright where the monitor is upright or tiny.</summary>
    internal static (int Width, int Height) FirstSize(int freeWidth, int freeHeight)
    {
        var height = Math.Min(freeHeight * 17 / 20, LargestHeight);
        var width = Math.Min(freeWidth * 9 / 10, height * 16 / 9);
        if (height >= SmallestWideHeight && width >= Display.WideWindow * height * 9 / 16)
            return (width, height);
        height = Math.Clamp(freeHeight * 9 / 10, SmallestHeight, LargestHeight);
        return (height * 9 / 16, height);
    }

    /// <summary>
    /// False, with a line in the log, where no window with OpenGL 3.3 can be had. Without a screen it only makes pictures for files.
    /// </summary>
    /// <param name="hasAnyShape">It may be as long as some phones are.</param>
    public static bool Open(string title, int width, int height, bool hasScreen = true, bool hasAnyShape = false)
    {
        SystemMemory.GiveBackLargeBlocks();
        if (!hasScreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // Beside another window one click is enough, as everywhere on a computer.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetAppMetadata(title, Device.Version, (string?)null);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return Fail();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        const SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, width, height, flags);
        if (window is null || SDL_GL_CreateContext(window) is null)
            return Fail();
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        if (!hasAnyShape)
            SDL_SetWindowAspectRatio(window, NarrowestShape, 0);
        SDL_GL_SetSwapInterval(1);
        Visibility.Watch(window);
        Graphics.IsReady = true;
        Device.Graphics = new GraphicsFacts(Text(Gl.Renderer), Text(Gl.Version), 330);
        Fit();
        return true;
    }

    /// <summary>In a box of the system's, when the game itself can show nothing. It stays until the player has read it.</summary>
    public static void Tell(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    public static void Close()
    {
        Graphics.IsReady = false;
        if (window is not null && firstSize is { } first)
            KeepSize(first);
        if (window is not null)
            SDL_DestroyWindow(window);
        window = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Hands everything that happened to <see cref="Input"/>, the display and the loop.</summary>
    public static void Pump()
    {
        var press = clicks.HeldSince(LeftButton);
        var isPressed = press > 0 && IsPressed();   // asked first: if anybody tells of the release, it is among what follows
        SDL_Event happening;
        while (SDL_PollEvent(&happening))
            Take(happening);
        if (press > 0 && press == clicks.HeldSince(LeftButton))
            CompareButton(isPressed);
        EndLateText();
        IsHidden = Visibility.IsCovered || (SDL_GetWindowFlags(window) & Unseen) != 0;
    }

    /// <summary>
    /// Shows the frame and waits until it is time for the next: 60 a second, also where no screen sets the pace. The window stays dark
    /// until its first picture is whole.
    /// </summary>
    public static void Show()
    {
        var now = SDL_GetTicksNS();
        if (firstFrame == 0)
            firstFrame = now;
        HasShown |= (Batcher.DrawCalls > 0 && !AtlasPages.IsReading) || now - firstFrame > LongestDark;
        if (HasShown && !IsHidden)
            SDL_GL_SwapWindow(window);
        now = SDL_GetTicksNS();
        nextFrame = Math.Max(nextFrame + (IsHidden ? HiddenFrameLength : FrameLength), now);
        // A screen of 60 pictures a second sets the pace itself; waiting on top of it would leave one out now and then.
        if (nextFrame - now > ScreenTolerance)
            SDL_DelayNS(nextFrame - now);
        else
            nextFrame = now;
    }

    /// <summary>Gives the window a square picture from an atlas as soon as it is read.</summary>
    public static void SetIcon(Sprite sprite) => Task.Run(() =>
    {
        if (WindowIcon.Cut(sprite) is { } icon)
            MainLoop.Post(() => SetIcon(icon));
    });

    public static void ToggleFullScreen()
    {
        var isFull = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0;
        SDL_SetWindowFullscreen(window, isFull);
        Preferences.Set(FullScreen, isFull);
        Preferences.Flush();
    }

    /// <summary>The window fills the screen if it did so when the player left, and will begin the next time as it is left now.</summary>
    public static void Restore()
    {
        firstSize = Size();
        if (Preferences.Get(Maximized, false))
            SDL_MaximizeWindow(window);
        if (Preferences.Get(FullScreen, false))
            SDL_SetWindowFullscreen(window, true);
    }

    /// <summary>Tells something to who does not look at the window. False where the system shows no messages: then the window asks to be looked at.</summary>
    public static bool Notify(string title, string message) => Notifier(title, message);

    private static bool NotifyInSystem(string title, string message)
    {
        if (SDL_ShowNotification(title, message, 0, 0, 0) != 0)
            return true;
        if (window is not null)
            SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        return false;
    }

    /// <summary>The binding lacks it. Its number, or 0.</summary>
    [LibraryImport("SDL3", StringMarshalling = StringMarshalling.Utf8)]
    private static partial uint SDL_ShowNotification(string title, string message, nint image, nint actions, int actionCount);

    private static (int Width, int Height) Size()
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return (width, height);
    }

    /// <summary>Of a window that fills the screen the size before that is still known. What nobody chose is found anew on every screen.</summary>
    private static void KeepSize((int Width, int Height) first)
    {
        var state = SDL_GetWindowFlags(window);
        if ((state & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0)
            return;
        var isMaximized = (state & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        Preferences.Set(Maximized, isMaximized);
        if (!isMaximized && Size() is var size && size != first)
        {
            Preferences.Set(Width, size.Width);
            Preferences.Set(Height, size.Height);
        }
        Preferences.Flush();
    }

    private static void SetIcon(SKBitmap icon)
    {
        using (icon)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    private static bool Fail()
    {
        Log.Error($"No window can be opened: {SDL_GetError()}");
        return false;
    }

    private static string Text(int what) => Marshal.PtrToStringUTF8((nint)Gl.GetString(what)) ?? "";

    private static void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width <= 0 || height <= 0)
            return;
        if (Display.WindowSize != new Vector2(width, height))
            LosePress();
        Display.Fit(width, height);
    }

    /// <summary>The menu lies at the right edge: it must not hang out of a monitor that is smaller than the last one.</summary>
    private static void FitIntoDesktop()
    {
        SDL_Rect free;
        if ((SDL_GetWindowFlags(window) & Fitted) != 0 || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &free))
            return;
        var size = Size();
        if (size.Width <= free.w && size.Height <= free.h - LargestFrame)
            return;
        var (width, height) = FirstSize(free.w, free.h);
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, free.x + (free.w - width) / 2, free.y + (free.h - height) / 2);
    }

    internal static void Take(in SDL_Event happening)
    {
        switch ((SDL_EventType)happening.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                MainLoop.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Fit();
                break;
            case SDL_EventType.SDL_EVENT_DISPLAY_REMOVED or SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                FitIntoDesktop();
                break;
            // The monitor stays on for who plays; who does something else, or goes away from that, is not kept from its rest.
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                SDL_DisableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL_EnableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                MainLoop.SetPaused((SDL_EventType)happening.type == SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND);
                break;
            case SDL_EventType.SDL_EVENT_NOTIFICATION_ACTION_INVOKED:
                // Who clicks the message wants to see what it is about.
                SDL_RestoreWindow(window);
                SDL_RaiseWindow(window);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !happening.adevice.recording:
                SoundOutput.Open();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(happening.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happening.motion.which != SDL_TOUCH_MOUSEID:
                Input.Feed(new InputEvent(InputKind.PointerMove) { Pointer = -1, Position = Place(happening.motion.x, happening.motion.y) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Feed(new InputEvent(InputKind.Wheel) { Position = new Vector2(happening.wheel.x, happening.wheel.y) });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(happening.tfinger, InputKind.PointerDown);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(happening.tfinger, InputKind.PointerMove);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(happening.tfinger, InputKind.PointerUp);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happening.tfinger, InputKind.PointerLost);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(happening.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                TakeText(Marshal.PtrToStringUTF8((nint)happening.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                TakeComposition(Marshal.PtrToStringUTF8((nint)happening.edit.text) ?? "");
                break;
        }
    }

    private static void TakeFinger(in SDL_TouchFingerEvent finger, InputKind kind)
    {
        if (!IsOnScreen(finger.touchID))
            return;
        var number = Array.IndexOf(fingers, finger.fingerID);
        if (number < 0)
            number = Array.IndexOf(fingers, default);
        if (number < 0)
            return;
        fingers[number] = kind is InputKind.PointerUp or InputKind.PointerLost ? default : finger.fingerID;
        var position = new Vector2(finger.x * Display.WindowSize.X, (1 - finger.y) * Display.WindowSize.Y) - Display.Offset;
        Input.Feed(new InputEvent(kind) { Pointer = number, Position = position, Nanoseconds = finger.timestamp });
    }

    /// <summary>
    /// Pens, and the touchpads of a Mac, move the mouse and tell of fingers besides: each press would count twice, and whoever only rests a
    /// finger on the pad would press what lies at the same place of the screen. Without a window SDL knows no devices: it breaks off when asked.
    /// </summary>
    private static bool IsOnScreen(SDL_TouchID device) =>
        device != SDL_PEN_TOUCHID && (!IsOpen || SDL_GetTouchDeviceType(device) is not
            (SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE));

    private static void TakeKey(in SDL_KeyboardEvent key)
    {
        var isAltHeld = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        var pressed = key.key == SDL_Keycode.SDLK_KP_ENTER ? Key.Enter : (Key)key.key;
        if (key.down && !key.repeat && (pressed == Key.F11 || (pressed == Key.Enter && isAltHeld)))
        {
            ToggleFullScreen();
            return;
        }
        Input.Feed(new InputEvent(key.down ? InputKind.KeyDown : InputKind.KeyUp)
        {
            Key = pressed,
            IsRepeated = key.repeat,
            Shift = (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0,
            Control = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0,
        });
    }

    /// <summary>From points of the window, y down, to pixels of the game's screen, y up.</summary>
    private static Vector2 Place(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density, Display.WindowSize.Y - y * density) - Display.Offset;
    }
}
