/*
 * Plays a client against a running server to check prices, stocks and the times at which goods
 * return. Give puts currency into the account on the server and loads the player anew, then a test
 * buys through the popup or by a bare request. Requests that should succeed go through Ask, and
 * their answers are handed to the client's managers where its own data is checked afterwards;
 * those that should fail go through Buy or Code, which yield the result code.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The shops for gathered currencies, and the offers of the day.</summary>
public sealed class ShopTests : NetTest
{
    private const int Stones = 202;     // 60 Shop Mileage, 3 a month
    private const int Mileage = 700005;

    private static UserManager User => UserManager.Instance;

    /// <summary>
    /// Runs into each limit in turn: 150 Mileage at 60 apiece pays for 2 of the 3 in stock and
    /// leaves 30.
    /// </summary>
    [Fact]
    public void Nobody_buys_more_than_there_is_or_than_can_be_paid()
    {
        PublishTables();
        SignIn();
        Give(REWARD_TYPE.TOKEN, Mileage, 150);
        EnterMainScene();
        var popup = Open<UiShopProductPopupWindow>();
        var product = ShopManager.Instance.FindShopList(SHOP_TYPE.MILEAGE2).First(static product => product.ShopProductData.idx == Stones);
        popup.SetShopProductData(product);
        // More presses than can be paid, so the popup itself has to stop the count at 2.
        for (var press = 0; press < 5; press++)
            popup.OnCountAdd();
        popup.OnClickBuyButton(0);
        FramesUntil(() => product.BuyCount > 0);
        Assert.Equal((2, 30, true), (product.BuyCount, (int)User.FindTokenBagData(Mileage)!.amount, popup.IsOpen(true)));
        Assert.Equal(2, User.GetRewardAmount(REWARD_TYPE.TOKEN, product.ShopProductData.reward_list[0].Index));

        // 30 are left and one costs 60. With 1000 more, money no longer matters, and 2 fail only
        // because 1 is left in stock.
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Buy(1));
        Give(REWARD_TYPE.TOKEN, Mileage, 1000);
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Buy(2));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Buy(-1));
        popup.SetShopProductData(product);
        popup.OnClickBuyButton(0);                  // the last one
        // The popup stayed open after the first purchase because one was left, and closes once the
        // stock is used up.
        FramesUntil(() => !popup.IsOpen(true));

        Restart();
        SignIn();
        Assert.False(product.IsAvailable);
        // Longer than any month, so the monthly stock is full again wherever in the month the test
        // began. The client learns it only by asking for the sold counts.
        ServerTime.Ahead = TimeSpan.FromDays(32);
        OnlineManager.Instance.SendGetSoldCount();
        FramesUntil(() => product.IsAvailable);
    }

    [Theory]
    [InlineData(206, true)]     // a coin for the wheel, which each day fills up
    [InlineData(204, false)]    // tickets for calls, which add up
    public void Who_buys_what_each_day_fills_up_hears_that_it_does_not_add_up(int idx, bool isTold)
    {
        PublishTables();
        SignIn();
        EnterMainScene();
        var popup = Open<UiShopProductPopupWindow>();
        popup.SetShopProductData(ShopManager.Instance.FindShopList(SHOP_TYPE.MILEAGE2).First(product => product.ShopProductData.idx == idx));
        // Nothing is bought here: the hint has to be in the open popup before the purchase.
        Assert.Equal(isTold, Texts(popup.Owner).Contains(StringId.TICKET_FOR_TODAY(1)));
    }

    [Fact]
    public void A_border_that_was_bought_can_be_worn()
    {
        const int Rim = 409, Border = 4, Medals = 700006;
        PublishTables();
        SignIn();
        Give(REWARD_TYPE.TOKEN, Medals, 300);
        // The answer must be applied, as HasBorderItem looks at the client's own data.
        User.Apply(Ask<NetBuyShopProductByCount>(static (buy, callback) => buy.Send(Rim, 0, 1, callback)));
        Assert.True(User.HasBorderItem(Border));
    }

    [Fact]
    public void New_goods_come_twice_a_day_or_for_a_price_that_grows()
    {
        ServerTime.Ahead = TimeSpan.FromHours(21.25);        // a quarter past nine
        PublishTables();
        SignIn();
        Give(REWARD_TYPE.DIAMOND, 0, 10_000);
        var morning = Ask(forceRefresh: false).last_update_date;
        // A quarter to twelve, still the same goods. The next half hour passes twelve and brings
        // new ones.
        ServerTime.Ahead += TimeSpan.FromHours(2.5);
        Assert.Equal(morning, Ask(forceRefresh: false).last_update_date);
        ServerTime.Ahead += TimeSpan.FromHours(0.5);
        Assert.NotEqual(morning, Ask(forceRefresh: false).last_update_date);

        var spent = new List<long>();
        for (var refresh = 0; refresh < 5; refresh++)
        {
            var before = User.Diamond;
            Ask(forceRefresh: true);
            spent.Add(before - User.Diamond);
        }
        // The first refresh is free, then the price begins at 50 and doubles. These five cost 750
        // of the 10000, so the sixth is refused for its number and not for want of diamonds.
        Assert.Equal([0, 50, 100, 200, 400], spent);
        Assert.Equal(RESULT_CODE.ERR_FULL, Code<NetGetDailyShop>((shop, callback) => shop.Send(1, callback)));
        // Twelve hours always pass one change of goods, which also sets the count of refreshes
        // back.
        ServerTime.Ahead += TimeSpan.FromHours(12);
        Assert.Equal(0, Ask(forceRefresh: false).refresh_count);
    }

    [Fact]
    public void An_offer_of_the_day_is_bought_once_at_the_price_that_it_shows()
    {
        PublishTables();
        SignIn();
        Give(REWARD_TYPE.DIAMOND, 0, 1000);
        var shop = Ask(forceRefresh: false);
        // The discount is a position in the list of costs, not a percentage. The price is read
        // before buying, so that it is the one that was shown.
        var price = TableManager.Instance.DailyShopProductListTableData.FindData(shop.product_idx_2)!.cost_list[shop.discount_2].Amount;
        var before = User.Diamond;
        // The 2 names the place of the offer and has to match the fields that end in _2.
        var bought = Ask<NetBuyDailyShopProduct>((buy, callback) => buy.Send(shop.product_idx_2, 2, callback));
        OnlineManager.Instance.OnReceiveBuyDailyShopProduct(bought);
        Assert.Equal((price, 1), (before - User.Diamond, bought.dailyShop.sold_2));
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Code<NetBuyDailyShopProduct>((buy, callback) => buy.Send(shop.product_idx_2, 2, callback)));
    }

    /// <summary>
    /// Also hands the answer to the client, so that a test can read the diamonds right after it.
    /// </summary>
    private NetDailyShopData Ask(bool forceRefresh)
    {
        var answer = Ask<NetGetDailyShop>((shop, callback) => shop.Send(forceRefresh ? 1 : 0, callback));
        OnlineManager.Instance.OnReceiveGetDailyShop(answer);
        return answer.dailyShop;
    }

    private RESULT_CODE Buy(int count) =>
        Code<NetBuyShopProductByCount>((buy, callback) => buy.Send(Stones, 0, count, callback));

    /// <summary>Something from outside of the game.</summary>
    private void Give(REWARD_TYPE type, int idx, int amount)
    {
        // This changes the account behind the client's back, so the whole player is fetched again
        // below. Otherwise the client would go on with the old amounts.
        Change(player => new Ledger(player).Add([new Reward(type, idx, amount)]));
        var full = Ask<NetGetFullPlayerData>((full, callback) => full.Send(callback));
        UserManager.Instance.SetFullPlayerData(full);
    }
}
