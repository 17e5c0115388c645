using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What comes of a damage, a stat or a buff. Their roundings are part of them.</summary>
public static partial class GameUtil
{
    public static long CalculatePotionValue(long rate, long amount) => (long)((double)rate * RatioToValue * amount);

    public static BigInteger CalculateCriticalDamage(BigInteger damage, long criticalDamageRatio) => Share(damage, criticalDamageRatio);

    /// <summary>Takes a share in ten-thousandths, without fractions. Most values need no great numbers on the way, which would cost memory.</summary>
    public static BigInteger Share(BigInteger value, long ratio) =>
        value <= long.MaxValue && value >= long.MinValue ? (Int128)(long)value * ratio / Ratio : value * ratio / Ratio;

    /// <summary>What a defence leaves of a damage: at least a tenth.</summary>
    public static BigInteger CalculateDefenceDamage(BigInteger damage, BigInteger defence) =>
        BigInteger.Max(damage - defence, BigInteger.Max(damage / 10, 0));

    /// <summary>All hit points that these stats give, without fractions.</summary>
    public static BigInteger CalculateMaxHp(ActorStats stats) =>
        (BigInteger)stats.FindStat(STAT_TYPE.MAX_HP).Value * stats.FindStat(STAT_TYPE.MAX_HP_RATIO).Value / Ratio;

    public static long CalculateStatValue(ActorStats stats, EffectParam param, int level) =>
        (long)((Int128)stats.FindStat(param.StatType).Value * param.LevelToValue(level) / Ratio);

    public static long CalculateBaseStatValue(ActorStats stats, EffectParam param, int level) =>
        (long)((Int128)stats.FindStat(param.StatType).BaseValue * param.LevelToValue(level) / Ratio);

    /// <summary>By how much a buff changes a stat of whoever has these.</summary>
    public static long CalculateBuffValue(ActorStats stats, EffectTable.EffectData row, int level)
    {
        long sum = 0;
        foreach (var param in row.effect_param)
        {
            sum += param.Type switch
            {
                EFFECT_PARAM_TYPE.BUFF => param.LevelToValue(level),
                EFFECT_PARAM_TYPE.STAT => CalculateBaseStatValue(stats, param, level),
                _ => 0,
            };
        }
        return sum;
    }

    /// <summary>What something takes along of its maker's attack.</summary>
    public static long GetImportedAtk(StatComponent stats) =>
        (long)((Int128)stats.FindStat(STAT_TYPE.ATK).Value * stats.FindStat(STAT_TYPE.ATK_RATIO).Value / Ratio
            * stats.FindStat(STAT_TYPE.DAMAGE_RATIO).Value / Ratio);
}
