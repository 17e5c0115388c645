using System.Diagnostics;

namespace Quellmoor.Engine;

/// <summary>Where time comes from: the system, or the hand of a test.</summary>
public class ClockSource
{
    private readonly Stopwatch watch = Stopwatch.StartNew();

    public virtual DateTime UtcNow => DateTime.UtcNow;

    /// <summary>Seconds that a change of the device's clock does not touch.</summary>
    public virtual double SinceStart => watch.Elapsed.TotalSeconds;

    /// <summary>Seconds from which the lengths of frames are taken.</summary>
    public virtual double FrameTime => SinceStart;

    /// <summary>The time zone of the player.</summary>
    public virtual TimeZoneInfo Zone => TimeZoneInfo.Local;
}

/// <summary>The system's time, set forward or back: for whoever wants to see another day.</summary>
public sealed class ShiftedClock(TimeSpan ahead) : ClockSource
{
    public override DateTime UtcNow => base.UtcNow + ahead;
}

/// <summary>Clocks that stand still until somebody moves them, together or each for itself.</summary>
public sealed class ManualClock : ClockSource
{
    private DateTime utcNow = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private double sinceStart;
    private double frameTime;
    private TimeZoneInfo zone = TimeZoneInfo.Utc;

    public override DateTime UtcNow => utcNow;

    public override double SinceStart => sinceStart;

    public override double FrameTime => frameTime;

    public override TimeZoneInfo Zone => zone;

    public void Advance(double seconds)
    {
        MoveWallClock(TimeSpan.FromSeconds(seconds));
        MoveSinceStart(seconds);
        MoveFrameTime(seconds);
    }

    public void MoveWallClock(TimeSpan way) => utcNow += way;

    public void MoveSinceStart(double seconds) => sinceStart += seconds;

    public void MoveFrameTime(double seconds) => frameTime += seconds;

    public void SetZone(TimeZoneInfo there) => zone = there;

    public void SetUtcOffset(TimeSpan offset) => SetZone(TimeZoneInfo.CreateCustomTimeZone("there", offset, null, null));
}

/// <summary>All the time that the game reads: the wall clock, time since the start and the length of frames.</summary>
public static class Clock
{
    private const float SmoothShare = 0.2f;

    /// <summary>The longest frame, in seconds. What is longer was none: the computer slept, or the program stood still.</summary>
    private const double LongestFrame = 1.5;

    /// <summary>Seconds by which the wall clock may be ahead of a frame, or behind it.</summary>
    private const double SmallestLeap = 30;

    private static ClockSource source = new();
    private static double lastFrameTime;
    private static DateTime lastUtcNow = source.UtcNow;

    /// <summary>Setting another source begins a frame of length zero.</summary>
    public static ClockSource Source
    {
        get => source;
        set
        {
            source = value;
            lastFrameTime = value.FrameTime;
            lastUtcNow = value.UtcNow;
        }
    }

    public static DateTime UtcNow => source.UtcNow;

    public static DateTime LocalNow => ToLocal(UtcNow);

    /// <summary>How far local time is ahead of universal time, now.</summary>
    public static TimeSpan UtcOffset => source.Zone.GetUtcOffset(UtcNow);

    public static double SinceStart => source.SinceStart;

    /// <summary>Game seconds since the start: the sum of all <see cref="Delta"/>.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the last frame times <see cref="TimeScale"/>.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary><see cref="Delta"/> without its jitter.</summary>
    public static float SmoothDelta { get; private set; }

    /// <summary>How fast the game runs: 1 is normal speed; at 0 it stands still.</summary>
    public static float TimeScale { get; set; } = 1;

    /// <summary>Frames since the start.</summary>
    public static int Frame { get; private set; }

    /// <summary>Whether the computer slept before this frame, or somebody set its clock.</summary>
    internal static bool HasLeapt { get; private set; }

    /// <summary>Finds what the player's clock shows at that time: beyond a change to summer time it is another hour than today.</summary>
    public static DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), source.Zone);

    internal static void BeginFrame()
    {
        var frameTime = source.FrameTime;
        UnscaledDelta = (float)Math.Clamp(frameTime - lastFrameTime, 0, LongestFrame);
        lastFrameTime = frameTime;
        var utcNow = source.UtcNow;
        HasLeapt = Math.Abs((utcNow - lastUtcNow).TotalSeconds - UnscaledDelta) > SmallestLeap;
        lastUtcNow = utcNow;
        Delta = UnscaledDelta * TimeScale;
        SmoothDelta += (Delta - SmoothDelta) * (Frame == 0 ? 1 : SmoothShare);
        Now += Delta;
        Frame++;
    }
}
