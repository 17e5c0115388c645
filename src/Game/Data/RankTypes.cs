using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The rankings.</summary>
public enum RANK_TYPE
{
    NONE, RAID, SURVIVAL, STAGE, SANDBAG, DUNGEON_ALL, SP_DEFENCE, DUNGEON_DEX, DUNGEON_INT, RACE, DUNGEON_DEF, DUNGEON_SHADOW,
    EVENT_SU2024, EVENT_CO2024, EVENT_CH2024, EVENT_HA2024, EVENT_WI2024, EVENT_CM2024, EVENT_DL2024, MAX,
}

/// <summary>A score as a board writes it.</summary>
public static class RankScore
{
    /// <summary>Below what counts there is room for what decides between equals.</summary>
    private const string NothingElse = "000000000";

    public static string Write(RANK_TYPE type, BigInteger score) => score.ToString(CultureInfo.InvariantCulture) + EndOf(type);

    /// <summary>Reads what counts of a score; 0 is none.</summary>
    public static BigInteger Read(RANK_TYPE type, string text)
    {
        var end = EndOf(type).Length;
        return BigInteger.TryParse(text.Length < end ? text : text[..^end], NumberStyles.None, CultureInfo.InvariantCulture, out var score) ? score : 0;
    }

    /// <summary>Raiders are never equal.</summary>
    private static string EndOf(RANK_TYPE type) => type == RANK_TYPE.RAID ? "" : NothingElse;
}
