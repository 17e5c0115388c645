namespace Quellmoor.Kit;

/// <summary>All icons of the game by name, in the order of the recipe files.</summary>
public static partial class Icons
{
    public static readonly SKColor Ink = Hex("#24173D");

    public static readonly (string Topic, IconRecipe[] Recipes)[] Topics =
    [
        Topic("Currencies", Currencies), Topic("Items", Items), Topic("Weapons", Weapons), Topic("Armour", Armour),
        Topic("Jewellery", Jewellery), Topic("Gear", Gear), Topic("Keepsakes", Keepsakes), Topic("Relics, orbs", Relics), Topic("Stats", Stats), Topic("Skills", Skills),
        Topic("Buffs and elements", Buffs), Topic("Menu", Menu), Topic("Ranks and guild marks", Ranks),
    ];

    /// <summary>What belongs into places that can be empty; their outlines are pictures of their own.</summary>
    public static readonly string[] Places =
    [
        "dagger", "sword", "bow", "staff", "mace", "armor", "gloves", "boots", "necklace", "belt", "pauldrons_2", "earring", "bracelet_2", "ring",
    ];

    private static readonly Dictionary<string, IconRecipe> recipes = Topics.SelectMany(topic => topic.Recipes).ToDictionary(recipe => recipe.Name);

    public static IEnumerable<string> Names => recipes.Keys;

    public static SKBitmap Paint(string name, int pixels) => IconPainter.Paint(recipes[name], pixels);

    public static SKBitmap PaintOutline(string name, int pixels) => IconPainter.PaintOutline(recipes[name], pixels);

    private static (string, IconRecipe[]) Topic(string name, string recipes) => (name, [.. IconRecipe.Parse(recipes)]);
}
