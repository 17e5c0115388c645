using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Covers a box with a picture in its own size, again and again from the upper left.</summary>
internal static class Tiles
{
    // A mesh counts its corners in 16 bits.
    private const int Most = 10_000;

    public static void Add(Mesh mesh, Texture picture, Rect box, Rect uv, Vector2 size)
    {
        var (columns, rows) = ((int)MathF.Ceiling(box.Width / size.X), (int)MathF.Ceiling(box.Height / size.Y));
        if ((long)columns * rows > Most)
        {
            mesh.AddQuad(picture, box, uv, uint.MaxValue);
            return;
        }
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var start = new Vector2(column, row) * size;
                // The last ones are cut.
                var part = Vector2.Min(size, box.Size - start);
                var place = new Rect(box.Min.X + start.X, box.Max.Y - start.Y - part.Y, part.X, part.Y);
                mesh.AddQuad(picture, place, uv with { Size = uv.Size * part / size }, uint.MaxValue);
            }
        }
    }
}
