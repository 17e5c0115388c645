using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A picture that is wiped in like a clock: cooldowns.</summary>
internal static class RadialFill
{
    // From the middle of the upper edge round the box; the corners lie at odd eighths.
    private static readonly Vector2[] corners = [new(1, 1), new(1, 0), new(0, 0), new(0, 1)];

    public static void Add(Mesh mesh, Texture picture, Rect place, Rect uv, float amount, bool isBackwards)
    {
        Span<Vertex> points = stackalloc Vertex[7];
        var count = 0;
        points[count++] = Corner(new Vector2(0.5f), place, uv, isBackwards);
        points[count++] = Corner(new Vector2(0.5f, 1), place, uv, isBackwards);
        for (var i = 0; i < corners.Length; i++)
        {
            if (amount > (i * 2 + 1) / 8f)
                points[count++] = Corner(corners[i], place, uv, isBackwards);
        }
        points[count++] = Corner(Edge(amount), place, uv, isBackwards);
        Span<ushort> triangles = stackalloc ushort[(count - 2) * 3];
        for (var i = 0; i < count - 2; i++)
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        mesh.AddTriangles(picture, points[..count], triangles);
    }

    /// <summary>Finds where the hand meets the edge of the box, as shares of its size.</summary>
    private static Vector2 Edge(float amount)
    {
        var (sin, cos) = MathF.SinCos(amount * MathF.Tau);
        var reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new Vector2(0.5f + sin * reach, 0.5f + cos * reach);
    }

    private static Vertex Corner(Vector2 point, Rect place, Rect uv, bool isBackwards)
    {
        if (isBackwards)
            point.X = 1 - point.X;
        return new Vertex(place.Min + point * place.Size, uv.Min + new Vector2(point.X, 1 - point.Y) * uv.Size, uint.MaxValue);
    }
}
