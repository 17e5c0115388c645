using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>A material: its colour and the three tones derived from it (violet shade, warm light, tinted line).</summary>
public sealed record Mat(SKColor Base, SKColor Dark, SKColor Light, SKColor Line)
{
    static readonly SKColor ink = Colors.Hex("#2a1633");

    /// <summary>The same material on the side of the figure away from the viewer.</summary>
    public Mat Far => this with { Base = Colors.Mix(Base, Dark, .48f), Light = Colors.Mix(Light, Base, .4f) };

    public static implicit operator Mat(string hex) => (Mat)Colors.Hex(hex);

    public static implicit operator Mat(SKColor c) =>
        new(c, c.Mul(.76f, .64f, .80f), Colors.Mix(c, Colors.Hex("#fffbe8"), .42f), Colors.Mix(c.Mul(.32f, .20f, .34f), ink, .55f));

    /// <summary>Skin is shaded with red, not violet: it looks alive.</summary>
    public static Mat Skin(string hex)
    {
        var c = Colors.Hex(hex);
        return new(c, c.Mul(.95f, .76f, .74f), Colors.Mix(c, SKColors.White, .5f), Colors.Mix(c.Mul(.45f, .24f, .25f), ink, .35f));
    }
}

public static class Colors
{
    public static SKColor Hex(string hex) => SKColor.Parse(hex);

    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    public static SKColor Mul(this SKColor c, float r, float g, float b) =>
        new((byte)(c.Red * r), (byte)(c.Green * g), (byte)(c.Blue * b), c.Alpha);

    /// <summary>The colour with this opacity, 0 to 1.</summary>
    public static SKColor A(this SKColor c, float alpha) => c.WithAlpha((byte)(255 * alpha));
}
