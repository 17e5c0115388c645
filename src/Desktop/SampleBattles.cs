using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Battles with other players, for developers: the others are made up.</summary>
internal static class SampleBattles
{
    private const int WarriorsOfGuild = 3;
    private const int BattlesOfWar = 5;
    private const int Ghosts = 5;

    public static void Prepare(GAME_TYPE kind)
    {
        switch (kind)
        {
            case GAME_TYPE.ARENA: PrepareArena(); break;
            case GAME_TYPE.GUILD_WAR: PrepareGuildWar(); break;
            case GAME_TYPE.COOP: PrepareCoop(); break;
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
            var place = number / 2;
            (warrior.battle_order, warrior.battle_formation) = (place / WarriorsOfGuild, place % WarriorsOfGuild);
            GuildWarHandler.ApplyWarPlayers(
                [warrior], [new NetPlayerOverviewData { pid = warrior.pid, name = Companions.NameOf(number) }], isMyGuild: number % 2 == 0);
        }
        EntityGuildWarWorld.Enter(-1);
    }

    private static void PrepareCoop()
    {
        EntityCoopWorld.CoopDungeonIdx = TableManager.Instance.CoopDungeonTableData.Infos[0].idx;
        EntityCoopWorld.Enter([.. Enumerable.Range(0, Ghosts).Select(Make<NetGamePlayerInfo>)]);
    }

    private static T Make<T>(int number) where T : NetPlayerBuild, new()
    {
        var made = new T();
        Companions.Describe(
            number, SampleAccount.Describe(), [.. TableManager.Instance.HeroTableData.Infos.Select(static hero => hero.idx)], made);
        return made;
    }
}
