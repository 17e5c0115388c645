namespace Quellmoor.Game;

/// <summary>When raids are open (UTC): three days, with a rest of five minutes at the end, over and over.</summary>
public static class RaidPeriod
{
    /// <summary>Later raids of a day count for the ranking only.</summary>
    public const int MostPaidADay = 3;

    private static readonly DateTime first = new(2024, 6, 28, 0, 0, 0, DateTimeKind.Utc);
    private static readonly TimeSpan length = TimeSpan.FromDays(3), rest = TimeSpan.FromMinutes(5);

    public static bool IsOpen(DateTime now) => now < EndOf(now);

    /// <summary>The next time at which they open or close.</summary>
    public static DateTime NextChange(DateTime now) => IsOpen(now) ? EndOf(now) : EndOf(now) + rest;

    /// <summary>When the period ends in which that moment lies.</summary>
    private static DateTime EndOf(DateTime now) => first + (Math.Floor((now - first) / length) + 1) * length - rest;
}
