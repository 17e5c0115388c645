using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The town: everybody who is there sees the others walk. Some made-up people always stroll about.</summary>
internal sealed class TownRules(GameServer server)
{
    private const int Town = 1;
    private const int People = 8;
    private const string ChannelName = "town";

    private readonly List<Guest> guests = [];
    private readonly List<Stroller> strollers = [];

    public IEnumerable<(string, Rule)> All() => [("enterWorld", EnterWorld), ("leaveWorld", LeaveWorld), ("movePlayer", MovePlayer)];

    public void Leave(long pid)
    {
        if (guests.RemoveAll(guest => guest.Info.pid == pid) == 0)
            return;
        Tell("worldPlayerLeave", new JsonObject { ["pid"] = pid });
        if (guests.Count == 0)
            strollers.Clear();
    }

    public void Beat()
    {
        foreach (var stroller in strollers)
        {
            if (stroller.Walk(server.Now) is { } move)
                Tell("worldPlayerMove", move);
        }
    }

    private NetAnswer EnterWorld(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED);
        if (ask.Int("worldIdx") != Town)
            return Refusal.Because(RESULT_CODE.ERR_DENY);
        Leave(player.Pid);
        var guest = Guest.Of(session, (DECK_TYPE)player.Player.hero_deck_idx);
        (guest.Info.position_x, guest.Info.position_y) = (ask.Int("position_x"), ask.Int("position_y"));
        if (strollers.Count == 0)
            strollers.AddRange(Enumerable.Range(0, People).Select(number => new Stroller(number, guest.Info, server)));
        guests.ForEach(other => other.NotePlace(server.Now));
        foreach (var other in guests.Select(static other => other.Info).Concat(strollers.Select(static stroller => stroller.Info)))
            guest.Push("worldPlayerEnter", new JsonObject { ["playerData"] = Guest.Write(other) });
        Tell("worldPlayerEnter", new JsonObject { ["playerData"] = Guest.Write(guest.Info) });
        guests.Add(guest);
        return new NetEnterWorld { resultCode = (int)RESULT_CODE.OK, channelName = ChannelName };
    }

    private NetAnswer? LeaveWorld(Session session, JsonObject ask)
    {
        if (session.Player is { } player)
            Leave(player.Pid);
        return null;
    }

    private NetAnswer? MovePlayer(Session session, JsonObject ask)
    {
        if (session.Player is not { } player || guests.Find(guest => guest.Info.pid == player.Pid) is not { } walker)
            return null;
        var move = Guest.ReadMotion(ask);
        walker.Follow(move, server.Now);
        move["pid"] = player.Pid;
        Tell("worldPlayerMove", move, except: player.Pid);
        return null;
    }

    private void Tell(string name, JsonObject push, long except = 0)
    {
        foreach (var guest in guests)
        {
            if (guest.Info.pid != except)
                guest.Push(name, push);
        }
    }
}
