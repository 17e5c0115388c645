/*
 * Defines the rows and keys for dungeons, infinity towers, damage-meter challenges and special
 * dungeon scores. The pattern is a parent table keyed by idx and a child table keyed by parent
 * number and step, which is also grouped by the parent number. A caller can thus fetch one step
 * directly or take all steps of a parent together. Score steps differ in that they hang on a stage
 * group instead of a dungeon's idx.
 */
namespace Quellmoor.Game;

/// <summary>The challenges with a damage meter.</summary>
public enum DAMAGE_METER_TYPE
{
    /// <summary>
    /// The values run from NONE at 0 to SURVIVAL at 3, which makes MAX 4, the number of members
    /// before it. A new member must go before MAX to keep that true, and one put in the middle
    /// shifts the numbers after it.
    /// </summary>
    NONE, SANDBAG, RACE, SURVIVAL, MAX,
}

/// <summary>One row per dungeon, tower, event dungeon or minigame entry.</summary>
public sealed class DungeonGroupTable : KeyedTable<int, DungeonGroupTable.DungeonGroupData>
{
    public sealed class DungeonGroupData
    {
        public int idx;
        public string title;
        public int title_idx;
        public STAGE_CONTENTS_TYPE stage_type;
        public DECK_TYPE deck_type;
        public RANK_TYPE rank_type;
        public PLAY_HISTORY_TYPE play_history_type;
        public UI_NOTIFICATION_TYPE noti_type;
        /// <summary>
        /// Has the same type as the key of FreeRewardTable, so the value can be used there as it
        /// stands.
        /// </summary>
        public FREE_REWARD_TYPE ad_reward;
        public int order;
        public int token_idx;
        /// <summary>
        /// SpecialDungeonRewardTable is keyed and grouped by this number, so rows that share a
        /// stage_group_idx also share their score steps.
        /// </summary>
        public int stage_group_idx;
        public int required_stage_idx;
        /// <summary>
        /// A list of weapon or armour kinds, not of hero numbers; single heroes are listed by
        /// number in event_hero_list.
        /// </summary>
        public List<EQUIP_TYPE> allow_hero_type;
        public List<int> event_hero_list;
        public List<int> event_hero_reward_bonus_list;
        public List<int> event_hero_damage_bonus_list;
        public string image_bg;
        public string image_tab;
        public string spine_type;
        public string explanation;
        public int explanation_idx;
        public string explain_deck;
        public int explain_deck_idx;
        public string boss_name;
        public int boss_name_idx;
        public int target_idx;
        public int target_pos_x;
        public int target_pos_y;
        public int target_display_scale;
        public string target_back_animation;
        public int target_back_pos_x;
        public int target_back_pos_y;
        public string target_front_animation;
        public int target_front_pos_x;
        public int target_front_pos_y;
    }

    protected override int KeyOf(DungeonGroupData row) => row.idx;
}

/// <summary>The steps of each dungeon, grouped by dungeon in table order.</summary>
public sealed class DungeonStepTable : GroupedPairTable<int, int, int, DungeonStepTable.DungeonStepData>
{
    public sealed class DungeonStepData
    {
        public int dungeon_idx;
        public int step;
        public int stage_idx;
    }

    /// <summary>
    /// Steps are counted within a dungeon, so step 1 of dungeons 4 and 5 gives the separate keys
    /// (4, 1) and (5, 1).
    /// </summary>
    protected override (int, int) KeysOf(DungeonStepData row) => (row.dungeon_idx, row.step);

    protected override int GroupOf(DungeonStepData row) => row.dungeon_idx;
}

/// <summary>The infinity towers.</summary>
public sealed class InfinityTowerTable : KeyedTable<int, InfinityTowerTable.InfinityTowerData>
{
    public sealed class InfinityTowerData
    {
        public int idx;
        public int stage_group_idx;
        public string tower_title;
        /// <summary>
        /// Held as text here, whereas DungeonGroupData keeps its list of the same name as
        /// EQUIP_TYPE. Code that handles both has to convert before it compares them.
        /// </summary>
        public List<string> allow_hero_type;
    }

    protected override int KeyOf(InfinityTowerData row) => row.idx;
}

/// <summary>The floors of each tower.</summary>
public sealed class InfinityTowerFloorTable : GroupedPairTable<int, int, int, InfinityTowerFloorTable.InfinityTowerFloorData>
{
    public sealed class InfinityTowerFloorData
    {
        public int infinity_tower_idx;
        public int step;
        public int stage_idx;
    }

    protected override (int, int) KeysOf(InfinityTowerFloorData row) => (row.infinity_tower_idx, row.step);

    /// <summary>
    /// Uses the same number as the first half of the key, so all floors of a tower fall into one
    /// group whatever their step.
    /// </summary>
    protected override int GroupOf(InfinityTowerFloorData row) => row.infinity_tower_idx;
}

/// <summary>The damage-meter challenges.</summary>
public sealed class DamageMeterTable : KeyedTable<int, DamageMeterTable.DamageMeterData>
{
    public sealed class DamageMeterData
    {
        public int idx;
        public DAMAGE_METER_TYPE damage_meter_type;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string banner_text;
    }

    protected override int KeyOf(DamageMeterData row) => row.idx;
}

/// <summary>Reward steps of each damage-meter challenge, grouped in table order.</summary>
public sealed class DamageMeterRewardTable : GroupedPairTable<int, int, int, DamageMeterRewardTable.DamageMeterRewardData>
{
    public sealed class DamageMeterRewardData
    {
        public int damage_meter_idx;
        public int step;
        /// <summary>
        /// A long because damage totals can pass the int limit of 2,147,483,647. Copying it into an
        /// int would lose the high part.
        /// </summary>
        public long target_value;
        public Reward reward;
        public string grade;
    }

    protected override (int, int) KeysOf(DamageMeterRewardData row) => (row.damage_meter_idx, row.step);

    protected override int GroupOf(DamageMeterRewardData row) => row.damage_meter_idx;
}

/// <summary>Score steps of special dungeons, grouped by stage group in table order.</summary>
public sealed class SpecialDungeonRewardTable : GroupedPairTable<int, int, int, SpecialDungeonRewardTable.SpecialDungeonRewardData>
{
    public sealed class SpecialDungeonRewardData
    {
        public int stage_group_idx;
        public int step;
        public int target_score;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The first half is the stage group, not the dungeon. A caller that starts from a
    /// DungeonGroupData row must pass its stage_group_idx, because passing its idx compiles too but
    /// looks up another number.
    /// </summary>
    protected override (int, int) KeysOf(SpecialDungeonRewardData row) => (row.stage_group_idx, row.step);

    protected override int GroupOf(SpecialDungeonRewardData row) => row.stage_group_idx;
}
