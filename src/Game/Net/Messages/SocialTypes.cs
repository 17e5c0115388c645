namespace Quellmoor.Game;

/// <summary>Why a mail was sent.</summary>
public enum MAIL_TYPE
{
    NORMAL = 1, ADMIN, SERVER_CHECK, PURCHASE_REWARD, COUPON_REWARD, TUTORIAL_REWARD, COMPETITION_REWARD, INVITE_GUILD,
    ARENA_DAILY_REWARD, ARENA_SEASON_REWARD, BAN_GUILD, EVERYDAY_DIAMOND, WORLD_BOSS_REWARD, GUILD_BOSS_REWARD, SANDBAG_RANK_REWARD,
    RACE_RANK_REWARD, SURVIVAL_RANK_REWARD, RAID_RANK_REWARD, AD_REWARD, COOP_RANK_REWARD, COOP_SERVER_RANK_REWARD, OFFLINE_REWARD,
    GUILD_WAR_RANK_REWARD,
}

/// <summary>Who got a mail. One to everybody stays and is marked when it was received.</summary>
public enum MAIL_TARGET_TYPE
{
    PLAYER = 1, COLLECTIVE,
}

/// <summary>What a member may do in its guild; more with a higher number.</summary>
public enum GUILD_ROLE
{
    NONE, SUB_MASTER, MASTER = 99,
}

/// <summary>Who may join a guild.</summary>
public enum GUILD_JOIN_TYPE
{
    FREE, PERMISSION, DENIAL,
}

/// <summary>What became of a wish to join a guild.</summary>
public enum GUILD_JOIN_RESULT
{
    OK, APPLIED,
}

/// <summary>How somebody came to a guild.</summary>
public enum GUILD_INVITATION
{
    NORMAL, INVITED,
}

/// <summary>The boards of guilds.</summary>
public enum GUILD_RANK_TYPE
{
    BOSS, TOTAL_ATK,
}

/// <summary>What an entry on a guild's board tells.</summary>
public enum GUILD_BOARD_TYPE
{
    TEXT_MESSAGE = 1, CREATE, JOIN, LEAVE, APPOINT_ROLE, BAN, JOIN_APPLICATION, SYSTEM_MESSAGE,
}

/// <summary>What the game itself writes there.</summary>
public enum GUILD_BOARD_SYSMSG_TYPE
{
    GUILD_WAR_MATCHED = 1, GUILD_WAR_CANCELLED, GUILD_WAR_BYE,
}
