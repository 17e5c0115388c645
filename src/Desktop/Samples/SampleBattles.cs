/*
 * Works out the battle type of a stage and sets up arena, guild war, coop, raid and town with
 * invented players. SampleAccount calls Prepare once the user's data and stage are set and before
 * the main scene begins; Prepare then hands the made-up players to the world of that kind. They
 * are modelled on the user's current party, so that party has to exist first. The raid alone also
 * needs a routine that starts it later.
 */
using System.Collections;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Battles with other players, for developers: the others are made up.</summary>
internal static class SampleBattles
{
    private const int WarriorsOfGuild = 3;
    private const int BattlesOfWar = 5;
    private const int Ghosts = 5;
    /// <summary>
    /// Multiplied by a companion's strength to give his power. It is long because a strength of 100
    /// already makes 3,000,000,000, more than an int holds.
    /// </summary>
    private const long PowerOfHundredth = 30_000_000;
    /// <summary>
    /// The pid under which the user plays in arena, guild war, raid and town. In the raid his entry
    /// in the list of players carries it too, so both must stay equal.
    /// </summary>
    private const long Me = 7;

    /// <summary>Finds how the game fights on a stage.</summary>
    public static BATTLE_TYPE KindOf(int stageIdx)
    {
        var tables = TableManager.Instance;
        // Comes before the types below, so a stage that clears a grade is PLAYER_GRADE even if it
        // is also a dungeon.
        if (tables.PlayerGradeTableData.Infos.Exists(row => row.clear_stage_idx == stageIdx))
            return BATTLE_TYPE.PLAYER_GRADE;
        var group = tables.DungeonGroupTableData.Infos.Find(row => row.stage_group_idx == tables.StageTableData.FindData(stageIdx)?.stage_group_idx);
        // Read from top to bottom, special cases before general ones. DAMAGE_METER with a rank not
        // named here, or with no group, ends as GUILD_BOSS; SP_DEFENCE must stand above DUNGEON,
        // or a dungeon of that rank would lose its DEFENSE.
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
        // A kind without a case does nothing here, and the caller goes on with the stage it has
        // set.
        switch (kind)
        {
            case GAME_TYPE.ARENA: PrepareArena(); break;
            case GAME_TYPE.GUILD_WAR: PrepareGuildWar(); break;
            case GAME_TYPE.COOP: PrepareCoop(); break;
            case GAME_TYPE.RAID: PrepareRaid(); break;
            case GAME_TYPE.TOWN: PrepareTown(); break;
        }
    }

    /// <summary>Makes up two guilds and arranges them for five battles.</summary>
    public static void FillGuildWar()
    {
        for (var number = 0; number < 2 * WarriorsOfGuild * BattlesOfWar; number++)
        {
            var warrior = Make<NetGuildWarPlayerData>(number);
            // Two neighbouring numbers share a place, one for each guild. Number 17 gives place 8:
            // battle 2, formation 2, in the other guild, as 17 is odd. Numbers 0 to 29 leave no
            // place empty.
            var place = number / 2;
            warrior.battle_order = place / WarriorsOfGuild;
            warrior.battle_formation = place % WarriorsOfGuild;
            warrior.battle_point = $"{Companions.StrengthOf(number) * PowerOfHundredth}";
            var overview = new NetPlayerOverviewData
            {
                pid = warrior.pid,
                name = Companions.NameOf(number),
                portrait_idx = Companions.PortraitOf(number, TableManager.Instance),
                border_idx = GameUtil.DEFAULT_BORDER_IDX,
                total_atk = warrior.battle_point,
            };
            GuildWarHandler.ApplyWarPlayers([warrior], [overview], isMyGuild: number % 2 == 0);
        }
    }

    /// <summary>
    /// Builds a player from a number and the user's party. The party is read anew on each call, so
    /// a change of deck or stats shows in whoever is made afterwards.
    /// </summary>
    public static T Make<T>(int number) where T : NetPlayerBuild, new()
    {
        var made = new T();
        Companions.Describe(number, SampleAccount.Describe(), TableManager.Instance, made);
        return made;
    }

    private static NetGamePlayerInfo MakeGuest(int number)
    {
        var guest = Make<NetGamePlayerInfo>(number);
        guest.name = Companions.NameOf(number);
        return guest;
    }

    private static void PrepareArena()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = Me, name = "Ria" });
        var opponent = Make<NetPlayerSnapshotData>(1);
        // Replaces the deck with that of the user, so both sides field the same heroes. It must
        // happen before DeckTeam reads the opponent.
        opponent.hero_deck = SampleAccount.Describe().hero_deck;
        var team = DeckTeam.Of(opponent, Companions.NameOf(1), TEAM_TYPE.B, HERO_SPAWN_TYPE.ARENA);
        EntityArenaWorld.Enter(new Arena.TeamData
        {
            pid = team.Pid,
            name = team.Name,
            portrait_idx = Companions.PortraitOf(1, TableManager.Instance),
            power = Companions.StrengthOf(1) * PowerOfHundredth,
            heroDeck = team.Deck!,
            statData = team.Stats,
        });
    }

    private static void PrepareGuildWar()
    {
        // The user belongs to guild 1, the first of the two in the match data below. Its pid lists
        // stay empty; FillGuildWar brings the warriors one by one.
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = Me, name = "Ria", guild_id = 1 });
        GuildWarHandler.OnReceiveGuildWarGetMatchData(new NetGuildWarGetMatchData
        {
            resultCode = (int)RESULT_CODE.OK,
            guildList = [new NetGuildData { guild_id = 1, name = "Lanterns", mark = 1 }, new NetGuildData { guild_id = 2, name = "Tidewatch", mark = 2 }],
            pidList1 = [],
            pidList2 = [],
        });
        FillGuildWar();
        EntityGuildWarWorld.Enter(-1);
    }

    private static void PrepareCoop()
    {
        EntityCoopWorld.CoopDungeonIdx = TableManager.Instance.CoopDungeonTableData.Infos[0].idx;
        var others = Enumerable.Range(0, Ghosts).Select(MakeGuest).ToList();
        // Makes the first guest a friend, so that at least one of the party is no stranger.
        FriendUtil.ApproveFriend(others[0].pid, others[0].name);
        EntityCoopWorld.Enter(others);
    }

    private static void PrepareRaid()
    {
        const int Boss = 35001;
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = Me, name = "Ria" });
        var me = new NetGamePlayerInfo { pid = Me, hero_deck = SampleAccount.Describe().hero_deck };
        EntityRaidWorld.playerInfoList = [me, .. Enumerable.Range(0, Ghosts).Select(MakeGuest)];
        // Places the six players in pairs, one above and one below, each pair 130 further left:
        // the first two at x -150, the last two at -410, with y 180 for even and -180 for odd
        // places. The user is entry 0.
        for (var i = 0; i < EntityRaidWorld.playerInfoList.Count; i++)
            (EntityRaidWorld.playerInfoList[i].position_x, EntityRaidWorld.playerInfoList[i].position_y) = (-150 - i / 2 * 130, i % 2 == 0 ? 180 : -180);
        // The boss stands to the right of all players and begins with full hit points, at the
        // highest number an int can hold.
        EntityRaidWorld.monsterInfoList =
            [new NetGameMonsterInfo { instanceId = 1, attr_idx = Boss, actor_status = Boss, position_x = 310, hp = int.MaxValue, max_hp = int.MaxValue }];
        EntityRaidWorld.Enter(1);
        // The start has to wait for the world, so it is left to a routine instead of being called
        // right after Enter.
        CoroutineManager.Instance.StartRoutine(StartRaid());
    }

    /// <summary>Begins the raid: there is no server that would say when.</summary>
    private static IEnumerator StartRaid()
    {
        // Looks again at each step of the routine until the raid is the current world and the game
        // is playing. A missing GM.Instance counts as not playing yet, since null is not true.
        while (GM.GetWorld<EntityRaidWorld>() is null || GM.Instance?.IsPlay() != true)
            yield return null;
        GM.GetWorld<EntityRaidWorld>()!.OnStart();
    }

    private static void PrepareTown()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { pid = Me, name = "Ria" });
        EntityTownWorld.Enter(new Point(200, 1500));
        for (var i = 0; i < Ghosts; i++)
        {
            // Spreads the guests around the point of entry: x goes from -400 to 280 in steps of
            // 170, while y repeats 1200, 1400, 1600, so that guest 3 is back at 1200.
            var other = MakeGuest(i);
            (other.position_x, other.position_y) = (-400 + 170 * i, 1200 + 200 * (i % 3));
            EntityTownWorld.ReservePlayer(other);
        }
    }
}
