/*
 * Checks how rewards become the list a player sees, with points exchanged, cards grouped and equal
 * things added up. ToRewards does this for data from the server, SortRewards for rewards already
 * at hand. Both results are compared as one line of text, so the order counts too.
 */
namespace Quellmoor.Game.Tests;

public class RewardListTests
{
    /// <summary>
    /// A thousand points make a ticket and the rest stays points. A part that comes to zero gets no
    /// entry.
    /// </summary>
    [Theory]
    [InlineData(2500, true, "ORB_TICKET 2, ORB_POINT 500")]
    [InlineData(2000, true, "ORB_TICKET 2")]
    [InlineData(999, true, "ORB_POINT 999")]
    [InlineData(2500, false, "ORB_POINT 2500")]
    public void Orb_points_become_tickets(long points, bool isConvert, string rewards) =>
        Assert.Equal(rewards, Text(new List<NetRewardInfo> { Info(REWARD_TYPE.ORB_POINT, 0, points) }.ToRewards(isConvert)));

    [Fact]
    public void Monster_cards_come_last_by_their_groups()
    {
        var table = new MonsterCardTable();
        table.Read("idx\tgroup_idx\n1\t70\n2\t70\n3\t80");
        TableManager.TableProperties.Single(property => property.PropertyType == typeof(MonsterCardTable)).SetValue(TableManager.Instance, table);
        // Cards 1 and 2 share group 70, so 1 + 2 = 3. Card 99 is not in the table and drops out,
        // as does the achievement.
        var rewards = new List<NetRewardInfo>
        {
            Info(REWARD_TYPE.MONSTER_CARD, 1, 1), Info(REWARD_TYPE.MONSTER_CARD, 3, 9), Info(REWARD_TYPE.ACHIEVEMENT, 1, 1),
            Info(REWARD_TYPE.MONSTER_CARD, 2, 2), Info(REWARD_TYPE.MONSTER_CARD, 99, 5), Info(REWARD_TYPE.DIAMOND, 0, 7),
        }.ToRewards(true);
        Assert.Equal("DIAMOND 7, MONSTER_CARD:70 3, MONSTER_CARD:80 9", Text(rewards));
    }

    [Fact]
    public void The_same_things_are_added_up_gold_too()
    {
        // The item made with 0 still counts as one, hence 2 + 1 = 3. The gold is too large for a
        // long. The order is that of first appearance.
        var rewards = new List<Reward>
        {
            new("[ITEM,5,2]"), new("[GOLD,100000000000000000000]"), new(REWARD_TYPE.ITEM, 5, 0), new("[GOLD,1]"), new("[ITEM,6,1]"),
        };
        Assert.Equal("ITEM:5 3, GOLD 100000000000000000001, ITEM:6 1", Text(rewards.SortRewards()));
    }

    private static NetRewardInfo Info(REWARD_TYPE type, int idx, long amount) => new() { type = (int)type, idx = idx, amount = $"{amount}" };

    private static string Text(List<Reward> rewards) =>
        string.Join(", ", rewards.Select(reward => $"{reward.RewardType}{(reward.Index == 0 ? "" : $":{reward.Index}")} {reward.GetAmountText()}"));
}
