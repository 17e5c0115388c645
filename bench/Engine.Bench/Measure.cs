using System.Diagnostics;

namespace Quellmoor.Engine.Bench;

/// <summary>Runs one step again and again and prints what it costs.</summary>
internal static class Measure
{
    /// <summary>
    /// Runs the step count times unmeasured to warm up, then count times measured, so a step with
    /// state advances twice count. Results are averages; bytes cover the calling thread only, and
    /// count must be above zero.
    /// </summary>
    public static double Steps(string name, int count, Action step)
    {
        for (var i = 0; i < count; i++)
            step();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
            step();
        var micros = Stopwatch.GetElapsedTime(start).TotalMicroseconds / count;
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / count;
        Console.WriteLine($"{name,-40} {micros,10:0.00} us {bytes,10} bytes");
        return micros;
    }
}
