using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What clients say of fights that nobody else has seen. In doubt they are believed: only what cannot be is refused.</summary>
internal static class FairPlay
{
    /// <summary>Parties deal some hundred times their power in one fight.</summary>
    private const int MostForPower = 1_000_000;

    private const int LeastPower = 1000;

    /// <summary>Damage that the strongest parties reach. Up to there nobody looks at the party.</summary>
    private const long Believed = 900_000_000_000_000;

    /// <summary>Milliseconds. The best runners need ten times as long.</summary>
    private const long FastestRace = 3000;

    /// <summary>To a boss that is not there for the score alone.</summary>
    public static bool CanDeal(ServerPlayer player, BigInteger damage) => damage <= Believed || damage <= MostOf(player);

    public static bool CanReach(ServerPlayer player, DAMAGE_METER_TYPE type, long score) => type switch
    {
        DAMAGE_METER_TYPE.SANDBAG => score <= MostOf(player),
        DAMAGE_METER_TYPE.RACE => score >= FastestRace,
        _ => score <= StageSurvivalWaveScenarioSystem.TimeLimit / 10 + FastestRace,
    };

    /// <summary>Whichever of its heroes go along.</summary>
    private static BigInteger MostOf(ServerPlayer player)
    {
        var stats = player.GetStats();
        stats.ApplyStats(true);
        var power = player.Heroes.Aggregate(BigInteger.Zero, (sum, hero) => sum + stats.GetBattlePoint(hero.attr_idx));
        stats.Clear();
        return BigInteger.Max(power, LeastPower) * MostForPower;
    }
}
