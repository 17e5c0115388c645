using System.Globalization;

namespace Quellmoor.Game;

/// <summary>A way through colours: what is hit flashes along it.</summary>
public sealed record ColorGradient(string Name, IReadOnlyList<(float Time, Color Color)> Keys)
{
    /// <summary>From 0 to 1; beyond the ends the colours stay.</summary>
    public Color Evaluate(float time)
    {
        for (var i = 1; i < Keys.Count; i++)
        {
            var (from, to) = (Keys[i - 1], Keys[i]);
            if (time < to.Time)
                return Color.Lerp(from.Color, to.Color, Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1));
        }
        return Keys[^1].Color;
    }
}

/// <summary>Gradients by name. The file has a line for each: its name, then times with their colours.</summary>
public sealed class GradientScriptableObject : DataAsset
{
    private readonly List<ColorGradient> gradients = [];

    static GradientScriptableObject() => AssetKinds.Add(Read, ".gradients");

    /// <summary>The colours of fighters and of those who were just hit.</summary>
    public static GradientScriptableObject? HitTint => Resources.Load<GradientScriptableObject>("ScriptableObject/GradientHitTint");

    public ColorGradient? FindByName(string name) => gradients.Find(gradient => gradient.Name == name);

    private static GradientScriptableObject Read(AssetFile file)
    {
        using var reader = new StreamReader(file.Open());
        var asset = new GradientScriptableObject();
        while (reader.ReadLine() is { } line)
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, .. var keys] && name != "#")
                asset.gradients.Add(new ColorGradient(name, Array.ConvertAll(keys, ReadKey)));
        }
        return asset;
    }

    private static (float, Color) ReadKey(string key) =>
        key.Split(':') is [var time, var code] && Color.TryParse(code, out var color)
            ? (float.Parse(time, CultureInfo.InvariantCulture), color)
            : throw new FormatException($"{key} is no time with a colour.");
}
