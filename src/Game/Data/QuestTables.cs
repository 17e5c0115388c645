/*
 * Defines quests, unlockable contents, deck slots and the notification tree as table rows, along
 * with the enums those rows use. Daily and weekly quests are keyed by idx and name a counter of
 * REPEAT_QUEST_TYPE, while main quests use QUEST_TYPE and are keyed by group and sequence so that
 * they form chains. Contents are keyed by the stage that opens them, and notifications by their
 * own enum value. The overrides only pick key fields; storage and lookup belong to the generic
 * bases.
 */
namespace Quellmoor.Game;

/// <summary>Contents that code asks for.</summary>
public enum CONTENT_TYPE
{
    NONE, MIX_WEAPON, MIX_ARMOR, MIX_ACCESSORY, FLOATING_REWARD, MAX,
}

/// <summary>Whether a content is locked at all.</summary>
public enum CONTENT_AVAILABLE_TYPE
{
    /// <summary>
    /// OFF is 0, so a row whose field was never filled reads as OFF.
    /// </summary>
    OFF, ON, ONLY_LOCAL, ONLY_GLOBAL, MAX,
}

/// <summary>What must have happened before a guide opens, and how its steps choose their target.</summary>
public enum CONTENT_CONDITION_TYPE
{
    NONE, SUMMON_WEAPON, SUMMON_ARMOR, SUMMON_ACCESSORY, MIXABLE_WEAPON, MIXABLE_ARMOR, MIXABLE_ACCESSORY, GET_MIXABLE_WEAPON_NOTI,
    GET_MIXABLE_ARMOR_NOTI, GET_MIXABLE_ACCESSORY_NOTI, CLEAR_TOWER_TRIAL, CLEAR_OLD_ARMORY, CLEAR_DRAGON_RAID, SKIP_IF_DISABLE,
    MAX,
}

/// <summary>What a quest measures, once and for all.</summary>
public enum QUEST_TYPE
{
    /// <summary>
    /// The numbers here do not match REPEAT_QUEST_TYPE even where the names do: KILL_MONSTER is 5
    /// here and 3 there. Convert between the two by name or by an explicit mapping, not by a cast.
    /// </summary>
    NONE, PLAYER_GRADE, PLAYER_LEVEL, LOGIN_DAILY, PLAY_TIME, KILL_MONSTER, ORB_GACHA, ENTER_STAGE, GACHA_WEAPON, GACHA_ARMOR,
    GACHA_ACCESSORY, GACHA_HERO, CLEAR_GOLD_MINE, HERO_RANK, HERO_LEVEL, ATTENDANCE, OWN_HERO, CLEAR_DIAMOND_CAVE, CLEAR_OLD_ARMORY,
    CLEAR_RAID, CLEAR_TOWER, CLEAR_RUNE_RUINS, GACHA_PET, CLEAR_DAILY_QUEST, CLEAR_WEEKLY_QUEST, OWN_ORB_EQUIPMENT, OWN_ACHIEVEMENT,
    CLEAR_STAGE, WATCH_AD, BILLING_PURCHASE, ORB_LEVEL, OWN_COSTUME_IDX, MAX,
}

/// <summary>The counter that a repeated quest measures.</summary>
public enum REPEAT_QUEST_TYPE
{
    NONE, LOGIN_DAILY, PLAY_TIME, KILL_MONSTER, GACHA_WEAPON, GACHA_ARMOR, GACHA_ACCESSORY, GACHA_HERO, CLEAR_GOLD_MINE, ARENA_TRY,
    ALL_DAILY_QUEST, ALL_WEEKLY_QUEST, ORB_GACHA, CLEAR_DIAMOND_CAVE, CLEAR_OLD_ARMORY, CLEAR_RAID, CLEAR_TOWER, CLEAR_RUNE_RUINS,
    GACHA_PET, GACHA_EVENT, CLEAR_EVENT_DUNGEON, ALL_EVENT_QUEST, MAX,
}

/// <summary>Chains of main quests.</summary>
public sealed class MainQuestTable : GroupedPairTable<int, int, int, MainQuestTable.MainQuestData>
{
    public sealed class MainQuestData
    {
        public int group_idx;
        public int sequence;
        public QUEST_TYPE type;
        public string name;
        public int name_idx;
        public int target_value;
        /// <summary>
        /// The row gives these two numbers no meaning of their own; how they are read has to follow
        /// from the quest's type.
        /// </summary>
        public int param_1;
        public int param_2;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// Sequence numbers may repeat between chains: the second quest of group 1 is (1, 2) and that
    /// of group 4 is (4, 2).
    /// </summary>
    protected override (int, int) KeysOf(MainQuestData row) => (row.group_idx, row.sequence);

    /// <summary>
    /// The group is the same field as the first half of the key, so the two overrides must change
    /// together, or a quest would be listed under one chain and looked up under another.
    /// </summary>
    protected override int GroupOf(MainQuestData row) => row.group_idx;
}

/// <summary>Quests that start again every day.</summary>
public sealed class DailyQuestTable : KeyedTable<int, DailyQuestTable.DailyQuestData>
{
    public sealed class DailyQuestData
    {
        public int idx;
        public string name;
        public int name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(DailyQuestData row) => row.idx;
}

/// <summary>Quests that start again every week.</summary>
public sealed class WeeklyQuestTable : KeyedTable<int, WeeklyQuestTable.WeeklyQuestData>
{
    public sealed class WeeklyQuestData
    {
        public int idx;
        public string name;
        public int name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(WeeklyQuestData row) => row.idx;
}

/// <summary>Contents that open when a main stage is cleared for the first time.</summary>
public sealed class ContentsTable : KeyedTable<int, ContentsTable.ContentsData>
{
    public sealed class ContentsData
    {
        public int stage_idx;
        public int guide_idx;
        public int dialogue_idx;
        public List<UI_NOTIFICATION_TYPE> noti_types;
        public CONTENT_TYPE content_type;
        public int name_idx;
        public CONTENT_AVAILABLE_TYPE available_type;
        public int data_bit;
    }

    /// <summary>
    /// The stage is the key, so a row can be found straight from the stage just cleared, and two
    /// contents opening at the same stage would share one key.
    /// </summary>
    protected override int KeyOf(ContentsData row) => row.stage_idx;
}

/// <summary>How many hero deck slots are open.</summary>
public sealed class ContentDeckSlotTable : KeyedTable<int, ContentDeckSlotTable.ContentDeckSlotData>
{
    public sealed class ContentDeckSlotData
    {
        public int idx;
        /// <summary>
        /// The idle and the dungeon requirement stand side by side, so one slot can open at
        /// different stages for the two.
        /// </summary>
        public int require_stage_idle;
        public int require_stage_dungeon;
    }

    protected override int KeyOf(ContentDeckSlotData row) => row.idx;
}

/// <summary>The tree of red-dot notification types.</summary>
public sealed class NotificationTable : KeyedTable<UI_NOTIFICATION_TYPE, NotificationTable.NotificationData>
{
    public sealed class NotificationData
    {
        public UI_NOTIFICATION_TYPE idx;
        /// <summary>
        /// The three ancestors are written out flat, so a red dot can be passed up the tree without
        /// looking up the parent's row. The price is that moving a type under another parent also
        /// means changing the rows of its descendants.
        /// </summary>
        public UI_NOTIFICATION_TYPE parent_type;
        public UI_NOTIFICATION_TYPE grandparent_type;
        public UI_NOTIFICATION_TYPE great_grandparent_type;
    }

    protected override UI_NOTIFICATION_TYPE KeyOf(NotificationData row) => row.idx;
}
