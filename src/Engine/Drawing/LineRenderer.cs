/*
 * Turns a list of world points into a band of textured quads, one between each two neighbours.
 * Changed points or widths only set a flag; Prepare then rebuilds the mesh once, however many
 * changes came before, and otherwise keeps it. Subclasses that edit Points directly must call
 * MarkDirty.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A line through points of the world.</summary>
public class LineRenderer : WorldRenderer
{
    private bool isDirty = true;

    /// <summary>Change them with <see cref="SetPoints"/>.</summary>
    protected List<Vector2> Points { get; } = [];

    public Sprite? Picture { get; set; }

    public float StartWidth
    {
        get;
        set
        {
            field = value;
            isDirty = true;
        }
    } = 0.1f;

    public float EndWidth
    {
        get;
        set
        {
            field = value;
            isDirty = true;
        }
    } = 0.1f;

    /// <summary>
    /// The points are already in world coordinates, so no further transform may be applied.
    /// </summary>
    protected override Matrix3x2 Place => Matrix3x2.Identity;

    /// <summary>
    /// Copies the points, so the caller may reuse its memory.
    /// </summary>
    public void SetPoints(ReadOnlySpan<Vector2> points)
    {
        Points.Clear();
        foreach (var point in points)
            Points.Add(point);
        isDirty = true;
    }

    protected void MarkDirty() => isDirty = true;

    protected override void Prepare()
    {
        if (!isDirty)
            return;
        isDirty = false;
        Mesh.Clear();
        var (texture, uv) = Picture is null ? (Texture.White, new Rect(0, 0, 1, 1)) : (Picture.Texture, Picture.Uv);
        // Fewer than two points give no pieces, which also keeps AddPiece from dividing by zero.
        for (var i = 0; i + 1 < Points.Count; i++)
            AddPiece(texture, uv, i);
    }

    /// <summary>Adds a piece. Pieces meet in the middle between their directions, so that bends have no gaps.</summary>
    private void AddPiece(Texture texture, Rect uv, int at)
    {
        // Shares count points, not length: with three points the middle one is at 0.5, wherever it
        // lies.
        var last = Points.Count - 1;
        var (from, to) = ((float)at / last, (float)(at + 1) / last);
        var (first, second) = (SideAt(at) * Width(from), SideAt(at + 1) * Width(to));
        var (left, right) = (uv.Min.X + uv.Size.X * from, uv.Min.X + uv.Size.X * to);
        Mesh.AddQuad(texture,
        [
            new Vertex(Points[at] - first, new Vector2(left, uv.Max.Y), uint.MaxValue),
            new Vertex(Points[at] + first, new Vector2(left, uv.Min.Y), uint.MaxValue),
            new Vertex(Points[at + 1] + second, new Vector2(right, uv.Min.Y), uint.MaxValue),
            new Vertex(Points[at + 1] - second, new Vector2(right, uv.Max.Y), uint.MaxValue),
        ]);
    }

    /// <summary>
    /// Half the width, as it is laid off to both sides: from 0.1 to 0.3, share 0.5 gives 0.1.
    /// </summary>
    private float Width(float share) => (StartWidth + (EndWidth - StartWidth) * share) / 2;

    private Vector2 SideAt(int at)
    {
        var way = Points[Math.Min(at + 1, Points.Count - 1)] - Points[Math.Max(at - 1, 0)];
        // Neighbours in the same place give no direction, and normalising zero would yield NaN.
        return way == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new Vector2(-way.Y, way.X));
    }
}
