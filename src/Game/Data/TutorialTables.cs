namespace Quellmoor.Game;

/// <summary>What a step of the tutorial asks for.</summary>
public enum TUTORIAL_TYPE
{
    NONE, CHECK_ATTENDANCE, CHECK_INVENTORY, CHECK_MY_RANK, CLEAR_STAGE, ENHANCE_EQUIPMENT, EQUIP_EQUIPMENT,
    EQUIPMENT_MASYERY_LEVEL, EQUIP_HERO, GACHA, JOIN_GUILD, KILL_MONSTER, MIX_EQUIPMENT, MOVE_STAGE, PLAYER_LEVEL,
    STAT_MASTERY_LEVEL, TRY_BUY_SHOP_GOODS, TRY_CLEAR_STAGE_GROUP, TRY_ENHANCE_EQUIPMENT, TRY_ARENA, CLICK_BOSS_AUTO,
    ENABLE_BENEFIT, CHECK_BATTLE_PASS, CHECK_EVENT, OPEN_SHOP_SPECIAL, EQUIP_SPECIAL_WEAPON, ENHANCE_SPECIAL_WEAPON, LEVELUP_HERO,
    UPGRADE_PLAYER, REROLL_HERO_TRAIT, UPGRADE_EQUIPMENT, AWAKENING_HERO, OPEN_SHOP_DAILY, LEVELUP_TRAINING, SPIN_ROULETTE,
    TRY_MULTIPLAY, CHANGE_NICKNAME, GACHA_RELIC, ENHANCE_RELIC, TRY_MINIGAME, TRY_DUNGEON, STAT_MASTERY_LEVEL_AUTO, GACHA_AUTO,
    CHECK_QUEST, TRY_ORB_GACHA, LEVELUP_ORB, CHECK_ORB_GACHA_AUTO, TRY_ENHANCE_STAT, TRY_DISPATCH, USE_MINE_PICKAXE, TRY_TRAINING,
    CHECK_SHOP_MILEAGE, CHECK_SHOP_DAILY, ENHANCE_PET, EQUIP_PET, ENHANCE_GROWTH_STAT, ORB_GACHA_AUTO, CHECK_COLLECTION,
    CHECK_PROFILE, CHECK_STAGE_INFO, AWAKENING_HERO_DETAIL, PROMOTE_TEAM, LEVELUP_HERO_AUTO, CHECK_HERO_TRAIT, MAX,
}

/// <summary>The chain of tutorial missions.</summary>
public sealed class TutorialTable : KeyedTable<int, TutorialTable.TutorialData>
{
    public sealed class TutorialData
    {
        public int idx;
        public int next_idx;
        public List<Reward> reward_list;
        public TUTORIAL_TYPE tutorial_type;
        public int target_idx;
        public UI_NOTIFICATION_TYPE target_noti;
        public int step;
        public string description;
        public int af_on_boarding;
    }

    protected override int KeyOf(TutorialData row) => row.idx;
}

/// <summary>The endless continuation after the chain: the same missions repeated with rising stage targets.</summary>
public sealed class TutorialInfinityTable : KeyedTable<int, TutorialInfinityTable.TutorialInfinityData>
{
    public sealed class TutorialInfinityData
    {
        public int idx;
        public int next_idx;
        public List<Reward> reward_list;
        public int is_stage;
        public TUTORIAL_TYPE tutorial_type;
        public int target_idx;
        public UI_NOTIFICATION_TYPE target_noti;
        public int step;
        public string description;
    }

    protected override int KeyOf(TutorialInfinityData row) => row.idx;
}

/// <summary>The repetitions.</summary>
public sealed class TutorialInfinityRepeatTable : KeyedTable<int, TutorialInfinityRepeatTable.TutorialInfinityRepeatData>
{
    public sealed class TutorialInfinityRepeatData
    {
        public int repeat;
        public int stage_idx;
    }

    protected override int KeyOf(TutorialInfinityRepeatData row) => row.repeat;
}

/// <summary>
/// Rewards for the number of tutorial missions done; the rows stand in increasing step order, one per slot of the count reward popup.
/// </summary>
public sealed class TutorialCountRewardTable : KeyedTable<int, TutorialCountRewardTable.TutorialCountRewardData>
{
    public sealed class TutorialCountRewardData
    {
        public int step;
        public int tutorial_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(TutorialCountRewardData row) => row.step;
}

/// <summary>The steps of the content guides, short scenes in which a character talks and points at a button.</summary>
public sealed class ContentsGuideTable : PairKeyedTable<int, int, ContentsGuideTable.ContentsGuideData>
{
    public sealed class ContentsGuideData
    {
        public int idx;
        public int step;
        public int followup_idx;
        public List<CONTENT_CONDITION_TYPE> condition_type_list;
        public UI_NOTIFICATION_TYPE noti_type;
        public int char_idx;
        public List<DIALOGUE_EFFECT_TYPE> effect_type_list;
        public string talk_text;

        /// <summary>The line in the player's language; where a row has none, <see cref="talk_text"/> is shown as written.</summary>
        public int talk_idx;

        public string emoticon;
    }

    protected override (int, int) KeysOf(ContentsGuideData row) => (row.idx, row.step);
}
