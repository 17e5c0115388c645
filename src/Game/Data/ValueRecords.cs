/*
 * Small values read from bracketed text: BracketParser splits it, and the items are then taken by
 * position, with numbers read in the invariant culture.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>A stat with its amount.</summary>
public struct Stat
{
    public STAT_TYPE StatType;
    public long Amount;

    public Stat(STAT_TYPE statType, long amount)
    {
        StatType = statType;
        Amount = amount;
    }

    public Stat(string text)
    {
        var items = BracketParser.ParseBracket(text);
        // Takes the enum name in its exact case, or its number; an unknown name throws.
        StatType = Enum.Parse<STAT_TYPE>(items[0]);
        Amount = long.Parse(items[1], CultureInfo.InvariantCulture);
    }
}

/// <summary>So many monsters of one kind.</summary>
public sealed class MonsterParam
{
    public int Id;
    public int Amount;

    public MonsterParam(string text) => ParseParam(text);

    public void ParseParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        Id = int.Parse(items[0], CultureInfo.InvariantCulture);
        // A lone id means one monster; items after the second are ignored.
        Amount = items.Count < 2 ? 1 : int.Parse(items[1], CultureInfo.InvariantCulture);
    }
}
