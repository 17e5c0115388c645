/*
 * Turns bracket text into small values: a counted reward, a hit property and a list of monster
 * numbers. Each text constructor splits through BracketParser and converts pieces by position, so
 * their order matters and malformed pieces throw.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>A reward kind with a way to count it.</summary>
public struct RewardCount
{
    public REWARD_TYPE RewardType;
    public REWARD_COUNT_TYPE RewardCountType;
    public int Amount;

    public RewardCount(string text)
    {
        // Needs three pieces in the order kind, way of counting, amount; further pieces are
        // ignored.
        var items = BracketParser.ParseBracket(text);
        RewardType = Enum.Parse<REWARD_TYPE>(items[0]);
        RewardCountType = Enum.Parse<REWARD_COUNT_TYPE>(items[1]);
        Amount = int.Parse(items[2], CultureInfo.InvariantCulture);
    }
}

/// <summary>A hit property with its value.</summary>
public struct ClassProperty
{
    public SKILL_PROPERTY_TYPE PropertyType;
    public int Value;

    public ClassProperty(SKILL_PROPERTY_TYPE propertyType, int value)
    {
        PropertyType = propertyType;
        Value = value;
    }

    public ClassProperty(string text)
    {
        var items = BracketParser.ParseBracket(text);
        PropertyType = Enum.Parse<SKILL_PROPERTY_TYPE>(items[0]);
        Value = int.Parse(items[1], CultureInfo.InvariantCulture);
    }
}

/// <summary>Up to four kinds of monsters that come together.</summary>
public sealed class MonsterGroupParam
{
    private const int MostMonsters = 4;

    public List<int> Monsters = [];

    public MonsterGroupParam(string text) => ParseParam(text);

    public void ParseParam(string text)
    {
        // Takes the first four numbers and drops the rest, so 1, 2, 3, 4, 5 adds 1 to 4. It
        // appends without clearing Monsters, so the limit holds per call.
        foreach (var item in BracketParser.ParseBracket(text).Take(MostMonsters))
            Monsters.Add(int.Parse(item, CultureInfo.InvariantCulture));
    }
}
