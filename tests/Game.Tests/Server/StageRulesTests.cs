/*
 * Checks the stage and dungeon rules from both ends: some tests send requests with Ask or Code and
 * compare the answers, others click through the client's windows and wait with FramesUntil until
 * the account has changed. Begin gives several of them the same account, with three floors of the
 * gold seam cleared and stage 10011 reached, while the tower, festival and replay tests settle
 * their own. Prepared data is written on the server through Change, and the client sees it after
 * Restart and a new SignIn, so that order has to stay. An answer got by Ask reaches the client's
 * state when it is handed to the matching Online handler.
 */
using System.Numerics;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The road and the dungeons beside it: what is open, and what fights and sweeps bring.</summary>
public sealed class StageRulesTests : OwnedTest
{
    /// <summary>
    /// ThirdFloor is a stage of group 201 and the last one that Begin clears, so ThirdFloor + 1 is
    /// the floor a player may fight next but not yet sweep.
    /// </summary>
    private const int GoldSeam = 1, FloorsOfGoldSeam = 201, ThirdFloor = 20203, Ticket = 20001, StrongEnough = 500;
    private const int SecondDistrict = 2, Reached = 10011;

    /// <summary>
    /// Begin grants five tickets. Counts 2 and 5 are met in full, while 6 is refused as a whole: it
    /// is not cut down to 5, and neither tickets nor gold change.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2)]
    [InlineData(5, 5)]
    [InlineData(6, 0)]
    public void A_sweep_costs_and_pays_as_often_as_asked_or_not_at_all(int count, int times)
    {
        Begin(tickets: 5);
        var gold = User.PlayerData!.gold;
        var answer = Ask<NetSweepStageDungeonRewardByIdx>((ask, callback) => ask.Send(ThirdFloor, count, callback));
        Assert.Equal(times > 0, answer.IsOk);
        // The handler is run for refused answers too, and must then leave the client's tickets and
        // gold as they were.
        Online.OnSweepStageDungeonRewardByIdx(answer);
        Assert.Equal(5 - times, User.GetRewardAmount(REWARD_TYPE.TOKEN, Ticket));
        // Gold is kept as text and may outgrow a long, hence BigInteger. With times at 0 the
        // expected gain is 0, so one line covers both outcomes.
        var reward = TableManager.Instance.StageTableData.FindData(ThirdFloor)!.repeat_clear_reward[0].GetBigAmount();
        Assert.Equal(reward * times, BigInteger.Parse(User.PlayerData.gold) - BigInteger.Parse(gold));
        AssertKept();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void The_window_stands_on_the_next_floor_and_sweeps_the_last_with_all_tickets(int tickets)
    {
        Begin(tickets);
        EnterMainScene();
        var list = Open<UiDungeonListPopupWindow>();
        var popup = Open<UiDungeonPopupWindow>();
        popup.SetDungeonTab(list.GroupDatas.IndexOf(GoldSeam));
        var window = popup.Owner.GetBelow<UiDungeonWindow>()!;
        // Three floors are cleared, so the window starts on the fourth. A click on the fifth is
        // ignored and the choice stays at 4, while the first, long cleared, can be chosen.
        Assert.Equal(4, window.GetCurrentStepData()!.step);
        window.OnClickDungeonFloorSlot(Floor(5));
        Assert.Equal(4, window.GetCurrentStepData()!.step);
        window.OnClickDungeonFloorSlot(Floor(1));
        Assert.Equal(1, window.GetCurrentStepData()!.step);
        // The first floor is selected at this point, yet the sweep goes to the highest cleared
        // floor.
        Assert.Equal(ThirdFloor, window.GetMaxSweepStageIdx());
        window.OnClickSweep();
        var sweep = UIManager.Instance.FindOpenedWindow<UiStageSweepPopupWindow>()!;
        sweep.OnClickSweep();
        // Nobody sets a number in the popup, so reaching 0 tickets shows that it starts out with
        // as many sweeps as there are tickets.
        FramesUntil(static () => User.GetRewardAmount(REWARD_TYPE.TOKEN, Ticket) == 0);

        static UiDungeonFloorSlot Floor(int step)
        {
            var slot = Make<UiDungeonFloorSlot>();
            slot.InitializeSlot(step, 3, static _ => { });
            return slot;
        }
    }

    /// <summary>
    /// The rows add up to two visits in each mix: 0 + 2, 2 + 0 and 1 + 1. A test with one kind
    /// alone would not notice if the other were left out of the count.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(2, 0)]
    [InlineData(1, 1)]
    public void Fights_and_sweeps_count_for_the_quest_of_the_day(int fights, int sweeps)
    {
        const int TwoVisits = 6;
        Begin(tickets: 2);
        for (var fight = 0; fight < fights; fight++)
            Online.OnReceiveStageDungeonRewardByIdx(Ask<NetReceiveStageDungeonRewardByIdx>(static (ask, callback) => ask.Send(ThirdFloor + 1, callback)));
        // A sweep with count 0 is refused, as the first test shows, so the request is left out in
        // the row without sweeps.
        if (sweeps > 0)
            Online.OnSweepStageDungeonRewardByIdx(Ask<NetSweepStageDungeonRewardByIdx>((ask, callback) => ask.Send(ThirdFloor, sweeps, callback)));
        Assert.Equal(SLOT_STATE.ACHIEVE, QuestManager.Instance.GetDailySlotState(TwoVisits));
    }

    [Fact]
    public void A_locked_dungeon_between_open_ones_leads_nobody_astray()
    {
        const int OldArmoury = 3;   // in the list the tower stands between the other two
        Begin(tickets: 1);
        EnterMainScene();
        ContentsManager.Instance.Initialize();
        // Begin clears stage 10011, so with this requirement the armoury is open. The row is
        // changed in the loaded client table, before the list is opened and reads it.
        TableManager.Instance.DungeonGroupTableData.FindData(OldArmoury)!.required_stage_idx = Reached;
        var list = Open<UiDungeonListPopupWindow>();
        Assert.Equal([GoldSeam, OldArmoury], list.GroupDatas);
        // Slots and GroupDatas count differently: there are slots for locked dungeons as well, so
        // the armoury is slot 2 but entry 1 of GroupDatas. Using the slot's position as an index
        // into that list would run past its end.
        list.Owner.GetAllBelow<UiDungeonListSlot>().ElementAt(2).OnClickSlot();
        Assert.Equal(OldArmoury, Shown());
        foreach (var (type, shown) in ((SHORTCUT_TYPE, int)[])
            [(SHORTCUT_TYPE.GOLD_MINE, GoldSeam), (SHORTCUT_TYPE.OLD_ARMORY, OldArmoury), (SHORTCUT_TYPE.TOWER, 0)])
        {
            var slot = Make<UiShortcutSlot>();
            slot.SetSlot(type, null);
            Assert.Equal(type != SHORTCUT_TYPE.GOLD_MINE, slot.Owner.GetBelow<UiNotifyTarget>()!.IsLocked);
            Open<UiAssetInfoPopupWindow>().OnClickShortcut(slot);
            Assert.Equal(shown, Shown());
        }

        // The list was there all the time.
        var slots = list.Owner.GetAllBelow<UiDungeonListSlot>().Count();
        // Opening the list a second time must reuse its slots; if it added new ones, the count
        // would grow.
        list.Open();
        Assert.Equal(slots, list.Owner.GetAllBelow<UiDungeonListSlot>().Count());

        // 0 stands for no dungeon window or no chosen step, which is what the tower's shortcut has
        // to lead to.
        static int Shown() => UIManager.Instance.FindOpenedWindow<UiDungeonPopupWindow>()?.Owner.GetBelow<UiDungeonWindow>()
            ?.GetCurrentStepData()?.dungeon_idx ?? 0;
    }

    [Fact]
    public void A_tower_for_one_weapon_lets_in_all_who_carry_it_and_nobody_else()
    {
        const int Kai = 20001, Marka = 20003, Rowen = 20005;
        SignInWith([.. ((int[])[Marka, Kai, Rowen]).Select(static hero => new Reward(REWARD_TYPE.HERO, hero, 1))]);
        // The first call has to make up the deck and the second finds it, with the same heroes.
        // Empty places hold 0 and are filtered out, and Order makes the places themselves
        // irrelevant.
        foreach (var _ in (int[])[1, 2])   // the second time it is known
            Assert.Equal([Kai, Marka], User.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.TOWER_DAGGER).GetHeroIndexes().Where(static hero => hero != 0).Order());
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        AssertKept();
    }

    [Fact]
    public void Floor_by_floor_only_what_was_cleared_is_swept()
    {
        Begin(tickets: 5);
        EnterMainScene();
        var window = Open<UiTamingDungeonWindow>();
        window.Initialize(GoldSeam);
        Assert.Equal(ThirdFloor + 1, window.GetSelectedStageIdx());
        Assert.True(window.IsValidState());
        window.OnClickRight();
        Assert.False(window.IsValidState());
        // The sweep needs a cleared floor. The window stands two steps beyond that after the click
        // to the right, so the choice is moved back first.
        window.SetStep(2);
        window.OnClickSweep();
        UIManager.Instance.FindOpenedWindow<UiStageSweepPopupWindow>()!.OnClickSweep();
        FramesUntil(static () => User.GetRewardAmount(REWARD_TYPE.TOKEN, Ticket) == 0);
    }

    [Fact]
    public void The_road_can_be_walked_back_but_not_ahead()
    {
        Begin(tickets: 1);
        EnterMainScene();
        var window = Open<UiStagePopupWindow>();
        // The button is found by its place from the end, so a button added behind it in the window
        // would make this pick the wrong one.
        var enter = window.Owner.GetAllBelow<Button>().ToArray()[^2];   // before the cross
        // The query is lazy: each stage is clicked and the button read before the next one is
        // taken. Going back to 10001 is allowed and so is 10012, the next stage; 10011, where the
        // player stands, is not, nor is anything past 10012.
        Assert.Equal([true, false, true, false, false], ((int[])[10001, 10011, 10012, 10013, 10101]).Select(stage =>
        {
            window.OnClickSlot(window.GetSlotIndex(stage));
            return enter.Interactable;
        }));
        window.OnClickGroupLeftJump();
        Assert.Equal(window.GetSlotIndex(10010), UiStagePopupWindow.SelectedSlotIndex);   // passed: its last stage
        window.OnClickGroupRightJump();
        window.OnClickGroupRightJump();
        Assert.Equal(window.GetSlotIndex(10201), UiStagePopupWindow.SelectedSlotIndex);   // not reached: its first
    }

    [Fact]
    public void A_defence_that_pays_nothing_opens_no_sweeps()
    {
        const int Defence = 6005000;
        Begin(tickets: 1);
        // A score of 19 leaves no clear entry, so the sweep fails for want of permission. With 25
        // the entry exists, its stage_idx holding the score, and the same request now fails for
        // want of a ticket.
        Assert.Empty(Ask<NetClearSpecialDungeon>(static (ask, callback) => ask.Send(Defence, 19, callback)).stageClearList);
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION, Code<NetSweepSpecialDungeon>(static (ask, callback) => ask.Send(Defence, 1, callback)));
        Assert.Equal(25, Ask<NetClearSpecialDungeon>(static (ask, callback) => ask.Send(Defence, 25, callback)).stageClearList[0].stage_idx);
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST, Code<NetSweepSpecialDungeon>(static (ask, callback) => ask.Send(Defence, 1, callback)));

        var ticket = Server.Tables.DungeonGroupTableData.Infos.Find(static dungeon => dungeon.stage_group_idx == Defence)!.token_idx;
        Change(player => new Ledger(player).Add([new Reward(REWARD_TYPE.TOKEN, ticket, 3)]));
        // The pay is that of the last reward step whose target_score is at most 25, times three
        // sweeps. FindLast picks the highest such step as long as the rows stand in rising order.
        Assert.Equal(
            Server.Tables.SpecialDungeonRewardTableData.FindGroupData(Defence)!.FindLast(static step => step.target_score <= 25)!.reward_list
                .Select(static reward => $"{reward.Amount * 3}"),
            Ask<NetSweepSpecialDungeon>(static (ask, callback) => ask.Send(Defence, 3, callback)).rewardList.Select(static reward => reward.amount));
    }

    [Fact]
    public void Who_wins_an_earlier_stage_again_stays_as_far_as_he_has_come()
    {
        // The order is the point: 10003 is won after 10010, and the single entry of the group must
        // not fall back to it.
        var pid = Settle("Ann", static player => Array.ForEach([10010, 10003], stage => StageRules.Clear(player, 1, stage)));
        Assert.Equal(10010, Assert.Single(Saved(pid).stageClearList).stage_idx);
    }

    [Fact]
    public void Those_whose_festival_it_is_bring_more_as_the_window_says()
    {
        const int Lanterns = 202702, Dungeon = 41, Tani = 20002, Filo = 20016, Entrance = 1000000;
        var floor = TableManager.Instance.DungeonStepTableData.FindData(Dungeon, 1)!.stage_idx;
        // The clock is moved before the first sign-in, so the account already begins on the later
        // day.
        ServerTime.Ahead = TimeSpan.FromDays(30);
        SignInWith(new Reward(REWARD_TYPE.HERO, Tani, 1), new Reward(REWARD_TYPE.HERO, Filo, 1), new Reward(REWARD_TYPE.TOKEN, Entrance, 1));
        Change(player =>
        {
            // The bonus comes from the heroes in the event deck; owning them is tested here only
            // together with standing in it.
            player.Data.heroDeckList.Add(new NetHeroDeckData { pid = player.Pid, deck_idx = (int)DECK_TYPE.EVENT, hero_idx_0 = Tani, hero_idx_1 = Filo });
            StageRules.Clear(player, 241, floor);
            StageRules.Clear(player, SecondDistrict, Reached);
            player.ChangeAll();
        });
        Restart();
        SignIn();
        EnterMainScene();
        ConfigUtil.SetEventStage(int.MaxValue);
        ConfigUtil.SetFestivalTalk(int.MaxValue);
        UiUtil.MainUiController!.GetWindow<UiEventDungeonPopupWindow>()!.SetEventDungeon(Lanterns);
        var popup = Open<UiEventDungeonPopupWindow>();
        // Hidden texts are found as well, so the text has to belong to an object that is active.
        Assert.Contains(popup.Owner.GetAllBelow<RichText>(), static text => text.Text == "+ 40%" && text.Owner.ActiveInHierarchy);
        var usual = TableManager.Instance.StageTableData.FindData(floor)!.repeat_clear_reward[0];
        var paid = Ask<NetSweepStageDungeonRewardByIdx>((ask, callback) => ask.Send(floor, 1, callback)).rewardList;
        // The 40% on the window must equal what the server pays. The product comes before the
        // division, which drops fractions: an amount of 12 becomes 1680 / 100, so 16.
        Assert.Equal(usual.Amount * 140 / 100, long.Parse(paid[0].amount));
    }

    /// <summary>Signs in as somebody who has cleared three floors and a district of the road.</summary>
    private void Begin(int tickets)
    {
        // One ticket is granted at sign-in so that a bag for it exists. FindBag would otherwise
        // find nothing whose amount could be set to the wanted number.
        SignInWith(new Reward(REWARD_TYPE.TOKEN, Ticket, 1));
        Change(player =>
        {
            player.FindBag(BAG_TYPE.TOKEN, Ticket)!.amount = tickets;
            player.Player.stage_idx = Reached;
            StageRules.Clear(player, FloorsOfGoldSeam, ThirdFloor);
            StageRules.Clear(player, SecondDistrict, Reached);
            new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, StrongEnough);
            player.ChangeAll();
        });
        Restart();
        SignIn();
        ServerTime.Ahead += TimeSpan.FromMinutes(1);
    }
}
