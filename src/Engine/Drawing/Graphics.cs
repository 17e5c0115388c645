using System.Diagnostics;

namespace Quellmoor.Engine;

/// <summary>The graphics card, if there is one.</summary>
public static class Graphics
{
    private static long driverTime;

    /// <summary>Whether there is a graphics card to draw with. Without a window nothing is drawn and textures have no pixels.</summary>
    public static bool IsReady { get; internal set; }

    /// <summary>What the card's driver has taken of the main thread; where no card is, it draws everything itself.</summary>
    public static TimeSpan DriverTime => Stopwatch.GetElapsedTime(0, driverTime);

    internal static void CountDriverTime(long since) => driverTime += Stopwatch.GetTimestamp() - since;
}
