namespace Quellmoor.Characters;

/// <summary>Small pictures of a figure, as lists and slots show it.</summary>
public static class Portraits
{
    private const float HeroWidth = 138, MonsterWidth = 190;   // monsters are broader, so more of them is shown
    private const float FaceHeight = .56f;                     // where the face sits, as a part of the width
    private const float FaceShift = .72f;                      // between the face and the whole figure in the middle

    /// <summary>Head and shoulders; <paramref name="lower"/> leaves room above them.</summary>
    public static void Face(SKCanvas canvas, Actor actor, float width, float lower = 0)
    {
        var puppet = new Puppet(actor, "idle0", .3f);
        var face = puppet.Joint("face_center");
        var scale = width / (actor.Kind == "hero" ? HeroWidth : MonsterWidth);
        Draw(canvas, actor, puppet, width, -face.X * FaceShift, width * (FaceHeight + lower) + face.Y * scale, scale);
    }

    /// <summary>A pet on its card: as large as its ears and wings let it be.</summary>
    public static void Pet(SKCanvas canvas, Actor actor, SKSize size)
    {
        const float top = 16, smallest = .72f, largest = 1.1f;
        var puppet = new Puppet(actor, "idle0", .3f);
        var face = puppet.Joint("face_center");
        var above = -puppet.Bounds().Top - face.Y;
        float middle = size.Height * FaceHeight, scale = Math.Clamp((middle - top) / above, smallest, largest);
        Draw(canvas, actor, puppet, size.Width, -face.X * FaceShift, MathF.Max(middle, top + above * scale) + face.Y * scale, scale);
    }

    /// <summary>The whole figure in the middle of the box; a very long one loses the end of its tail.</summary>
    public static void Whole(SKCanvas canvas, Actor actor, SKSize size)
    {
        const float margin = 6, longest = 1.12f, broad = 1.4f;
        var puppet = new Puppet(actor, "idle0", .3f);
        var bounds = puppet.Bounds();
        var room = bounds.Width > broad * bounds.Height ? longest * size.Width : size.Width - 2 * margin;
        var scale = MathF.Min(room / bounds.Width, (size.Height - 2 * margin) / bounds.Height);
        var shift = MathF.Min(-bounds.MidX, (size.Width / 2 - margin) / scale - bounds.Right);
        Draw(canvas, actor, puppet, size.Width, shift, size.Height / 2 - bounds.MidY * scale, scale);
    }

    private static void Draw(SKCanvas canvas, Actor actor, Puppet puppet, float width, float shift, float feet, float scale)
    {
        canvas.Save();
        canvas.Translate(width / 2, 0);
        if (actor.Mirrored)
            canvas.Scale(-1, 1);
        puppet.Draw(canvas, shift * scale, feet, scale, 1);
        canvas.Restore();
    }
}
