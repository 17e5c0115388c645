using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Answers one request.</summary>
public delegate NetAnswer? Rule(Session session, JsonObject ask);

/// <summary>Answers a request of somebody who has chosen a player.</summary>
internal delegate NetAnswer PlayerRule(ServerPlayer player, JsonObject ask);

/// <summary>An answer that says nothing but why not.</summary>
internal sealed class Refusal : NetAnswer
{
    public static NetAnswer Because(RESULT_CODE reason) => new Refusal { resultCode = (int)reason };
}

/// <summary>A client has sent something else than a number or a text. It hears that, and nobody needs to look into it.</summary>
internal sealed class MalformedRequestException(string key, Exception cause) : Exception($"{key}: {cause.Message}", cause);

/// <summary>What was asked.</summary>
internal static class AskExtensions
{
    public static int Int(this JsonObject ask, string key) => Read(ask, key, NetManager.GetInt32Value);

    public static long Long(this JsonObject ask, string key) => Read(ask, key, NetManager.GetInt64Value);

    public static float Float(this JsonObject ask, string key) => Read(ask, key, static (ask, key) =>
        NetManager.GetSingleValue(ask, key) is var value && float.IsFinite(value) ? value : throw new FormatException("It has no end."));

    /// <summary>
    /// Digits, as battles count them; none when it is something else. Reckoning with endless ones would keep everybody waiting.
    /// </summary>
    public static BigInteger? Big(this JsonObject ask, string key)
    {
        const int MostDigits = 100;
        var text = ask.Text(key);
        return text.Length <= MostDigits && BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    public static string Text(this JsonObject ask, string key) => Read(ask, key, NetManager.GetStringValue);

    /// <summary>Which page of a list is wanted, from 1 on, and how many entries it has.</summary>
    public static (int Page, int Count) Page(this JsonObject ask)
    {
        const int MostPerPage = 20;
        return (Math.Max(1, ask.Int("page")), Math.Clamp(ask.Int("countPerPage"), 1, MostPerPage));
    }

    /// <summary>When something was won that is claimed now, as its client says: today or yesterday. None if that was earlier.</summary>
    public static DateTime? WonAt(this JsonObject ask, DateTime now)
    {
        if (ask.Text(NetManager.WonKey) is not { Length: > 0 } text)
            return now;
        if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var won)
            || won.Date < now.Date.AddDays(-1))
            return null;
        return won < now ? won : now;
    }

    public static List<T> List<T>(this JsonObject ask, string key) where T : struct => Read(ask, key, static (ask, key) =>
        ask[key] is JsonArray list ? list.Select(static entry => entry?.GetValue<T>() ?? throw new FormatException("An entry is empty.")).ToList() : []);

    private static T Read<T>(JsonObject ask, string key, Func<JsonObject, string, T> read)
    {
        try
        {
            return read(ask, key);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidOperationException)
        {
            throw new MalformedRequestException(key, exception);
        }
    }
}
