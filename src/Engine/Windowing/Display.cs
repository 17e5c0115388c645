using System.Diagnostics;
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Which way up a screen is held.</summary>
public enum ScreenOrientation
{
    Portrait,
    Landscape,
    Auto,
}

/// <summary>Whose screen a window shows.</summary>
public enum ScreenKind
{
    Phone,

    /// <summary>A phone whose camera and lower edge cover a part of the screen.</summary>
    Notch,
    Tablet,
}

/// <summary>Where a wide window has its screen, and what the screen is beside the world.</summary>
public enum ScreenPlace
{
    /// <summary>A menu at the right edge. It can be dark while the world is bright.</summary>
    Menu,

    /// <summary>The middle of the picture: the world is seen all round it.</summary>
    Middle,

    /// <summary>The right part of the picture: the world is seen all round it, and has the other part for itself.</summary>
    Aside,
}

/// <summary>
/// The screen that the game knows: the largest upright one in the window. A wide window has a stage, too, on which the world is seen: beside
/// the screen or all round it. Without a world the screen stands in the middle. What lies beside it in a narrower window shows how the scene
/// goes on.
/// </summary>
public static unsafe class Display
{
    private const float WidestPhone = 9f / 16;
    private const float WidestTablet = 3f / 4;
    private const float TabletShape = 0.7f;

    /// <summary>From so many screens on, a window is wide.</summary>
    internal const float WideWindow = 2.2f;

    private const float NotchShare = 0.045f, LowerEdgeShare = 0.02f;

    private static readonly RenderTarget scene = new();
    private static readonly RenderTarget scenes = new();
    private static readonly RenderTarget screen = new();
    private static Rect? fakeSafeArea;
    private static bool? fakeTablet;
    private static string? pictureWanted;
    private static Texture? takenWorld;
    private static float? clippedFrom;

    /// <summary>Set before the window opens: it tries how other screens look.</summary>
    public static ScreenKind Kind { get; set; }

    /// <summary>In pixels.</summary>
    public static Vector2 Size { get; private set; } = new(1080, 1920);

    /// <summary>The part that no notch or rounded corner covers, in pixels from the lower left.</summary>
    public static Rect SafeArea => fakeSafeArea ?? new Rect(Vector2.Zero, Size);

    /// <summary>Pixels to a unit of the art, which is drawn for a height of 1920.</summary>
    internal static float PixelsPerUnit => Size.Y / 1920;

    public static ScreenOrientation Orientation => Size.X > Size.Y ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;

    public static bool IsTablet => fakeTablet ?? Size.X / Size.Y > TabletShape;

    /// <summary>Whether there is a world to be seen, for which a wide window makes room.</summary>
    public static bool HasWorld
    {
        get;
        set
        {
            field = value;
            PlaceScreen();
        }
    }

    /// <summary>How the screen stands in a wide window that shows a world.</summary>
    public static ScreenPlace Place
    {
        get;
        set
        {
            field = value;
            PlaceScreen();
        }
    }

    /// <summary>The part of a wide window where the world is seen, in pixels of the screen; none when it ends where the screen does.</summary>
    public static Rect? Stage { get; private set; }

    /// <summary>The part of the stage that the screen leaves free at its left; none where it stands in the middle.</summary>
    public static Rect? Free => Stage is null || Place == ScreenPlace.Middle ? null : new Rect(-Offset.X, 0, Offset.X, Size.Y);

    /// <summary>Whether the screen is a menu beside the world.</summary>
    public static bool IsMenu => Stage is not null && Place == ScreenPlace.Menu;

    /// <summary>Whether the world fills a wide window, without a menu beside it.</summary>
    public static bool IsWorldAlone => Stage is not null && Place != ScreenPlace.Menu;

    /// <summary>Whether the screen stands in the right part of the world.</summary>
    public static bool IsAside => Stage is not null && Place == ScreenPlace.Aside;

    /// <summary>Whether the screen stands in the middle of the world.</summary>
    internal static bool IsInMiddle => Stage is not null && Place == ScreenPlace.Middle;

    /// <summary>Whether a page hides that menu.</summary>
    internal static bool IsMenuCovered { get; set; }

    /// <summary>From the menu to where the screen stands for what lies above such a page, in pixels.</summary>
    internal static float WayToMiddle => IsMenu && IsMenuCovered ? -MathF.Ceiling(Offset.X / 2) : 0;

    /// <summary>What the scene fills, in pixels of the screen: all of a wide window, else the screen itself.</summary>
    internal static Rect Drawn => IsWide ? new Rect(-Offset, WindowSize) : new Rect(Vector2.Zero, Size);

    /// <summary>Where the screen stands in the window, in pixels from the lower left.</summary>
    internal static Vector2 Offset { get; private set; }

    internal static Vector2 WindowSize { get; private set; } = new(1080, 1920);

    /// <summary>Until the window is drawn next.</summary>
    public static bool IsPictureWanted => pictureWanted is not null;

    /// <summary>Of the last one that was asked for.</summary>
    public static bool HasSavedPicture { get; private set; }

    /// <summary>Off while nobody looks: drawing is what takes long on a machine without a graphics card.</summary>
    public static bool IsSeen { get; set; } = true;

    private static bool IsWide => WindowSize.X >= WideWindow * Size.X;

    private static bool HasSides => WindowSize.X > Size.X && !IsWide;

    /// <summary>Pretends to be another device: a screen of any shape, a notch, a tablet.</summary>
    public static void Fake(Vector2 size, Rect? safeArea = null, bool? isTablet = null)
    {
        Size = size;
        WindowSize = size;
        PlaceScreen();
        fakeSafeArea = safeArea;
        fakeTablet = isTablet;
    }

    /// <summary>The window has this many pixels now.</summary>
    public static void Fit(int width, int height)
    {
        var widest = Kind == ScreenKind.Tablet ? WidestTablet : WidestPhone;
        WindowSize = new Vector2(width, height);
        Size = new Vector2(Math.Min(width, MathF.Round(height * widest)), height);
        PlaceScreen();
        fakeTablet = null;
        fakeSafeArea = Kind == ScreenKind.Notch
            ? new Rect(0, LowerEdgeShare * height, Size.X, (1 - NotchShare - LowerEdgeShare) * height)
            : null;
    }

    /// <summary>Writes the window's next picture into a PNG file.</summary>
    public static void SavePicture(string file) => pictureWanted = file;

    /// <summary>
    /// The world as it is now, without any canvas; none while nobody looks. Who takes it destroys it; until then it is what the sides show.
    /// </summary>
    public static Texture? TakeWorld()
    {
        if (!Graphics.IsReady || Window.IsHidden || !IsSeen)
            return null;
        Batcher.BeginFrame();
        DrawWorld();
        Batcher.Flush(Drawn);
        var picture = new Texture("world", (int)Drawn.Width, (int)Drawn.Height);
        picture.Copy(screen);
        return takenWorld = picture;
    }

    private static void PlaceScreen()
    {
        var free = WindowSize.X - Size.X;
        var hasStage = HasWorld && IsWide;
        var isBeside = hasStage && Place != ScreenPlace.Middle;
        Offset = new Vector2(isBeside ? free : MathF.Floor(free / 2), 0);
        Stage = hasStage ? new Rect(-Offset.X, 0, Place == ScreenPlace.Menu ? free : WindowSize.X, Size.Y) : null;
    }

    internal static void Draw()
    {
        AtlasPages.TakeRead();
        if (!Graphics.IsReady || Window.IsHidden || !IsSeen)
            return;
        Batcher.BeginFrame();
        DrawWorld();
        Canvas.DrawAll();
        HookLists.RunDrawOverlay();
        Batcher.Flush(Drawn);
        ShowInWindow();
        AtlasPages.ForgetUnused();
    }

    /// <summary>Whether it is a place on a stage where most canvases have ended: see <see cref="Clip"/>.</summary>
    /// <param name="left">Where the screen begins for that canvas.</param>
    internal static bool IsBesideScreen(Vector2 place, float left) => Stage is not null && (place.X < left || place.X >= left + Size.X);

    /// <summary>Beside a stage, most canvases end where the screen does. Tells whether that has changed.</summary>
    /// <param name="left">Where the screen begins for them; none for those that are seen in all of the window.</param>
    internal static bool Clip(float? left)
    {
        if (Stage is null || left == clippedFrom)
            return false;
        clippedFrom = left;
        Batcher.Flush(Drawn);
        if (left is { } from)
        {
            Gl.Scissor((int)(Offset.X + from), 0, (int)Size.X, (int)Size.Y);
            Gl.Enable(Gl.ScissorTest);
        }
        else
        {
            Gl.Disable(Gl.ScissorTest);
        }
        return true;
    }

    /// <summary>Without a world the sides show what a canvas has drawn so far.</summary>
    internal static void TakeScenery()
    {
        if (!HasSides)
            return;
        Batcher.Flush(Drawn);
        Surroundings.TakeScene(screen, Camera.WholeScreen, isCalm: false);
        screen.Begin((int)Drawn.Width, (int)Drawn.Height);
    }

    private static void DrawWorld()
    {
        Begin(screen);
        if (PostEffects.IsAnyOn)
        {
            Begin(scene);
            Camera.DrawAll();
            Batcher.Flush(Drawn);
            var start = Stopwatch.GetTimestamp();
            // Not cleared: the frame before may shine through.
            scenes.Begin((int)Drawn.Width, (int)Drawn.Height);
            PostEffects.Draw(scene, Stage is null && Camera.Main is { } eye ? eye.Viewport : Camera.WholeScreen);
            screen.Begin((int)Drawn.Width, (int)Drawn.Height);
            Copy(scenes, 0, 0);
            Graphics.CountDriverTime(start);
        }
        else
        {
            Camera.DrawAll();
        }
        if (!HasSides || Camera.Main is not { } camera || takenWorld is { IsDestroyed: false })
            return;
        Batcher.Flush(Drawn);
        Surroundings.TakeScene(screen, camera.Viewport, isCalm: true);
        Surroundings.TakeLandscape(camera);
        screen.Begin((int)Drawn.Width, (int)Drawn.Height);
    }

    /// <summary>Copies a whole screen into what is drawn at present.</summary>
    private static void Copy(RenderTarget source, int x, int y)
    {
        source.ReadFrom();
        var (width, height) = ((int)Drawn.Width, (int)Drawn.Height);
        Gl.BlitFramebuffer(0, 0, width, height, x, y, x + width, y + height, Gl.ColorBit, Gl.Nearest);
    }

    private static void Begin(RenderTarget target)
    {
        var start = Stopwatch.GetTimestamp();
        target.Begin((int)Drawn.Width, (int)Drawn.Height);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit | Gl.StencilBit);
        Graphics.CountDriverTime(start);
    }

    private static void ShowInWindow()
    {
        var start = Stopwatch.GetTimestamp();
        if (HasSides && !Surroundings.HasScene)
            Surroundings.Take(screen, Camera.WholeScreen);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        if (HasSides)
            Surroundings.Draw();
        Copy(screen, (int)(Offset.X + Drawn.Min.X), (int)(Offset.Y + Drawn.Min.Y));
        if (pictureWanted is { } file)
        {
            pictureWanted = null;
            HasSavedPicture = ScreenPicture.Save(file, (int)WindowSize.X, (int)WindowSize.Y);
        }
        Graphics.CountDriverTime(start);
    }
}
