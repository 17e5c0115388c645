using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Rooms for raids: opening one, finding one, and what happens in it.</summary>
internal sealed class RaidRules
{
    /// <summary>The server on which the rooms are: there is only this one.</summary>
    public const string ServerId = "1";

    /// <summary>The board of older versions, whose scores counted for ever.</summary>
    private const string OldBoard = "raid";

    private const int LongestTitle = 40;
    private const int LongestPassword = 16;

    private readonly GameServer server;
    private readonly MailRules mails;
    private readonly List<RaidRoom> rooms = [];
    private int lastRoom;

    public RaidRules(GameServer server, MailRules mails)
    {
        this.server = server;
        this.mails = mails;
        server.Store.MoveScores(OldBoard, BoardOf(server.Now));
    }

    public IEnumerable<(string, Rule)> All() =>
    [
        ("getRaidInfoList", GetRaidInfoList),
        ("createRaidRoom", CreateRaidRoom),
        ("enterRaidRoom", EnterRaidRoom),
        ("requestRaidRoomState", RequestRaidRoomState),
        ("leaveRoom", Hear((room, pid, _) => room.Leave(pid))),
        ("readyRoomGame", Hear(static (room, pid, ask) => room.SetReady(pid, ask.Int("flag") != 0))),
        ("roomBan", Hear(static (room, pid, ask) => room.Ban(pid, ask.Long("targetPid")))),
        ("finishPrepare", Hear(static (room, pid, _) => room.FinishPrepare(pid))),
        ("roomMove", Hear(static (room, pid, ask) => room.Move(pid, Guest.ReadMotion(ask)))),
        ("roomUseSkill", Hear(static (room, pid, ask) => room.Cast(pid, Guest.ReadMotion(ask)))),
        ("roomDead", Hear(static (room, pid, ask) => room.Fall(pid, Guest.ReadMotion(ask)))),
        ("notifyDamage", Hear(static (room, pid, ask) => room.Hurt(pid, ask.Long("instanceId"), ask.Big("damage")))),
        ("roomPlayerHealth", Hear(static (room, pid, ask) => room.SetHealth(pid, ask.Int("healthPerTenThousand")))),
    ];

    /// <summary>The most damage that a player's party has done in one raid of that day's week.</summary>
    public static string BoardOf(DateTime day) => string.Create(CultureInfo.InvariantCulture, $"raid_{DateUtil.GetWeeks(day)}");

    /// <summary>Keeps a better score, and gives the player's place on the board now.</summary>
    public static int Remember(GameServer server, long pid, BigInteger score)
    {
        var board = BoardOf(server.Now);
        if (score > (server.Store.FindScore(board, pid) ?? 0))
            server.Store.SetScore(board, pid, score);
        return server.Store.FindRank(board, pid);
    }

    /// <summary>Tells the player's room that his connection has ended.</summary>
    public void Leave(long pid) => FindRoom(pid)?.Lose(pid);

    /// <summary>Lets all rooms go on. One that everybody has left must not begin.</summary>
    public void Beat()
    {
        rooms.RemoveAll(static room => room.IsOver);
        rooms.ForEach(static room => room.Beat());
        rooms.RemoveAll(static room => room.IsOver);
    }

    private RaidRoom? FindRoom(long pid) => rooms.Find(room => room.Contains(pid));

    private NetAnswer GetRaidInfoList(Session session, JsonObject ask)
    {
        var (page, count) = ask.Page();
        var open = rooms.FindAll(static room => room.IsOpen);
        return new NetGetRaidInfoList
        {
            resultCode = (int)RESULT_CODE.OK,
            list = [.. open.Skip((page - 1) * count).Take(count).Select(static room => room.Describe())],
            page = page,
            totalPage = Math.Max(1, (open.Count + count - 1) / count),
        };
    }

    private NetAnswer CreateRaidRoom(Session session, JsonObject ask)
    {
        var title = ask.Text("title");
        var password = ask.Text("password");
        if (session.Player is not { } player)
            return Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED);
        if (server.Tables.RaidTableData.FindData(ask.Int("raidAttrIdx")) is not { } raid)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        if (title.Length is 0 or > LongestTitle || !StringFilter.IsLine(title) || password.Length > LongestPassword)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!RaidPeriod.IsOpen(player.Now))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        if (player.Player.level < raid.required_level)
            return Refusal.Because(RESULT_CODE.ERR_DENY);
        var room = new RaidRoom((++lastRoom).ToString(CultureInfo.InvariantCulture), raid, title, password, server, mails);
        rooms.Add(room);
        // Who opens a room is in it, so that it does not end before the first one comes.
        FindRoom(player.Pid)?.Leave(player.Pid);
        room.Enter(session);
        return new NetCreateRaidRoom { resultCode = (int)RESULT_CODE.OK, newRoomId = room.Id, password = password, serverId = ServerId };
    }

    private NetAnswer EnterRaidRoom(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED);
        if (rooms.Find(room => room.Id == ask.Text("roomId")) is not { } room)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        if (!room.HasPassword(ask.Text("password")))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!room.IsOpen && !room.Contains(player.Pid))
            return Refusal.Because(RESULT_CODE.ERR_FULL);
        if (FindRoom(player.Pid) is { } other && other != room)
            other.Leave(player.Pid);
        return room.Enter(session);
    }

    private NetAnswer RequestRaidRoomState(Session session, JsonObject ask)
    {
        if (session.Player is not { } player || FindRoom(player.Pid) is not { } room)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        room.TellState(session);
        return new NetRequestRaidRoomState { resultCode = (int)RESULT_CODE.OK };
    }

    /// <summary>Lets the player's room hear what he tells; nobody waits for an answer.</summary>
    private Rule Hear(Action<RaidRoom, long, JsonObject> act) => (session, ask) =>
    {
        if (session.Player is { } player && FindRoom(player.Pid) is { } room)
            act(room, player.Pid, ask);
        return null;
    };
}
