/*
 * Holds a drawing surface with a vertical gradient as its ground, and the typeface for labels,
 * which comes from the built content. A caller draws on Canvas, labels with Write, then calls Save
 * and at last Dispose, which frees both.
 */
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>A large page that pictures are put on with their names.</summary>
public sealed class Sheet : IDisposable
{
    private const int Quality = 88;

    /// <summary>
    /// Mipmaps keep large pictures smooth when they are drawn much smaller. BuiltSprite and Stage
    /// draw with this as well.
    /// </summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKSurface surface;
    private readonly SKTypeface face;

    public Sheet(BuiltContent content, int width, int height, string top, string bottom)
    {
        surface = SKSurface.Create(new SKImageInfo(width, height));
        face = SKTypeface.FromFile(content.PathOf("fonts/Nunito.ttf"));
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [SKColor.Parse(top), SKColor.Parse(bottom)], SKShaderTileMode.Clamp),
        };
        surface.Canvas.DrawPaint(paint);
    }

    public SKCanvas Canvas => surface.Canvas;

    /// <summary>
    /// The y is the baseline of the text, not its top, and align decides which point of the text x
    /// stands for.
    /// </summary>
    public void Write(string text, float x, float y, float size, string colour, SKTextAlign align = SKTextAlign.Center)
    {
        using var font = new SKFont(face, size);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(colour) };
        Canvas.DrawText(text, x, y, align, font, paint);
    }

    public void Save(string file)
    {
        using var stream = File.Create(file);
        surface.PeekPixels().Encode(stream, SKEncodedImageFormat.Jpeg, Quality);
    }

    public void Dispose()
    {
        face.Dispose();
        surface.Dispose();
    }
}
