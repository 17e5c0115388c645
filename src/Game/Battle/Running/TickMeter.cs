using System.Diagnostics;

namespace Quellmoor.Game;

/// <summary>What the ticks of all battles since the start have cost, for whoever measures them.</summary>
public static class TickMeter
{
    private static long _tickTime;
    private static long _physicsTime;

    public static int Ticks { get; private set; }

    /// <summary>How many bytes ticks have allocated.</summary>
    public static long Bytes { get; private set; }

    public static TimeSpan TickTime => Stopwatch.GetElapsedTime(0, _tickTime);

    /// <summary>The part of <see cref="TickTime"/> in which bodies moved.</summary>
    public static TimeSpan PhysicsTime => Stopwatch.GetElapsedTime(0, _physicsTime);

    internal static void Run(EntityWorld world)
    {
        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        world.Update();
        _tickTime += Stopwatch.GetTimestamp() - start;
        Bytes += GC.GetAllocatedBytesForCurrentThread() - bytes;
        Ticks++;
    }

    internal static void Step(PhysicsWorld physics)
    {
        var start = Stopwatch.GetTimestamp();
        physics.Step(TickController.BaseFrameRate);
        _physicsTime += Stopwatch.GetTimestamp() - start;
    }
}
