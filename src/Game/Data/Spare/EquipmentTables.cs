/*
 * Declares the rows for equipment enhancement, trade counts and bless scrolls. Enhancement costs
 * are keyed by level alone, while enhancement stats are keyed by item idx and level together.
 * Trade counts are keyed by the enum of ways to obtain an item, so KeyOf there returns an
 * ITEM_TAKE_TYPE instead of an int.
 */
namespace Quellmoor.Game;

/// <summary>Where a thing came from.</summary>
public enum ITEM_TAKE_TYPE
{
    /// <summary>
    /// The values run from 0 for NONE to 8 for RANDOM_BOX. NONE is also what an unset field holds,
    /// and there is no MAX entry to use as a loop limit.
    /// </summary>
    NONE, ITEM_ASSEMBLE, MIX_COSTUME, MIX_EQUIPMENT, UPGRADE_EQUIPMENT, GACHA, IDLE_REWARD, MIX_PET, RANDOM_BOX,
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class EquipmentEnhanceCostTable : KeyedTable<int, EquipmentEnhanceCostTable.EquipmentEnhanceCostData>
{
    public sealed class EquipmentEnhanceCostData
    {
        public int level;
        public int amount;
    }

    protected override int KeyOf(EquipmentEnhanceCostData row) => row.level;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class EquipEnhanceTable : PairKeyedTable<int, int, EquipEnhanceTable.EquipEnhanceData>
{
    public sealed class EquipEnhanceData
    {
        public int idx;
        public int level;
        public List<StatParam> stat_list;
    }

    /// <summary>
    /// Neither column is enough alone: one idx has a row for each level, such as (7, 1) and (7, 2).
    /// </summary>
    protected override (int, int) KeysOf(EquipEnhanceData row) => (row.idx, row.level);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class EquipTradeableCountTable : KeyedTable<ITEM_TAKE_TYPE, EquipTradeableCountTable.EquipTradeableCountData>
{
    public sealed class EquipTradeableCountData
    {
        public ITEM_TAKE_TYPE type;
        public int count;
    }

    protected override ITEM_TAKE_TYPE KeyOf(EquipTradeableCountData row) => row.type;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BlessScrollTable : KeyedTable<int, BlessScrollTable.BlessScrollData>
{
    public sealed class BlessScrollData
    {
        public int idx;
        /// <summary>
        /// A string here, although name_idx is an int in several other tables, so it cannot be
        /// passed on as a number without parsing.
        /// </summary>
        public string name_idx;
        public int grade;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string item_name;
    }

    protected override int KeyOf(BlessScrollData row) => row.idx;
}
