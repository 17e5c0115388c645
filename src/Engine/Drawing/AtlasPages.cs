using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Decodes the pages of atlases and single pictures beside the main thread, and forgets what nobody looks at.</summary>
internal sealed class AtlasPages : PictureSource
{
    // On a slow machine a minute has few frames, and that is where memory is short.
    private const double SecondsKept = 60;
    private const double SecondsKeptOfOthers = 10;

    /// <summary>What was drawn so lately belongs to the world on the screen: in that time each hero has used his skill.</summary>
    private const double SecondsOfView = 10;

    private const float ToleratedBlur = 0.95f;

    /// <summary>A scene wants many pictures at once: what they take of a frame must not be seen.</summary>
    private static readonly TimeSpan shareOfFrame = TimeSpan.FromMilliseconds(5);

    private static readonly List<Texture> loaded = [];

    private static readonly HashSet<Texture> underWay = [];

    /// <summary>Pictures that are decoded, but not yet on the graphics card.</summary>
    private static readonly ConcurrentQueue<(Texture Texture, SKBitmap? Pixels, int Eighths)> read = [];

    private static string? scene;
    private static double sceneBegan;
    private static double lastLook;

    // Not tried again each frame.
    private static readonly HashSet<Texture> unreadable = [];

    public static AtlasPages Instance { get; } = new();

    /// <summary>Whether something that was drawn is not there yet.</summary>
    public static bool IsReading => underWay.Count > 0;

    /// <summary>Whether pages are decoded at once: pictures that are saved must not lack anything.</summary>
    public static bool IsImmediate { get; set; }

    /// <summary>Asks for the pixels of a texture, whose name is the path of its file. One that has some gets all.</summary>
    public override void Want(Texture texture) => Want(texture, texture.HasPixels ? Texture.Whole : EighthsFor(texture));

    public override void Refine(Texture texture)
    {
        if (EighthsFor(texture) is var eighths && texture.Eighths < eighths)
            Want(texture, eighths);
    }

    /// <summary>
    /// Puts on the graphics card what was decoded; called before each frame is drawn. Before the first picture there is nothing to disturb.
    /// </summary>
    public static void TakeRead()
    {
        var start = Stopwatch.GetTimestamp();
        while ((!Window.HasShown || Stopwatch.GetElapsedTime(start) < shareOfFrame) && read.TryDequeue(out var page))
            Finish(page.Texture, page.Pixels, page.Eighths);
    }

    /// <summary>Forgets what could not be read: other content may have brought it.</summary>
    public static void TryAllAgain() => unreadable.Clear();

    /// <summary>Forgets what was not seen for a while; called after each drawn frame, it looks about once a second.</summary>
    public static void ForgetUnused()
    {
        if (Clock.Now - lastLook < 1)
            return;
        lastLook = Clock.Now;
        if (scene != Scenes.ActiveName)
        {
            scene = Scenes.ActiveName;
            sceneBegan = Clock.Now;
        }
        var before = loaded.Count;
        for (var i = loaded.Count - 1; i >= 0; i--)
        {
            var texture = loaded[i];
            // While a window covers the world all of it counts as seen: it is whole as soon as the window closes.
            if (Camera.Main is not null)
                texture.IsOfWorld = Clock.Now - texture.LastUse < SecondsOfView;
            else if (texture.IsOfWorld && texture.LastUse >= sceneBegan)
                texture.Prepare();
            // Pictures of a scene that was left are hardly wanted again.
            if (Clock.Now - texture.LastUse >= (texture.LastUse < sceneBegan ? SecondsKeptOfOthers : SecondsKept))
            {
                texture.Forget();
                loaded.RemoveAt(i);
            }
            else
            {
                Instance.Refine(texture);   // the window may have grown
            }
        }
        if (loaded.Count < before)
            Task.Run(SystemMemory.GiveBackFreed);
    }

    /// <summary>
    /// Reads premultiplied RGBA bytes, as they stand in the file or fewer; none, with a line in the log, when it is missing or damaged:
    /// whoever waits for a picture shall not wait for ever.
    /// </summary>
    public static SKBitmap? Decode(Texture texture, int eighths = Texture.Whole)
    {
        try
        {
            return Shrink(DecodeWhole(texture), eighths);
        }
        catch (Exception exception)
        {
            Log.Error($"The picture {texture.Name} cannot be read: {exception.Message}");
            return null;
        }
    }

    private static void Want(Texture texture, int eighths)
    {
        if (unreadable.Contains(texture) || (!underWay.Add(texture) && !IsImmediate))
            return;
        if (IsImmediate)
            Finish(texture, Decode(texture, eighths), eighths);
        else
            Task.Run(() => read.Enqueue((texture, Decode(texture, eighths), eighths)));
    }

    /// <summary>
    /// Finds how many eighths of the pixels are enough. A small window shows no more than a smaller picture has, and one of half the width
    /// and height takes a quarter of the memory.
    /// </summary>
    private static int EighthsFor(Texture texture) => (int)Math.Clamp(
        MathF.Ceiling(Texture.Whole * Display.PixelsPerUnit * texture.Zoom * ToleratedBlur / texture.PixelsPerUnit), Texture.FewestEighths, Texture.Whole);

    private static SKBitmap DecodeWhole(Texture texture)
    {
        using var stream = Assets.Open(texture.Name);
        using var codec = stream is null ? null : SKCodec.Create(stream);
        if (codec is null || codec.Info.Width != texture.Width || codec.Info.Height != texture.Height)
            throw new InvalidDataException($"It is missing, damaged or not {texture.Width} x {texture.Height}.");
        // Declared as not premultiplied, so that the bytes come back exactly as they were written. They lie outside the managed
        // memory: large arrays would stay there for long.
        var pixels = new SKBitmap(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        codec.GetPixels(pixels.Info, pixels.GetPixels());
        return pixels;
    }

    private static SKBitmap Shrink(SKBitmap pixels, int eighths)
    {
        var (width, height) = (pixels.Width, pixels.Height);
        for (var present = Texture.Whole; present > eighths;)
        {
            using var larger = pixels;
            present = Math.Max(present / 2, eighths);   // further at once, and pixels would be left out
            pixels = new SKBitmap(new SKImageInfo(
                width * present / Texture.Whole, height * present / Texture.Whole, SKColorType.Rgba8888, SKAlphaType.Premul));
            larger.PeekPixels().WithAlphaType(SKAlphaType.Premul).ScalePixels(pixels.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        }
        return pixels;
    }

    private static void Finish(Texture texture, SKBitmap? pixels, int eighths)
    {
        underWay.Remove(texture);
        if (pixels is null)
        {
            unreadable.Add(texture);
            return;
        }
        using (pixels)
        {
            if (texture.HasPixels && texture.Eighths == Texture.Whole)
                return;
            if (!texture.HasPixels)
                loaded.Add(texture);
            texture.WriteWhole(pixels.GetPixelSpan(), eighths);
        }
        Instance.Refine(texture);   // it may be shown larger than when it was asked for
    }
}
