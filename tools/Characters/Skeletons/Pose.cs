namespace Quellmoor.Characters;

/// <summary>Where the bones of a skeleton are at one moment of an animation: all the arithmetic the game's own player needs.</summary>
public sealed class Pose
{
    private readonly Animation animation;
    private readonly float time;
    private readonly Dictionary<string, SKMatrix> bones = [];

    public Pose(Skeleton skeleton, Animation animation, float time)
    {
        this.animation = animation;
        this.time = animation.Loop ? time % animation.Duration : time;
        foreach (var b in skeleton.Bones)
        {
            var m = SKMatrix.CreateTranslation(b.X + Value(b.Name, "x"), b.Y + Value(b.Name, "y"))
                .PreConcat(SKMatrix.CreateRotationDegrees(b.Rotation + Value(b.Name, "r")))
                .PreConcat(SKMatrix.CreateScale(Value(b.Name, "sx", 1), Value(b.Name, "sy", 1)));
            bones[b.Name] = b.Parent is null ? m : bones[b.Parent].PreConcat(m);
        }
    }

    public SKMatrix this[string bone] => bones[bone];

    /// <summary>How far a bone is turned in the figure: its own turn and those of all its parents.</summary>
    public float Turn(Skeleton skeleton, string? bone)
    {
        float sum = 0;
        for (var b = skeleton.Bones.Find(b => b.Name == bone); b is not null; b = skeleton.Bones.Find(p => p.Name == b.Parent))
            sum += b.Rotation + Value(b.Name, "r");
        return sum;
    }

    public float Value(string target, string property, float otherwise = 0)
    {
        foreach (var c in animation.Channels)
            if (c.Target == target && c.Property == property)
                return c.At(time);
        return otherwise;
    }

    public string? Picture(Slot slot) =>
        animation.Swaps.LastOrDefault(s => s.Slot == slot.Name && s.Time <= time) is { } swap ? swap.Picture : slot.Picture;
}
