using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>How a cloud of particles behaves. Written as a text file: a line for each field, its name first, then one or two numbers.</summary>
public sealed class ParticleData : DataAsset
{
    private static readonly Dictionary<string, ParticleData?> loaded = [];

    /// <summary>The picture of each particle.</summary>
    public string Sprite = "glow";

    /// <summary>How many begin at once.</summary>
    public float Burst;

    /// <summary>How many begin in a second while it lasts.</summary>
    public float Rate;

    /// <summary>For how many seconds new ones begin; 0 goes on for ever.</summary>
    public float Duration;

    // Pairs are the least and the most, from which each particle draws its own.
    public Vector2 Life = new(1);
    public Vector2 Speed;
    public Vector2 Angle = new(0, 360);
    public Vector2 Size = new(40);
    public Vector2 Spin;

    /// <summary>The box in which particles begin, in points.</summary>
    public Vector2 Area;

    /// <summary>How their speed changes, in points a second, each second.</summary>
    public Vector2 Gravity;

    /// <summary>What is left of the speed after a second.</summary>
    public float Drag = 1;

    /// <summary>The size at the end, as a share of that at the start.</summary>
    public float Growth = 1;

    public Color From = Color.White;
    public Color To = new(1, 1, 1, 0);

    /// <summary>They add light instead of covering.</summary>
    public bool Additive;

    /// <summary>Finds a cloud by its name; none, with a line in the log, when there is no such file or it cannot be read.</summary>
    public static ParticleData? Find(string name)
    {
        if (loaded.TryGetValue(name, out var data))
            return data;
        if (Assets.Open($"particles/{name}.txt") is not { } stream)
        {
            Log.Warning($"No particles are named {name}");
            return loaded[name] = null;
        }
        using var reader = new StreamReader(stream);
        try
        {
            return loaded[name] = Read(name, reader);
        }
        catch (FormatException exception)
        {
            Log.Error($"particles/{name}.txt: {exception.Message}");
            return loaded[name] = null;
        }
    }

    private static ParticleData Read(string name, StreamReader reader)
    {
        var data = new ParticleData { Name = name };
        while (reader.ReadLine() is { } line)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 2)
                continue;
            var field = typeof(ParticleData).GetField(words[0], BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase)
                ?? throw new FormatException($"there is no {words[0]}");
            field.SetValue(data, ReadValue(field.FieldType, words));
        }
        return data;
    }

    private static object ReadValue(Type type, string[] words)
    {
        if (type == typeof(string))
            return words[1];
        if (type == typeof(bool))
            return bool.Parse(words[1]);
        if (type == typeof(Color))
            return Color.TryParse(words[1], out var color) ? color : throw new FormatException($"{words[1]} is no colour");
        var number = float.Parse(words[1], CultureInfo.InvariantCulture);
        if (type == typeof(float))
            return number;
        return new Vector2(number, words.Length > 2 ? float.Parse(words[2], CultureInfo.InvariantCulture) : number);
    }
}
