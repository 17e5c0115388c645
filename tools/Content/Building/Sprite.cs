using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Distances from the four edges of a picture.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public static Sides All(float side) => new(side, side, side, side);
}

/// <summary>A picture for an atlas. All lengths but the picture's own are units of the game.</summary>
/// <param name="Scale">Pixels of the picture for one unit.</param>
public sealed record Sprite(string Name, SKBitmap Picture, float Scale)
{
    /// <summary>How far shadow and glow reach beyond the visible box.</summary>
    public Sides Bleed { get; init; }

    /// <summary>The edges of the visible box that keep their shape when it is stretched; none: it is scaled as a whole.</summary>
    public Sides Slice { get; init; }

    /// <summary>Where content may begin inside the visible box.</summary>
    public Sides Padding { get; init; }

    /// <summary>0 to 1 from the lower left corner.</summary>
    public SKPoint Pivot { get; init; } = new(.5f, .5f);
}
