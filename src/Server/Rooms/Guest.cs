using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Somebody in a room or in the town: a connected player, or a made-up one without a connection.</summary>
internal sealed class Guest(NetGamePlayerInfo info, Session? session)
{
    public NetGamePlayerInfo Info => info;

    public Session? Session => session;

    /// <summary>Its field is built.</summary>
    public bool IsPrepared { get; set; } = session is null;

    /// <summary>Rises with everything that is told of it, so that others can leave out what comes late.</summary>
    public int Moves { get; set; }

    /// <summary>A player with its deck for such battles.</summary>
    public static Guest Of(Session session, DECK_TYPE deckType)
    {
        var data = session.Player!.Data;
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
        return new Guest(info, session);
    }

    /// <summary>Somebody about as strong as that one.</summary>
    public static Guest Companion(int number, NetGamePlayerInfo like, IReadOnlyList<int> heroes)
    {
        var info = new NetGamePlayerInfo { name = Companions.NameOf(number), level = like.level, ready = 1 };
        Companions.Describe(number, like, heroes, info);
        info.instanceId = info.pid;
        return new Guest(info, null);
    }

    public void Push(string name, JsonObject push) => session?.Push(name, push);

    public static JsonNode? Write<T>(T value) => JsonSerializer.SerializeToNode(value, NetJson.Options);
}
