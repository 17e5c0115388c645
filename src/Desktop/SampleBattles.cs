/*
 * Tells from the tables which kind of battle a stage holds, and sets up arena and guild war
 * against invented opponents. Each opponent is described after the party that SampleAccount
 * reports, so tables and account must be filled before Prepare runs. KindOf needs only the tables.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Battles with other players, for developers: the others are made up.</summary>
internal static class SampleBattles
{
    private const int WarriorsOfGuild = 3;
    private const int BattlesOfWar = 5;

    /// <summary>How the game fights on a stage.</summary>
    public static BATTLE_TYPE KindOf(int stageIdx)
    {
        var tables = TableManager.Instance;
        // The grade table is asked first: a stage that clears a grade is PLAYER_GRADE, whatever
        // its own type says.
        if (tables.PlayerGradeTableData.Infos.Exists(row => row.clear_stage_idx == stageIdx))
            return BATTLE_TYPE.PLAYER_GRADE;
        var group = tables.DungeonGroupTableData.Infos.Find(row => row.stage_group_idx == tables.StageTableData.FindData(stageIdx)?.stage_group_idx);
        // The first arm that fits wins, so their order matters: a DUNGEON stage whose group has
        // rank SP_DEFENCE becomes DEFENSE, not DUNGEON, and a DAMAGE_METER stage without a group
        // becomes GUILD_BOSS. Null for both falls through to STAGE.
        return (tables.StageTableData.FindData(stageIdx)?.stage_type, group?.rank_type) switch
        {
            (STAGE_TYPE.DAMAGE_METER, RANK_TYPE.SANDBAG) => BATTLE_TYPE.SANDBAG,
            (STAGE_TYPE.DAMAGE_METER, RANK_TYPE.RACE) => BATTLE_TYPE.RACE,
            (STAGE_TYPE.DAMAGE_METER, RANK_TYPE.SURVIVAL) => BATTLE_TYPE.SURVIVAL,
            (STAGE_TYPE.DAMAGE_METER, _) => BATTLE_TYPE.GUILD_BOSS,
            (STAGE_TYPE.TOTAL_WAR, _) => BATTLE_TYPE.TOTALWAR,
            (_, RANK_TYPE.SP_DEFENCE) => BATTLE_TYPE.DEFENSE,
            (STAGE_TYPE.DUNGEON or STAGE_TYPE.EVENT, _) => BATTLE_TYPE.DUNGEON,
            _ => BATTLE_TYPE.STAGE,
        };
    }

    public static void Prepare(GAME_TYPE kind)
    {
        switch (kind)
        {
            case GAME_TYPE.ARENA: PrepareArena(); break;
            case GAME_TYPE.GUILD_WAR: PrepareGuildWar(); break;
            default: break;
        }
    }

    private static void PrepareArena()
    {
        var opponent = Make<NetPlayerSnapshotData>(1);
        var stats = new PlayerStatData(opponent);
        stats.ApplyStats(true);
        EntityArenaWorld.Enter(new Arena.TeamData
        {
            pid = opponent.pid,
            name = Companions.NameOf(1),
            heroDeck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(opponent.hero_deck))!,
            statData = stats,
        });
    }

    private static void PrepareGuildWar()
    {
        for (var number = 0; number < 2 * WarriorsOfGuild * BattlesOfWar; number++)
        {
            var warrior = Make<NetGuildWarPlayerData>(number);
            // Even numbers fight for the player's guild and odd ones for the other, and two
            // neighbours share a place. Number 7 gives place 3, which is battle 1, formation 0.
            // The 30 numbers thus fill 5 battles with 3 warriors a side.
            var place = number / 2;
            (warrior.battle_order, warrior.battle_formation) = (place / WarriorsOfGuild, place % WarriorsOfGuild);
            GuildWarHandler.ApplyWarPlayers(
                [warrior], [new NetPlayerOverviewData { pid = warrior.pid, name = Companions.NameOf(number) }], isMyGuild: number % 2 == 0);
        }
        EntityGuildWarWorld.Enter(-1);
    }

    private static T Make<T>(int number) where T : NetPlayerBuild, new()
    {
        var made = new T();
        Companions.Describe(
            number, SampleAccount.Describe(), [.. TableManager.Instance.HeroTableData.Infos.Select(static hero => hero.idx)], made);
        return made;
    }
}
