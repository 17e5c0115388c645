using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Triangles with their textures, kept between frames and filled anew only when something changed.</summary>
public sealed class Mesh
{
    private static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];

    private readonly List<Run> runs = [];
    private Vertex[] vertices = [];
    private int[] indices = [];
    private int vertexCount;
    private int indexCount;

    public Span<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    public IReadOnlyList<Run> Runs => runs;

    /// <summary>How much larger than drawn its pictures are in it; 0 for frames and the like, which need no more pixels when they are large.</summary>
    internal float Zoom { get; set; }

    /// <summary>Notes how large its pictures are shown.</summary>
    /// <param name="scale">How much larger the mesh itself is shown.</param>
    internal void ShowAt(float scale)
    {
        foreach (var run in runs)
            run.Texture.ShowAt(Zoom * scale);
    }

    /// <summary>Asks for its pictures before it is drawn; false while some are on their way.</summary>
    internal bool PreparePictures()
    {
        ShowAt(1);
        var hasAll = true;
        foreach (var run in runs)
            hasAll &= run.Texture.Prepare();
        return hasAll;
    }

    /// <summary>Takes out all triangles; the buffers keep their size.</summary>
    public void Clear()
    {
        vertexCount = 0;
        indexCount = 0;
        runs.Clear();
        Zoom = 0;
    }

    /// <summary>Adds an upright picture; <paramref name="uv"/> counts from the texture's upper left, y down.</summary>
    public void AddQuad(Texture texture, Rect place, Rect uv, uint light, uint dark = 0)
    {
        Span<Vertex> corners =
        [
            new(place.Min, new Vector2(uv.Min.X, uv.Max.Y), light, dark),
            new(new Vector2(place.Min.X, place.Max.Y), uv.Min, light, dark),
            new(place.Max, new Vector2(uv.Max.X, uv.Min.Y), light, dark),
            new(new Vector2(place.Max.X, place.Min.Y), uv.Max, light, dark),
        ];
        AddQuad(texture, corners);
    }

    /// <summary>Adds a quad by its four corners, in order round it.</summary>
    public void AddQuad(Texture texture, ReadOnlySpan<Vertex> corners) => AddTriangles(texture, corners, quad);

    /// <summary>Adds triangles; their indices count from the first of the given corners.</summary>
    public void AddTriangles(Texture texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles)
    {
        Grow(ref vertices, vertexCount + corners.Length);
        Grow(ref indices, indexCount + triangles.Length);
        corners.CopyTo(vertices.AsSpan(vertexCount));
        for (var i = 0; i < triangles.Length; i++)
            indices[indexCount + i] = vertexCount + triangles[i];
        if (runs.Count > 0 && runs[^1].Texture == texture)
            runs[^1] = runs[^1] with { Count = runs[^1].Count + triangles.Length };
        else
            runs.Add(new Run(texture, indexCount, triangles.Length));
        vertexCount += corners.Length;
        indexCount += triangles.Length;
    }

    internal static void Grow<T>(ref T[] buffer, int length)
    {
        if (buffer.Length < length)
            Array.Resize(ref buffer, Math.Max(length, buffer.Length * 2));
    }

    /// <summary>A stretch of indices that shares one texture.</summary>
    public readonly record struct Run(Texture Texture, int Start, int Count);
}
