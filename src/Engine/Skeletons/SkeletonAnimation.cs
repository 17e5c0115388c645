namespace Quellmoor.Engine;

/// <summary>A named movement of a skeleton. It changes only what it has keys for.</summary>
public sealed class SkeletonAnimation
{
    internal SkeletonAnimation(
        string name, float duration, bool loops, float speed, AnimationChannel[] channels, PictureSwap[] swaps)
    {
        Name = name;
        Duration = duration;
        Loops = loops;
        Speed = speed;
        Channels = channels;
        Swaps = swaps;
    }

    public string Name { get; }

    /// <summary>How long it lasts, in seconds.</summary>
    public float Duration { get; }

    /// <summary>Whether its author drew it to be repeated.</summary>
    public bool Loops { get; }

    /// <summary>Points a second that the feet cover: a figure moved that fast does not slide.</summary>
    public float Speed { get; }

    internal AnimationChannel[] Channels { get; }

    /// <summary>The changes of pictures in order of time.</summary>
    internal PictureSwap[] Swaps { get; }
}

/// <summary>From a time on a slot shows another picture, or none.</summary>
internal readonly record struct PictureSwap(int Slot, float Time, string? Picture);

/// <summary>The course of one number of the pose.</summary>
internal sealed class AnimationChannel(int value, bool isSmooth, (float Time, float Value)[] keys)
{
    private int last;

    /// <summary>Its place in the pose.</summary>
    public int Value { get; } = value;

    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        // Time mostly moves on by a little: begin where the last search ended.
        if (keys[last].Time > time)
            last = 0;
        while (keys[last + 1].Time < time)
            last++;
        var (from, to) = (keys[last], keys[last + 1]);
        var share = (time - from.Time) / (to.Time - from.Time);
        if (isSmooth)
            share = share * share * (3 - 2 * share);
        return from.Value + (to.Value - from.Value) * share;
    }
}
