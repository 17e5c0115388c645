/*
 * Checks the village's houses: mine, relics, errands, training floors, kitchen and tea room. Begin
 * signs in, lets the test write its data on the server, then restarts and signs in again so that
 * the client starts from that data. Some tests then talk to the server directly through Ask and
 * look at the answer or at Saved, others use the windows and wait with FramesUntil for the answer
 * to arrive. Time matters in many of them: it moves either through ServerTime.Ahead or through
 * long frames, and errands, floors and free pickaxes depend on it.
 */
using System.Numerics;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What the houses of the village give, and what they refuse.</summary>
public sealed class VillageTests : NetTest
{
    /// <summary>
    /// Linnea is sent on errands without being added first, as a new account has her already. The
    /// other two have to be given to the account by the test.
    /// </summary>
    private const int Linnea = 10000, Rowen = 20005, Mora = 20013;
    private const int SwordErrand = 33;   // asks for two heroes of grade 2, for an hour
    private const int HardErrand = 102;   // of grade 5, for eight

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Houses_open_their_windows_or_name_the_spring_that_does()
    {
        // Stage 10006 is far enough for the training house but not for the base, whose message
        // must name 10024, the stage that opens it.
        Begin(static _ => { }, clearedStage: 10006);
        EnterMainScene();
        ContentsManager.Instance.Initialize();
        var hub = Open<UiDominionPopupWindow>();
        hub.OnClickHouse((int)UiDominionPopupWindow.SLOT_TYPE.BASE);
        Assert.Contains(TableUtil.GetStageName(10024), UiSimpleMessagePopupWindow.Instance!.Owner.GetBelow<RichText>()!.Text, StringComparison.Ordinal);
        hub.OnClickHouse((int)UiDominionPopupWindow.SLOT_TYPE.TRAINING);
        Assert.NotNull(UIManager.Instance.FindOpenedWindow<UiTrainingPopupWindow>());
    }

    [Fact]
    public void Free_pickaxes_are_there_again_after_two_hours()
    {
        const UI_NOTIFICATION_TYPE Dot = UI_NOTIFICATION_TYPE.BUTTON_DOMINION_MINE_PICKAXE;
        Begin(static _ => { });
        EnterMainScene();
        var hub = Open<UiDominionPopupWindow>();
        NotificationManager.Instance.RefreshMineReward();
        Assert.True(NotificationManager.Instance.IsOn(Dot));
        hub.OnClickMinePickaxe();
        FramesUntil(static () => User.GetRewardAmount(REWARD_TYPE.TOKEN, GameUtil.RELIC_TOKEN) == 5);
        Assert.False(NotificationManager.Instance.IsOn(Dot));
        var button = NotificationManager.Instance.FindTarget(Dot)!.Owner;
        // The button goes with its dot: once the pickaxes are taken it is hidden, not merely
        // unmarked.
        Assert.False(button.ActiveInHierarchy);
        // Three frames of an hour each go past the two hours, and the short ones after them give
        // the client time to notice and show the dot.
        Frames(3, 3600);
        Frames(120);
        Assert.True(NotificationManager.Instance.IsOn(Dot) && button.ActiveInHierarchy);
    }

    [Fact]
    public void A_relic_that_can_grow_again_keeps_its_mark()
    {
        const int Relic = 1;
        // The pieces suffice for levels 2 and 3. After the rise to 2 those for 3 are left, so the
        // mark must stay on although an upgrade has just been made.
        Begin(static data => data.relicList = [Owned(BAG_TYPE.RELIC, Relic, amount: CopiesFor(2) + CopiesFor(3))]);
        // Add only notes the wanted level and its cost; the request goes out through the callback
        // when Execute is called.
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.RELIC, Relic, 2, new Cost(REWARD_TYPE.RELIC, Relic, amount: CopiesFor(2)),
            static (relic, level) => OnlineManager.Instance.SendEnhanceRelic(relic, level, OnlineManager.Instance.OnReceiveEnhanceRelic));
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.RELIC);
        FramesUntil(static () => User.FindRelicBagData(Relic)!.level == 2);
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_STAT_RELIC_BATCH_ENHANCE));

        static int CopiesFor(int level) => TableManager.Instance.RelicEnhanceCostTableData.FindData(level)!.cost_amount;
    }

    [Fact]
    public void Two_heroes_bring_as_much_again_for_the_right_weapon_and_once_more_for_the_grade()
    {
        Begin(static data =>
        {
            data.player.dispatch_level = 3;
            data.dispatchSlotList = [Errand(1, SwordErrand), Errand(2, HardErrand), Errand(3, SwordErrand)];
            data.heroList.AddRange([Owned(BAG_TYPE.HERO, Rowen), Owned(BAG_TYPE.HERO, Mora)]);
        }, clearedStage: 10030);
        // The order of these calls matters: a refused one must leave the heroes free, or the valid
        // one for slot 1 would fail too. The same hero twice does not count as two.
        Assert.False(Send(1, Linnea, Linnea).IsOk);
        Assert.False(Send(1, Linnea, 20006).IsOk);   // nobody knows her yet
        Assert.False(Send(3, Linnea, Rowen).IsOk);   // opens later
        Assert.True(Send(1, Linnea, Rowen).IsOk);
        Assert.False(Send(2, Rowen, Mora).IsOk);     // he is away
        // The errand takes an hour, so it is refused at 59 minutes and ready at exactly 60.
        ServerTime.Ahead = TimeSpan.FromMinutes(59);
        Assert.False(Collect(1).IsOk);
        ServerTime.Ahead = TimeSpan.FromMinutes(60);
        // The reward comes once for going, once more for the weapon and once more for the grade,
        // so three times. The hard errand asks for grade 5, which these two don't reach, and pays
        // twice.
        var exp = CollectTimes(3, 1, SwordErrand);
        // The bonuses multiply the rewards but not the experience, which is added once.
        Assert.Equal(exp, Saved(User.Pid).player.dispatch_exp);
        Assert.False(Collect(1).IsOk);
        // Collecting has freed both heroes, so Rowen, refused for this slot while he was away, can
        // go now.
        Assert.True(Send(2, Linnea, Rowen).IsOk);
        ServerTime.Ahead += TimeSpan.FromHours(8);
        CollectTimes(2, 2, HardErrand);

        int CollectTimes(int times, int slot, int mission)
        {
            var home = Collect(slot);
            var errand = TableManager.Instance.DispatchMissionTableData.FindData(mission)!;
            Assert.Equal(
                errand.reward_list.Select(reward => (reward.RewardType, reward.Index, reward.Amount * times)),
                home.rewardList.ToRewards(false).Select(static reward => (reward.RewardType, reward.Index, reward.Amount)));
            Assert.Equal(0, Assert.Single(home.dispatchSlotList).dispatch_level);
            return errand.exp;
        }
    }

    /// <summary>The place that becomes free still knows who stood there.</summary>
    [Fact]
    public void Who_was_chosen_for_an_errand_can_stay_at_home_after_all()
    {
        Begin(static data => data.heroList.AddRange([Owned(BAG_TYPE.HERO, Rowen), Owned(BAG_TYPE.HERO, Mora)]));
        EnterMainScene();
        var window = Open<UiDispatchFormationPopupWindow>();
        window.Setup(1, SwordErrand);
        // The list starts with the two places of the formation, followed by the heroes to choose
        // from, in slots of the same type. FindLast therefore gets the hero in the list and not
        // the place he stands in.
        var heroes = window.Owner.GetAllBelow<UiHeroDispatchSlot>();
        foreach (var hero in (int[])[Mora, Rowen])
            heroes.FindLast(slot => slot.HeroIdx == hero)!.OnClickSlot();
        // Mora leaves the first place and Rowen moves up into it. The second place is now empty,
        // and the click on it must not send Rowen home as well, so Linnea joins him there.
        heroes[0].OnClickSlot();
        heroes[1].OnClickSlot();
        heroes.FindLast(static slot => slot.HeroIdx == Linnea)!.OnClickSlot();
        window.OnClickDispatch();
        Assert.Equal(1, NetManager.Instance.WaitingCount);
        FramesUntil(static () => User.DispatchSlotDatas[0] is { hero_idx_0: Rowen, hero_idx_1: Linnea });
    }

    [Fact]
    public void Who_is_back_from_an_errand_is_seen_at_once()
    {
        Begin(static data =>
        {
            data.dispatchSlotList = [Errand(1, SwordErrand)];
            data.heroList.Add(Owned(BAG_TYPE.HERO, Rowen));
        }, clearedStage: 10030);
        // The request is sent past the windows, so its answer is handed to the client by hand;
        // without that the client would not know that an errand is running.
        OnlineManager.Instance.OnReceiveDispatchMissionDispatch(Send(1, Linnea, Rowen));
        // The hour is approached in two parts: 3500 seconds and a few short frames are not enough,
        // and 100 more go past 3600.
        Frames(1, 3500);
        Frames(60);
        Assert.False(IsSeen());
        Frames(1, 100);
        Frames(120);
        Assert.True(IsSeen());

        static bool IsSeen() => NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_DISPATCH_COMPLETE_0);
    }

    [Fact]
    public void Every_account_finds_three_different_errands()
    {
        Begin(static _ => { });
        Assert.Equal([1, 2, 3], User.DispatchSlotDatas.Select(static slot => slot.slot_index));
        Assert.All(User.DispatchSlotDatas, static slot => Assert.NotNull(TableManager.Instance.DispatchMissionTableData.FindData(slot.mission_idx)));
        // Three slots could still share one errand, so the errands themselves are counted as well.
        Assert.Equal(3, User.DispatchSlotDatas.DistinctBy(static slot => slot.mission_idx).Count());
        Assert.Equal(1, User.PlayerData!.dispatch_level);
    }

    [Fact]
    public void A_floor_gathers_in_whole_rounds_and_both_sides_count_alike()
    {
        const int TrainingYard = 104, Level = 40;   // a round is 30 minutes, a quarter of it comes once more
        Begin(static data => data.orderBaseList = [new NetOrderBaseData { order_base_idx = TrainingYard, level = Level, seed = 4711 }]);
        var begun = ServerTime.GetUtcNow().UtcDateTime;
        var bonuses = new HashSet<int>();
        // The bonus round hangs on the seed, so many seeds are tried: both 0 and 1 must turn up,
        // and nothing else. 95 minutes hold three rounds of 30 whatever the seed, and the 5 left
        // over don't count.
        for (var seed = 0; seed < 1000; seed++)
        {
            var floor = new NetOrderBaseData { order_base_idx = TrainingYard, level = Level, seed = seed * 7919, last_reward_date = begun };
            Assert.True(Inn.GetCanReceiveReward(TableManager.Instance, floor, begun.AddMinutes(95), out var rounds, out var bonus));
            Assert.Equal(3, rounds);
            bonuses.Add(bonus);
        }
        Assert.Equal([0, 1], bonuses.Order());

        Assert.True(Collect().IsOk);   // a floor that was never emptied is full, no more
        Assert.False(Collect().IsOk);
        ServerTime.Ahead = TimeSpan.FromMinutes(29);
        Assert.False(Collect().IsOk);
        ServerTime.Ahead = TimeSpan.FromMinutes(95);
        var known = Saved(User.Pid).orderBaseList[0];
        // The expected bonus is worked out from the saved floor before Collect, because collecting
        // moves the floor's date on and the same question would then have another answer.
        Assert.True(Inn.GetCanReceiveReward(TableManager.Instance, known, ServerTime.GetUtcNow().UtcDateTime, out _, out var expected));
        var reward = TableManager.Instance.OrderBaseProductionTableData.FindData(TrainingYard, Level)!.production_reward[0];
        Assert.Equal(reward.Amount * (3 + expected), Assert.Single(Collect().rewardList.ToRewards(false)).Amount);
        // At 95 minutes three rounds were paid, so counting goes on from minute 90 and not from
        // 95. The next round is therefore full at 120, and 119 is still too early.
        ServerTime.Ahead = TimeSpan.FromMinutes(119);
        Assert.False(Collect().IsOk);
        ServerTime.Ahead = TimeSpan.FromMinutes(120);
        Assert.True(Collect().IsOk);   // the round that had begun went on

        NetOrderBaseReceiveReward Collect() => Ask<NetOrderBaseReceiveReward>((ask, callback) => ask.Send(TrainingYard, callback));
    }

    [Fact]
    public void Quick_presses_on_a_floor_are_one_request_and_are_paid_level_by_level()
    {
        const int Kitchen = 102;
        Begin(data =>
        {
            data.player.order_base_exp = 1000;
            // The floor has just been emptied, so no production is waiting when the window opens.
            data.orderBaseList = [new NetOrderBaseData { order_base_idx = Kitchen, level = 1, last_reward_date = Server.Now }];
        }, clearedStage: 10029);
        EnterMainScene();
        var window = Open<UiOrderBasePopupWindow>();
        window.OnClickListSlot(window.Owner.GetAllBelow<UiOrderBaseFloorSlot>().Find(static slot => slot.Index == Kitchen)!);
        var popup = UIManager.Instance.FindOpenedWindow<UiOrderBaseFloorPopupWindow>()!;
        // Ten presses lift the wanted level from 1 to 11 in EnhanceManager, and nothing is sent
        // until Quit closes the popup and turns them into one request.
        for (var i = 0; i < 10; i++)
            popup.Enhance(1);
        Assert.Equal(0, NetManager.Instance.WaitingCount);
        Assert.Equal(11, EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.ORDER_BASE, Kitchen));
        popup.Quit();
        Assert.Equal(1, NetManager.Instance.WaitingCount);
        FramesUntil(() => NetManager.Instance.WaitingCount == 0);
        // FindCost takes the level that is being left, so the way from 1 to 11 costs the prices of
        // levels 1 to 10. The server's account and the client's copy must both have lost that sum.
        var price = Enumerable.Range(1, 10).Sum(static level => Inn.FindCost(TableManager.Instance, Kitchen, level)!.Value.Amount);
        var saved = Saved(User.Pid);
        Assert.Equal((11, 1000 - price), (saved.orderBaseList[0].level, saved.player.order_base_exp));
        Assert.Equal((11, 1000 - price), (OrderBaseManager.Instance.FindOrderBaseData(Kitchen)!.level, User.PlayerData!.order_base_exp));
    }

    [Fact]
    public void Rooms_slide_sideways_and_take_the_whole_house_up()
    {
        Begin(data => data.orderBaseList = [new() { order_base_idx = 102, level = 1, last_reward_date = Server.Now }]);
        EnterMainScene();
        var window = Open<UiOrderBasePopupWindow>();
        Frames(30);
        var room = window.Owner.GetAllBelow<UiOrderBaseFloorSlot>()[1].Owner.GetBelow<ScrollRectDrag>()!;
        var house = room.Owner.Parent!.GetAbove<ScrollView>()!;
        var pointer = new Pointer(() => Frames(1));
        pointer.Press(room.Owner);
        // The first move is mainly sideways, so the whole drag belongs to the room: its 5 upwards
        // are dropped and the house stays at 0, while the room adds up to -120.
        pointer.Move(new Vector2(-60, 5));
        pointer.Move(new Vector2(-60, 0));
        Assert.Equal(new Vector2(-120, 0), new Vector2(room.ContentPlace.X, house.ContentPlace.Y));
        pointer.Release();
        // A drag that has ended must not swallow the next click, which has to open the floor.
        pointer.Click(room.Owner);
        Assert.True(UIManager.Instance.IsOpenedWindow<UiOrderBaseFloorPopupWindow>());
        UIManager.Instance.FindOpenedWindow<UiOrderBaseFloorPopupWindow>()!.Quit();
        Frames(60);
        pointer.Press(room.Owner);
        // Here the first move is mainly upwards, so the house takes the drag, 60 and then 100,
        // though the pointer started on a room. Letting go after it must not count as a click.
        pointer.Move(new Vector2(5, 60));
        pointer.Move(new Vector2(0, 100));
        Assert.Equal(160, house.ContentPlace.Y);
        pointer.Release();
        Assert.False(UIManager.Instance.IsOpenedWindow<UiOrderBaseFloorPopupWindow>());
    }

    [Fact]
    public void A_relic_wakes_with_its_first_piece_and_makes_everybody_stronger()
    {
        Begin(static _ => { });
        Change(player => new Ledger(player).Add([new Reward(REWARD_TYPE.RELIC, 1, 8)]));
        Restart();
        SignIn();
        EnterMainScene();
        // The power is read before the relic wakes, as the comparison at the end needs the old
        // value.
        var power = User.GetBattlePointByIdleDeck();
        // Begin has cleared no stage here, so the lock is lifted to let the test reach the relics.
        ContentsManager.Instance.DisableContentsLock = true;
        var window = Open<UiRelicPopupWindow>();
        window.Owner.GetBelow<UiToggleGroupOption>()!.SetOn((int)UiRelicPopupWindow.TAB_TYPE.LIST);
        var relic = window.Owner.GetAllBelow<UiRelicSlot>().Find(static slot => slot.Index == 1)!;
        Assert.Equal(0, relic.Level);
        // Each of the first eight levels costs one piece, so the ninth press finds none left and
        // must be ignored: level 8 with 0 pieces, and not a refused request.
        for (var i = 0; i < 9; i++)
            relic.Enhance(1);   // there are eight pieces
        window.Quit();
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        Assert.Equal((8, 0), (User.FindRelicBagData(1)!.level, User.FindRelicBagData(1)!.amount));
        Assert.True(User.GetBattlePointByIdleDeck() > power);
    }

    [Fact]
    public void Relics_rise_as_far_as_their_pieces_reach_and_hand_back_the_rest()
    {
        Begin(static data => data.relicList = [Owned(BAG_TYPE.RELIC, 1, 8, 4), Owned(BAG_TYPE.RELIC, 2, 8, 0), Owned(BAG_TYPE.RELIC, 3, 100, 7)]);
        // Level 12 would cost 1 + 2 + 2 + 2, so 7 pieces, and there are 4. Relic 3 has pieces but
        // stands at 100, beyond which none rises.
        Assert.False(Ask<NetEnhanceRelic>(static (ask, callback) => ask.Send(1, 12, callback)).IsOk);
        Assert.False(Ask<NetEnhanceRelic>(static (ask, callback) => ask.Send(3, 101, callback)).IsOk);

        // The ninth level costs one piece, those from the tenth on two.
        var raised = Assert.Single(Ask<NetEnhanceRelicAll>(static (ask, callback) => ask.Send(callback)).bagList);
        // Of the 4 pieces one goes for level 9 and two for level 10, and the last is too little
        // for 11. Relic 2 has no pieces and relic 3 no level left, so the answer holds only this
        // one.
        Assert.Equal((1, 10, 1), (raised.attr_idx, raised.level, raised.amount));
        Assert.False(Ask<NetEnhanceRelicAll>(static (ask, callback) => ask.Send(callback)).IsOk);

        // Relic 1 can still grow, so its piece is not handed back. The seven pickaxes come from
        // relic 3 alone, one for each piece, and a second request finds nothing more.
        Assert.False(Ask<NetRefundRelic>(static (ask, callback) => ask.Send(1, callback)).IsOk);
        var pickaxes = Assert.Single(Ask<NetRefundRelicAll>(static (ask, callback) => ask.Send(callback)).rewardList);
        Assert.Equal(("7", GameUtil.RELIC_TOKEN), (pickaxes.amount, pickaxes.idx));
        Assert.False(Ask<NetRefundRelicAll>(static (ask, callback) => ask.Send(callback)).IsOk);
    }

    [Fact]
    public void Herbs_are_gone_whether_the_tea_works_or_not()
    {
        const int Vigour = 1, Grit = 2, Herb = 30001, Brews = 60, Price = 3;
        Begin(static data =>
        {
            data.tokenList = [Owned(BAG_TYPE.TOKEN, Herb, amount: Brews * Price)];
            data.masteryList = [new() { type = (int)MASTERY_TYPE.POTION, attr_idx = Vigour, level = 70 }];
        });
        Assert.False(Brew(Grit, 1).IsOk);     // waits for the tea before it
        // The tea is at 70, and a brew can only aim at the next level, so 72 is refused.
        Assert.False(Brew(Vigour, 72).IsOk);
        var level = 70;
        var outcomes = new HashSet<int>();
        // left is what remains after the brew at hand: the first of sixty leaves 59 * 3, so 177
        // herbs. The loop also stops at level 99.
        for (var left = Brews - 1; left >= 0 && level < 99; left--)
        {
            var brew = Brew(Vigour, level + 1);
            Assert.Equal(left * Price, Assert.Single(brew.bagList).amount);
            outcomes.Add(brew.success);
            // success is 1 or 0, so a failed brew leaves the level where it was, though its herbs
            // are gone.
            level += brew.success;
            Assert.Equal(level, Saved(User.Pid).masteryList.Find(static tea => tea.attr_idx == Vigour)!.level);
        }
        Assert.Equal([0, 1], outcomes.Order());
        // Vigour has risen enough for Grit to be allowed. The herbs may be used up by now, so the
        // request can still be refused, only no longer as invalid.
        Assert.NotEqual((int)RESULT_CODE.ERR_INVALID_PARAMETER, Brew(Grit, 1).resultCode);

        NetEnhancePotion Brew(int tea, int target) => Ask<NetEnhancePotion>((ask, callback) => ask.Send(tea, target, callback));
    }

    [Fact]
    public void The_tea_room_shows_the_new_level_when_the_kettle_is_done()
    {
        Begin(static data => data.tokenList = [Owned(BAG_TYPE.TOKEN, 30001, amount: 1000)]);
        EnterMainScene();
        var tea = Open<UiPotionRoomPopupWindow>().Owner.GetBelow<UiPotionSlot>()!;
        tea.OnClickSlot();
        tea.OnClickSlot();   // too soon
        Assert.Equal(1, NetManager.Instance.WaitingCount);
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        // The second click came while the first was under way and costs nothing: 1000 less one
        // brew of 3 leaves 997.
        Assert.Equal(997, User.GetRewardAmount(REWARD_TYPE.TOKEN, 30001));
        // A brew may fail, so the slot is compared with the account's level and not with a fixed
        // one.
        FramesUntil(() => tea.CurrentLevel == User.GetMasteryLevel(MASTERY_TYPE.POTION, 1));
    }

    private static NetDispatchSlotData Errand(int slot, int mission) => new() { slot_index = slot, mission_idx = mission };

    /// <summary>
    /// The serial code is the index itself, so two entries of the same kind need different indexes
    /// to be told apart.
    /// </summary>
    private static NetBagData Owned(BAG_TYPE type, int idx, int level = 1, long amount = 1) =>
        new() { serial_code = idx, type = (int)type, attr_idx = idx, level = level, rank = 1, amount = amount };

    private NetDispatchMissionDispatch Send(int slot, int first, int second) =>
        Ask<NetDispatchMissionDispatch>((ask, callback) => ask.Send(slot, first, second, callback));

    private NetDispatchMissionReward Collect(int slot) => Ask<NetDispatchMissionReward>((ask, callback) => ask.Send(slot, callback));

    /// <summary>Signs in with an account that is so far already.</summary>
    private void Begin(Action<NetGetFullPlayerData> prepare, int clearedStage = 0)
    {
        PublishTables();
        SignIn();
        Change(player =>
        {
            // Without a cleared stage there is no row to look up, so 0 skips this step. The test's
            // own data is written afterwards and has the last word.
            if (clearedStage > 0)
                StageRules.Clear(player, player.Tables.StageTableData.FindData(clearedStage)!.stage_group_idx, clearedStage);
            prepare(player.Data);
            player.ChangeAll();
        });
        Restart();
        SignIn();
    }
}
