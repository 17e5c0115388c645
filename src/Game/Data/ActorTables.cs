namespace Quellmoor.Game;

/// <summary>The kinds of fighters.</summary>
public enum ACTOR_TYPE
{
    PLAYER, HERO, MONSTER, BOSS, PROP, MINION, FOLLOWER, ELITE, FENCE, TURRET, SANDBAG, PET, GUILD_BOSS, MAX,
}

/// <summary>Kinds of bodies.</summary>
public enum ACTOR_PREFAB_TYPE
{
    HUMAN, CREATURE, OBJECT, MAX,
}

/// <summary>How a fighter looks for enemies.</summary>
public enum TARGET_SEARCH_TYPE
{
    FIND_ENEMY, AUTO_TARGET, RUSH_TARGET, MAX,
}

/// <summary>How a fighter moves.</summary>
public enum MOVE_TYPE
{
    GROUND, FLIGHT, PROJECTILE, FOLLOW_OWNER, MAX,
}

/// <summary>Whom a skill is for.</summary>
public enum SKILL_TARGET_TYPE
{
    NONE, ENEMY, ALLY, SELF, ALLY_HEAL, ALLY_RES, MAX,
}

/// <summary>How far a skill reaches.</summary>
public enum SKILL_RANGE_TYPE
{
    NONE, MELEE, RANGE, MAX,
}

/// <summary>Whether its user stands still meanwhile.</summary>
public enum SKILL_MOVE_TYPE
{
    STOP, NON_STOP, TARGET_MOVE, MAX,
}

/// <summary>Who lets a skill go.</summary>
public enum SKILL_ACTIVE_TYPE
{
    AUTO, MANUAL, DASH, ATTACK, MAX,
}

/// <summary>When an ability acts.</summary>
public enum ABILITY_ACTIVE_TRIGGER_TYPE
{
    NONE, ALWAYS, DEAL_DAMAGE, TAKEN_DAMAGE, TIMER, MAX,
}

/// <summary>What an ability changes.</summary>
public enum ABILITY_TARGET_TYPE
{
    NONE, SUB_STAT, ACTOR, PROJECTILE, AREA_EFFECT, SKILL, EFFECT, MAX,
}

/// <summary>What a passive ability does to a hit.</summary>
public enum PASSIVE_ABILITY_TYPE
{
    NONE, INSTANT_KILL, PERFECT_GUARD, EXTRA_DAMAGE, NO_COOLDOWN, HEAL_RATIO,
}

/// <summary>The two sides of a fight.</summary>
public enum TEAM_TYPE
{
    A, B, SYSTEM, MAX,
}

/// <summary>
/// One row per actor that can appear in a battle or in a character view: the heroine, heroes, monsters, bosses, props, fences,
/// minions, turrets and pets.
/// </summary>
public sealed class ActorTable : KeyedTable<int, ActorTable.ActorData>
{
    public sealed class ActorData
    {
        public int idx;
        public ACTOR_TYPE actor_type;
        public string prefab;
        public ACTOR_PREFAB_TYPE prefab_type;
        public string name;
        public int name_idx;
        public STAT_CATEGORY_TYPE stat_type;
        public int status_idx;
        public YES_NO_TYPE is_move;
        public YES_NO_TYPE is_turn;
        public YES_NO_TYPE is_immune_knockback;
        public YES_NO_TYPE is_battle_target;
        public List<Stat> weighted_ratio_stats;
        public List<int> attack_skills;
        public TARGET_SEARCH_TYPE target_search_type;
        public List<SkillTrigger> skill_triggers;
        public YES_NO_TYPE is_start_cooltime;
        public List<int> passive_skills;
        public List<int> skill_sequence;
        public int size;
        public int scale_ratio;
        public int collider_radius;
        public YES_NO_TYPE is_center_collider;
        public int collider_mass;
        public int height;
        public int aggro_radius;
        public MOVE_TYPE move_type;
        public int duration_ratio;
        public int costume_idx;
        public int order;
        public string footstep_auido;
        public string damage_audio;
        public string death_auido;
        public int portrait_id;
        public string shader_name;
        public List<DamageModifier> damage_modifiers;
        public int focus_camera_effect_Idx;
        public int focus_duration;
        public string focus_bone;
        public int focus_offset_y;
        public int slow_offset_y;
    }

    protected override int KeyOf(ActorData row) => row.idx;
}

/// <summary>Level curves of an actor's stats; an actor is created with a status key and a level.</summary>
public sealed class ActorStatusTable : KeyedTable<int, ActorStatusTable.ActorStatusData>
{
    public sealed class ActorStatusData
    {
        public int idx;
        public StatParam stat_0;
        public StatParam stat_1;
        public StatParam stat_2;
        public StatParam stat_3;
        public StatParam stat_4;
        public StatParam stat_5;
        public StatParam stat_6;
        public StatParam stat_7;
        public StatParam stat_8;
        public StatParam stat_9;
        public StatParam stat_10;
        public StatParam stat_11;
        public StatParam stat_12;
        public StatParam stat_13;
        public List<DamageModifier> damage_modifiers;
        public YES_NO_TYPE is_invincible;
    }

    protected override int KeyOf(ActorStatusData row) => row.idx;
}

/// <summary>Every skill: basic attacks, active and manual skills, dashes, passives and the skills that abilities cast.</summary>
public sealed class SkillTable : KeyedTable<int, SkillTable.SkillData>
{
    public sealed class SkillData
    {
        public int idx;
        public int group_idx;
        public int next_skill;
        public int active;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public SKILL_TARGET_TYPE target;
        public int follower_idx;
        public string animation;
        public int duration;
        public int event_frame_ratio;
        public SkillScript active_effect_idx;
        public List<Stat> passive_stats;
        public SKILL_RANGE_TYPE range_type;
        public YES_NO_TYPE apply_animation;
        public SKILL_MOVE_TYPE move_type;
        public YES_NO_TYPE loop_animation;
        public YES_NO_TYPE apply_attack_speed;
        public int active_target_range;
        public int active_target_max;
        public YES_NO_TYPE active_target_repeat;
        public SKILL_ACTIVE_TYPE active_type;
        public int active_cooltime_ratio;
        public int start_cooltime_ratio;
        public YES_NO_TYPE apply_global_cooldown;
        public int visual_effect_idx;
        public List<string> cast_sound;
        public List<int> cast_yell;
        public SkillCameraShakeParam camera_shake;
    }

    protected override int KeyOf(SkillData row) => row.idx;
}

/// <summary>Abilities that change sub-stats or modify actors, projectiles, area effects, skills and effects, or cast skills.</summary>
public sealed class AbilityTable : KeyedTable<int, AbilityTable.AbilityData>
{
    public sealed class AbilityData
    {
        public int idx;
        public int grade;
        public ABILITY_ACTIVE_TRIGGER_TYPE active_trigger;
        public ValueParam active_ratio_param;
        public int cooldown_ratio;
        public ABILITY_TARGET_TYPE target_type;
        public List<int> table_targets;
        public AbilityParam param;
        public SubStatParam sub_param;
        public int battle_point;
        public string name;
        public string description;
    }

    protected override int KeyOf(AbilityData row) => row.idx;
}

/// <summary>Chances that a hit is changed.</summary>
public sealed class PassiveAbilityTable : KeyedTable<int, PassiveAbilityTable.PassiveAbilityData>
{
    public sealed class PassiveAbilityData
    {
        public int idx;
        public PASSIVE_ABILITY_TYPE passive_ability_type;
        public SKILL_PROPERTY_TYPE target_type;
        public int active_ratio;
        public int value_ratio;
    }

    protected override int KeyOf(PassiveAbilityData row) => row.idx;
}
