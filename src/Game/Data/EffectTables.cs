/*
 * Describes what skills do in battle: effects, and the areas, projectiles and followers that go
 * with them. The enums name the choices, the row classes hold the settings, and the four tables
 * key their rows by idx. Rows point to one another by number, for instance a projectile to a
 * follower, while areas and projectiles also carry skill scripts of their own. Nothing is carried
 * out here; the code that runs a skill reads these rows and acts on them. Unset enum fields hold
 * the zero member, which isn't NONE in every enum.
 */
namespace Quellmoor.Game;

/// <summary>Whom an effect meets.</summary>
public enum EFFECT_TARGET_TYPE
{
    /// <summary>
    /// There is no NONE, so a row that leaves its target unset aims at TARGET, the zero value.
    /// </summary>
    TARGET, SELF, MAX,
}

/// <summary>What an effect does.</summary>
public enum EFFECT_TYPE
{
    /// <summary>
    /// DAMAGE is 0, so an effect without a type counts as damage. MAX is 8, the number of real
    /// kinds, and is no kind itself.
    /// </summary>
    DAMAGE, BUFF, DEBUFF, SPAWN, CHANGE_STANCE, PASSIVE, ADD_DAMAGE, DASH, MAX,
}

/// <summary>The kinds of buffs.</summary>
public enum BUFF_TYPE
{
    /// <summary>
    /// The numbers follow the order of the names, from NONE at 0 to ENCHANT_WEAPON at 38, with MAX
    /// at 39. Inserting a name shifts all later ones, which breaks any data that stores the
    /// numbers; renaming one breaks data that stores the names, odd spellings included.
    /// </summary>
    NONE, RESURRECTION, AURA_AREA_EFFECT, SUPER_ARMOR, ATK_UP, ATK_DOWN, DEF_UP, DEF_DOWN, ATK_SPEED_UP, ATK_SPEED_DOWN,
    MOVE_SPEED_UP, MOVE_SPEED_DOWN, CRI_RATE_UP, EVADE_RATE_UP, EVADE_RATIO_DOWN, HP_RECOVERY, HP_RATIO_RECOVERY, MP_RECOVERY,
    MP_RATIO_RECOVERY, HP_RGENARATE_UP, HP_RGENARATE_RATIO_UP, MP_RGENARATE_UP, MP_RGENARATE_RATIO_UP, MP_SHIELD, ACCURACY_DOWN,
    HOLD_MOVE, STUN, GRAB, TELEPORT, ADD_ABILITY, BLACK_HOLE, COOLTIME_RECOVERY, ADD_DAMAGE_IMMUNE, DAMAGE_RATIO_UP,
    CRI_DAMAGE_RATIO_UP, SUPER_CRI_DAMAGE_RATIO_UP, HIDE, CHANGE_ATTACK, ENCHANT_WEAPON, MAX,
}

/// <summary>When an effect takes place.</summary>
public enum EFFECT_ACTIVE_TYPE
{
    /// <summary>
    /// TARGET is 2 here but 0 in EFFECT_TARGET_TYPE. The two enums are separate types, so a cast
    /// between them would change the meaning.
    /// </summary>
    NONE, LINEAR, TARGET, EVEN, EVEN_REVERSE, OFFSET, REVERSE, SEARCH, MAX,
}

/// <summary>What must hold for an effect to take place.</summary>
public enum EFFECT_ACTIVE_OPTION_TYPE
{
    NONE, RANDOM, MULTIPLE, MAX,
}

/// <summary>How an area hits: once, again and again, or when somebody enters.</summary>
public enum AREA_EFFECT_ACTION_TYPE
{
    /// <summary>
    /// NONE is 0, so an area without an action type stays apart from the five real actions, 1 to 5.
    /// </summary>
    NONE, CLAMP, LOOP, DETECT, FIRE, CHAIN, MAX,
}

/// <summary>Whom an area meets.</summary>
public enum AREA_EFFECT_TARGET_TYPE
{
    /// <summary>
    /// Seen from the side of the one who casts, and shared by areas and projectiles. ALLY is 0, so
    /// a row with no target set meets allies, not enemies.
    /// </summary>
    ALLY, ENEMY, RESURRECTION, MAX,
}

/// <summary>Shapes of areas.</summary>
public enum BOX_COLLIDER_TYPE
{
    /// <summary>
    /// CIRCLE is the zero value, so an area without a shape counts as a circle.
    /// </summary>
    CIRCLE, RECT, ARC, ECLIPSE, MAX,
}

/// <summary>How an area moves.</summary>
public enum AREA_EFFECT_MOVE_TYPE
{
    FIX, FOLLOW, PATH_MOVE, HOMING, ROUND, MAX,
}

/// <summary>Where on its way a thing appears.</summary>
public enum PATH_TYPE
{
    NONE, KNOCKBACK, RUSH, SLIDE, HOMERUN, LINEAR, MISSILE, MAX,
}

/// <summary>How a projectile flies.</summary>
public enum PROJECTILE_MOVE_TYPE
{
    /// <summary>
    /// Members are told apart by their exact names: HOMING is 1, HOMING_TARGET 6 and HOMING_SEARCH
    /// 7, each a mode of its own. MAX is 11.
    /// </summary>
    LINEAR, HOMING, AMING, SPIRAL, PARABOLA, BOOMERANG, HOMING_TARGET, HOMING_SEARCH, SPIRAL_2, REVERSE_BOOMERANG, LINEAR_ANGLE,
    MAX,
}

/// <summary>How a projectile's speed changes.</summary>
public enum PROJECTILE_SPEED_TYPE
{
    NONE, ACCEL, MAX,
}

/// <summary>Kinds of followers.</summary>
public enum FOLLOWER_TYPE
{
    /// <summary>
    /// WEAPON is 0 and there is no NONE, so an unset type reads as WEAPON.
    /// </summary>
    WEAPON, LOOP_WEAPON, AUTO_WEAPON, CHARGE_WEAPON, SUMMON, MAX,
}

/// <summary>How a follower moves.</summary>
public enum FOLLOWER_MOVE_TYPE
{
    FIX, CHASE, MAX,
}

/// <summary>What a node of a skill script does.</summary>
public sealed class EffectTable : KeyedTable<int, EffectTable.EffectData>
{
    public sealed class EffectData
    {
        public int idx;
        public int group_idx;
        public EFFECT_TARGET_TYPE target;
        public EFFECT_TYPE effect_type;
        /// <summary>
        /// Stays NONE, the zero value, unless a row sets it, so an effect that is no buff needs no
        /// special entry here.
        /// </summary>
        public BUFF_TYPE buff_type;
        public List<EffectParam> effect_param;
        public List<StatParam> effect_stat_param;
        public List<SKILL_PROPERTY_TYPE> skill_properties;
        public int knockback;
        public int duration_ratio;
        public int loop_count;
        public int loop_delay_ratio;
        public EFFECT_ACTIVE_TYPE active_type;
        public EFFECT_ACTIVE_OPTION_TYPE active_option_type;
        public int visual_effect_idx;
        public int visual_effect_start_idx;
        public int visual_effect_idle_idx;
    }

    /// <summary>
    /// Only idx identifies an effect. The group_idx is plain data to this table, because it derives
    /// from KeyedTable and defines no GroupOf.
    /// </summary>
    protected override int KeyOf(EffectData row) => row.idx;
}

/// <summary>Zones placed on the battlefield by SPAWN effects.</summary>
public sealed class AreaEffectTable : KeyedTable<int, AreaEffectTable.AreaEffectData>
{
    public sealed class AreaEffectData
    {
        public int idx;
        public string prefab_name;
        public AREA_EFFECT_ACTION_TYPE action_type;
        public string start_animation;
        public string update_animation;
        /// <summary>
        /// A YES_NO_TYPE and not a bool, as are the other switches in this row, so code must
        /// compare it with a member instead of testing it directly.
        /// </summary>
        public YES_NO_TYPE update_animation_loop;
        public string finish_animation;
        /// <summary>
        /// The script is held in the row itself, unlike appear_effects and update_effects, which
        /// hold only numbers.
        /// </summary>
        public SkillScript update_script;
        public int first_delay_ratio;
        public int update_delay_ratio;
        public int update_count;
        public int appear_delay_ratio;
        public List<int> appear_effects;
        public List<int> update_effects;
        public string active_animation;
        public SkillScript active_script;
        public int duration_ratio;
        public AREA_EFFECT_TARGET_TYPE target;
        public BOX_COLLIDER_TYPE collider_type;
        public int collider_x;
        public int collider_y;
        public int offset_x;
        public int offset_y;
        public YES_NO_TYPE prefab_scale;
        public YES_NO_TYPE is_import_atk;
        public YES_NO_TYPE apply_direction;
        public AREA_EFFECT_MOVE_TYPE move_type;
        public PATH_TYPE path_type;
        public string parent_bone;
        public int move_param;
        public int height_param;
    }

    protected override int KeyOf(AreaEffectData row) => row.idx;
}

/// <summary>Missiles spawned by SPAWN effects.</summary>
public sealed class ProjectileTable : KeyedTable<int, ProjectileTable.ProjectileData>
{
    public sealed class ProjectileData
    {
        public int idx;
        public string prefab_name;
        public List<string> idle_animation_name;
        /// <summary>
        /// Uses the same enum as areas do, so a new kind of target there concerns projectiles as
        /// well.
        /// </summary>
        public AREA_EFFECT_TARGET_TYPE target;
        public YES_NO_TYPE is_target;
        public int duration_ratio;
        public int random_offset;
        public PROJECTILE_MOVE_TYPE move_type;
        public int min_distance;
        public int max_distance;
        public int height;
        public int multiple_count;
        public int multiple_angle;
        public int collider_radius;
        public YES_NO_TYPE is_enemy_collision_bounce;
        public YES_NO_TYPE is_camera_bounce;
        public YES_NO_TYPE is_system_collision_bounce;
        public YES_NO_TYPE is_import_atk;
        public YES_NO_TYPE prefab_scale;
        public PROJECTILE_SPEED_TYPE move_speed_type;
        public int move_speed_ratio;
        public int action_count;
        public int action_visual_effect_idx;
        public SkillScript active_script;
        public SkillScript passive_script;
        public List<ProjectileScript> projectile_script;
        public YES_NO_TYPE apply_angle;
        public YES_NO_TYPE apply_direction;
        public YES_NO_TYPE apply_isomatric;
        public YES_NO_TYPE is_fire_bone;
        public string bone_name;
        public YES_NO_TYPE is_fire_follower;
        /// <summary>
        /// Names a FollowerTable row by number. Since an unset int is 0, read it together with
        /// is_fire_follower instead of taking 0 as a choice.
        /// </summary>
        public int follower_idx;
        public int create_visual_effect;
        public int target_visual_effect;
    }

    protected override int KeyOf(ProjectileData row) => row.idx;
}

/// <summary>Objects that accompany an actor and from which projectiles can be fired.</summary>
public sealed class FollowerTable : KeyedTable<int, FollowerTable.FollowerData>
{
    public sealed class FollowerData
    {
        public int idx;
        public int group;
        public FOLLOWER_TYPE follower_type;
        public string prefab_name;
        public FOLLOWER_MOVE_TYPE move_type;
        public string bone_name;
        public int offset_x;
        public int offset_y;
        public int order;
    }

    /// <summary>
    /// The key is idx, so followers that share a group remain separate rows, and finding them by
    /// group means going through the rows.
    /// </summary>
    protected override int KeyOf(FollowerData row) => row.idx;
}
