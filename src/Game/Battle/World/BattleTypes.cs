namespace Quellmoor.Game;

/// <summary>The kinds of worlds.</summary>
public enum GAME_TYPE
{
    BATTLE, COSTUME, TOWN, RAID, ARENA, EVENT, COOP, GUILD_WAR, MAX,
}

/// <summary>What is to be won in a stage.</summary>
public enum BATTLE_TYPE
{
    STAGE, BOSS_CHALLENGE, SANDBAG, GUILD_BOSS, DUNGEON, RACE, SURVIVAL, TOTALWAR, PLAYER_GRADE, DEFENSE, MAX,
}
