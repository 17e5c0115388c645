/*
 * Lays the pieces out in rows first and draws them afterwards, because the picture's height is
 * known only once the last row is placed.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>Every piece once, stretched to a usual size and with its name, for reviewing.</summary>
public static class KitSheet
{
    const int Width = 1900;

    public static SKImage Draw()
    {
        var places = new List<(Piece Piece, SKRect Box)>();
        float x = 40, y = 60, rowHeight = 0;
        foreach (var p in Pieces.All)
        {
            float width = Math.Max(p.Size.Width, 70), height = p.Size.Height;
            // Only the piece is tested against the right edge, not its name. The 62 between rows
            // holds the names.
            if (x + width > Width - 30)
            {
                (x, y) = (40, y + rowHeight + 62);
                rowHeight = 0;
            }
            places.Add((p, SKRect.Create(x, y, p.Size.Width, height)));
            // The step allows 9.5 for each letter: a name of 20 takes 190, even under a narrower
            // piece.
            x += Math.Max(width, p.Name.Length * 9.5f) + 34;
            rowHeight = Math.Max(rowHeight, height);
        }
        using var font = new SKFont(Fonts.Latin, 17);
        return Pictures.Render(Width, (int)(y + rowHeight + 50), canvas =>
        {
            canvas.DrawPaint(Solid(Downwards(0, y, Hex("8FC0E4"), Hex("5A78B8"))));
            foreach (var (piece, box) in places)
            {
                piece.Draw(canvas, box);
                canvas.DrawText(piece.Name, box.Left - 4, box.Bottom + 34, font, Solid(Palette.Ink));
            }
        });
    }
}
