using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Writes pictures as the graphics card wants them: colours already multiplied by their alpha.</summary>
public static class WebP
{
    private const int Effort = 100;   // the most: an eighth smaller than at 30, as fast to read, and a few seconds more to write

    public static void Write(SKBitmap picture, string file)
    {
        // Declared as plain alpha, so that the colours are stored as they are.
        using var pixels = new SKPixmap(picture.Info.WithAlphaType(SKAlphaType.Unpremul), picture.GetPixels());
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        if (!pixels.Encode(stream, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, Effort)))
            throw new InvalidOperationException($"{file} could not be written.");
    }
}
