using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>Head and shoulders of a figure, as lists and slots show it.</summary>
public static class Portraits
{
    private const float HeroWidth = 138, MonsterWidth = 190;   // monsters are broader, so more of them is shown
    private const float FaceHeight = .56f;                     // where the face sits, as a part of the width
    private const float FaceShift = .72f;                      // between the face and the whole figure in the middle

    /// <summary>Fills a box of this size. <paramref name="zoom"/> 1: the head is as wide as the box.</summary>
    public static void Draw(SKCanvas canvas, Actor actor, float width, float zoom = 1, float lower = 0)
    {
        var puppet = new Puppet(actor, "idle0", .3f);
        var face = puppet.Joint("face_center");
        var scale = zoom * width / (actor.Kind == "hero" ? HeroWidth : MonsterWidth);
        canvas.Save();
        canvas.Translate(width / 2, width * (FaceHeight + lower));
        if (actor.Mirrored)
            canvas.Scale(-1, 1);
        puppet.Draw(canvas, -face.X * FaceShift * scale, face.Y * scale, scale, 1);
        canvas.Restore();
    }
}
