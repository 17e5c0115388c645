namespace Quellmoor.Game;

/// <summary>Who carries a trait.</summary>
public enum TRAIT_TYPE
{
    NONE, PLAYER_GRADE, EQUIPMENT, HERO, MAX,
}

/// <summary>Within a trait type the rows run in slot order.</summary>
public sealed class TraitTable : GroupedTable<TRAIT_TYPE, int, TraitTable.TraitData>
{
    public sealed class TraitData
    {
        public int idx;
        public TRAIT_TYPE trait_type;
        public int slot;
        public int grade;
        public List<StatParam> stat_list;
        public int ratio;
    }

    protected override int KeyOf(TraitData row) => row.idx;

    protected override TRAIT_TYPE GroupOf(TraitData row) => row.trait_type;
}

/// <summary>What opens each slot for a trait, and what it costs to keep that one from the next roll.</summary>
public sealed class TraitSlotTable : GroupedPairTable<TRAIT_TYPE, TRAIT_TYPE, int, TraitSlotTable.TraitSlotData>
{
    public sealed class TraitSlotData
    {
        public TRAIT_TYPE trait_type;
        public int slot;
        public int condition_param_0;
        public int condition_param_1;
        public List<Cost> lock_reroll_cost;
    }

    protected override (TRAIT_TYPE, int) KeysOf(TraitSlotData row) => (row.trait_type, row.slot);

    protected override TRAIT_TYPE GroupOf(TraitSlotData row) => row.trait_type;
}

/// <summary>What it costs to roll traits anew when none is kept.</summary>
public sealed class TraitRerollCostTable : KeyedTable<TRAIT_TYPE, TraitRerollCostTable.TraitRerollCostData>
{
    public sealed class TraitRerollCostData
    {
        public TRAIT_TYPE trait_type;
        public List<Cost> base_reroll_cost;
    }

    protected override TRAIT_TYPE KeyOf(TraitRerollCostData row) => row.trait_type;
}
