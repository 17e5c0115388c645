using System.Globalization;

namespace Quellmoor.Game;

/// <summary>When raids are open: from the start to the end that the first raid of the tables names.</summary>
public sealed class UiMultiplayController : Component
{
    private const int FirstRaid = 1;

    public static bool IsAvailable =>
        TableManager.Instance.RaidTableData.FindData(FirstRaid) is { } raid
        && Read(raid.start_date) is { } start && Read(raid.end_date) is { } end && DateUtil.GetUTCNow() is var now && start <= now && now <= end;

    private static DateTime? Read(string date) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var found)
            ? found
            : null;
}
