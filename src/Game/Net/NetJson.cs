/*
 * Sets how messages become JSON and back, with converters for texts, dates and records of mixed
 * kinds. Parse turns bytes into a tree and refuses a name that stands there twice, while Options
 * steers the serializer, which picks a converter by the declared type. Dates within records and
 * those written by hand, such as the one NetManager adds to a claim, both go through ToText and so
 * look the same.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Quellmoor.Game;

/// <summary>How records travel: each field under its own name, times in UTC. A number may come as text, and a text as a number.</summary>
public static class NetJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new DateConverter(), new RecordConverter(), new TextConverter() },
    };

    // A name that stands there twice would be found only when somebody looks at it.
    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>An error when it is no object.</summary>
    public static JsonObject Parse(ReadOnlySpan<byte> text) =>
        JsonNode.Parse(text, documentOptions: strict) as JsonObject ?? throw new JsonException("There is no object.");

    /// <summary>
    /// A time without a zone counts as UTC, and one with an offset is converted: 12:00+02:00 gives
    /// 10:00.
    /// </summary>
    public static DateTime ParseDate(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>
    /// The Z is a plain letter here and converts nothing, so the date has to be in UTC already.
    /// </summary>
    public static string ToText(DateTime date) => date.ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);

    private sealed class TextConverter : JsonConverter<string>
    {
        /// <summary>
        /// The raw text keeps a number's digits as they were sent: 1.50 becomes "1.50", not "1.5".
        /// </summary>
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? JsonElement.ParseValue(ref reader).GetRawText() : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    private sealed class DateConverter : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            try
            {
                return ParseDate(reader.GetString() ?? "");
            }
            catch (FormatException exception)
            {
                // Turned into what the serializer throws for other bad JSON, so that one catch
                // covers both.
                throw new JsonException(exception.Message);
            }
        }

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(ToText(value));
    }

    /// <summary>For lists with records of several kinds, which say what they are. Those that nobody needs are none.</summary>
    private sealed class RecordConverter : JsonConverter<NetData>
    {
        public override NetData? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // Takes the whole value from the reader even if its kind gives null, or the serializer
            // could not go on behind it.
            using var record = JsonDocument.ParseValue(ref reader);
            // A kind that is missing or comes as text counts as NONE and gives null below.
            var kind = record.RootElement.TryGetProperty(nameof(NetData._type), out var number) && number.ValueKind == JsonValueKind.Number
                ? (NET_DATA_TYPE)number.GetInt32() : NET_DATA_TYPE.NONE;
            return kind switch
            {
                NET_DATA_TYPE.BAG => record.Deserialize<NetBagData>(options),
                NET_DATA_TYPE.BENEFIT => record.Deserialize<NetBenefitData>(options),
                NET_DATA_TYPE.PURCHASE_EVENT => record.Deserialize<NetPurchaseEventData>(options),
                _ => null,
            };
        }

        /// <summary>
        /// The declared type would lead back into this converter without end; the converter does
        /// not serve derived types.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, NetData value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value, value.GetType(), options);
    }
}
