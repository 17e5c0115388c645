namespace Quellmoor.Game;

/// <summary>What effects are worth in the hands of an actor.</summary>
public static partial class Extensions
{
    public static ActorStat? FindStat(this Entity entity, STAT_TYPE type) => entity.GetStat()?.FindStat(type);

    /// <summary>Takes over the stats of a status row; without one, of that which the actor's row names.</summary>
    public static void ApplyStatTable(this StatComponent stats, int actorIdx, int statusIdx, int level)
    {
        var tables = TableManager.Instance;
        if (tables.ActorTableData.FindData(actorIdx) is { } row
            && tables.ActorStatusTableData.FindData(statusIdx == 0 ? row.status_idx : statusIdx) is { } status)
            stats.ApplyStats(row, status, level);
    }

    public static long StatsToEffectValue(this EffectTable.EffectData row, int level)
    {
        long sum = 0;
        foreach (var param in row.effect_param)
            sum += param.LevelToValue(level);
        return sum;
    }

    /// <summary>Shares of a stat count by what the actor has of it.</summary>
    public static long StatsToParamValue(this EffectTable.EffectData row, ActorStats? stats, int level)
    {
        long sum = 0;
        foreach (var param in row.effect_param)
        {
            if (param.StatType == STAT_TYPE.NONE)
                sum += param.LevelToValue(level);
            else if (stats is not null)
                sum += GameUtil.CalculateStatValue(stats, param, level);
        }
        return sum;
    }

    public static long ExtractStatParamValue(this EffectTable.EffectData row, STAT_TYPE type, int level)
    {
        long sum = 0;
        foreach (var param in row.effect_stat_param)
            sum += param.StatType == type ? param.LevelToValue(level) : 0;
        return sum;
    }
}
