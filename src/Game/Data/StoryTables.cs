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

/// <summary>What a step of a story does.</summary>
public enum STORY_EFFECT_TYPE
{
    NONE, EVENT_STAGE, IDLE_STAGE, EXIT, ANIMATION, LOOK_LEFT, LOOK_RIGHT, DIALOGUE, BATTLE_ON, BATTLE_OFF, DEAD, END, MOVE,
    DESTROY, FOCUS_ON, FOCUS_OFF, WEAPON_ON, WEAPON_OFF, SET_BATTLE_STAGE,
}

/// <summary>The two sides of a fight.</summary>
public enum TEAM_TYPE
{
    A, B, SYSTEM, MAX,
}

/// <summary>Kinds of dialogues.</summary>
public enum DIALOGUE_TYPE
{
    DIALOGUE, SMALLTALK, GUIDE_DRAG,
}

/// <summary>When a hero says a line.</summary>
public enum SPEECH_TYPE
{
    NONE, HERO_DETAIL, HERO_DETAIL2, GACHA, STAGE_RESULT_VICTORY, STAGE_RESULT_DEFEAT,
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

/// <summary>One thing that happens in a story.</summary>
public abstract class StoryStep
{
    public int idx;
    public int step;
    public string target_step;
    public STORY_EFFECT_TYPE effect_type;
    public int effect_value;
    public int char_idx;
    public int position_idx;
    public int relative_pos_x;
    public int relative_pos_y;
    public string animation;
    public string bubble_text;
    public int bubble_idx;
    public int delay_time;
    public string emoticon;
}

/// <summary>Stories played on main stages.</summary>
public sealed class StorySequenceTable : PairKeyedTable<int, int, StorySequenceTable.StorySequenceData>
{
    public sealed class StorySequenceData : StoryStep;

    protected override (int, int) KeysOf(StorySequenceData row) => (row.idx, row.step);
}

/// <summary>Stories played in event dungeons.</summary>
public sealed class StoryEventSequenceTable : PairKeyedTable<int, int, StoryEventSequenceTable.StoryEventSequenceData>
{
    public sealed class StoryEventSequenceData : StoryStep;

    protected override (int, int) KeysOf(StoryEventSequenceData row) => (row.idx, row.step);
}

/// <summary>The characters that stories place on stage.</summary>
public sealed class StoryCharTable : KeyedTable<int, StoryCharTable.StoryCharData>
{
    public sealed class StoryCharData
    {
        public int idx;
        public int actor_idx;
        public string name;
        public int equipment_grade;
        public int special_weapon;
        public TEAM_TYPE team_type;
    }

    protected override int KeyOf(StoryCharData row) => row.idx;
}

/// <summary>Dialogue scenes, played by the dialogue popup from step 1 until the first missing step.</summary>
public sealed class DialogueTable : PairKeyedTable<int, int, DialogueTable.DialogueData>
{
    public sealed class DialogueData
    {
        public int idx;
        public int step;
        public DIALOGUE_TYPE type;
        public int char_idx;
        public int position;
        public int delay_ms;
        public List<DIALOGUE_EFFECT_TYPE> effect_type_list;
        public string talk_text;
        public int talk_idx;
        public string emoticon;
        public string animation;
        public int ani_loop;
        public int flip;
        public SPRITE_ATLAS_TYPE image_atlas;
        public string image_name;
    }

    protected override (int, int) KeysOf(DialogueData row) => (row.idx, row.step);
}

/// <summary>The speaking characters of dialogues and content guides.</summary>
public sealed class DialogueCharTable : KeyedTable<int, DialogueCharTable.DialogueCharData>
{
    public sealed class DialogueCharData
    {
        public int idx;
        public string name;
        public string name_idx;
        public string affiliation;
        public int affiliation_idx;
        public string stand_prefab;
        public int scale;
        public int offset_x;
        public int offset_y;
        public int emoticon_x;
        public int emoticon_y;
    }

    protected override int KeyOf(DialogueCharData row) => row.idx;
}

/// <summary>Lines that heroes say in bubbles.</summary>
public sealed class SpeechBubbleHeroTable : GroupedTable<int, int, SpeechBubbleHeroTable.SpeechBubbleHeroData>
{
    public sealed class SpeechBubbleHeroData
    {
        public int idx;
        public int hero_idx;
        public SPEECH_TYPE type;
        public int speech_idx;
    }

    protected override int KeyOf(SpeechBubbleHeroData row) => row.idx;

    protected override int GroupOf(SpeechBubbleHeroData row) => row.hero_idx;
}

/// <summary>Lines for bubbles in windows.</summary>
public sealed class SpeechBubbleWindowTable : KeyedTable<int, SpeechBubbleWindowTable.SpeechBubbleWindowData>
{
    public sealed class SpeechBubbleWindowData
    {
        public int idx;
        public UI_WINDOW_TYPE window_type;
        public int tab_idx;
        public int speech_idx;
    }

    protected override int KeyOf(SpeechBubbleWindowData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DialoguePlaceTable : KeyedTable<int, DialoguePlaceTable.DialoguePlaceData>
{
    public sealed class DialoguePlaceData
    {
        public int idx;
        public string name;
        public SPRITE_ATLAS_TYPE atlas_type;
        public string file_name;
    }

    protected override int KeyOf(DialoguePlaceData row) => row.idx;
}
