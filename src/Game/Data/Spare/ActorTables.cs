/*
 * Declares row shapes for actors, skills, character stats and buffs, together with the enums some
 * of their columns use. The class, costume, NPC and player skill tables derive from KeyedTable and
 * hand it an int key by overriding KeyOf, which returns the row's idx. CharacterTable and
 * BuffTable derive straight from DataTable and name no key, although their rows also carry an idx.
 * The rows are plain mutable fields with no initialisers, so a string or list column stays null
 * until something fills it.
 */
namespace Quellmoor.Game;

/// <summary>The people of the town.</summary>
public enum NPC_CATEGORY_TYPE
{
    /// <summary>
    /// The values run from 0 for BLACKSMITH to 7 for PET_TRAINER, then jump to 100 for GUEST, which
    /// makes MAX 101. MAX is therefore not the number of kinds, and a loop from 0 up to it passes
    /// through values that have no name.
    /// </summary>
    BLACKSMITH, ALCHEMIST, FORTUNE_TELLER, TAILOR, MERCHANT, TRADING_AGENT, GODDESS, PET_TRAINER, GUEST = 100, MAX,
}

/// <summary>Kinds of player skills.</summary>
public enum SKILL_TYPE
{
    /// <summary>
    /// Numbering starts at 0, so MAX is 3 and equals the number of real kinds; a new kind has to go
    /// before it to keep that true.
    /// </summary>
    ACTIVE, PASSIVE, UPGRADE_ACTIVE, MAX,
}

/// <summary>How a weapon is aimed.</summary>
public enum WEAPON_AIM_TYPE
{
    DIRECTION, SWING, WAND, BOW, MAX,
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ActorClassTable : KeyedTable<int, ActorClassTable.ActorClassData>
{
    public sealed class ActorClassData
    {
        public int idx;
        public int grade;
        public string prefab;
        public int combat;
        public int hunt;
        public int magic;
        public int holy;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(ActorClassData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ActorCostumeTable : KeyedTable<int, ActorCostumeTable.ActorCostumeData>
{
    public sealed class ActorCostumeData
    {
        public int idx;
        /// <summary>
        /// Each entry is a CostumeParam, whose text constructor takes the equip type from the first
        /// bracket item by enum name and the costume name from the second.
        /// </summary>
        public List<CostumeParam> costumes;
    }

    protected override int KeyOf(ActorCostumeData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class NpcTable : KeyedTable<int, NpcTable.NpcData>
{
    public sealed class NpcData
    {
        public int idx;
        public NPC_CATEGORY_TYPE actor_type;
    }

    protected override int KeyOf(NpcData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class PlayerSkillTable : KeyedTable<int, PlayerSkillTable.PlayerSkillData>
{
    public sealed class PlayerSkillData
    {
        public int idx;
        public string name;
        public SKILL_TYPE skilll_type;
        public int grade;
        public List<int> skills;
        public WEAPON_AIM_TYPE weapon_aim_type;
        public int require_skill_count;
        public List<int> require_skills;
        public List<int> require_player_skills;
        public List<int> disable_skills;
        public List<int> equip_skills;
        public int class_idx;
    }

    /// <summary>
    /// The key is the row's own idx; class_idx and the skill lists are ordinary columns and take no
    /// part in the lookup.
    /// </summary>
    protected override int KeyOf(PlayerSkillData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class CharacterTable : DataTable<CharacterTable.CharacterData>
{
    public sealed class CharacterData
    {
        public int idx;
        /// <summary>
        /// This ratio stands alone, while the stats below come in pairs of a value and its growth
        /// ratio. The last six pairs drop the status_ prefix on the ratio, so status_str goes with
        /// str_growth_ratio.
        /// </summary>
        public int move_speed_ratio;
        public int hp_max;
        public int hp_max_growth_ratio;
        public int mp_max;
        public int mp_max_growth_ratio;
        public int attack_power;
        public int attack_power_growth_ratio;
        public int magic_power;
        public int magic_power_growth_ratio;
        public int attack_defence;
        public int attack_defence_growth_ratio;
        public int magic_defence;
        public int magic_defence_growth_ratio;
        public int status_str;
        public int str_growth_ratio;
        public int status_dex;
        public int dex_growth_ratio;
        public int status_int;
        public int int_growth_ratio;
        public int status_con;
        public int con_growth_ratio;
        public int status_agi;
        public int agi_growth_ratio;
        public int status_wis;
        public int wis_growth_ratio;
    }
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BuffTable : DataTable<BuffTable.BuffData>
{
    public sealed class BuffData
    {
        /// <summary>
        /// An ordinary column here, since the table derives from DataTable and overrides no KeyOf.
        /// </summary>
        public int idx;
        public List<Stat> stats;
        public int frequency;
        public int duration;
    }
}
