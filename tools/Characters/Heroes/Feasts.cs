/*
 * Makes festive variants of heroes that Roster already holds. All lists them, and Dress finds each
 * original by name, applies a change of clothes and renames the copy. A part that a change does
 * not set, such as the jester's outfit, comes over from the original.
 */
namespace Quellmoor.Characters;

/// <summary>What heroes wear to the Lantern Feast. Hair, face and weapon stay: one must know them at a glance.</summary>
public static class Feasts
{
    /// <summary>
    /// The heroines share one costume and lose their capes; the others are dressed one by one. The
    /// list is built when the class is first initialised, so a wrong name here makes the whole
    /// class unusable, not just one entry.
    /// </summary>
    public static readonly Hero[] All =
    [
        .. Roster.HeroineLooks.Select(look => Dress(look.Name, hero => hero with
        {
            Hat = "flowers", Outfit = "kimono", Main = "#fff6ea", Second = "#e2574c", Trim = "#ffd15c", Accent = "#2f8f96",
                Boots = "#b8434a", Cape = null,
        })),
        Dress("shade", hero => hero with
        {
            Hat = "band", Outfit = "kimono", Main = "#3b3f6e", Second = "#e04a58", Trim = "#ffd15c", Accent = "#262a50", Boots = "#7a4a34",
        }),
        Dress("foxgirl", hero => hero with
        {
            Outfit = "dress", Main = "#fff2d8", Second = "#e8743a", Trim = "#ffd15c", Accent = "#c83a3a", Legs = "#fff6ee",
                Boots = "#c83a3a", Gloves = "#fff2d8",
        }),
        Dress("jester", hero => hero with
        {
            Main = "#d8404e", Second = "#ffd15c", Trim = "#fff4d0", Accent = "#2f9a8a", Legs = "#2f9a8a", Boots = "#d8404e",
        }),
        Dress("dark_knight", hero => hero with
        {
            Outfit = "coat", Main = "#8a2c3c", Second = "#f4ecdc", Trim = "#ffd15c", Accent = "#f4ecdc", Legs = "#3a3048",
                Boots = "#4a2c34", Gloves = "#f4ecdc",
            Cape = "#3a3048",
        }),
        Dress("samurai", hero => hero with
        {
            Hat = "band", Main = "#2f6a8a", Second = "#f4ead8", Trim = "#ffd15c", Accent = "#e2574c", Boots = "#5a3a2c",
        }),
        Dress("valkyrie", hero => hero with
        {
            Hat = "flowers", Outfit = "dress", Main = "#fffaf0", Second = "#f0a8b8", Trim = "#ffd15c", Accent = "#e2574c",
                Legs = "#ffffff", Boots = "#f0c45a",
            Gloves = "#fffaf0",
        }),
        Dress("sylph", hero => hero with
        {
            Hat = "flower", Outfit = "kimono", Main = "#ffe8f0", Second = "#f08ab0", Trim = "#ffd15c", Accent = "#6ab46a",
                Boots = "#c86a8a",
        }),
        Dress("priestess", hero => hero with
        {
            Outfit = "dress", Main = "#fff4e0", Second = "#e8a03a", Trim = "#fff0b0", Accent = "#d84a4a", Legs = "#ffffff",
                Boots = "#e8a03a", Gloves = "#fff4e0",
        }),
        Dress("pyromancer", hero => hero with
        {
            Hat = "flower", Outfit = "kimono", Main = "#fff0d8", Second = "#3a8a7a", Trim = "#ffb03a", Accent = "#e0502c",
                Boots = "#7a4a34",
        }),
        Dress("snow_maiden", hero => hero with
        {
            Outfit = "dress", Main = "#ffffff", Second = "#c83a4c", Trim = "#ffd15c", Accent = "#8a2c3c", Legs = "#fdf4f4",
                Boots = "#c83a4c", Gloves = "#ffffff",
            Cape = "#c83a4c",
        }),
    ];

    /// <summary>
    /// The change works on a record through "with", so it returns a copy and leaves the hero in the
    /// Roster as it was.
    /// </summary>
    private static Hero Dress(string name, Func<Hero, Hero> change)
    {
        // First throws if no hero has the name; if two share it, the one in HeroineLooks wins
        // because that list comes first.
        var hero = Roster.HeroineLooks.Concat(Roster.Others).First(hero => hero.Name == name);
        // Name and element are set after the change, so a change cannot override them: "samurai"
        // becomes "samurai_feast".
        return change(hero) with { Name = name + "_feast", Element = "feast" };
    }
}
