namespace Quellmoor.Game;

/// <summary>What an item is for.</summary>
public enum ITEM_TYPE
{
    NONE, ENHANCE_MATERIAL, MIX_MATERIAL, RESOURCE_BOX, SELECTIVE_BOX, RANDOM_BOX, BUNDLE_BOX, RANDOM_BOX_INSTANT,
    BUNDLE_BOX_INSTANT, MAX,
}

/// <summary>What comes out of a box or a ticket.</summary>
public enum ITEM_DETAIL_TYPE
{
    COMMON, RANDOM_BOX, ENHANCE_STONE_TRANSCEND, ENHANCE_STONE_AWAKENING, MAX,
}

/// <summary>A finer kind of item.</summary>
public enum ITEM_TYPE_DETAIL
{
    RANDOM_HERO_BOX, RANDOM_EQUIPMENT_BOX, RANDOM_MONSTER_CARD, BASE_RANDOM_HERO_BOX, DAILY_SHOP, LEGENDARY_COSTUME, MAX,
}

/// <summary>What a fee is paid for.</summary>
public enum TICKET_TYPE
{
    NONE, CREATE_GUILD,
}

/// <summary>When a count starts again.</summary>
public enum TIME_TYPE
{
    NONE, ONCE, SECOND, MINUTE, HOUR, DAY, WEEK, MONTH, YEAR, ALWAYS, MAX,
}

/// <summary>How a period is measured.</summary>
public enum TIME_CHECK_TYPE
{
    NONE, CHANGE, ELAPSE, MAX,
}

/// <summary>What a collection entry is made of.</summary>
public enum BAG_TYPE
{
    ITEM, EQUIPMENT, TOKEN, HERO, RELIC, PET, ACHIEVEMENT, PORTRAIT, BORDER, MONSTER_CARD, COSTUME, COSMETIC, MAX,
}

/// <summary>Items kept in the player's bag.</summary>
public sealed class ItemTable : KeyedTable<int, ItemTable.ItemData>
{
    public sealed class ItemData
    {
        public int idx;
        public int tradeable;
        public ITEM_TYPE item_type;
        public ITEM_DETAIL_TYPE item_detail_type;
        public ITEM_TYPE_DETAIL item_type_detail;
        public string param;
        public int grade;
        public int tier;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public int item_name_idx;
        public int item_description_idx;
    }

    protected override int KeyOf(ItemData row) => row.idx;
}

/// <summary>Tokens: currencies and counters kept apart from items.</summary>
public sealed class TokenTable : KeyedTable<int, TokenTable.TokenData>
{
    public sealed class TokenData
    {
        public int idx;
        public int grade;
        public string desc;
        public int desc_idx;
        public string name;
        public int name_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public SPRITE_ATLAS_TYPE drop_atlas_name;
        public string drop_icon_name;
    }

    protected override int KeyOf(TokenData row) => row.idx;
}

/// <summary>Names of reward types.</summary>
public sealed class RewardTypeTable : KeyedTable<REWARD_TYPE, RewardTypeTable.RewardTypeData>
{
    public sealed class RewardTypeData
    {
        public REWARD_TYPE reward_type;
        public int name_idx;
        public string name;
        public int description_idx;
        public string description;
    }

    protected override REWARD_TYPE KeyOf(RewardTypeData row) => row.reward_type;
}

/// <summary>The possible contents of random boxes.</summary>
public sealed class RandomBoxTable : GroupedTable<int, int, RandomBoxTable.RandomBoxData>
{
    public sealed class RandomBoxData
    {
        public int idx;
        public int group_idx;
        public Reward reward;
        public int ratio;
    }

    protected override int KeyOf(RandomBoxData row) => row.idx;

    protected override int GroupOf(RandomBoxData row) => row.group_idx;
}

/// <summary>Boxes from which the player chooses one reward.</summary>
public sealed class SelectiveBoxTable : KeyedTable<int, SelectiveBoxTable.SelectiveBoxData>
{
    public sealed class SelectiveBoxData
    {
        public int item_idx;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(SelectiveBoxData row) => row.item_idx;
}

/// <summary>Boxes that hold a fixed bundle.</summary>
public sealed class BundleBoxTable : KeyedTable<int, BundleBoxTable.BundleBoxData>
{
    public sealed class BundleBoxData
    {
        public int attr_item_idx;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(BundleBoxData row) => row.attr_item_idx;
}

/// <summary>Prices of one-off actions bought with a ticket cost.</summary>
public sealed class TicketCostTable : KeyedTable<TICKET_TYPE, TicketCostTable.TicketCostData>
{
    public sealed class TicketCostData
    {
        public TICKET_TYPE idx;
        public List<Cost> cost_list;
    }

    protected override TICKET_TYPE KeyOf(TicketCostData row) => row.idx;
}

/// <summary>Limits of actions that the server counts per player.</summary>
public sealed class TimeStampTable : KeyedTable<TIME_STAMP_EVENT_TYPE, TimeStampTable.TimeStampData>
{
    public sealed class TimeStampData
    {
        public TIME_STAMP_EVENT_TYPE idx;
        public TIME_TYPE time_type;
        public TIME_CHECK_TYPE reset_type;
        public int max_count;
        public int time_require;
        public int time_cooldown_second;
    }

    protected override TIME_STAMP_EVENT_TYPE KeyOf(TimeStampData row) => row.idx;
}
