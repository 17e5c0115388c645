/*
 * Gives static shortcuts to single rows of the loaded tables, along with fixed item numbers and a
 * few helpers for text and keys. The Find methods pass their numbers to FindData of a table in
 * Tables and return null when it has no such row, so the tables must be loaded before the first
 * call. ParseItemParam, MakeAbilityValue and Make3Key use no table: they work from their arguments
 * alone.
 */
using System.Globalization;

namespace Quellmoor.Game;

public static partial class TableUtil
{
    public const int MILEAGE_TOKEN_ID = 500001;
    public const int ARENA_TOKEN_ID = 500002;
    public const int GACHA_TICKET_EQUIPMENT = 111;
    public const int GACHA_TICKET_COSTUME = 101;
    public const int GACHA_TICKET_PET = 121;
    /// <summary>
    /// The six stone numbers are 500 plus the grade, so grade 1 is 501 and grade 6 is 506.
    /// </summary>
    public const int STONE_GRADE_1 = 501;
    public const int STONE_GRADE_2 = 502;
    public const int STONE_GRADE_3 = 503;
    public const int STONE_GRADE_4 = 504;
    public const int STONE_GRADE_5 = 505;
    public const int STONE_GRADE_6 = 506;

    public static ShopProductTable.ShopProductData? FindShopProductTableData(int tableId) => Tables.ShopProductTableData.FindData(tableId);

    public static SelectiveBoxTable.SelectiveBoxData? FindSelectableBoxTableData(int tableId) => Tables.SelectiveBoxTableData.FindData(tableId);

    /// <summary>
    /// This table is keyed by a pair, so a row is found only when both the number and the level
    /// match.
    /// </summary>
    public static MasteryEnhanceCostTable.MasteryEnhanceCostData? FindMasteryCostTableData(int tableId, int level) =>
        Tables.MasteryEnhanceCostTableData.FindData(tableId, level);

    public static EquipmentTable.EquipmentData? FindEquipmentTableData(int tableId) => Tables.EquipmentTableData.FindData(tableId);

    public static MainQuestTable.MainQuestData? FindMainQuestTableData(int tableId, int sequenceId) =>
        Tables.MainQuestTableData.FindData(tableId, sequenceId);

    public static PurchaseRewardTable.PurchaseRewardData? FindPurchaseRewardTableData(int tableId) =>
        Tables.PurchaseRewardTableData.FindData(tableId);

    public static GachaRewardTable.GachaRewardData? FindGachaRewardTableData(int tableId) => Tables.GachaRewardTableData.FindData(tableId);

    public static EventTable.EventData? FindEventTableData(int tableId) => Tables.EventTableData.FindData(tableId);

    public static AbilityTable.AbilityData? FindAbilityTableData(int tableIdx) => Tables.AbilityTableData.FindData(tableIdx);

    /// <summary>
    /// Scans the rows and collects the idx of each one in the group, in table order. An unknown
    /// group gives an empty list, not null.
    /// </summary>
    public static List<int> FindGachaRewardTableIds(int groupId) =>
        [.. Tables.GachaRewardTableData.Infos.Where(row => row.group_idx == groupId).Select(static row => row.idx)];

    /// <summary>
    /// Hands on the list that Infos returns without copying it here, so callers should treat it as
    /// read-only.
    /// </summary>
    public static List<EventTable.EventData> GetEventTableDatas() => Tables.EventTableData.Infos;

    /// <summary>
    /// Searches the table that the caller passes, not one from Tables. The first row with the level
    /// wins, and null means that no row has it.
    /// </summary>
    public static StatEnhanceSpecialTable.StatEnhanceSpecialData? FindByLevel(StatEnhanceSpecialTable table, int level) =>
        table.Infos.Find(row => row.level == level);

    /// <summary>A kind of reward and a number, separated by a comma.</summary>
    public static (REWARD_TYPE Type, int Index) ParseItemParam(string param)
    {
        // Two pieces are enough and further ones are ignored, so a third number after the index
        // changes nothing. Only a text without a comma falls through to the log; an unknown kind
        // or a malformed number throws from the parse calls instead.
        if (param.Split(',') is [var type, var index, ..])
            return (Enum.Parse<REWARD_TYPE>(type), int.Parse(index, CultureInfo.InvariantCulture));
        Log.Error("parsing error");
        return (REWARD_TYPE.NONE, 0);
    }

    public static string MakeAbilityValue(AbilityTable.AbilityData? row, int level)
    {
        if (row is null)
            return "";
        // The main parameter wins when it has an ability type. Otherwise the value comes from
        // sub_param and is formatted by its stat type, so each number is written with the type it
        // belongs to.
        return row.param.AbilityType != ABILITY_TYPE.NONE
            ? row.param.LevelToValue(level).ToText(row.param.AbilityType)
            : row.sub_param.LevelToValue(level).ToText(row.sub_param.StatType);
    }

    /// <summary>
    /// Packs three numbers into decimal places: 1, 2, 3 becomes 1002003. Keys are distinct only
    /// while two and three stay within 0 to 999, since (1, 0, 1000) and (1, 1, 0) both give
    /// 1001000. With full ranges for those, one may go up to 2146 before an int overflows.
    /// </summary>
    public static int Make3Key(int one, int two, int three) => one * 1000000 + two * 1000 + three;
}
