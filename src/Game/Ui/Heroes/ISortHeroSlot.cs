using System.Numerics;

namespace Quellmoor.Game;

/// <summary>By what lists of heroes are ordered, and in which direction.</summary>
public enum HERO_SORT_TYPE
{
    GRADE_UP, GRADE_DOWN, LEVEL_UP, LEVEL_DOWN, POWER_UP, POWER_DOWN, MAX,
}

/// <summary>A card that can stand in an ordered list of heroes.</summary>
public interface ISortHeroSlot
{
    /// <summary>From 100000 for those who fight, the larger one first; below 0 for those whom the player has not met.</summary>
    int SortOrder { get; }

    BigInteger BattlePoint { get; }

    int HeroLevel { get; }

    int HeroGrade { get; }
}
