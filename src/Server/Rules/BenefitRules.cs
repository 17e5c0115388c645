using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What blessings do besides making fighters stronger, and the one that everybody has at weekends.</summary>
internal static class BenefitRules
{
    private const int Feast = 6;

    /// <summary>The blessings of the weekend, from Saturday to Sunday.</summary>
    public static List<NetBenefitScheduleData> FindSchedules(DateTime now)
    {
        var saturday = now.Date.AddDays(now.DayOfWeek == DayOfWeek.Sunday ? -1 : 0);
        return saturday.DayOfWeek == DayOfWeek.Saturday
            ? [new NetBenefitScheduleData { attr_benefit_idx = Feast, start_date = saturday, end_date = saturday.AddDays(2) }]
            : [];
    }

    public static void TellSchedules(Session? session, DateTime now)
    {
        if (FindSchedules(now) is { Count: > 0 } schedules)
            session?.PushAfterwards(
                "benefitScheduleUpdate",
                new JsonObject { ["insertedScheduleList"] = JsonSerializer.SerializeToNode(schedules, NetJson.Options) });
    }

    /// <summary>How much longer the party fights on while nobody plays.</summary>
    public static int GetMoreMinutesAway(ServerPlayer player) =>
        player.Data.benefitList.Where(benefit => benefit.expire_date > player.Now)
            .Select(benefit => player.Tables.BenefitTableData.FindData(benefit.attr_idx))
            .Sum(static row => row?.type == BENEFIT_TYPE.IDLE_REWARD_TIME_ADD ? row.value : 0);

    /// <summary>Diamonds for each day of a blessing, the days without a visit included.</summary>
    public static IEnumerable<Reward> TakeDaily(ServerPlayer player)
    {
        foreach (var benefit in player.Data.benefitList)
        {
            if (player.Tables.BenefitTableData.FindData(benefit.attr_idx) is not { type: BENEFIT_TYPE.EVERYDAY_DIAMOND } row)
                continue;
            var length = (int)Math.Ceiling((benefit.expire_date - benefit.start_date).TotalDays);
            var due = Math.Min((player.Now.Date - benefit.start_date.Date).Days + 1, length);
            for (; benefit.active_count < due; benefit.active_count++)
            {
                player.Change(nameof(player.Data.benefitList));
                yield return new Reward(REWARD_TYPE.DIAMOND, 0, row.value);
            }
        }
    }
}
