using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// What clients say of fights that nobody else has seen. In doubt they are believed: only what cannot be is refused, and the first of it written down.
/// </summary>
internal static class FairPlay
{
    /// <summary>
    /// So many times its offense a party can deal in a second to a target that only stands there. With all skills it is about once the
    /// offense; for the heroine alone, who begins, twice.
    /// </summary>
    private const int MostForOffense = 10;

    private const int LeastOffense = 1000;

    /// <summary>Of monsters, which defend themselves, parties beat five times their own power in hit points a second.</summary>
    private const int MostBeatenASecond = 1000;

    private const int LeastPower = 1000;

    private static readonly TimeSpan shortestFight = TimeSpan.FromSeconds(3), longestFight = TimeSpan.FromMinutes(1);

    /// <summary>Whoever tells a thousand of them a second would fill the disk.</summary>
    private static readonly TimeSpan betweenDoubts = TimeSpan.FromHours(1);

    /// <summary>Milliseconds. The way alone takes that long; the best runners need a fifth more.</summary>
    private const long FastestRace = 27_000;

    /// <summary>Milliseconds that somebody may be told to have held out beyond the end.</summary>
    private const long Delay = 3000;

    /// <summary>Whether the player can deal so much to a boss that is there for the score.</summary>
    public static bool CanDeal(ServerPlayer player, BigInteger damage, int seconds = StageWaveScenarioSystem.TimeLimit / GameUtil.Ratio) =>
        IsBelieved(player, damage, MostDealt(player, seconds));

    /// <summary>The most that the player can deal. It takes a while to find out: those who report every blow are measured once.</summary>
    public static BigInteger MostDealt(ServerPlayer player, int seconds) =>
        BigInteger.Max(SumOf(player, static (stats, hero) => stats.GetOffense(hero)), LeastOffense) * MostForOffense * seconds;

    public static bool IsBelieved(ServerPlayer player, BigInteger damage, BigInteger most)
    {
        if (damage <= most)
            return true;
        if ((player.Now - player.LastDoubt).Duration() >= betweenDoubts)
        {
            player.LastDoubt = player.Now;
            Log.Warning($"{player.Player.name} ({player.Pid}) tells of {damage} damage, {most} at most can be. It does not count.");
        }
        return false;
    }

    /// <summary>Whether the player can have beaten a stage in the time since the last battle.</summary>
    /// <param name="kills">Of a stage whose monsters come without end; else all of them are beaten.</param>
    public static bool CanBeat(ServerPlayer player, int stageIdx, int kills = int.MaxValue)
    {
        var seconds = Math.Clamp((player.Now - player.LastBattle).Duration().TotalSeconds, shortestFight.TotalSeconds, longestFight.TotalSeconds);
        var power = BigInteger.Max(SumOf(player, static (stats, hero) => stats.GetBattlePoint(hero)), LeastPower);
        return IsBelieved(player, HitPointsIn(player.Tables, stageIdx, kills), power * (int)(MostBeatenASecond * seconds));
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
        return GameUtil.CalculateMaxHp(stats);
    }

    /// <summary>The hit points of the monsters who come first.</summary>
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

    /// <summary>Whichever of its heroes go along.</summary>
    private static BigInteger SumOf(ServerPlayer player, Func<PlayerStatData, int, BigInteger> measure)
    {
        var stats = player.GetStats(isOnline: true);
        var sum = player.Heroes.Aggregate(BigInteger.Zero, (sum, hero) => sum + measure(stats, hero.attr_idx));
        stats.Clear();
        return sum;
    }
}
