namespace Quellmoor.Characters;

/// <summary>Draws an actor in a pose straight from its shapes: sharp at any size. For portraits; the game has baked pictures.</summary>
public sealed class Puppet
{
    private readonly Actor actor;
    private readonly Skeleton skeleton;
    private readonly Pose pose;
    private readonly Parts parts;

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
        const int reach = 430, below = 110;
        using var paper = Pictures.Draw(2 * reach, reach + below, canvas => Draw(canvas, reach, reach, 1, 1));
        SKRect bounds = paper.Drawn();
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
            if (!parts.TryGetValue(picture == slot.Name ? picture : $"{slot.Name}:{picture}", out var draw))
                continue;
            var joint = joints[slot.Bone];
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(scale, -scale);
            canvas.Concat(pose[slot.Bone]);
            canvas.Scale(1, -1);
            canvas.Translate(-joint.X, -joint.Y);
            draw(pen);
            canvas.Restore();
        }
    }
}
