using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>
/// Values of any type by text key. They are kept as plain JSON, so that later builds can read them, with a checksum: one changed letter may
/// leave a file that reads well and says something else.
/// </summary>
internal sealed class TypedValues
{
    private const string ChecksumKey = "checksum";

    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private readonly Dictionary<string, JsonElement> values;

    public TypedValues() => values = [];

    private TypedValues(Dictionary<string, JsonElement> values) => this.values = values;

    /// <summary>Reads a file. Those of earlier builds, and those that somebody wrote by hand, may do without the checksum.</summary>
    public static TypedValues Parse(byte[] file)
    {
        var values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(file, options) ?? throw new JsonException("It holds nothing.");
        try
        {
            if (!values.Remove(ChecksumKey, out var checksum) || checksum.ValueEquals(ChecksumOf(values)))
                return new TypedValues(values);
        }
        catch (InvalidOperationException exception)
        {
            throw new JsonException("It holds what is no text.", exception);
        }
        throw new JsonException("It is not as it was written.");
    }

    public byte[] ToFile() => JsonSerializer.SerializeToUtf8Bytes(
        new Dictionary<string, JsonElement>(values) { [ChecksumKey] = JsonSerializer.SerializeToElement(ChecksumOf(values)) }, options);

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>Reads a value; an error when it is of another type.</summary>
    public T Get<T>(string key, T fallback) => values.TryGetValue(key, out var value) ? value.Deserialize<T>(options)! : fallback;

    public void Set<T>(string key, T value) => values[key] = JsonSerializer.SerializeToElement(value, options);

    public bool Remove(string key) => values.Remove(key);

    /// <summary>Takes over all values of the others, also in place of its own.</summary>
    public void Take(TypedValues others)
    {
        foreach (var (key, value) in others.values)
            values[key] = value;
    }

    private static string ChecksumOf(Dictionary<string, JsonElement> values) =>
        Convert.ToHexString(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(values, options)));
}
