/*
 * Poses an actor's skeleton once, when constructed, and draws its slots from that fixed pose.
 * Joint gives places with y up, while Bounds and Draw work with y down. Bounds runs Draw on a
 * scratch bitmap and measures what was painted.
 */
using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>Draws an actor in a pose straight from its shapes: sharp at any size. For portraits; the game has baked pictures.</summary>
public sealed class Puppet
{
    readonly Actor actor;
    readonly Skeleton skeleton;
    readonly Pose pose;
    readonly Parts parts;

    public Puppet(Actor actor, string animation, float time)
    {
        this.actor = actor;
        skeleton = actor.Rig.Build();
        pose = new(skeleton, skeleton.Animations[animation], time);
        parts = actor.Parts();
    }

    public SKPoint Joint(string bone) => pose[bone].MapPoint(0, 0);

    /// <summary>What the figure covers: units from its feet, y down.</summary>
    public SKRect Bounds()
    {
        // At scale 1 a pixel is a unit; what reaches beyond these limits is cut off and not
        // measured.
        const int reach = 430, below = 110;
        using var paper = new SKBitmap(new SKImageInfo(2 * reach, reach + below, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(paper);
        Draw(canvas, reach, reach, 1, 1);
        SKRect bounds = Baker.Drawn(paper);
        bounds.Offset(-reach, -reach);
        return bounds;
    }

    public void Draw(SKCanvas canvas, float x, float y, float scale, float lineWidth)
    {
        var joints = actor.Rig.Joints.ToDictionary(j => j.Name);
        var pen = new Pen(canvas, actor.Mirrored, lineWidth);
        foreach (var slot in skeleton.Slots)
        {
            if (slot.Name == "shadow" || pose.Picture(slot) is not { } picture)
                continue;
            // Slot "face" showing "angry" looks up "face:angry"; a picture without a drawing is
            // skipped silently.
            if (!parts.TryGetValue(picture == slot.Name ? picture : $"{slot.Name}:{picture}", out var draw))
                continue;
            var joint = joints[slot.Bone];
            canvas.Save();
            canvas.Translate(x, y);
            // Bones have y up, canvas and shapes y down: hence this flip and the one back.
            canvas.Scale(scale, -scale);
            canvas.Concat(pose[slot.Bone]);
            canvas.Scale(1, -1);
            // Shapes sit at their place in the whole figure, so a joint at 10,-50 moves to 0,0,
            // where its bone turns.
            canvas.Translate(-joint.X, -joint.Y);
            draw(pen);
            canvas.Restore();
        }
    }
}
