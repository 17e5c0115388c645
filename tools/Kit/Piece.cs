namespace Quellmoor.Kit;

/// <summary>Distances from the four edges of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Edges(float all) => new(all, all, all, all);

    public static implicit operator Edges((float X, float Y) e) => new(e.X, e.Y, e.X, e.Y);

    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) e) => new(e.Left, e.Top, e.Right, e.Bottom);
}

/// <summary>A widget painted once and stretched by its middle. All lengths are units of the 1080 wide design.</summary>
/// <param name="Size">The visible box as painted.</param>
/// <param name="Bleed">How far shadow and glow reach beyond the visible box.</param>
/// <param name="Slice">The edges that keep their shape when the piece is stretched. All 0: it is scaled as a whole.</param>
/// <param name="Padding">Where content may begin.</param>
public sealed record Piece(string Name, SKBitmap Picture, SKSize Size, float Bleed, Edges Slice, Edges Padding)
{
    /// <summary>Pixels of the picture for one unit: the design is drawn at half the density of the best screens.</summary>
    public const int Density = 2;
}
