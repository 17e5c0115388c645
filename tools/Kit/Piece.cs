using SkiaSharp;

namespace Quellmoor.Kit;

/// <summary>Distances from the four edges of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Edges(float all) => new(all, all, all, all);

    public static implicit operator Edges((float X, float Y) e) => new(e.X, e.Y, e.X, e.Y);

    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) e) => new(e.Left, e.Top, e.Right, e.Bottom);

    public SKRect Inside(SKRect r) => new(r.Left + Left, r.Top + Top, r.Right - Right, r.Bottom - Bottom);
}

/// <summary>A widget painted once and stretched by its middle. All lengths are units of the 1080 wide design.</summary>
/// <param name="Size">The visible box as painted.</param>
/// <param name="Bleed">How far shadow and glow reach beyond the visible box.</param>
/// <param name="Slice">The edges that keep their shape when the piece is stretched. All 0: it is scaled as a whole.</param>
/// <param name="Padding">Where content may begin.</param>
public sealed record Piece(string Name, SKImage Picture, SKSize Size, float Bleed, Edges Slice, Edges Padding)
{
    /// <summary>Pixels of the picture for one unit: the design is drawn at half the density of the best screens.</summary>
    public const int Density = 2;

    /// <summary>Draws the piece so that its visible box fills the rectangle.</summary>
    public void Draw(SKCanvas canvas, SKRect r, SKPaint? paint = null)
    {
        if (Slice == default)
        {
            float x = Bleed * r.Width / Size.Width, y = Bleed * r.Height / Size.Height;
            canvas.Place(Picture, new(r.Left - x, r.Top - y, r.Right + x, r.Bottom + y), paint);
            return;
        }
        float left = (Slice.Left + Bleed) * Density, top = (Slice.Top + Bleed) * Density;
        var middle = new SKRectI((int)left, (int)top, Picture.Width - (int)((Slice.Right + Bleed) * Density),
            Picture.Height - (int)((Slice.Bottom + Bleed) * Density));
        // smaller than painted in both directions: the whole piece shrinks, and more so if its corners would not fit
        float fit = Math.Min(1, Math.Max(r.Width / Size.Width, r.Height / Size.Height));
        fit = Math.Min(fit, Math.Min(r.Width / (Slice.Left + Slice.Right + 1), r.Height / (Slice.Top + Slice.Bottom + 1)));
        float k = fit / Density;
        canvas.Save();
        canvas.Scale(k);
        var target = new SKRect(r.Left / k - Bleed * Density, r.Top / k - Bleed * Density, r.Right / k + Bleed * Density, r.Bottom / k
            + Bleed * Density);
        canvas.DrawImageNinePatch(Picture, middle, target, SKFilterMode.Linear, paint);
        canvas.Restore();
    }
}
