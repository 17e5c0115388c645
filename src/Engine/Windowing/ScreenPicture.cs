using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Writes what the window shows into a file.</summary>
internal static unsafe class ScreenPicture
{
    public static void Save(string file, int width, int height)
    {
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        Gl.BindFramebuffer(Gl.ReadFramebuffer, 0);
        var rows = new byte[width * height * 4];
        fixed (byte* first = rows)
            Gl.ReadPixels(0, 0, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        // The card counts rows from below.
        var target = picture.GetPixelSpan();
        for (var y = 0; y < height; y++)
            rows.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(target[(y * width * 4)..]);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
