namespace Quellmoor.Game;

/// <summary>How often a visual effect plays.</summary>
public enum PLAY_TYPE
{
    CLAMP, LOOP, STAMP, MAX,
}

/// <summary>Where a visual effect may be shown.</summary>
public enum PLAY_RANGE_TYPE
{
    ROOT, CHILD, MAX,
}

/// <summary>How an effect's line is drawn.</summary>
public enum LINE_DRAW_TYPE
{
    NONE, HEAD, BODY, TAIL, MAX,
}

/// <summary>What an effect's place is measured from.</summary>
public enum COORDINATE_TYPE
{
    LOCAL, WORLD, MAX,
}

/// <summary>What a step of a camera effect does.</summary>
public enum CAMERA_EFFECT_ACTION_TYPE
{
    NONE, EXIT, SET_PARAM, SET_PARAM_DEFAULT, SHAKE_START, SHAKE_STOP, ZOOM, ZOOM_DEFAULT, FOCUS_START, FOCUS_STOP,
}

/// <summary>What a step of a camera effect changes.</summary>
public enum CAMERA_EFFECT_PARAM_TYPE
{
    NONE, BLOOM_THRESHOLD, BLOOM_INTENSITY, VIGNETTE_INTENSITY, VIGNETTE_SMOOTHNESS, MOTION_BLUR_INTENSITY, SHAKE_STRENGTH,
    SHAKE_FREQUENCY, SHAKE_SMOOTHNESS, SHAKE_RANDOMNESS, GAIN_STRENGTH, CHROMATIC_ABERRATION_STRENGTH, BLUR_STRENGTH, FOCUS_X,
    FOCUS_Y, MAX,
}

/// <summary>Where a button leads.</summary>
public enum SHORTCUT_TYPE
{
    IDLE, SHOP, HERO, ARENA, GOLD_MINE, OLD_ARMORY, DIAMOND_CAVE, RAID, TOWER, MINIGAME, QUEST, BATTLE_PASS,
}

/// <summary>One visual effect shown on or at an entity.</summary>
public sealed class VisualEffectItemTable : KeyedTable<int, VisualEffectItemTable.VisualEffectItemData>
{
    public sealed class VisualEffectItemData
    {
        public int idx;
        public PLAY_TYPE play_type;
        public PLAY_RANGE_TYPE play_range_type;
        public YES_NO_TYPE is_direction;
        public string file_name;
        public List<string> animation_names;
        public LINE_DRAW_TYPE line_draw_type;
        public int delay_ratio;
        public int duration_ratio;
        public int event_ratio;
        public COORDINATE_TYPE coordinate_type;
        public YES_NO_TYPE is_surbordinate;
        public string socket_to_attach;
        public YES_NO_TYPE is_scale;
        public int scale_ratio;
        public int order;
        public int offset_x;
        public int offset_y;
        public int rotate_angle;
    }

    protected override int KeyOf(VisualEffectItemData row) => row.idx;
}

/// <summary>Camera effect sequences.</summary>
public sealed class CameraEffectTable : GroupedPairTable<int, int, int, CameraEffectTable.CameraEffectData>
{
    public sealed class CameraEffectData
    {
        public int idx;
        public int sequence;
        public int start_tick;
        public int duration_tick;
        public CAMERA_EFFECT_ACTION_TYPE camera_effect_action_type;
        public CAMERA_EFFECT_PARAM_TYPE camera_effect_param_type;
        public float param;
        public EASE_TYPE ease_type;
    }

    protected override (int, int) KeysOf(CameraEffectData row) => (row.idx, row.sequence);

    protected override int GroupOf(CameraEffectData row) => row.idx;
}

/// <summary>The account's basic assets as listed in the dictionary's first tab, in table order.</summary>
public sealed class AssetTable : KeyedTable<int, AssetTable.AssetData>
{
    public sealed class AssetData
    {
        public int idx;
        public REWARD_TYPE reward_type;
        public List<SHORTCUT_TYPE> shortcuts;
    }

    protected override int KeyOf(AssetData row) => row.idx;
}

/// <summary>Background music by number.</summary>
public sealed class BgmTable : KeyedTable<int, BgmTable.BgmData>
{
    public sealed class BgmData
    {
        public int idx;
        public string bgm_name;
        public bool is_loop;
    }

    protected override int KeyOf(BgmData row) => row.idx;
}
