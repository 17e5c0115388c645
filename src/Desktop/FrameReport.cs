using System.Diagnostics;
using System.Text.Json;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>
/// Watches a battle in a window and tells in one line how soon the player saw it and what its frames cost. The first half of the ticks
/// does not count: there pictures and sounds are still being read.
/// </summary>
internal sealed class FrameReport(int ticks)
{
    private readonly DateTime processStart = Process.GetCurrentProcess().StartTime;
    private readonly List<double> times = [];
    private readonly List<double> pictureTimes = [];
    private readonly List<long> bytes = [];

    private double firstPicture;
    private double firstTick;
    private long start;
    private TimeSpan driverTime;
    private TimeSpan tickTime;
    private long allocated;

    public bool IsComplete => firstPicture > 0 && TickMeter.Ticks >= ticks;

    private double SinceProcessStart => Math.Round((DateTime.Now - processStart).TotalSeconds, 2);

    public void BeginFrame()
    {
        start = Stopwatch.GetTimestamp();
        driverTime = Graphics.DriverTime;
        tickTime = TickMeter.TickTime;
        allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    public void EndFrame()
    {
        var time = Stopwatch.GetElapsedTime(start) - (Graphics.DriverTime - driverTime);
        var frameBytes = GC.GetAllocatedBytesForCurrentThread() - allocated;
        if (firstPicture == 0 && Window.HasShown)
            firstPicture = SinceProcessStart;
        if (firstTick == 0 && TickMeter.Ticks > 0)
            firstTick = SinceProcessStart;
        if (TickMeter.Ticks < ticks / 2)
            return;
        times.Add(time.TotalMicroseconds);
        pictureTimes.Add((time - (TickMeter.TickTime - tickTime)).TotalMicroseconds);
        bytes.Add(frameBytes);
    }

    public string Finish()
    {
        times.Sort();
        pictureTimes.Sort();
        var seconds = Math.Max(ticks - ticks / 2, 1) / (double)TickController.BaseFPS;
        return JsonSerializer.Serialize(new
        {
            firstPictureSeconds = firstPicture,
            firstTickSeconds = firstTick,
            frames = times.Count,
            frameMicros = Math.Round(times[times.Count / 2]),
            // Without the rules: the slower a picture is drawn, the more ticks lie between two.
            pictureMicros = Math.Round(pictureTimes[pictureTimes.Count / 2]),
            slowFrameMicros = Math.Round(times[times.Count * 99 / 100]),
            drawCalls = Batcher.DrawCalls,
            bytesPerSecond = Math.Round(bytes.Sum() / seconds),
            framesWithoutBytes = bytes.Count(static frame => frame == 0),
            megabytes = Environment.WorkingSet >> 20,
        });
    }
}
