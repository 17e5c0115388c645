using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quellmoor.Characters;

// What the game reads. x to the right, y up, degrees counter-clockwise, seconds. FORMAT.md describes the files.
public sealed record Bone(string Name, string? Parent, float X, float Y, float Rotation);
public sealed record Slot(string Name, string Bone, string? Picture);
public sealed record Key([property: JsonPropertyName("t")] float Time, [property: JsonPropertyName("v")] float Value);

public sealed record Channel(string Target, string Property, string Curve, Key[] Keys)
{
    public float At(float time)
    {
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        if (time >= Keys[^1].Time)
            return Keys[^1].Value;
        int i = 1;
        while (Keys[i].Time < time)
            i++;
        var (from, to) = (Keys[i - 1], Keys[i]);
        float u = (time - from.Time) / (to.Time - from.Time);
        if (Curve == "smooth")
            u = u * u * (3 - 2 * u);
        return from.Value + (to.Value - from.Value) * u;
    }
}

public sealed record Swap(string Slot, float Time, string? Picture);
public sealed record Animation(float Duration, bool Loop, float Speed, List<Channel> Channels, List<Swap> Swaps);
public sealed record Skeleton(string Name, List<Bone> Bones, List<Slot> Slots, Dictionary<string, Animation> Animations);

/// <summary>A picture of a figure: its middle relative to the slot's bone, and its size, in units of the skeleton.</summary>
public sealed record Region(string Picture, float X, float Y, float Width, float Height);

/// <summary>A figure: the skeleton that moves it and its pictures by slot and name.</summary>
public sealed record Figure(
    string Name, string Kind, string Skeleton, float Size, Dictionary<string, Dictionary<string, Region>> Slots, string? Light = null);

public static class Files
{
    public static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new TwoDecimals() },
    };

    private sealed class TwoDecimals : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader r, Type t, JsonSerializerOptions o) => r.GetSingle();

        public override void Write(Utf8JsonWriter w, float v, JsonSerializerOptions o) =>
            w.WriteRawValue((MathF.Round(v, 2) + 0f).ToString("0.##", CultureInfo.InvariantCulture));
    }
}
