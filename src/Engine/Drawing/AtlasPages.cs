using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Decodes the pages of atlases and single pictures beside the main thread, and forgets what nobody looks at.</summary>
internal sealed class AtlasPages : PictureSource
{
    private const int FramesKept = 3600;   // a minute

    private static readonly List<Texture> loaded = [];
    private static readonly HashSet<Texture> underWay = [];

    public static AtlasPages Instance { get; } = new();

    /// <summary>Decode at once: pictures that are saved must not lack anything.</summary>
    public static bool IsImmediate { get; set; }

    /// <summary>The texture's name is the path of its file.</summary>
    public override void Want(Texture texture)
    {
        if (!underWay.Add(texture) && !IsImmediate)
            return;
        if (IsImmediate)
        {
            Finish(texture, Decode(texture.Name));
            return;
        }
        Task.Run(() =>
        {
            var pixels = Decode(texture.Name);
            MainLoop.Post(() => Finish(texture, pixels));
        });
    }

    /// <summary>Called each frame; does something about once a second.</summary>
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
    private static byte[]? Decode(string path)
    {
        using var stream = Assets.Open(path);
        using var codec = stream is null ? null : SKCodec.Create(stream);
        if (codec is null)
        {
            Log.Error($"The picture {path} is missing or damaged");
            return null;
        }
        // Declared as not premultiplied, so that the bytes come back exactly as they were written.
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* first = pixels)
                codec.GetPixels(info, (nint)first);
        }
        return pixels;
    }

    private static void Finish(Texture texture, byte[]? pixels)
    {
        // A page that cannot be read stays marked as under way: it is not tried again each frame.
        if (pixels is null || pixels.Length != texture.Width * texture.Height * 4)
            return;
        underWay.Remove(texture);
        texture.Write(0, 0, texture.Width, texture.Height, pixels);
        loaded.Add(texture);
    }
}
