namespace Quellmoor.Game;

/// <summary>What rows say when several of their columns are taken together.</summary>
public static partial class TableExtensions
{
    /// <summary>None but for the numbers 1 to 10.</summary>
    public static List<StatParam>? GetRankStats(this PetTable.PetData row, int number) => At(number,
    [
        row.rank_stats_1, row.rank_stats_2, row.rank_stats_3, row.rank_stats_4, row.rank_stats_5,
        row.rank_stats_6, row.rank_stats_7, row.rank_stats_8, row.rank_stats_9, row.rank_stats_10,
    ]);

    /// <summary>None but for the numbers 1 to 10.</summary>
    public static List<StatParam>? GetEquipStats(this PetTable.PetData row, int number) => At(number,
    [
        row.equip_stats_1, row.equip_stats_2, row.equip_stats_3, row.equip_stats_4, row.equip_stats_5,
        row.equip_stats_6, row.equip_stats_7, row.equip_stats_8, row.equip_stats_9, row.equip_stats_10,
    ]);

    /// <summary>None but for the ranks 1 to 30.</summary>
    public static List<StatParam>? GetRankStats(this TrainingStatTable.TrainingStatData row, int rank) => At(rank,
    [
        row.rank_1_stats, row.rank_2_stats, row.rank_3_stats, row.rank_4_stats, row.rank_5_stats, row.rank_6_stats,
        row.rank_7_stats, row.rank_8_stats, row.rank_9_stats, row.rank_10_stats, row.rank_11_stats, row.rank_12_stats,
        row.rank_13_stats, row.rank_14_stats, row.rank_15_stats, row.rank_16_stats, row.rank_17_stats, row.rank_18_stats,
        row.rank_19_stats, row.rank_20_stats, row.rank_21_stats, row.rank_22_stats, row.rank_23_stats, row.rank_24_stats,
        row.rank_25_stats, row.rank_26_stats, row.rank_27_stats, row.rank_28_stats, row.rank_29_stats, row.rank_30_stats,
    ]);

    public static string GetStageName(this StageTable.StageData row) => LocalizeUtil.Format(row.name_idx, row.NameValues());

    /// <summary>Writes the name on a label that follows the language.</summary>
    public static void SetNameToText(this StageTable.StageData row, RichText label) => label.SetLocalizeText(row.name_idx, row.NameValues());

    /// <summary>Finds the price in the money of the language.</summary>
    public static int GetPrice(this PurchaseShopTable.PurchaseShopData row) => GameOptionUtil.Language switch
    {
        LANGUAGE_TYPE.KR => row.price_kr,
        LANGUAGE_TYPE.CNS => row.price_ch,
        LANGUAGE_TYPE.CNT => row.price_tw,
        LANGUAGE_TYPE.JP => row.price_jp,
        LANGUAGE_TYPE.ID => row.price_id,
        LANGUAGE_TYPE.VN => row.price_vn,
        LANGUAGE_TYPE.PH => row.price_ph,
        _ => row.price_us,
    };

    /// <summary>Belongs to a summon of its own for a while.</summary>
    public static bool IsPickup(this GachaGroupTable.GachaGroupData row) => row.gacha_group_type != row.base_gacha_group;

    public static bool HasSpecialWeapon(this HeroTable.HeroData row) => row is { grade: >= 3, special_weapon_idx: > 0 };

    /// <summary>Finds what stands in the name: main stages count within their group.</summary>
    private static object[] NameValues(this StageTable.StageData row) =>
        row.stage_type == STAGE_TYPE.MAIN ? [row.stage_group_idx, row.stage_step] : [row.stage_step];

    private static List<StatParam>? At(int number, ReadOnlySpan<List<StatParam>> lists) =>
        number >= 1 && number <= lists.Length ? lists[number - 1] : null;
}
