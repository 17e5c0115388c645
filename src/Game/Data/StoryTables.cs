namespace Quellmoor.Game;

/// <summary>What a step of a story does.</summary>
public enum STORY_EFFECT_TYPE
{
    NONE, EVENT_STAGE, IDLE_STAGE, EXIT, ANIMATION, LOOK_LEFT, LOOK_RIGHT, DIALOGUE, BATTLE_ON, BATTLE_OFF, DEAD, END, MOVE,
    DESTROY, FOCUS_ON, FOCUS_OFF, WEAPON_ON, WEAPON_OFF, SET_BATTLE_STAGE,
}

/// <summary>Kinds of dialogues.</summary>
public enum DIALOGUE_TYPE
{
    DIALOGUE, SMALLTALK, GUIDE_DRAG,
}

/// <summary>When a hero says a line.</summary>
public enum SPEECH_TYPE
{
    NONE, HERO_DETAIL, HERO_DETAIL2, GACHA, STAGE_RESULT_VICTORY, STAGE_RESULT_DEFEAT, BOSS_APPEAR,
}

/// <summary>What happens to a character's picture.</summary>
public enum DIALOGUE_EFFECT_TYPE
{
    NONE, IN, OUT, FADE_IN, FADE_OUT, SLIDE_IN_L, SLIDE_IN_R, SLIDE_OUT_L, SLIDE_OUT_R, SHAKE, MOVE, CHOICE_BUTTON,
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

        /// <summary>Which answer a choice stands for; of other lines, to whom they are said: to whoever gave that answer. 0 is everybody.</summary>
        public int answer;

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
