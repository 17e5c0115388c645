namespace Quellmoor.Engine;

/// <summary>An animation on its way through an <see cref="AnimationState"/>.</summary>
public sealed class TrackEntry
{
    internal TrackEntry(SkeletonAnimation? animation, bool loops, float mixDuration)
    {
        Animation = animation;
        Loops = loops;
        MixDuration = mixDuration;
    }

    /// <summary>None for the way back to the setup pose.</summary>
    public SkeletonAnimation? Animation { get; }

    public string Name => Animation?.Name ?? "";

    public float Duration => Animation?.Duration ?? 0;

    public bool Loops { get; set; }

    /// <summary>
    /// Seconds that the animation has run, a start offset included. It goes on counting through loops: in single precision a flag would wave
    /// in jerks after a day, and stand still after six.
    /// </summary>
    public double Time { get; set; }

    /// <summary>Seconds of blending from the pose shown before.</summary>
    public float MixDuration { get; set; }

    /// <summary>When the first pass is complete, in seconds from the start.</summary>
    public float CompletionTime => Duration;

    /// <summary>Told at the end of each pass.</summary>
    public event Action<TrackEntry>? Completed;

    internal float MixTime { get; set; }

    /// <summary>Seconds until it takes over; below zero: when the one before it ends.</summary>
    internal float StartsIn { get; set; }

    internal float TimeInPass => (float)(Loops && Duration > 0 ? Time % Duration : Math.Min(Time, Duration));

    internal float TimeToEnd => (float)(Loops && Duration > 0 ? Duration - Time % Duration : Math.Max(0, Duration - Time));

    internal void Advance(float seconds)
    {
        var before = Time;
        Time += seconds;
        MixTime += seconds;
        if (Completed is null || Duration <= 0)
            return;
        var passes = Loops ? (int)(Time / Duration) - (int)(before / Duration) : before < Duration && Time >= Duration ? 1 : 0;
        for (; passes > 0; passes--)
            Completed?.Invoke(this);
    }
}

/// <summary>Plays the animations of a skeleton one after the other, blending from each pose into the next.</summary>
/// <remarks>
/// An animation writes only what it has keys for. What the one before had keys for and the new one has not goes back to the
/// setup pose; what hands have set stays.
/// </remarks>
public sealed class AnimationState(SkeletonData data)
{
    private readonly List<TrackEntry> queue = [];
    private readonly List<int> returning = [];
    private readonly float[] poseBefore = new float[data.SetupPose.Length];
    private bool hasNewEntry;
    private SkeletonAnimation? lastApplied;

    public TrackEntry? Current { get; private set; }

    /// <summary>How fast time passes; 0 holds a still picture.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Blending seconds of entries that do not say their own.</summary>
    public float DefaultMix { get; set; }

    /// <summary>Starts an animation at once and forgets what was queued; none when there is no such animation.</summary>
    public TrackEntry? Set(string name, bool loops)
    {
        if (data.FindAnimation(name) is not { } animation)
            return null;
        queue.Clear();
        return Begin(new TrackEntry(animation, loops, DefaultMix));
    }

    /// <summary>
    /// Plays an animation later: after a delay that counts from now, or, without one, when the one before it ends;
    /// a looping one ends with the pass under way.
    /// </summary>
    public TrackEntry? Add(string name, bool loops, float delay = 0)
    {
        if (data.FindAnimation(name) is not { } animation)
            return null;
        var entry = new TrackEntry(animation, loops, DefaultMix) { StartsIn = delay > 0 ? delay : -1 };
        if (Current is null && delay <= 0)
            return Begin(entry);
        queue.Add(entry);
        return entry;
    }

    /// <summary>Goes back to the setup pose within the mix time.</summary>
    public void SetEmpty(float mixDuration)
    {
        queue.Clear();
        Begin(new TrackEntry(null, false, mixDuration));
    }

    /// <summary>Stops everything; the skeleton keeps its last pose.</summary>
    public void Clear()
    {
        queue.Clear();
        returning.Clear();
        Current = null;
        lastApplied = null;
    }

    /// <summary>Makes it as if it were new.</summary>
    internal void Reset()
    {
        Clear();
        hasNewEntry = false;
        TimeScale = 1;
        DefaultMix = 0;
    }

    /// <summary>Moves time on; the skeleton follows with <see cref="Apply"/>.</summary>
    public void Advance(float seconds)
    {
        seconds *= TimeScale;
        while (true)
        {
            var next = queue.Count > 0 && TimeToNext(queue[0]) <= seconds ? queue[0] : null;
            var step = next is null ? seconds : TimeToNext(next);
            foreach (var entry in queue)
            {
                if (entry.StartsIn >= 0)
                    entry.StartsIn = Math.Max(0, entry.StartsIn - step);
            }
            Current?.Advance(step);
            // A completion callback may have set something else.
            if (next is null || queue.Count == 0 || queue[0] != next)
                return;
            queue.RemoveAt(0);
            Begin(next);
            seconds -= step;
        }
    }

    /// <summary>Writes the present moment into the skeleton's pose.</summary>
    public void Apply(Skeleton skeleton)
    {
        if (Current is not { } entry)
            return;
        var pose = skeleton.Pose;
        if (hasNewEntry)
            Prepare(entry, skeleton);
        var time = entry.TimeInPass;
        var share = entry.MixTime < entry.MixDuration ? entry.MixTime / entry.MixDuration : 1;
        if (entry.Animation is { } animation)
        {
            foreach (var channel in animation.Channels)
                Write(pose, channel.Value, channel.At(time), share);
            SwapPictures(animation.Swaps, time, skeleton);
        }
        foreach (var value in returning)
            Write(pose, value, data.SetupPose[value], share);
        if (share >= 1)
            returning.Clear();
    }

    /// <summary>Shows in each slot the last picture that was due, or before the first one that of the setup.</summary>
    private void SwapPictures(PictureSwap[] swaps, float time, Skeleton skeleton)
    {
        foreach (var swap in swaps)
        {
            if (swap.Time <= time)
                skeleton.SetPicture(swap.Slot, swap.Picture);
            else if (IsFirstOfSlot(swaps, swap))
                skeleton.SetPicture(swap.Slot, data.Slots[swap.Slot].SetupPicture);
        }
    }

    private static bool IsFirstOfSlot(PictureSwap[] swaps, PictureSwap swap)
    {
        foreach (var other in swaps)
        {
            if (other.Slot == swap.Slot)
                return other == swap;
        }
        return false;
    }

    private float TimeToNext(TrackEntry next) => next.StartsIn >= 0 ? next.StartsIn : Current?.TimeToEnd ?? 0;

    private TrackEntry Begin(TrackEntry entry)
    {
        Current = entry;
        hasNewEntry = true;
        return entry;
    }

    /// <summary>Keeps the pose to blend from and finds what only the animation before had keys for.</summary>
    private void Prepare(TrackEntry entry, Skeleton skeleton)
    {
        hasNewEntry = false;
        skeleton.Pose.CopyTo(poseBefore, 0);
        if (lastApplied != entry.Animation && lastApplied is not null)
        {
            foreach (var channel in lastApplied.Channels)
            {
                if (!returning.Contains(channel.Value))
                    returning.Add(channel.Value);
            }
            foreach (var swap in lastApplied.Swaps)
                skeleton.SetPicture(swap.Slot, data.Slots[swap.Slot].SetupPicture);
        }
        if (entry.Animation is { } animation)
        {
            foreach (var channel in animation.Channels)
                returning.Remove(channel.Value);
        }
        lastApplied = entry.Animation;
    }

    private void Write(float[] pose, int index, float value, float share) =>
        pose[index] = share < 1 ? poseBefore[index] + (value - poseBefore[index]) * share : value;
}
