namespace Quellmoor.Game;

/// <summary>Says which tick a battle should have reached by now, and converts between seconds and ticks.</summary>
public sealed partial class TickController
{
    public const int BaseFPS = 30;
    public const float BaseFrameRate = 1f / BaseFPS;

    /// <summary>Table durations are whole ten-thousandths of a second.</summary>
    private const int RatiosPerSecond = 10000;

    private readonly DateTime _startRealTime;
    private DateTime _startLatencyTime;

    public TickController(DateTime startTime)
    {
        _startRealTime = _startLatencyTime = startTime;
        FrameRate = 1f / FPS;
    }

    /// <summary>How many seconds a tick lasts.</summary>
    public static float FrameRate { get; private set; } = 0.033f;

    /// <summary>Ticks a second, the same for every battle.</summary>
    public static int FPS { get; private set; } = BaseFPS;

    public static float TickToSecond(int tick) => tick / (float)BaseFPS;

    public static int SecondToTick(float second) => (int)CustomMath.RoundDetailToSecondDecimalPoint(second * BaseFPS);

    public static int SecondRatioToTick(int secondRatio) => secondRatio * BaseFPS / RatiosPerSecond;

    public static int SecondRatioToTick(long secondRatio) => (int)(secondRatio * BaseFPS / RatiosPerSecond);

    public int CalculateCurrentTick(DateTime currentTime) =>
        (int)((long)((currentTime - _startLatencyTime).TotalMilliseconds * FPS) / 1000);

    /// <summary>Changes the speed and keeps the number of the present tick.</summary>
    public void SetFrame(int frame, DateTime currentTime)
    {
        var ratio = 1f / frame / FrameRate;
        _startLatencyTime = currentTime - new TimeSpan((long)((currentTime - _startLatencyTime).Ticks * (double)ratio));
        FrameRate = 1f / frame;
        FPS = frame;
    }

    /// <summary>The moment from which ticks are counted now.</summary>
    public DateTime GetStartTime() => _startLatencyTime;
}
