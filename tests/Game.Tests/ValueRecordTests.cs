/*
 * Pins down how the bracket texts of the tables become stats, prices and rewards. Stats and prices
 * are read from a text and worked out for a level, with rates in ten-thousandths and a different
 * rounding for each. Further tests cover amounts beyond 64 bits, prices that reach zero and the
 * parser that splits the brackets.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public class ValueRecordTests
{
    /// <summary>
    /// The plain rate grows evenly from level 1: 100 with 500 at level 3 is 100 * (1 + 2 * 0.05) =
    /// 110. ADD adds the number itself, 100 + 2 * 500 = 1100. SEQUENCE sums the powers of the rate,
    /// one term for each level: 11000 gives 100 + 110 + 121 = 331, and 500 gives 100 + 5 + 0.25,
    /// cut to 105.
    /// </summary>
    [Theory]
    [InlineData("[ATK,100]", 1, 100)]
    [InlineData("[ATK,100]", 9, 100)]
    [InlineData("[SWORD,ATK,100,500]", 0, 0)]
    [InlineData("[ATK,100,500]", 3, 110)]
    [InlineData("[ATK,3,5000]", 2, 4)]            // 4.5, halves to even
    [InlineData("[ATK,5,5000]", 2, 8)]
    [InlineData("[ATK,100,500,ADD]", 3, 1100)]
    [InlineData("[ATK,100,500,SEQUENCE]", 3, 105)]
    [InlineData("[ATK,100,11000,SEQUENCE]", 3, 331)]
    [InlineData("[ATK,100,10000,SEQUENCE]", 3, 300)]
    public void Stats_grow_with_their_level(string text, int level, long value) =>
        Assert.Equal(value, new StatParam(text).LevelToValue(level));

    /// <summary>
    /// Multiplies by the rate once for each level above 1: 100 * 1.5 * 1.5 = 225 at level 3. Level
    /// 0 divides once, 66.7, which rounds to 67. ADD stays even: 50 + 2 * 7 = 64.
    /// </summary>
    [Theory]
    [InlineData("[GOLD,3,5000]", 2, 2)]           // 1.5, halves away from zero
    [InlineData("[GOLD,100,15000]", 3, 225)]
    [InlineData("[GOLD,100,12000]", 10, 516)]
    [InlineData("[GOLD,100,15000]", 0, 67)]
    [InlineData("[ITEM,1001,50,7,ADD]", 3, 64)]
    public void Prices_grow_by_powers(string text, int level, int price) =>
        Assert.Equal(price, new CostParam(text).LevelToValue(level));

    [Fact]
    public void Gold_outgrows_64_bits()
    {
        var price = new Cost("[GOLD,100000000000000000000]");
        price.Add(new Cost(REWARD_TYPE.GOLD, 0, amount: 5));
        Assert.Equal(BigInteger.Parse("100000000000000000005"), price.GetBigAmount());
        Assert.False(new Cost(REWARD_TYPE.GOLD, 0, amount: 500).IsZero);
        price.SetZero();
        Assert.True(price.IsZero);

        // Gold has no index, so the 9 that was sent is dropped and Index reads 0.
        var reward = new Reward(new NetRewardInfo { type = (int)REWARD_TYPE.GOLD, idx = 9, amount = "12345678901234567890" });
        reward.Multiply(10);
        Assert.Equal((0, "123456789012345678900"), (reward.Index, reward.GetAmountText()));
    }

    [Fact]
    public void A_price_that_came_down_to_nothing_stays_there()
    {
        var price = new Cost("[GOLD,100]");
        price.Add(-100);
        Assert.True(price.IsZero);
    }

    [Fact]
    public void A_price_may_be_a_time_stamp()
    {
        var price = new Cost("[TIME_STAMP,AD_ROULETTE]");
        Assert.Equal((28, 1L), (price.TableId, price.Amount));
    }

    [Fact]
    public void Bracket_texts_hold_lists_groups_and_trees()
    {
        // ParseBracket flattens all groups into one list, trims the space after a comma and keeps
        // an empty group as one empty text.
        Assert.Equal(["x", "y", "z", "", "a"], BracketParser.ParseBracket("[x, y][z][][a]"));
        Assert.Equal(["[1,2]", "[3]"], BracketParser.ParseBracketList("[1, 2] [3]"));
        // Outer groups are children of the root; a group inside another becomes its child, apart
        // from the texts. A closing bracket too many throws.
        var tree = BracketParser.ParseBracketTree("[A,1[B,2][E]][F]");
        Assert.Equal(["A", "1"], tree.ChildNodes![0].Texts!);
        Assert.Equal([["B", "2"], ["E"]], tree.ChildNodes[0].ChildNodes!.Select(node => node.Texts!));
        Assert.Equal(["F"], tree.ChildNodes[1].Texts!);
        Assert.Throws<FormatException>(() => BracketParser.ParseBracketTree("[A]]"));
    }
}
