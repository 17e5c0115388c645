using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace Quellmoor.Game.Tests;

/// <summary>What the client believes of its account: a line for each value and each record.</summary>
internal static class AccountLines
{
    /// <summary>They tell the server when somebody was here; the client hears of it at the next start.</summary>
    private static readonly string[] notesOfServer =
    [
        nameof(NetPlayerData.daily_update_date), nameof(NetPlayerData.last_login_date), nameof(NetPlayerData.last_logout_date),
        nameof(NetPlayerData.last_offline_reward_date),
    ];

    /// <summary>The start before, what ranking boards said, and offers for which the client asks anew.</summary>
    private static readonly string[] notOfAccount =
    [
        nameof(UserManager.LastPid), nameof(UserManager.LastUdid), nameof(UserManager.Rank), nameof(UserManager.OverviewData),
        nameof(UserManager.DailyShopData),
    ];

    public static HashSet<string> Read()
    {
        var user = UserManager.Instance;
        var lines = new HashSet<string>();
        foreach (var property in typeof(UserManager).GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(static property => !notOfAccount.Contains(property.Name)))
            Add(property.Name, property.GetValue(user), lines);
        foreach (var field in typeof(PlayerStatData).GetFields())
            Add(field.Name, field.GetValue(user.StatData), lines);
        return lines;
    }

    /// <summary>What is not as it was before.</summary>
    public static IEnumerable<string> ReadChanges(HashSet<string> before)
    {
        var now = Read();
        return [.. before.Except(now).Select(static line => $"gone: {line}"), .. now.Except(before).Select(static line => $"new: {line}")];
    }

    private static void Add(string name, object? value, HashSet<string> lines)
    {
        switch (value)
        {
            case NetData record:
                foreach (var field in record.GetType().GetFields().Where(static field => !notesOfServer.Contains(field.Name)))
                    lines.Add($"{name}.{field.Name} = {JsonSerializer.Serialize(field.GetValue(record), NetJson.Options)}");
                break;
            case IDictionary known:
                foreach (DictionaryEntry entry in known)
                    Add($"{name}[{entry.Key}]", entry.Value, lines);
                break;
            case IEnumerable list and not string:
                // The client opens a counter when it first looks at it, and time goes on.
                foreach (var entry in list.OfType<NetData>().Where(static entry =>
                    entry is not (NetPlayHistoryData { count: 0 } or NetPlayHistoryData { type: (int)PLAY_HISTORY_TYPE.PLAY_TIME })))
                    lines.Add($"{name}: {JsonSerializer.Serialize(entry, entry.GetType(), NetJson.Options)}");
                break;
            case int or long or string:
                lines.Add($"{name} = {value}");
                break;
        }
    }
}
