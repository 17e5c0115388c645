namespace Quellmoor.Game;

/// <summary>What holds in dungeons for client and server alike.</summary>
public static class DungeonRules
{
    /// <summary>What the heroes whose event it is add to the rewards, in percent.</summary>
    public static int GetRewardBonus(DungeonGroupTable.DungeonGroupData dungeon, IEnumerable<int> heroes) => heroes.Sum(hero =>
        dungeon.event_hero_list.Zip(dungeon.event_hero_reward_bonus_list).Where(entry => entry.First == hero).Sum(static entry => entry.Second));
}
