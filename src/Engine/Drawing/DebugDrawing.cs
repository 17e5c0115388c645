using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Lines and words above everything for developers; call it from <c>OnDrawOverlay</c>, it lasts one frame.</summary>
public static class DebugDrawing
{
    private const int LetterSize = 22;

    private static readonly Mesh mesh = new();
    private static readonly List<Vector2> corners = [];

    /// <summary>Draws a line between two places on the screen.</summary>
    public static void Line(Vector2 from, Vector2 to, Color color, float width = 2)
    {
        var way = to - from;
        if (way == Vector2.Zero)
            return;
        var side = Vector2.Normalize(new Vector2(-way.Y, way.X)) * width / 2;
        var light = color.Premultiplied();
        mesh.Clear();
        mesh.AddQuad(
            Texture.White,
            [new(from - side, default, light), new(from + side, default, light), new(to + side, default, light), new(to - side, default, light)]);
        Batcher.Draw(mesh, Matrix3x2.Identity, Color.White);
    }

    /// <summary>Draws the outlines of everything that collides, as the main camera sees it.</summary>
    public static void Shapes(PhysicsWorld world, Color color)
    {
        if (Camera.Main is not { } camera)
            return;
        var toScreen = camera.ToScreen;
        corners.Clear();
        foreach (var body in world.Bodies)
        {
            for (var i = 0; body.Enabled && i < body.Shapes.Count; i++)
                body.Shapes[i].AddOutline(corners);
        }
        for (var i = 0; i < corners.Count; i += 2)
            Line(Vector2.Transform(corners[i], toScreen), Vector2.Transform(corners[i + 1], toScreen), color);
    }

    /// <summary>Writes one line of text; the place is the left end of its baseline, in pixels from the lower left.</summary>
    public static void Text(Vector2 at, ReadOnlySpan<char> text, Color color, int size = LetterSize)
    {
        mesh.Clear();
        foreach (var character in text)
        {
            var (face, index, width) = Font.Body.Look(character);
            var glyph = GlyphAtlas.Find(face, index, size, 4);
            if (glyph.Texture is not null)
                mesh.AddQuad(glyph.Texture, new Rect(at + glyph.Place.Min, glyph.Place.Size), glyph.Uv, color.Premultiplied());
            at.X += width * size;
        }
        Batcher.Draw(mesh, Matrix3x2.Identity, Color.White);
    }

    public static float WidthOf(ReadOnlySpan<char> text, int size)
    {
        var sum = 0f;
        foreach (var character in text)
            sum += Font.Body.Look(character).Width;
        return sum * size;
    }
}
