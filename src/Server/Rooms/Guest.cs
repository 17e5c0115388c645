using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Somebody in a room or in the town: a connected player, or a made-up one without a connection.</summary>
internal sealed class Guest(NetGamePlayerInfo info, Session? session)
{
    /// <summary>Seconds after which who goes on has probably come to a wall.</summary>
    private const double LongestWay = 4;

    /// <summary>Where it goes, in points a tick; nobody tells of a way again while it stays the same.</summary>
    private Vector2 way;

    private DateTime since;

    public NetGamePlayerInfo Info => info;

    public Session? Session => session;

    /// <summary>Whether its field is built.</summary>
    public bool IsPrepared { get; set; } = session is null;

    /// <summary>Rises with everything that is told of it, so that others can leave out what comes late.</summary>
    public int Moves { get; set; }

    public static Guest Of(Session session, DECK_TYPE deckType) => new(Describe(session.Player!, deckType), session);

    /// <summary>A player with its deck for such battles.</summary>
    public static NetGamePlayerInfo Describe(ServerPlayer player, DECK_TYPE deckType)
    {
        var data = player.Data;
        var info = new NetGamePlayerInfo
        {
            instanceId = data.player.pid,
            uid = data.player.uid,
            name = data.player.name,
            level = data.player.level,
            guild_name = data.player.guild_name,
            guild_mark = data.player.guild_mark,
            portrait_idx = data.player.portrait_idx,
            border_idx = data.player.border_idx,
            title_idx = data.player.title_idx,
        };
        PlayerBuilds.Describe(data, deckType, info);
        return info;
    }

    /// <summary>A made-up player who fights about as well as a real one.</summary>
    public static Guest Companion(int number, NetGamePlayerInfo like, GameServer server)
    {
        var info = new NetGamePlayerInfo { name = Companions.NameOf(number), level = server.Guilds.ProgressOf(number).Level, ready = 1 };
        Companions.Describe(number, like, server.Tables, info);
        info.instanceId = info.pid;
        return new Guest(info, null);
    }

    /// <summary>What clients tell of a place, a way or a skill goes on to others only as the numbers that it should be.</summary>
    public static JsonObject ReadMotion(JsonObject told)
    {
        var motion = new JsonObject();
        foreach (var key in (string[])["position_x", "position_y", "speed", "skillIdx"])
            motion[key] = told.Int(key);
        motion["targetInstanceId"] = told.Long("targetInstanceId");
        foreach (var key in (string[])["direction_x", "direction_y"])
            motion[key] = told.Float(key);
        return motion;
    }

    /// <summary>Lets it go on from there.</summary>
    public void Follow(JsonObject motion, DateTime now)
    {
        (info.position_x, info.position_y) = (motion.Int("position_x"), motion.Int("position_y"));
        way = new Vector2((float)motion["direction_x"]!, (float)motion["direction_y"]!);
        since = now;
    }

    /// <summary>Notes where it should be by now, for who comes only now.</summary>
    public void NotePlace(DateTime now)
    {
        (info.position_x, info.position_y) = FindPlace(now);
        since = now;
    }

    /// <summary>Where it should have come by now, as the server sees the field.</summary>
    public Point FindPlace(DateTime now)
    {
        var walked = (way * (float)(Math.Min((now - since).TotalSeconds, LongestWay) * TickController.BaseFPS)).ToInt().ToServer();
        return way == Vector2.Zero ? new Point(info.position_x, info.position_y) : new Point(info.position_x, info.position_y) + walked;
    }

    /// <param name="known">Of whom the others have heard; afterwards it is everybody who is here.</param>
    public static void TellChanges(List<Guest> known, List<Guest> here, Action<Guest> tellGone, Action<Guest> tellCome)
    {
        known.Except(here).ToList().ForEach(tellGone);
        here.Except(known).ToList().ForEach(tellCome);
        known.Clear();
        known.AddRange(here);
    }

    public void Push(string name, JsonObject push) => session?.Push(name, push);

    public static JsonNode? Write<T>(T value) => JsonSerializer.SerializeToNode(value, NetJson.Options);
}
