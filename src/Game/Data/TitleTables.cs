namespace Quellmoor.Game;

/// <summary>What a collection entry is made of.</summary>
public enum BAG_TYPE
{
    ITEM, EQUIPMENT, TOKEN, HERO, RELIC, PET, ACHIEVEMENT, PORTRAIT, BORDER, MONSTER_CARD, COSTUME, COSMETIC, MAX,
}

/// <summary>What a collection counts.</summary>
public enum COLLECTION_TARGET_TYPE
{
    LEVEL, RANK,
}

/// <summary>What a quest measures, once and for all.</summary>
public enum QUEST_TYPE
{
    NONE, PLAYER_GRADE, PLAYER_LEVEL, LOGIN_DAILY, PLAY_TIME, KILL_MONSTER, ORB_GACHA, ENTER_STAGE, GACHA_WEAPON, GACHA_ARMOR,
    GACHA_ACCESSORY, GACHA_HERO, CLEAR_GOLD_MINE, HERO_RANK, HERO_LEVEL, ATTENDANCE, OWN_HERO, CLEAR_DIAMOND_CAVE, CLEAR_OLD_ARMORY,
    CLEAR_RAID, CLEAR_TOWER, CLEAR_RUNE_RUINS, GACHA_PET, CLEAR_DAILY_QUEST, CLEAR_WEEKLY_QUEST, OWN_ORB_EQUIPMENT, OWN_ACHIEVEMENT,
    CLEAR_STAGE, WATCH_AD, BILLING_PURCHASE, ORB_LEVEL, OWN_COSTUME_IDX, MAX,
}

/// <summary>The collection window of a bag type lists the rows of that bag type in asset order.</summary>
public sealed class CollectionTable : KeyedTable<int, CollectionTable.CollectionData>
{
    public sealed class CollectionData
    {
        public int idx;
        public BAG_TYPE bag_type;
        public COLLECTION_TARGET_TYPE target;
        public EQUIP_TYPE equip_slot;
        public int tab_index;
        public int name;
        public int description;
        public int description_stat;
    }

    protected override int KeyOf(CollectionData row) => row.idx;
}

/// <summary>The rows of collection set.</summary>
public sealed class CollectionSetTable : GroupedTable<int, int, CollectionSetTable.CollectionSetData>
{
    public sealed class CollectionSetData
    {
        public int idx;
        public int collection_idx;
        public int target_idx;
    }

    protected override int KeyOf(CollectionSetData row) => row.idx;

    protected override int GroupOf(CollectionSetData row) => row.collection_idx;
}

/// <summary>The rows of collection level.</summary>
public sealed class CollectionLevelTable : PairKeyedTable<int, int, CollectionLevelTable.CollectionLevelData>
{
    public sealed class CollectionLevelData
    {
        public int idx;
        public int level;
        public int target_value;
        public List<Reward> reward_list;
        public List<Stat> stat_list;
    }

    protected override (int, int) KeysOf(CollectionLevelData row) => (row.idx, row.level);
}

/// <summary>Title 100001 is the title in force when the equipped title has no row.</summary>
public sealed class TitleTable : GroupedTable<int, int, TitleTable.TitleData>
{
    public sealed class TitleData
    {
        public int idx;
        public int grade;
        public QUEST_TYPE quest_type;
        public int target_value;
        public int param_1;
        public int param_2;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public List<Stat> stat_list;
        public List<Stat> equip_stat_list;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(TitleData row) => row.idx;

    protected override int GroupOf(TitleData row) => row.grade;
}

/// <summary>The profile window lists the rows in asset order.</summary>
public sealed class PortraitTable : KeyedTable<int, PortraitTable.PortraitData>
{
    public sealed class PortraitData
    {
        public int idx;
        public int grade;
        public PROFILE_OWN_TYPE own_type;
        public int own_value;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override int KeyOf(PortraitData row) => row.idx;
}
