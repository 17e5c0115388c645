/*
 * Moves the start of the tick count and adds up the ticks by which it was moved.
 */
namespace Quellmoor.Game;

public sealed partial class TickController
{
    private int _latencyFrame;

    /// <summary>
    /// Whole seconds only: the integer division drops the rest.
    /// </summary>
    public static int SecondRatioToSecond(int secondRatio) => secondRatio / RatiosPerSecond;

    /// <summary>Moves the start later, so that fewer ticks are due.</summary>
    public void AddStartTime(int currentTick)
    {
        _startLatencyTime += TimeSpan.FromSeconds(TickToSecond(currentTick));
        _latencyFrame += currentTick;
    }

    public DateTime GetStartRealTime() => _startRealTime;

    public int GetLatencyFrame() => _latencyFrame;
}
