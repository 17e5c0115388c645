using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Darkens everything but a rectangle with soft edges. Presses inside the hole reach what lies below.</summary>
public class FocusShade : Graphic
{
    private const int ArcSteps = 8;

    /// <summary>What stays clear, in own units from the pivot; without size everything is dark.</summary>
    public Rect Hole { get; set => Repaint(ref field, value); }

    /// <summary>How wide the edge of the hole is.</summary>
    public float Softness { get; set => Repaint(ref field, value); } = 24;

    public override bool IsHit(Vector2 point)
    {
        if (!base.IsHit(point) || !Matrix3x2.Invert(Owner.Ui.WorldMatrix, out var back))
            return false;
        return Hole.Width <= 0 || Hole.Height <= 0 || !Hole.Contains(Vector2.Transform(point, back));
    }

    protected override void Fill(Mesh mesh)
    {
        var box = Owner.Ui.Rect;
        if (Hole.Width <= 0 || Hole.Height <= 0)
        {
            mesh.AddQuad(Texture.White, box, default, uint.MaxValue);
            return;
        }
        var edge = Math.Min(Softness, Math.Min(Hole.Width, Hole.Height) / 2);
        Span<float> x = [box.Min.X, Hole.Min.X, Hole.Min.X + edge, Hole.Max.X - edge, Hole.Max.X, box.Max.X];
        Span<float> y = [box.Min.Y, Hole.Min.Y, Hole.Min.Y + edge, Hole.Max.Y - edge, Hole.Max.Y, box.Max.Y];
        for (var row = 0; row < 5; row++)
        {
            for (var column = 0; column < 5; column++)
            {
                if (row is 1 or 3 && column is 1 or 3)
                    AddCorner(mesh, new Vector2(x[column == 1 ? 2 : 3], y[row == 1 ? 2 : 3]), new Vector2(column - 2, row - 2) * edge);
                else if (row != 2 || column != 2)
                    AddCell(mesh, x, y, column, row);
            }
        }
    }

    private static void AddCell(Mesh mesh, Span<float> x, Span<float> y, int column, int row) => mesh.AddQuad(Texture.White,
    [
        Corner(x, y, column, row), Corner(x, y, column, row + 1), Corner(x, y, column + 1, row + 1), Corner(x, y, column + 1, row),
    ]);

    /// <summary>A corner of the mesh, which is clear only on the innermost lines.</summary>
    private static Vertex Corner(Span<float> x, Span<float> y, int column, int row)
    {
        var isClear = column is 2 or 3 && row is 2 or 3;
        return new Vertex(new Vector2(x[column], y[row]), default, isClear ? 0 : uint.MaxValue);
    }

    /// <summary>Adds a quarter of a circle that darkens outwards, and the dark rest of its square.</summary>
    private static void AddCorner(Mesh mesh, Vector2 clear, Vector2 outwards)
    {
        Span<Vertex> corners = stackalloc Vertex[ArcSteps + 3];
        corners[0] = new Vertex(clear, default, 0);
        corners[1] = new Vertex(clear + outwards, default, uint.MaxValue);
        for (var i = 0; i <= ArcSteps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / ArcSteps);
            corners[i + 2] = new Vertex(clear + outwards * new Vector2(cos, sin), default, uint.MaxValue);
        }
        Span<ushort> triangles = stackalloc ushort[ArcSteps * 6];
        for (var i = 0; i < ArcSteps; i++)
        {
            var (from, to) = ((ushort)(i + 2), (ushort)(i + 3));
            ReadOnlySpan<ushort> pair = [0, from, to, 1, from, to];
            pair.CopyTo(triangles[(i * 6)..]);
        }
        mesh.AddTriangles(Texture.White, corners, triangles);
    }
}
