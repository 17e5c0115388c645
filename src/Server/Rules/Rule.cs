using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Answers one request.</summary>
public delegate NetAnswer? Rule(Session session, JsonObject ask);

/// <summary>Answers a request of somebody who has chosen a player.</summary>
internal delegate NetAnswer PlayerRule(ServerPlayer player, JsonObject ask);

/// <summary>Nothing but the reason why not.</summary>
internal sealed class Refusal : NetAnswer
{
    public static NetAnswer Because(RESULT_CODE reason) => new Refusal { resultCode = (int)reason };
}

/// <summary>What was asked.</summary>
internal static class AskExtensions
{
    public static int Int(this JsonObject ask, string key) => NetManager.GetInt32Value(ask, key);

    public static long Long(this JsonObject ask, string key) => NetManager.GetInt64Value(ask, key);

    public static string Text(this JsonObject ask, string key) => NetManager.GetStringValue(ask, key);
}
