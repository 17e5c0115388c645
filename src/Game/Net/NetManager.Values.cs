using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Values out of messages. One that is missing is 0, no or empty; one that is something else is an error.</summary>
public sealed partial class NetManager
{
    public static int GetInt32Value(JsonObject source, string key) => Get<int>(source, key);

    public static long GetInt64Value(JsonObject source, string key) => Get<long>(source, key);

    public static float GetSingleValue(JsonObject source, string key) => Get<float>(source, key);

    /// <summary>An object or a list within comes as its text.</summary>
    public static string GetStringValue(JsonObject source, string key) => FindText(source, key) ?? "";

    private static T Get<T>(JsonObject source, string key) where T : struct, IParsable<T> =>
        FindText(source, key) is { } text ? T.Parse(text, CultureInfo.InvariantCulture) : default;

    private static string? FindText(JsonObject source, string key) => source[key] switch
    {
        null => null,
        JsonValue value when value.GetValueKind() == JsonValueKind.String => value.GetValue<string>(),
        var other => other.ToJsonString(NetJson.Options),
    };
}
