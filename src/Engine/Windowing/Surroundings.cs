using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>
/// What a wide window shows beside the upright screen: a landscape goes on there, darker and without anybody in it. Scenes that end at
/// the screen, and those that a window covers, are seen blurred.
/// </summary>
internal static unsafe class Surroundings
{
    private const int Width = 27, Height = 48;   // as in the code below; enough for something blurred

    private const string BlurCode = """
        uniform vec4 part;   // lower edge, height, step of blur, share of this frame
        void main() {
            vec4 sum = vec4(0);
            for (int x = -5; x <= 5; x++)
                for (int y = -5; y <= 5; y++) {
                    vec2 p = at + vec2(x, y) / vec2(27, 48);
                    p = vec2(1. - abs(1. - abs(p.x)), clamp(p.y, part.x + .02, part.x + part.y - .02));
                    sum += vec4(textureLod(picture, p, part.z).rgb, 1) * exp(float(x * x + y * y) / -14.);
                }
            color = sum / sum.a * part.w;
        }
        """;

    private const string SideCode = """
        uniform vec4 part;   // of the screen's width: offset, then size
        void main() {
            float far = abs(part.x + at.x * part.y - .5) - .5;
            vec2 size = vec2(27, 48), p = vec2(1. - abs(1. - abs(part.x + at.x * part.y)), at.y) * size - .5;
            vec2 f = fract(p), i = p - f, low = (1. - f) * (1. - f) * (1. - f) / 6., high = f * f * f / 6.;
            vec2 before = (4. - 6. * f * f + 3. * f * f * f) / 6. + low, after = 1. - before;   // shows no grid
            vec2 a = (i + .5 - low / before) / size, b = (i + 1.5 + high / after) / size;
            vec3 c = before.y * (before.x * textureLod(picture, a, 0.).rgb + after.x * textureLod(picture, vec2(b.x, a.y), 0.).rgb)
                + after.y * (before.x * textureLod(picture, vec2(a.x, b.y), 0.).rgb + after.x * textureLod(picture, b, 0.).rgb);
            c *= mix(.8, .5, clamp(far, 0., 1.)) * mix(.45, 1., smoothstep(0., .07, far));   // the screen throws a shadow
            c += (fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) - .5) / 160.;   // no steps between its tones
            color = vec4(far < .005 ? vec3(.93, .66, .26) : c, 1);
        }
        """;

    private const string LandscapeCode = """
        uniform vec4 part;     // of the screen's width: offset, then size
        uniform vec4 window;   // of the window's width: offset, then size; share of what is seen
        void main() {
            float far = abs(part.x + at.x * part.y - .5) - .5;
            vec3 c = texture(picture, vec2(window.x + at.x * window.y, at.y)).rgb * mix(.45, 1., smoothstep(0., .07, far)) * .5;
            color = vec4(far < .005 ? vec3(.93, .66, .26) : c, 1) * window.z;
        }
        """;

    /// <summary>Seconds in which the landscape gives way to the blurred picture and comes back.</summary>
    private const float Change = 0.25f;

    private static readonly RenderTarget blurred = new();
    private static readonly RenderTarget landscape = new();
    private static readonly ScreenPass blur = new(BlurCode);
    private static readonly ScreenPass side = new(SideCode);
    private static readonly ScreenPass sharp = new(LandscapeCode);
    private static string? sceneTaken;
    private static bool isLandscapeNew;
    private static float landscapeShare;

    /// <summary>Seconds in which it follows the scene: what is seen only from the corner of the eye never leaps.</summary>
    private const float Calm = 0.15f;

    /// <summary>The present scene has been seen without what lies on top of it.</summary>
    public static bool HasScene => sceneTaken == Scenes.ActiveName;

    /// <summary>Remembers the scene as it is on the screen so far.</summary>
    public static void TakeScene(RenderTarget screen, Rect viewport, bool isCalm)
    {
        Take(screen, viewport, isCalm && HasScene ? Math.Min(Clock.UnscaledDelta / Calm, 1) : 1);
        sceneTaken = Scenes.ActiveName;
    }

    /// <summary>Draws what goes on beside the screen, always over the whole height of the window.</summary>
    public static void TakeLandscape(Camera camera)
    {
        var window = Display.WindowSize;
        var left = Display.Offset.X;
        var right = Display.Offset.X + Display.Size.X;
        landscape.Begin((int)window.X, (int)window.Y);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit | Gl.StencilBit);
        Gl.Enable(Gl.ScissorTest);
        isLandscapeNew = DrawLandscape(0, left) && DrawLandscape(right, window.X - right);
        Gl.Disable(Gl.ScissorTest);

        bool DrawLandscape(float from, float width)
        {
            Gl.Scissor((int)from, 0, (int)MathF.Ceiling(width), (int)window.Y);
            var isAny = WorldRenderer.DrawBeside(camera.ToScreenThrough(new Rect(Display.Offset, Display.Size)));
            Batcher.Flush(new Rect(Vector2.Zero, window));
            return isAny;
        }
    }

    /// <summary>Where nothing else is known, everything on the screen is the scene.</summary>
    public static void Take(RenderTarget screen, Rect part, float share = 1)
    {
        blurred.Begin(Width, Height);
        screen.BindWithSmallerVersions();
        blur.Shader.Set("part", part.Min.Y, part.Height, MathF.Log2(Display.Size.X / Width), share);
        blur.Draw(blends: share < 1);
    }

    /// <summary>Fills what the screen leaves free of the window.</summary>
    public static void Draw()
    {
        var window = Display.WindowSize;
        var screen = Display.Size;
        var left = Display.Offset.X;
        var step = Clock.UnscaledDelta / Change;
        landscapeShare = Math.Clamp(landscapeShare + (isLandscapeNew ? step : -step), 0, 1);
        isLandscapeNew = false;
        DrawSide(0, left, -left / screen.X);
        DrawSide(left + screen.X, window.X - left - screen.X, 1);
    }

    private static void DrawSide(float left, float width, float from)
    {
        Gl.Viewport((int)left, 0, (int)width, (int)Display.WindowSize.Y);
        if (landscapeShare < 1)
        {
            blurred.Bind();
            side.Shader.Set("part", from, width / Display.Size.X);
            side.Draw();
        }
        if (landscapeShare <= 0)
            return;
        landscape.Bind();
        sharp.Shader.Set("part", from, width / Display.Size.X);
        sharp.Shader.Set("window", left / Display.WindowSize.X, width / Display.WindowSize.X, landscapeShare);
        sharp.Draw(blends: true);
    }
}
