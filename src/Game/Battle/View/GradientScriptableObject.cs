namespace Quellmoor.Game;

/// <summary>Colours that follow each other, one a tick.</summary>
public sealed record ColorGradient(string Name, IReadOnlyList<Color> Colors);

/// <summary>Gradients by name. The file has a line for each: its name, then its colours.</summary>
public sealed class GradientScriptableObject : DataAsset
{
    private readonly List<ColorGradient> _gradients = [];

    static GradientScriptableObject() => AssetKinds.Add(Read, ".gradients");

    /// <summary>The colours of fighters and of those who were just hit.</summary>
    public static GradientScriptableObject? HitTint => Resources.Load<GradientScriptableObject>("ScriptableObject/GradientHitTint");

    public ColorGradient? FindByName(string name) => _gradients.Find(gradient => gradient.Name == name);

    private static GradientScriptableObject Read(AssetFile file)
    {
        using var reader = new StreamReader(file.Open());
        var asset = new GradientScriptableObject();
        while (reader.ReadLine() is { } line)
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, .. var colors] && name != "#")
                asset._gradients.Add(new ColorGradient(name, Array.ConvertAll(colors, ReadColor)));
        }
        return asset;
    }

    private static Color ReadColor(string code) =>
        Color.TryParse(code, out var color) ? color : throw new FormatException($"{code} is no colour.");
}
