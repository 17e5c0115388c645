using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The arithmetic of values that grow with a level. Results depend on its single-precision steps.</summary>
internal static class Growth
{
    public static float Ratio(int growthRatioPerLevel) => growthRatioPerLevel * GameUtil.RatioToValue;

    /// <summary>Stats: double precision, halves to even. A <paramref name="scale"/> of 100 keeps two more digits for display.</summary>
    public static long StatAt(int level, long value, int growth, CALCULATE_TYPE type, long scale = 1)
    {
        if (level == 0)
            return 0;
        if (growth == 0)
            return value * scale;
        double ratio = Ratio(growth);
        return type switch
        {
            CALCULATE_TYPE.NONE => value * scale,
            CALCULATE_TYPE.MULTI => Round(((level - 1) * ratio + 1) * value * scale),
            CALCULATE_TYPE.ADD => (level < 2 ? value : value + (long)growth * (level - 1)) * scale,
            CALCULATE_TYPE.SEQUENCE => Round(Sum(value, ratio, level) * scale),
            _ => 0,
        };
    }

    /// <summary>Abilities, prices and plain values: single precision, halves away from zero.</summary>
    public static int ValueAt(int level, int value, int growth, CALCULATE_TYPE type)
    {
        if (growth == 0)
            return value;
        if (type == CALCULATE_TYPE.ADD)
            return level > 1 ? value + growth * (level - 1) : value;
        return CustomMath.RoundToInt(MathF.Pow(Ratio(growth), level - 1) * value);
    }

    public static long Round(double value) => (long)Math.Round(value);

    /// <summary>Finds the value times 1 + r + r² … for so many levels. Divided last: great sums depend on it.</summary>
    public static double Sum(double value, double ratio, int levels) =>
        ratio == 1 ? value * levels : (Math.Pow(ratio, levels) - 1) * value / (ratio - 1);

    /// <summary>Reads the items after the value: the growth, then the rule. Without a growth the value is constant.</summary>
    public static void ReadGrowth(List<string> items, int at, ref int growth, ref CALCULATE_TYPE type)
    {
        if (items.Count > at)
            growth = int.Parse(items[at], CultureInfo.InvariantCulture);
        if (items.Count > at + 1)
            type = Enum.Parse<CALCULATE_TYPE>(items[at + 1]);
    }
}

/// <summary>A stat that grows with a level.</summary>
public struct StatParam
{
    private const int Constant = 10000;

    public STAT_CATEGORY_TYPE StatCategoryType;
    public STAT_TYPE StatType;
    public long ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType;

    public StatParam(string text)
    {
        CalculateType = CALCULATE_TYPE.MULTI;
        ParseParam(text);
    }

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        var at = Enum.TryParse(items[0], out StatCategoryType) ? 1 : 0;
        StatType = Enum.Parse<STAT_TYPE>(items[at]);
        ParamValue = long.Parse(items[at + 1], CultureInfo.InvariantCulture);
        if (items.Count == at + 2)
        {
            GrowthRatioPerLevel = Constant;
            CalculateType = CALCULATE_TYPE.NONE;
        }
        Growth.ReadGrowth(items, at + 2, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public readonly long LevelToValue(int level) => Growth.StatAt(level, ParamValue, GrowthRatioPerLevel, CalculateType);

    /// <summary>Finds the value times 100, for display with two more digits.</summary>
    public readonly long LevelToValuePercent(int level) =>
        Growth.StatAt(level, ParamValue, GrowthRatioPerLevel, CalculateType, 100);
}

/// <summary>A stat beside the fighter's own that grows with a level.</summary>
public struct SubStatParam
{
    private const int Constant = 10000;

    public SUB_STAT_TYPE StatType;
    public long ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType;

    public SubStatParam(string text)
    {
        StatType = SUB_STAT_TYPE.MAX;
        CalculateType = CALCULATE_TYPE.MULTI;
        ParseParam(text);
    }

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        StatType = Enum.Parse<SUB_STAT_TYPE>(items[0]);
        ParamValue = long.Parse(items[1], CultureInfo.InvariantCulture);
        if (items.Count == 2)
        {
            GrowthRatioPerLevel = Constant;
            CalculateType = CALCULATE_TYPE.NONE;
        }
        Growth.ReadGrowth(items, 2, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public readonly long LevelToValue(int level) => Growth.StatAt(level, ParamValue, GrowthRatioPerLevel, CalculateType);
}

/// <summary>An ability's strength that grows with a level.</summary>
public struct AbilityParam
{
    public ABILITY_TYPE AbilityType;
    public int ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType;

    public AbilityParam(string text)
    {
        CalculateType = CALCULATE_TYPE.MULTI;
        ParseParam(text);
    }

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        AbilityType = Enum.Parse<ABILITY_TYPE>(items[0]);
        ParamValue = int.Parse(items[1], CultureInfo.InvariantCulture);
        GrowthRatioPerLevel = int.Parse(items[2], CultureInfo.InvariantCulture);
        Growth.ReadGrowth(items, 2, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public readonly int LevelToValue(int level) =>
        level == 0 ? 0 : Growth.ValueAt(level, ParamValue, GrowthRatioPerLevel, CalculateType);
}

/// <summary>A price that grows with a level.</summary>
public struct CostParam
{
    public REWARD_TYPE CostType;

    /// <summary>The item, equipment or token that is paid.</summary>
    public int Idx;

    public int ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType;

    public CostParam(string text)
    {
        CalculateType = CALCULATE_TYPE.MULTI;
        ParseParam(text);
    }

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        CostType = Enum.Parse<REWARD_TYPE>(items[0]);
        var at = 1;
        if (CostType is REWARD_TYPE.ITEM or REWARD_TYPE.EQUIPMENT or REWARD_TYPE.TOKEN)
            Idx = int.Parse(items[at++], CultureInfo.InvariantCulture);
        ParamValue = int.Parse(items[at], CultureInfo.InvariantCulture);
        GrowthRatioPerLevel = int.Parse(items[at + 1], CultureInfo.InvariantCulture);
        Growth.ReadGrowth(items, at + 1, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public readonly int LevelToValue(int level) => Growth.ValueAt(level, ParamValue, GrowthRatioPerLevel, CalculateType);
}

/// <summary>A plain value that grows with a level.</summary>
public struct ValueParam
{
    public int ParamValue;
    public int GrowthRatioPerLevel;
    public CALCULATE_TYPE CalculateType;

    public ValueParam(string text)
    {
        CalculateType = CALCULATE_TYPE.MULTI;
        ParseParam(text);
    }

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        ParamValue = int.Parse(items[0], CultureInfo.InvariantCulture);
        GrowthRatioPerLevel = int.Parse(items[1], CultureInfo.InvariantCulture);
        Growth.ReadGrowth(items, 1, ref GrowthRatioPerLevel, ref CalculateType);
    }

    public readonly int LevelToValue(int level) => Growth.ValueAt(level, ParamValue, GrowthRatioPerLevel, CalculateType);
}
