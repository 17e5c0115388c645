using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Decodes the pages of atlases and single pictures beside the main thread, and forgets what nobody looks at.</summary>
internal sealed class AtlasPages : PictureSource
{
    private const int FramesKept = 3600;   // a minute
    private const int FramesKeptOfOthers = 600;
    private const float ToleratedBlur = 0.95f;

    /// <summary>A scene wants many pictures at once: what they take of a frame must not be seen.</summary>
    private static readonly TimeSpan shareOfFrame = TimeSpan.FromMilliseconds(5);

    private static readonly List<Texture> loaded = [];

    private static readonly HashSet<Texture> underWay = [];

    /// <summary>Decoded, but not yet on the graphics card.</summary>
    private static readonly ConcurrentQueue<(Texture Texture, SKBitmap? Pixels, int Halvings)> read = [];

    private static string? scene;
    private static int sceneBegan;

    // Not tried again each frame.
    private static readonly HashSet<Texture> unreadable = [];

    public static AtlasPages Instance { get; } = new();

    /// <summary>Something that was drawn is not there yet.</summary>
    public static bool IsReading => underWay.Count > 0;

    /// <summary>Decode at once: pictures that are saved must not lack anything.</summary>
    public static bool IsImmediate { get; set; }

    /// <summary>The texture's name is the path of its file. One that was halved gets all pixels.</summary>
    public override void Want(Texture texture)
    {
        if (unreadable.Contains(texture) || (!underWay.Add(texture) && !IsImmediate))
            return;
        var halvings = texture.HasPixels ? 0 : HalvingsOf(texture);
        if (IsImmediate)
        {
            Finish(texture, Decode(texture, halvings), halvings);
            return;
        }
        Task.Run(() => read.Enqueue((texture, Decode(texture, halvings), halvings)));
    }

    /// <summary>Called before each frame is drawn. Before the first picture there is nothing to disturb.</summary>
    public static void TakeRead()
    {
        var start = Stopwatch.GetTimestamp();
        while ((!Window.HasShown || Stopwatch.GetElapsedTime(start) < shareOfFrame) && read.TryDequeue(out var page))
            Finish(page.Texture, page.Pixels, page.Halvings);
    }

    /// <summary>Other content may have brought what was missing.</summary>
    public static void TryAllAgain() => unreadable.Clear();

    /// <summary>Called after each drawn frame; does something about once a second.</summary>
    public static void ForgetUnused()
    {
        if (Clock.Frame % 60 != 0)
            return;
        if (scene != Scenes.ActiveName)
            (scene, sceneBegan) = (Scenes.ActiveName, Clock.Frame);
        var before = loaded.Count;
        for (var i = loaded.Count - 1; i >= 0; i--)
        {
            var texture = loaded[i];
            // Pictures of a scene that was left are hardly wanted again.
            if (Clock.Frame - texture.LastUse >= (texture.LastUse < sceneBegan ? FramesKeptOfOthers : FramesKept))
            {
                texture.Forget();
                loaded.RemoveAt(i);
            }
            else if (texture.Halvings > HalvingsOf(texture))
            {
                // The window has grown.
                Instance.Want(texture);
            }
        }
        if (loaded.Count < before)
            Task.Run(SystemMemory.GiveBackFreed);
    }

    /// <summary>Premultiplied RGBA bytes as they stand in the file; none, with a line in the log, when it is missing or damaged.</summary>
    public static SKBitmap? Decode(Texture texture)
    {
        using var stream = Assets.Open(texture.Name);
        using var codec = stream is null ? null : SKCodec.Create(stream);
        if (codec is null || codec.Info.Width != texture.Width || codec.Info.Height != texture.Height)
        {
            Log.Error($"The picture {texture.Name} is missing, damaged or not {texture.Width} x {texture.Height}");
            return null;
        }
        // Declared as not premultiplied, so that the bytes come back exactly as they were written. They lie outside the managed
        // memory: large arrays would stay there for long.
        var pixels = new SKBitmap(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        codec.GetPixels(pixels.Info, pixels.GetPixels());
        return pixels;
    }

    /// <summary>A small window shows no more than a picture of half the width and height has, and that takes a quarter of the memory.</summary>
    private static int HalvingsOf(Texture texture)
    {
        var halvings = 0;
        while (halvings < Texture.SmallerVersions && texture.PixelsPerUnit / (2 << halvings) >= Display.PixelsPerUnit * ToleratedBlur)
            halvings++;
        return halvings;
    }

    private static SKBitmap? Decode(Texture texture, int halvings)
    {
        var pixels = Decode(texture);
        for (var i = 0; i < halvings && pixels is not null; i++)
        {
            using var whole = pixels;
            pixels = new SKBitmap(new SKImageInfo(whole.Width / 2, whole.Height / 2, SKColorType.Rgba8888, SKAlphaType.Premul));
            whole.PeekPixels().WithAlphaType(SKAlphaType.Premul).ScalePixels(pixels.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        }
        return pixels;
    }

    private static void Finish(Texture texture, SKBitmap? pixels, int halvings)
    {
        underWay.Remove(texture);
        if (pixels is null)
        {
            unreadable.Add(texture);
            return;
        }
        using (pixels)
        {
            if (texture.HasPixels && texture.Halvings == 0)
                return;
            if (!texture.HasPixels)
                loaded.Add(texture);
            texture.WriteWhole(pixels.GetPixelSpan(), halvings);
        }
    }
}
