namespace Quellmoor.Game;

/// <summary>What another player grew, in short: for each system a text with a bracket for each thing.</summary>
public abstract class NetPlayerBuild : NetData
{
    public long pid;
    public int training_rank;
    public int grade;
    public string hero_deck = "";
    public string stat_enhance_list = "";
    public string training_stat_list = "";
    public string collection_list = "";
    public string equipment_list = "";
    public string hero_list = "";
    public string relic_list = "";
    public string hero_equip_list = "";
    public string player_trait = "";
    public string equipment_trait_list = "";
    public string pet_list = "";
    public int pet_idx;
    public string hero_trait_list = "";
    public string orb_equipment_list = "";
    public string growth_list = "";
    public string monster_card_list = "";
    public string potion_list = "";
    public string costume_list = "";
    public string cosmetic_list = "";
    public string cosmetic_equip_list = "";
    public string hero_mastery_list = "";
}

/// <summary>A player against whom others fight in the arena.</summary>
public sealed class NetPlayerSnapshotData : NetPlayerBuild
{
    public long serial_code;
    public string name = "";
    public string guild_name = "";
    public long guild_id;
    public int guild_mark;
    public int level;
    public int job;
    public int group_idx;
    public string battle_point = "";
}

/// <summary>A player in a guild's war.</summary>
public sealed class NetGuildWarPlayerData : NetPlayerBuild
{
    public long match_serial_code;
    public long guild_id;

    /// <summary>The battle in which it fights, then its place there; −1 is none.</summary>
    public int battle_order;

    public int battle_formation;

    /// <summary>1 once it has reported its battles, −1 before.</summary>
    public int result_flag;

    public string battle_point = "";
}

/// <summary>A player in the same room, town or dungeon.</summary>
public sealed class NetGamePlayerInfo : NetPlayerBuild
{
    public long instanceId;

    /// <summary>A place as the server sees the field: twice as high.</summary>
    public int position_x;

    public int position_y;
    public long uid;
    public string name = "";
    public int level;
    public string guild_name = "";
    public int guild_mark;
    public int portrait_idx;
    public int border_idx;
    public int ready;
    public int title_idx;
}

/// <summary>A monster of a raid, which the server owns.</summary>
public sealed class NetGameMonsterInfo : NetData
{
    public long instanceId;

    /// <summary>A place as the battle sees the field, unlike those of players.</summary>
    public int position_x;

    public int position_y;
    public int hp;
    public int attr_idx;
    public int actor_status;
    public int max_hp;
}
