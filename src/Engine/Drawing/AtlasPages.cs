using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Decodes the pages of atlases and single pictures beside the main thread, and forgets what nobody looks at.</summary>
internal sealed class AtlasPages : PictureSource
{
    private const int FramesKept = 3600;   // a minute

    private static readonly List<Texture> loaded = [];

    private static readonly HashSet<Texture> underWay = [];

    // Not tried again each frame.
    private static readonly HashSet<Texture> unreadable = [];

    public static AtlasPages Instance { get; } = new();

    /// <summary>Decode at once: pictures that are saved must not lack anything.</summary>
    public static bool IsImmediate { get; set; }

    /// <summary>The texture's name is the path of its file.</summary>
    public override void Want(Texture texture)
    {
        if (unreadable.Contains(texture) || (!underWay.Add(texture) && !IsImmediate))
            return;
        if (IsImmediate)
        {
            Finish(texture, Decode(texture));
            return;
        }
        Task.Run(() =>
        {
            var pixels = Decode(texture);
            MainLoop.Post(() => Finish(texture, pixels));
        });
    }

    /// <summary>Other content may have brought what was missing.</summary>
    public static void TryAllAgain() => unreadable.Clear();

    /// <summary>Called after each drawn frame; does something about once a second.</summary>
    public static void ForgetUnused()
    {
        if (Clock.Frame % 60 != 0)
            return;
        for (var i = loaded.Count - 1; i >= 0; i--)
        {
            if (Clock.Frame - loaded[i].LastUse < FramesKept)
                continue;
            loaded[i].Forget();
            loaded.RemoveAt(i);
        }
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

    private static void Finish(Texture texture, SKBitmap? pixels)
    {
        underWay.Remove(texture);
        if (pixels is null)
        {
            unreadable.Add(texture);
            return;
        }
        using (pixels)
        {
            if (texture.HasPixels)
                return;
            texture.Write(0, 0, texture.Width, texture.Height, pixels.GetPixelSpan());
            loaded.Add(texture);
            Stamp.At("          page " + texture.Name + " " + texture.Width + "x" + texture.Height);
        }
    }
}
