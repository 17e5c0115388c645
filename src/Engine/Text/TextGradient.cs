namespace Quellmoor.Engine;

/// <summary>Colours from the upper to the lower edge of letters, by name.</summary>
public sealed record TextGradient(Color Top, Color Bottom)
{
    private static readonly Dictionary<string, TextGradient> gradients = [];

    /// <summary>Finds the colour at a height: 0 is the foot of a capital letter, 1 its head.</summary>
    internal Color At(float height) => Color.Lerp(Bottom, Top, Math.Clamp(height, 0, 1));

    public static void Register(string name, TextGradient gradient) => gradients[name] = gradient;

    public static TextGradient? Find(string name) => gradients.GetValueOrDefault(name);
}
