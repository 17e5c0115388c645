using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The players of an account: choosing one, making the first, and all that it has.</summary>
internal sealed class PlayerRules(GameServer server)
{
    private const int MostPlayers = 1;
    private const int FirstTutorial = 10;

    private const int LastNumberedName = 999;

    /// <summary>Two digits fit behind the first name; a third takes the place of its last letter.</summary>
    private const int LastWholeName = 99;

    /// <summary>The training yard opens before anything pays for it.</summary>
    private const int FirstLesson = 100;

    /// <summary>The number of this server, for those who meet players of others.</summary>
    private const int Group = 1;

    private readonly Amends amends = new(server);
    private readonly TutorialRules missions = new(server);

    public IEnumerable<(string, Rule)> All() =>
    [
        ("listMyPlayers", ListMyPlayers),
        ("createPlayer", CreatePlayer),
        ("loadPlayer", LoadPlayer),
        ("getFullPlayerData", GetFullPlayerData),
    ];

    /// <summary>Makes a player, with what the first day brings.</summary>
    public ServerPlayer Create(long uid, string name, int job)
    {
        var player = server.AddPlayer(NewPlayer(server.Store.CreatePlayer(uid), uid, name, job));
        DayRules.BeginDay(player);
        amends.Begin(player);
        return player;
    }

    private NetAnswer ListMyPlayers(Session session, JsonObject ask)
    {
        if (session.Uid == 0)
            return new NetListMyPlayers { resultCode = (int)RESULT_CODE.ERR_NO_UID };
        var answer = new NetListMyPlayers { resultCode = (int)RESULT_CODE.OK };
        answer.playerList.AddRange(server.Store.PlayersOf(session.Uid).Select(pid => Find(session, pid).Player));
        return answer;
    }

    private NetAnswer CreatePlayer(Session session, JsonObject ask)
    {
        var name = NameRules.Read(ask, "name");
        var job = ask.Int("job");
        if (session.Uid == 0)
            return new NetCreatePlayer { resultCode = (int)RESULT_CODE.ERR_NO_UID };
        if (!Enum.IsDefined((JOB_TYPE)job))
            return new NetCreatePlayer { resultCode = (int)RESULT_CODE.ERR_INVALID_PARAMETER };
        if (!IsFirstName(name) && NameRules.FindFault(server, name) is { } fault)
            return new NetCreatePlayer { resultCode = (int)fault };
        if (server.Store.PlayersOf(session.Uid).Count >= MostPlayers)
            return new NetCreatePlayer { resultCode = (int)RESULT_CODE.ERR_ALREADY_EXIST };
        return new NetCreatePlayer { resultCode = (int)RESULT_CODE.OK, player = Create(session.Uid, Number(name), job).Player };
    }

    /// <summary>Whether the game calls everybody so at first, in its own language; without texts by their number.</summary>
    private bool IsFirstName(string name) => name == LocalizeUtil.Missing(TextId.FIRST_NAME)
        || server.Tables.StringTableData.FindData(TextId.FIRST_NAME) is { } text
            && Enum.GetValues<LANGUAGE_TYPE>().Any(language => text.ToText(language) == name);

    /// <summary>Numbers a name that others have, so that friends who begin together can tell each other apart: the second Warden is Warden2.</summary>
    private string Number(string name) => Enumerable.Range(1, LastNumberedName)
        .Select(number => number == 1 ? name : $"{(number > LastWholeName ? name[..^1] : name)}{number}")
        .FirstOrDefault(free => server.Store.FindPlayer(free) is null) ?? name;

    /// <summary>Lets somebody play. Nobody gets a player of another account.</summary>
    private NetAnswer LoadPlayer(Session session, JsonObject ask)
    {
        var pid = ask.Long("pid");
        if (session.Uid == 0)
            return new NetLoadPlayer { resultCode = (int)RESULT_CODE.ERR_NO_UID };
        if (!server.Store.PlayersOf(session.Uid).Contains(pid))
            return new NetLoadPlayer { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_PLAYER };
        var player = Find(session, pid);
        player.Data.player.last_login_date = server.Now;
        player.Data.player.group_idx = Group;
        // How far stages count may have changed since.
        player.Change(nameof(player), nameof(player.Data.stageClearList));
        DayRules.MendDates(player);
        amends.Make(player);
        AwayRules.Pay(player);
        DayRules.BeginDay(player);
        ErrandRules.Prepare(player);
        missions.CatchUp(player);
        server.Store.NotePlayer(session.Uid, pid);
        session.Player = player;
        return new NetLoadPlayer { resultCode = (int)RESULT_CODE.OK, knowsNumbers = 1 };
    }

    /// <summary>Finds a player. What nobody can play without begins anew where a damaged disk has left neither it nor a copy. All else stays.</summary>
    private ServerPlayer Find(Session session, long pid)
    {
        if (server.FindPlayer(pid) is { Data: { heroList.Count: > 0, heroDeckList.Count: > 0 } } known)
            return known;
        var left = server.Store.Load(pid);
        var fresh = NewPlayer(pid, session.Uid, FirstNameIn(session.Language), (int)JOB_TYPE.MAGE);
        if (left.player.pid == 0)
        {
            left.player = fresh.player;
            left.tutorial_idx = Math.Max(left.tutorial_idx, FirstTutorial);
        }
        if (left.heroList.Count == 0)
            left.heroList = fresh.heroList;
        left.heroDeckList = fresh.heroDeckList;
        return server.AddPlayer(left);
    }

    private string FirstNameIn(LANGUAGE_TYPE language) =>
        server.Tables.StringTableData.FindData(TextId.FIRST_NAME)?.ToText(language) ?? LocalizeUtil.Missing(TextId.FIRST_NAME);

    private static NetAnswer GetFullPlayerData(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return new NetGetFullPlayerData { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        player.Data.resultCode = (int)RESULT_CODE.OK;
        BenefitRules.TellSchedules(session, player.Now);
        return player.Data;
    }

    /// <summary>The heroine alone, before the story has begun.</summary>
    private NetGetFullPlayerData NewPlayer(long pid, long uid, string name, int job)
    {
        var now = server.Now;
        var player = new NetPlayerData
        {
            pid = pid,
            uid = uid,
            name = name,
            job = job,
            level = 1,
            gold = "0",
            exp = "0",
            reg_date = now,
            last_login_date = now,
            last_logout_date = DateTime.UnixEpoch,
            hero_deck_idx = (int)DECK_TYPE.IDLE,
            grade = 1,
            selected_grade = 1,
            training_rank = 1,
            training_point = FirstLesson,
            trait_deck_idx = 1,
            orb_level = 1,
        };
        var heroine = new NetBagData
        {
            serial_code = 1,
            pid = pid,
            type = (int)BAG_TYPE.HERO,
            attr_idx = GameUtil.MAIN_HERO_IDX,
            level = 1,
            rank = 1,
        };
        return new NetGetFullPlayerData
        {
            player = player,
            tutorial_idx = FirstTutorial,
            heroList = [heroine],
            // In the middle of the front: the camera follows her, and so it shows those beside her and whom they fight.
            heroDeckList =
            [
                new NetHeroDeckData { pid = pid, deck_idx = (int)DECK_TYPE.IDLE, leader_index = 1, hero_idx_1 = GameUtil.MAIN_HERO_IDX },
            ],
        };
    }
}
