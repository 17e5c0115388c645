using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// What clients say of fights that nobody else has seen. In doubt they are believed: only what cannot be is refused, and written down.
/// </summary>
internal static class FairPlay
{
    /// <summary>Parties deal up to thirty thousand times their power to who only stands there.</summary>
    private const int MostForPower = 3_000_000;

    /// <summary>Of those who defend themselves they beat five times their power in hit points a second.</summary>
    private const int MostBeatenASecond = 1000;

    private const int LeastPower = 1000;

    private static readonly TimeSpan shortestFight = TimeSpan.FromSeconds(3), longestFight = TimeSpan.FromMinutes(1);

    /// <summary>Milliseconds. The best runners need half as long again.</summary>
    private const long FastestRace = 20_000;

    /// <summary>Milliseconds that somebody may be told to have held out beyond the end.</summary>
    private const long Delay = 3000;

    public static bool CanDeal(ServerPlayer player, BigInteger damage) => CanDo(player, damage, MostForPower);

    /// <summary>In the time since the last battle.</summary>
    /// <param name="kills">Of a stage whose monsters come without end; else all of them are beaten.</param>
    public static bool CanBeat(ServerPlayer player, int stageIdx, int kills = int.MaxValue)
    {
        var seconds = Math.Clamp((player.Now - player.LastBattle).Duration().TotalSeconds, shortestFight.TotalSeconds, longestFight.TotalSeconds);
        return CanDo(player, HitPointsIn(player.Tables, stageIdx, kills), (int)(MostBeatenASecond * seconds));
    }

    public static bool CanReach(ServerPlayer player, DAMAGE_METER_TYPE type, long score) => type switch
    {
        DAMAGE_METER_TYPE.SANDBAG => CanDeal(player, score),
        DAMAGE_METER_TYPE.RACE => score >= FastestRace,
        _ => score <= StageSurvivalWaveScenarioSystem.TimeLimit / 10 + Delay,
    };

    public static BigInteger HitPointsOf(TableManager tables, int actorIdx, int? statusIdx = null)
    {
        var stats = new ActorStats();
        if (tables.ActorTableData.FindData(actorIdx) is { } actor)
            stats.ApplyTableData(actor, tables.ActorStatusTableData.FindData(statusIdx ?? actor.status_idx), 1);
        return stats.FindStat(STAT_TYPE.MAX_HP).Value;
    }

    /// <summary>Of those who come first.</summary>
    private static BigInteger HitPointsIn(TableManager tables, int stageIdx, int kills)
    {
        var sum = BigInteger.Zero;
        if (tables.StageScenarioInfoTableData.FindData(stageIdx) is not { } stage
            || tables.StageWaveScenarioTableData.FindGroupData(stage.wave_scenario_idx) is not { } rows)
            return sum;
        foreach (var monsters in rows.OrderBy(static row => row.wave).Select(row => new MonsterScenario(row, stage)))
        {
            var count = Math.Min(kills, monsters.MaxCount);
            sum += count * HitPointsOf(tables, monsters.MonsterIdx, monsters.StatusIdx);
            kills -= count;
        }
        return sum;
    }

    private static bool CanDo(ServerPlayer player, BigInteger damage, int mostForPower)
    {
        var most = BigInteger.Max(PowerOf(player), LeastPower) * mostForPower;
        if (damage <= most)
            return true;
        Log.Warning($"{player.Player.name} ({player.Pid}) tells of {damage} damage, {most} at most can be. It does not count.");
        return false;
    }

    /// <summary>Whichever of its heroes go along.</summary>
    private static BigInteger PowerOf(ServerPlayer player)
    {
        var stats = player.GetStats();
        stats.ApplyStats(true);
        var power = player.Heroes.Aggregate(BigInteger.Zero, (sum, hero) => sum + stats.GetBattlePoint(hero.attr_idx));
        stats.Clear();
        return power;
    }
}
