/*
 * Draws a sprite as nine cells on a grid of sixteen vertices, so that only the edges and the
 * middle stretch. Add settles one scale, finds four cuts along each axis in the box and in the
 * texture, and hands them to the mesh with the index list that Triangles builds once.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Stretches a window piece by its middle, so that corners keep their shape.</summary>
internal static class NineSlice
{
    private static readonly ushort[] triangles = Triangles();

    public static void Add(Mesh mesh, Sprite sprite, Rect box)
    {
        var (slice, bleed) = (sprite.Slice, sprite.Bleed);
        // Smaller than painted in both directions: the whole piece shrinks, and more so if its corners would not fit.
        var scale = Math.Min(1, Math.Max(box.Width / sprite.Size.X, box.Height / sprite.Size.Y));
        // The added 1 prevents division by zero and leaves the middle some width: borders of 20 in
        // a box 10 wide give 10/21, so they take about 9.5.
        scale = Math.Min(scale, Math.Min(box.Width / (slice.Horizontal + 1), box.Height / (slice.Vertical + 1)));

        Span<float> x = [box.Min.X - bleed.Left * scale, box.Min.X + slice.Left * scale, box.Max.X - slice.Right * scale, box.Max.X + bleed.Right * scale];
        // Runs downward while v grows, so row 0 is the upper edge.
        Span<float> y = [box.Max.Y + bleed.Top * scale, box.Max.Y - slice.Top * scale, box.Min.Y + slice.Bottom * scale, box.Min.Y - bleed.Bottom * scale];
        var whole = sprite.Size + new Vector2(bleed.Horizontal, bleed.Vertical);
        var uv = sprite.Uv;
        var unit = sprite.Uv.Size / whole;
        Span<float> u = [uv.Min.X, uv.Min.X + (bleed.Left + slice.Left) * unit.X, uv.Max.X - (bleed.Right + slice.Right) * unit.X, uv.Max.X];
        Span<float> v = [uv.Min.Y, uv.Min.Y + (bleed.Top + slice.Top) * unit.Y, uv.Max.Y - (bleed.Bottom + slice.Bottom) * unit.Y, uv.Max.Y];

        Span<Vertex> corners = stackalloc Vertex[16];
        for (var i = 0; i < 16; i++)
            corners[i] = new Vertex(new Vector2(x[i % 4], y[i / 4]), new Vector2(u[i % 4], v[i / 4]), uint.MaxValue);
        mesh.AddTriangles(sprite.Texture, corners, triangles);
    }

    private static ushort[] Triangles()
    {
        var all = new List<ushort>();
        for (var i = 0; i < 11; i++)
        {
            // Vertices 3 and 7 end a row, so no cell starts there.
            if (i % 4 != 3)
                all.AddRange([(ushort)i, (ushort)(i + 1), (ushort)(i + 5), (ushort)i, (ushort)(i + 5), (ushort)(i + 4)]);
        }
        return [.. all];
    }
}
