using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Writes pictures as the graphics card wants them: colours already multiplied by their alpha.</summary>
public static class WebP
{
    private const int Effort = 30;   // of 100: more takes three times as long and saves 3 %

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
