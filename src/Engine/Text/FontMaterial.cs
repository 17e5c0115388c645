namespace Quellmoor.Engine;

/// <summary>A named look of letters: their outline. Texts that share one keep copies of their own, which they may change.</summary>
public sealed record FontMaterial(string Name, float Outline, Color OutlineColor)
{
    private const string InstanceEnding = " (Instance)";

    private static readonly Dictionary<string, FontMaterial> materials = [];

    public static void Register(FontMaterial material) => materials[material.Name] = material;

    /// <summary>Finds a look by its name; none when there is no such look.</summary>
    public static FontMaterial? Find(string name) => materials.GetValueOrDefault(name);

    internal FontMaterial Copy(float outline, Color outlineColor) => new(Name + InstanceEnding, outline, outlineColor);
}
