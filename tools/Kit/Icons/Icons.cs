using System.Collections.Concurrent;
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>All icons of the game by name, in the order of the recipe files.</summary>
public static partial class Icons
{
    public static readonly SKColor Ink = Hex("#24173D");

    /// <summary>Pixels of an exported icon: sharp up to 128 units on a screen of double density.</summary>
    public const int Pixels = 256;

    public static readonly (string Topic, IconRecipe[] Recipes)[] Topics =
    [
        Topic("Currencies", Currencies), Topic("Items", Items), Topic("Weapons", Weapons), Topic("Armour", Armour),
        Topic("Jewellery", Jewellery), Topic("Relics, orbs, runes", Relics), Topic("Stats", Stats), Topic("Skills", Skills),
        Topic("Buffs and elements", Buffs), Topic("Buildings", Buildings), Topic("Menu", Menu), Topic("Ranks and guild marks", Ranks),
    ];

    static (string, IconRecipe[]) Topic(string name, string recipes) => (name, [.. IconRecipe.Parse(recipes)]);

    static readonly Dictionary<string, IconRecipe> byName = Topics.SelectMany(t => t.Recipes).ToDictionary(r => r.Name);
    static readonly ConcurrentDictionary<(string, int), Lazy<SKImage>> painted = new();

    public static IEnumerable<string> Names => byName.Keys;

    public static SKImage Get(string name, int pixels = Pixels)
    {
        if (!byName.TryGetValue(name, out var recipe))
            throw new KeyNotFoundException($"no icon {name}");
        return painted.GetOrAdd((name, pixels), _ => new(() => IconPainter.Paint(recipe, pixels))).Value;
    }
}
