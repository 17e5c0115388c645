using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Darkens everything but a rectangle with soft edges. Presses inside the hole reach what lies below.</summary>
public class FocusShade : Graphic
{
    private Rect hole;
    private float softness = 24;

    /// <summary>In own units, measured from the pivot; without size everything is dark.</summary>
    public Rect Hole
    {
        get => hole;
        set
        {
            if (hole == value)
                return;
            hole = value;
            MarkDirty();
        }
    }

    /// <summary>How wide the edge of the hole is.</summary>
    public float Softness
    {
        get => softness;
        set
        {
            softness = value;
            MarkDirty();
        }
    }

    public override bool IsHit(Vector2 point)
    {
        if (!base.IsHit(point) || !Matrix3x2.Invert(Owner.Ui.WorldMatrix, out var back))
            return false;
        return hole.Width <= 0 || hole.Height <= 0 || !hole.Contains(Vector2.Transform(point, back));
    }

    protected override void Fill(Mesh mesh)
    {
        var box = Owner.Ui.Rect;
        if (hole.Width <= 0 || hole.Height <= 0)
        {
            mesh.AddQuad(Texture.White, box, default, uint.MaxValue);
            return;
        }
        var edge = Math.Min(softness, Math.Min(hole.Width, hole.Height) / 2);
        Span<float> x = [box.Min.X, hole.Min.X, hole.Min.X + edge, hole.Max.X - edge, hole.Max.X, box.Max.X];
        Span<float> y = [box.Min.Y, hole.Min.Y, hole.Min.Y + edge, hole.Max.Y - edge, hole.Max.Y, box.Max.Y];
        for (var row = 0; row < 5; row++)
        {
            for (var column = 0; column < 5; column++)
                AddCell(mesh, x, y, column, row);
        }
    }

    private static void AddCell(Mesh mesh, Span<float> x, Span<float> y, int column, int row)
    {
        Span<Vertex> corners =
        [
            Corner(x, y, column, row), Corner(x, y, column, row + 1), Corner(x, y, column + 1, row + 1), Corner(x, y, column + 1, row),
        ];
        // Cut along the diagonal that ends in the clear corner, else the soft edge has a crease.
        if (corners[1].Light != corners[3].Light)
            corners = [corners[1], corners[2], corners[3], corners[0]];
        mesh.AddQuad(Texture.White, corners);
    }

    /// <summary>Only the innermost lines are clear.</summary>
    private static Vertex Corner(Span<float> x, Span<float> y, int column, int row)
    {
        var isClear = column is 2 or 3 && row is 2 or 3;
        return new Vertex(new Vector2(x[column], y[row]), default, isClear ? 0 : uint.MaxValue);
    }
}
