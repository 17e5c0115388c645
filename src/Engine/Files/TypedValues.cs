using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>Values of any type by text key. They are kept as plain JSON, so that later builds can read them.</summary>
internal sealed class TypedValues
{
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

    public static TypedValues Parse(byte[] file) =>
        new(JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(file, options) ?? throw new JsonException("It holds nothing."));

    public byte[] ToFile() => JsonSerializer.SerializeToUtf8Bytes(values, options);

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>An error when the value is of another type.</summary>
    public T Get<T>(string key, T fallback) => values.TryGetValue(key, out var value) ? value.Deserialize<T>(options)! : fallback;

    public void Set<T>(string key, T value) => values[key] = JsonSerializer.SerializeToElement(value, options);

    public bool Remove(string key) => values.Remove(key);
}
