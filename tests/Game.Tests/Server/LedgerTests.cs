/*
 * Checks payments and rewards, first on the server's ledger alone and then through the shop. For
 * the second, reflection collects rewards and costs from all tables, and one example of each kind
 * is traded. Trade puts it into a single shop product, buys that and applies the answer, so that
 * the client's account can be compared before and after.
 */
using System.Collections;
using System.Numerics;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What things cost and bring, whatever asks for it.</summary>
public sealed class LedgerTests : OwnedTest
{
    /// <summary>Of 50 diamonds that were earned and 40 that were bought.</summary>
    [Theory]
    [InlineData(30, true, 50, 10)]
    [InlineData(60, true, 30, 0)]
    [InlineData(90, true, 0, 0)]
    [InlineData(91, false, 50, 40)]
    [InlineData(-1, false, 50, 40)]
    public void Diamonds_that_were_bought_go_first_and_nobody_owes_any(int price, bool isPaid, int earned, int bought)
    {
        // A price of 60 takes the 40 bought diamonds and then 20 earned ones, leaving 30 and 0. At
        // 91 the 90 are not enough and nothing is taken, not even a part; a price below zero is
        // refused likewise.
        var pid = Settle("Ann", static player => (player.Player.diamond, player.Player.diamond_paid) = (50, 40));
        Assert.Equal(isPaid, Server.Act(() => new Ledger(Server.FindPlayer(pid)!).TryPay(new Cost(REWARD_TYPE.DIAMOND, 0, amount: price))));
        var left = Saved(pid).player;
        Assert.Equal((earned, bought), (left.diamond, left.diamond_paid));
    }

    /// <summary>On the way names are compared while the game runs: those of kinds, bags, values and parts of answers.</summary>
    [Fact]
    public void Each_kind_of_thing_that_the_tables_give_or_take_comes_into_the_account_and_goes_again()
    {
        // Costs nothing, so that a trade can bring something without taking anything.
        var nothing = new Cost(REWARD_TYPE.GOLD, 0, amount: 0);
        SignIn();
        // This one product serves for all trades; its cost and rewards are replaced on the server
        // each time.
        var goods = Server.Tables.ShopProductTableData.Infos[0];
        goods.stock_limit_type = TIME_TYPE.ALWAYS;
        // Other answers tell of blessings, and nothing takes stamina.
        foreach (var reward in FindInTables<Reward>().DistinctBy(static reward => reward.RewardType)
            .Where(static reward => reward.RewardType is not (REWARD_TYPE.NONE or REWARD_TYPE.BENEFIT or REWARD_TYPE.STAMINA)))
        {
            var before = AccountLines.Read();
            Trade(nothing, [reward]);
            // How much has changed is not asked here, only that the client's account shows the
            // reward at all. The kind is the message, to tell which one failed.
            Assert.True(AccountLines.ReadChanges(before).Any(), $"{reward.RewardType}");
        }
        // What each day allows so often is no thing.
        foreach (var cost in FindInTables<Cost>().DistinctBy(static cost => cost.RewardType)
            .Where(static cost => cost.RewardType is not (REWARD_TYPE.NONE or REWARD_TYPE.TIME_STAMP)))
        {
            // The cost is first given as a reward, so that it can be paid, and paying it must lead
            // back to this amount exactly.
            var had = Owned(cost);
            Trade(nothing, [new Reward(cost)]);
            Assert.Equal((cost.RewardType, had + cost.GetBigAmount()), (cost.RewardType, Owned(cost)));
            Trade(cost, []);
            Assert.Equal((cost.RewardType, had), (cost.RewardType, Owned(cost)));
        }
        AssertKept();

        // Sets new lists rather than altering the old ones, because the search through these same
        // tables is still under way while trades are made.
        void Trade(Cost cost, List<Reward> rewards)
        {
            (goods.cost_list, goods.reward_list) = ([cost], rewards);
            var bought = Ask<NetBuyShopProductByCount>((buy, heard) =>
            {
                buy.Send(goods.idx, 0, 1, heard);
                Assert.True(NetManager.Instance.IsUnheard(NetManager.Instance.LastNumber));     // it is asked again until then
            });
            Assert.True(bought.IsOk);
            User.Apply(bought);
        }

        // Some kinds are kept as big numbers and others as plain ones; both become a BigInteger
        // for the comparison.
        static BigInteger Owned(Cost cost) => cost.RewardType.IsBigAmount() ? User.GetBigAmount(cost) : User.GetAmount(cost);
    }

    /// <summary>
    /// Goes through the public fields of each row in each table. A field of type T gives one value,
    /// a list of T gives its items, and any other field, or an empty one, gives nothing. The search
    /// is lazy and runs as the caller asks for more.
    /// </summary>
    private IEnumerable<T> FindInTables<T>() =>
        from table in TableManager.TableProperties
        from row in ((IEnumerable)table.PropertyType.GetField("Infos")!.GetValue(table.GetValue(Server.Tables))!).Cast<object>()
        from column in row.GetType().GetFields()
        from value in column.GetValue(row) switch { T one => [one], List<T> several => several, _ => (IEnumerable<T>)[] }
        select value;
}
