namespace Quellmoor.Engine;

/// <summary>Colours from the upper to the lower edge of letters, by name.</summary>
public sealed record TextGradient(Color Top, Color Bottom)
{
    private static readonly Dictionary<string, TextGradient> gradients = [];

    public static void Register(string name, TextGradient gradient) => gradients[name] = gradient;

    public static TextGradient? Find(string name) => gradients.GetValueOrDefault(name);
}
