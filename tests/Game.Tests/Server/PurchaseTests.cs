/*
 * Follows a package from the store window or a kept receipt, through the server's check, to the
 * purchase mail and its goods. PurchaseManager and UserManager hold the client's side, with
 * unredeemed receipts saved per player, while the server remembers which receipts and how many
 * packages it has accepted. Report and Check send the two receipt requests directly, and
 * ListBought reads the purchase mails to see what was really delivered. Restart and
 * ServerTime.Ahead stand for a new session and a later day.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Packages: from the store's yes to the goods.</summary>
public sealed class PurchaseTests : NetTest
{
    private const int Growing = 4001, Quiet = 3002, Calls = 3101, District = 5001;

    private static UserManager User => UserManager.Instance;

    private static PurchaseManager Purchases => PurchaseManager.Instance;

    [Theory]
    [InlineData(true)]      // killed before the server heard of it
    [InlineData(false)]     // killed before the client heard of the answer
    public void What_was_taken_before_the_end_of_a_first_session_comes_once_in_the_next(bool isEarly)
    {
        PublishTables();
        SignIn();
        var kept = new PurchaseReceipt(Growing, PurchaseReceipt.Write("quellmoor.4001"));
        // The receipt is written straight to the save, as if the game had been killed with it
        // still unredeemed. In the late case the server has already accepted it, but this client's
        // save does not know.
        ES3Util.SavePlayerInfo<List<PurchaseReceipt>>(User.Pid, "purchase_receipts", [kept]);
        if (!isEarly)
            Assert.Equal(RESULT_CODE.OK, Report(kept));
        PurchaseManager.DestroyInstance();
        Frames(2);
        Restart();
        SignIn();
        // The package pays for battle pass 1, which shows that the next session redeemed the
        // receipt by itself.
        FramesUntil(static () => BattlePassManager.Instance.FindBattlePassInfo(1)!.IsPaid);
        Restart();
        SignIn();
        // Reporting an accepted receipt again answers OK, so that a client which missed the answer
        // can let go of it. The single mail shows that the goods were not given twice.
        Assert.Equal(RESULT_CODE.OK, Report(kept));
        Assert.Equal([Growing], ListBought());
        Assert.Empty(ES3Util.LoadPlayerInfo<List<PurchaseReceipt>>(User.Pid, "purchase_receipts", []));
    }

    [Fact]
    public void What_one_player_has_bought_is_not_redeemed_for_the_next()
    {
        PublishTables();
        SignIn();
        var buyer = User.Pid;
        User.AddPurchaseReceipt(Growing, PurchaseReceipt.Write("quellmoor.4001"));
        // Changing the pid stands for another player on the same device. Resume must then load
        // that player's receipts, and find the buyer's again afterwards.
        User.SetPid(buyer + 1);
        Purchases.Resume();
        Assert.Empty(User.PurchaseReceipts);
        User.SetPid(buyer);
        Purchases.Resume();
        Assert.Single(User.PurchaseReceipts);
    }

    [Fact]
    public void The_store_answers_the_package_it_was_asked_for()
    {
        PublishTables();
        SignIn();
        EnterMainScene();
        Assert.False(Purchases.FindPurchaseData(Calls)!.GetFreeRewardIsOnce());     // there are more tomorrow
        Purchases.BuyProduct(Calls);
        UIManager.Instance.FindOpenedWindow<UiStorePopupWindow>()!.Quit();     // no
        Purchases.BuyProduct(Calls);
        UIManager.Instance.FindOpenedWindow<UiStorePopupWindow>()!.OnClickTake();
        // Two purchases now overlap, and each answer must reach its own package.
        Purchases.BuyProduct(Quiet);                                            // while the first is under way
        UIManager.Instance.FindOpenedWindow<UiStorePopupWindow>()!.OnClickTake();
        Frames(4, 1);
        Assert.Equal(0, Purchases.FindPurchaseData(Calls)!.BuyCount);
        Frames(2, 1);
        FramesUntil(static () => Purchases.FindPurchaseData(Calls)!.BuyCount + Purchases.FindPurchaseData(Quiet)!.BuyCount == 2);
        // Calls has reached its limit for today, though more may be bought tomorrow.
        Assert.Equal((true, false), (User.IsAdSkip, Purchases.FindPurchaseData(Calls)!.IsPurchasable));
        Assert.Equal([Quiet, Calls], ListBought());
        var all = Ask<NetReceiveAllPurchaseMails>((all, callback) => all.Send(callback));
        Assert.Contains(all.rewardList, static reward => reward is { type: (int)REWARD_TYPE.TOKEN, idx: 1000, amount: "1" });

        Assert.NotEmpty(Ask<NetGetFirstPurchaseReward>((first, callback) => first.Send(callback)).rewardList);
        Assert.Equal(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD, Code<NetGetFirstPurchaseReward>((first, callback) => first.Send(callback)));
    }

    [Fact]
    public void A_package_whose_sale_has_ended_makes_room_for_the_next_of_its_group()
    {
        const int Group = 34;
        PublishTables();
        SignIn();
        var group = Purchases.FindPurchaseGroup(Group).ToList();
        group[0].PurchaseTable.sell_limit_type = SELL_LIMIT_TYPE.END_DATE;
        group[0].PurchaseTable.sell_end_date = "2020-01-01 00:00:00";
        // Single also fails if two packages of the group are offered at once. The group needs at
        // least two packages for this test.
        Assert.Equal(group[1].Index, Purchases.FindEnabledPurchaseData().Single(static package => package.PurchaseTable.group == Group).Index);
    }

    [Fact]
    public void A_receipt_counts_for_its_own_package_while_there_are_any_left()
    {
        PublishTables();
        SignIn();
        var receipt = PurchaseReceipt.Write("quellmoor.3101");
        // The receipt was written for 3101, so it must not pay for 3002, and the refusal must
        // leave it usable below.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Report(new PurchaseReceipt(Quiet, receipt)));
        Assert.Equal(RESULT_CODE.OK, Check(Calls, receipt));
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Check(Calls, "mine"));
        Assert.Equal(RESULT_CODE.OK, Report(new PurchaseReceipt(Calls, receipt)));
        // Check calls a used receipt a duplicate, whereas Report answers OK when its own buyer
        // repeats it.
        Assert.Equal(RESULT_CODE.ERR_DUPLICATE, Check(Calls, receipt));
        // This is a fresh receipt, so what stops it is the package's daily limit, which a day
        // later has room again.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Report(new PurchaseReceipt(Calls, PurchaseReceipt.Write("quellmoor.3101"))));
        ServerTime.Ahead = TimeSpan.FromDays(1);
        Assert.Equal(RESULT_CODE.OK, Report(new PurchaseReceipt(Calls, PurchaseReceipt.Write("quellmoor.3101"))));
    }

    [Fact]
    public void A_beaten_district_offers_its_package_for_a_day()
    {
        PublishTables();
        SignIn();
        // The server looks for the beaten stage in its own data, so a claim about stage 99999 is
        // denied.
        Assert.Equal(RESULT_CODE.ERR_DENY, Code<NetAddPurchaseChance>((chance, callback) => chance.Send(District, 99999, callback)));
        // The clear is entered on the server first, since applying it on the client makes the
        // client ask for the offer at once.
        Change(player =>
        {
            player.Data.stageClearList.Add(new NetStageClearData { pid = User.Pid, stage_group_idx = 1, stage_idx = 10010 });
            player.Change(nameof(player.Data.stageClearList));
        });
        User.ApplyStageClearData(new NetStageClearData { stage_group_idx = 1, stage_idx = 10010 });
        FramesUntil(static () => User.PurchaseChanceDatas.Count == 1);
        Assert.Contains(Purchases.FindEnabledPurchaseData(), static package => package.Index == District);
        Assert.InRange((User.PurchaseChanceDatas[0].expire_date - TimeManager.Instance.UTCNow).TotalHours, 23.9, 24.1);
        // Three steps of twelve hours go past the offer's 24, and it must vanish without a
        // request.
        Frames(3, 12 * 3600);
        Assert.Empty(User.PurchaseChanceDatas);
    }

    /// <summary>
    /// Sorted by package index, so that the order in which the mails arrived does not matter to the
    /// callers.
    /// </summary>
    private IEnumerable<int> ListBought() => Ask<NetListMail>((list, callback) => list.Send(callback)).mails
        .Where(static mail => mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD).Select(static mail => mail.reward_idx).Order();

    private RESULT_CODE Report(PurchaseReceipt kept) =>
        Code<NetInAppPurchase>((buy, callback) => buy.Send(12, kept.PurchaseId, kept.Receipt, User.Pid, callback));

    private RESULT_CODE Check(int idx, string receipt) =>
        Code<NetCheckReciept>((check, callback) => check.Send(12, idx, receipt, callback));
}
