/*
 * Defines the kinds of benefit and the table of benefit rows, which are looked up by idx; an
 * unknown idx gives null.
 */
namespace Quellmoor.Game;

/// <summary>What a benefit raises.</summary>
public enum BENEFIT_TYPE
{
    /// <summary>
    /// The values skip 5: STORAGE_SLOT_ADD is 4, PLAYER_STAT is set to 6, and the rest count on to
    /// MAX at 13.
    /// </summary>
    NONE, IDLE_GOLD_PERCENT, IDLE_EXP_PERCENT, IDLE_REWARD_TIME_ADD, STORAGE_SLOT_ADD, PLAYER_STAT = 6, EVERYDAY_DIAMOND,
    EVERYDAY_ITEM, OFFLINE_DOUBLE, STAMINA_MAX_ADD, IDLE_REWARD_PACK_ADD, AD_SKIP, MAX,
}

/// <summary>Timed bonuses.</summary>
public sealed class BenefitTable : KeyedTable<int, BenefitTable.BenefitData>
{
    public sealed class BenefitData
    {
        public int idx;
        public BENEFIT_TYPE type;
        public int value;
        public int max_count;

        /// <summary>How long it lasts; 0 is for ever.</summary>
        public int minutes;

        public List<Stat> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string small_icon_name;
        public string popup_icon_name;
    }

    protected override int KeyOf(BenefitData row) => row.idx;
}
