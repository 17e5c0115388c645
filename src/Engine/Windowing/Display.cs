using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Which way up a screen is held.</summary>
public enum ScreenOrientation
{
    Portrait,
    Landscape,
    Auto,
}

/// <summary>
/// The screen that the game knows: the largest upright one in the middle of the window. What lies beside it shows the blurred scene.
/// </summary>
public static unsafe class Display
{
    private const float WidestShape = 9f / 16;
    private const float TabletShape = 0.7f;

    private const string SidesCode = """
        uniform vec4 part;   // of the picture that is shown: offset, then size
        void main() {
            vec2 p = part.xy + at * part.zw;
            vec3 c = vec3(0);
            for (int x = -2; x <= 2; x++)
                for (int y = -2; y <= 2; y++)
                    c += textureLod(picture, p + vec2(x, y) * .022, 5.).rgb;
            color = vec4(c / 25. * .45, 1);
        }
        """;

    private static readonly RenderTarget scene = new();
    private static readonly RenderTarget scenes = new();
    private static readonly RenderTarget screen = new();
    private static readonly ScreenPass sides = new(SidesCode);
    private static Rect? fakeSafeArea;
    private static bool? fakeTablet;
    private static string? pictureWanted;

    /// <summary>In pixels.</summary>
    public static Vector2 Size { get; private set; } = new(1080, 1920);

    /// <summary>The part that no notch or rounded corner covers, in pixels from the lower left.</summary>
    public static Rect SafeArea => fakeSafeArea ?? new Rect(Vector2.Zero, Size);

    public static ScreenOrientation Orientation => Size.X > Size.Y ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;

    public static bool IsTablet => fakeTablet ?? Size.X / Size.Y > TabletShape;

    /// <summary>Where the screen stands in the window, in pixels from the lower left.</summary>
    internal static Vector2 Offset { get; private set; }

    internal static Vector2 WindowSize { get; private set; } = new(1080, 1920);

    /// <summary>Pretends to be another device: a screen of any shape, a notch, a tablet.</summary>
    public static void Fake(Vector2 size, Rect? safeArea = null, bool? isTablet = null)
    {
        (Size, WindowSize, Offset) = (size, size, Vector2.Zero);
        fakeSafeArea = safeArea;
        fakeTablet = isTablet;
    }

    /// <summary>Writes the window's next picture into a PNG file.</summary>
    public static void SavePicture(string file) => pictureWanted = file;

    /// <summary>The window has this many pixels now.</summary>
    internal static void Fit(int width, int height)
    {
        WindowSize = new Vector2(width, height);
        Size = new Vector2(Math.Min(width, MathF.Round(height * WidestShape)), height);
        Offset = new Vector2(MathF.Floor((width - Size.X) / 2), 0);
    }

    internal static void Draw()
    {
        if (!Graphics.IsReady)
            return;
        Batcher.BeginFrame();
        AtlasPages.ForgetUnused();
        Begin(screen);
        if (PostEffects.IsAnyOn)
        {
            Begin(scene);
            Camera.DrawAll();
            Batcher.Flush(Size);
            // Not cleared: the frame before may shine through.
            scenes.Begin((int)Size.X, (int)Size.Y);
            PostEffects.Draw(scene);
            screen.Begin((int)Size.X, (int)Size.Y);
            Copy(scenes, 0, 0);
        }
        else
        {
            Camera.DrawAll();
        }
        Canvas.DrawAll();
        HookLists.RunDrawOverlay();
        Batcher.Flush(Size);
        ShowInWindow();
    }

    /// <summary>Copies a whole screen into what is drawn at present.</summary>
    private static void Copy(RenderTarget source, int x, int y)
    {
        source.ReadFrom();
        var (width, height) = ((int)Size.X, (int)Size.Y);
        Gl.BlitFramebuffer(0, 0, width, height, x, y, x + width, y + height, Gl.ColorBit, Gl.Nearest);
    }

    private static void Begin(RenderTarget target)
    {
        target.Begin((int)Size.X, (int)Size.Y);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit | Gl.StencilBit);
    }

    private static void ShowInWindow()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        if (Offset.X > 0)
        {
            screen.BindWithSmallerVersions();
            DrawSide(0, 0);
            DrawSide((int)(Offset.X + Size.X), 1);
        }
        Copy(screen, (int)Offset.X, (int)Offset.Y);
        if (pictureWanted is { } file)
        {
            pictureWanted = null;
            ScreenPicture.Save(file, (int)WindowSize.X, (int)WindowSize.Y);
        }
    }

    /// <summary>The left side continues the left edge of the scene, mirrored, and so does the right.</summary>
    private static void DrawSide(int left, int edge)
    {
        var width = WindowSize.X - Size.X - Offset.X;
        Gl.Viewport(left, 0, (int)MathF.Ceiling(width), (int)WindowSize.Y);
        var share = width / Size.X;
        if (edge == 0)
            sides.Shader.Set("part", share, 0, -share, 1);
        else
            sides.Shader.Set("part", 1, 0, -share, 1);
        sides.Draw();
    }
}
