namespace Quellmoor.Game;

public static partial class TeamExtensions
{
    /// <summary>All of it when it is shorter.</summary>
    public static string TrimRightCharacters(this string text, int count) => text.Length < count ? text : text[..^count];

    /// <summary>The Sunday with which the week began.</summary>
    public static DateTime StartOfWeek(this DateTime date) => date.Date.AddDays(-(int)date.DayOfWeek);
}
