using SkiaSharp;

namespace Quellmoor.Drawing;

/// <summary>Colours in a word each; used everywhere without the name of this class.</summary>
public static class Colors
{
    public static SKColor Hex(string hex) => SKColor.Parse(hex);

    public static SKColor Hex(string hex, byte alpha) => Hex(hex).WithAlpha(alpha);

    /// <summary>The colour with this opacity, 0 to 1.</summary>
    public static SKColor A(this SKColor colour, float alpha) => colour.WithAlpha((byte)Math.Clamp(alpha * 255, 0, 255));

    /// <summary>Between both; 0 is the first.</summary>
    public static SKColor Mix(SKColor a, SKColor b, float part)
    {
        byte Channel(byte from, byte to) => (byte)(from + (to - from) * Math.Clamp(part, 0, 1));
        return new(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue), Channel(a.Alpha, b.Alpha));
    }

    public static SKColor Mul(this SKColor colour, float red, float green, float blue) =>
        new((byte)(colour.Red * red), (byte)(colour.Green * green), (byte)(colour.Blue * blue), colour.Alpha);
}
