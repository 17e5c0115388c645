/*
 * Checks events against the calendar: the sheets of a new player's first days, and festivals with
 * their quests, shops, guests, calendars and notices. Some tests play through requests at a chosen
 * time, set by GoTo or by adding to ServerTime.Ahead; others only go through the tables and ask
 * SeasonEvents what is on at a given moment. The tables must be published first in either case.
 * Most limits are tried on both sides: the last day of a festival and the day after it.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Events of several days, and festivals whose quests begin anew each day.</summary>
public sealed class EventTests : NetTest
{
    private const int SevenDays = 100, ThirdDay = 102, Everybody = 2;

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Each_day_of_a_new_player_opens_a_sheet()
    {
        PublishTables();
        SignIn();
        Assert.Equal(1, QuestUtil.GetAttendanceGameEventQuestProgress(SevenDays));
        // On the first day the sheet of the third is still closed, and its quests count as not
        // complete.
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, (RESULT_CODE)Reward(ThirdDay, 1).resultCode);
        // Two days later it is the third day, counting the first as 1. The new sign-in is what
        // makes the day count.
        ServerTime.Ahead = TimeSpan.FromDays(2);
        Restart();
        SignIn();
        Assert.Equal(3, QuestUtil.GetAttendanceGameEventQuestProgress(SevenDays));
        Assert.True(QuestUtil.IsRemainAnyRewardGameEventQuest(ThirdDay));
        Assert.Equal(1, Reward(ThirdDay, 1).updatedGameEventQuest.complete);
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, (RESULT_CODE)Reward(ThirdDay, 1).resultCode);
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST,
            Code<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)));
        // All that is left, whichever day is open; once.
        Assert.Equal([1, 1], ClaimAll().Where(static quest => quest.sub_idx == 1).Select(static quest => quest.complete));
        Assert.Empty(ClaimAll());

        List<NetGameEventQuestData> ClaimAll() =>
            Ask<NetRewardGameEventQuestAll>(static (all, callback) => all.Send(SevenDays, ThirdDay, callback)).gameEventQuestList;
    }

    [Fact]
    public void Who_finished_enough_quests_gets_the_last_gift_once()
    {
        PublishTables();
        SignIn();
        Change(player =>
        {
            // Thirty finished quests are put straight into the server's data, as playing them
            // would take days. The list is then named as changed.
            player.Data.gameEventQuestList.AddRange(player.Tables.GameEventRewardTableData.Infos.Take(30)
                .Select(row => new NetGameEventQuestData { pid = User.Pid, attr_idx = row.idx, sub_idx = row.sub_idx, complete = 1 }));
            player.Change(nameof(player.Data.gameEventQuestList));
        });
        Assert.NotEmpty(Ask<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)).rewardList);
        Assert.Equal(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD,
            Code<NetReceiveGameEventCompleteReward>((last, callback) => last.Send(SevenDays, callback)));
    }

    [Fact]
    public void Festival_quests_begin_anew_at_midnight_and_end_with_the_festival()
    {
        PublishTables();
        // The clock is set before the sign-in, so that the player never sees another date. From
        // noon of the 12th the festival has three days left; the fourth claim falls on the 15th,
        // when it is over.
        GoTo(new DateTime(2031, 1, 12, 12, 0, 0));
        SignIn();
        for (var day = 0; day < 3; day++)
        {
            // Two claims each day: the first is paid and the second refused, until the next day
            // opens the quest again.
            Assert.Equal([RESULT_CODE.OK, RESULT_CODE.ERR_ALREADY_REWARDED_QUEST], Enumerable.Range(0, 2).Select(_ => RewardFestivalQuest()));
            ServerTime.Ahead += TimeSpan.FromDays(1);
        }
        Assert.Equal(RESULT_CODE.ERR_NOT_ON_SCHEDULE, RewardFestivalQuest());
    }

    [Fact]
    public void All_that_a_festival_asks_for_can_be_done_while_it_is_on()
    {
        PublishTables();
        var tables = TableManager.Instance;
        foreach (var festival in tables.EventTableData.Infos.Where(SeasonEvents.HasQuests))
        {
            Assert.All(tables.EventQuestTableData.Infos, quest =>
            {
                // Quest and dungeon use different types for the same thing, so they are matched by
                // their names.
                var places = tables.DungeonGroupTableData.Infos.FindAll(place => $"{place.play_history_type}" == $"{quest.repeat_quest_type}");
                // A quest that belongs to no dungeon passes. Otherwise one of its dungeons has to
                // be open when the festival starts.
                Assert.True(places.Count == 0 || places.Exists(place => SeasonEvents.IsDungeonOpen(tables, place, SeasonEvents.GetStart(festival))));
            });
        }
    }

    [Fact]
    public void Whenever_somebody_comes_one_festival_or_market_is_on_and_will_end()
    {
        PublishTables();
        var events = TableManager.Instance.EventTableData.Infos;
        // The same idx twice would mix up the progress of two events.
        Assert.Equal(events.Count, events.DistinctBy(static row => row.idx).Count());
        for (var day = new DateTime(2024, 1, 1); day.Year <= 2045; day = day.AddDays(1))
        {
            // The first second, noon and the last second of each day, so that a gap or an overlap
            // at midnight is found.
            foreach (var time in (DateTime[])[day, day.AddHours(12), day.AddDays(1).AddSeconds(-1)])
            {
                // Exactly one: none would leave a gap, two would overlap. Its end may not be past,
                // nor more than 45 days away.
                var row = Assert.Single(events, row => SeasonEvents.IsOn(row, time));
                Assert.InRange(SeasonEvents.GetEnd(row) - time, TimeSpan.Zero, TimeSpan.FromDays(45));
                Assert.NotNull(CostumeLots.FindEvent(TableManager.Instance, time));
            }
        }
    }

    [Fact]
    public void Each_time_the_shop_of_a_festival_has_other_clothes_and_afterwards_it_is_closed()
    {
        PublishTables();
        var tables = TableManager.Instance;
        var lastClothes = new Dictionary<SHOP_TYPE, int>();
        foreach (var festival in tables.EventTableData.Infos.Where(static row => row.shop_idx != SHOP_TYPE.NONE))
        {
            var clothes = Assert.Single(FindForSale(SeasonEvents.GetStart(festival)), static reward => reward.RewardType == REWARD_TYPE.COSTUME).Index;
            // For the first festival of a shop the value before is 0, which is no piece of
            // clothing. Later ones are compared with the festival before them in the same shop.
            Assert.NotEqual(lastClothes.GetValueOrDefault(festival.shop_idx), clothes);
            // One second after the end nothing at all may be for sale, not only no clothes.
            Assert.Empty(FindForSale(SeasonEvents.GetEnd(festival).AddSeconds(1)));
            lastClothes[festival.shop_idx] = clothes;

            // Looks at the first reward of each product that this festival's shop sells at the
            // given time.
            IEnumerable<Reward> FindForSale(DateTime now) => tables.ShopProductTableData.Infos
                .Where(product => product.shop_idx == festival.shop_idx && SeasonEvents.IsForSale(tables, product, now))
                .Select(static product => product.reward_list[0]);
        }
    }

    [Fact]
    public void The_guest_of_a_festival_can_be_called_until_it_ends()
    {
        PublishTables();
        GoTo(new DateTime(2031, 3, 17, 12, 0, 0));           // the last day of the Lantern Feast
        SignIn();
        // The guest of another festival is refused while this one's can still be called, on the
        // last day.
        Assert.Equal((RESULT_CODE.ERR_NOT_ON_SCHEDULE, RESULT_CODE.OK), (Call(GACHA_GROUP_TYPE.EVENT_PICKUP4), Call(GACHA_GROUP_TYPE.EVENT_PICKUP3)));
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(RESULT_CODE.ERR_NOT_ON_SCHEDULE, Call(GACHA_GROUP_TYPE.EVENT_PICKUP3));

        // Calls once, with the free_gacha that the table gives for this guest.
        RESULT_CODE Call(GACHA_GROUP_TYPE guest) => (RESULT_CODE)Ask<NetGacha>((call, callback) =>
            call.Send((int)guest, 1, TableManager.Instance.GachaGroupTableData.FindData(guest, 1)!.free_gacha, callback)).resultCode;
    }

    [Fact]
    public void A_guest_who_has_left_is_not_called_nor_shown_again()
    {
        PublishTables();
        GoTo(new DateTime(2031, 3, 18, 12, 0, 0));           // the day after the Lantern Feast
        SignIn();
        EnterMainScene();
        var window = Open<UiGachaPopupWindow>();
        // Copied into a list, since the texts change with the window and are compared twice below.
        var heroes = Texts(window.Owner).ToList();
        window.SetGachaGroup(GACHA_GROUP_TYPE.EVENT_PICKUP3);
        Assert.NotEqual(heroes, Texts(window.Owner).ToList());
        // The window still lets a guest who has left be chosen, but the call ends in a message
        // that it is over.
        window.OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);
        Assert.Equal(StringId.OVER, UiSimpleMessagePopupWindow.Instance!.Message);
        window.Quit();
        window.Open();
        // Opened again, the window shows what it showed at first and does not return to the guest
        // who has left.
        Assert.Equal(heroes, Texts(window.Owner).ToList());
    }

    [Fact]
    public void A_festival_brings_a_calendar_and_a_notice_and_the_market_its_quests()
    {
        const int Market = 2027030;
        PublishTables();
        GoTo(new DateTime(2027, 3, 17, 12, 0, 0));           // the last day of the Lantern Feast
        SignIn();
        // The calendar and notice of the festival on its last day; a day later no calendar, a new
        // notice and the market's quests; twenty days after that the next festival. Calendars up
        // to Everybody are there at any time and are passed over, so 0 means that no festival has
        // one.
        Assert.Equal((202702, 202702, false), Look());
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal((0, 202703, true), Look());
        ServerTime.Ahead += TimeSpan.FromDays(20);
        Assert.Equal((202704, 202704, false), Look());

        (int Calendar, int Notice, bool HasMarket) Look() => (
            Ask<NetGetAttendanceList>(static (ask, callback) => ask.Send(callback)).attendanceList
                .Select(static board => board.attendance_idx).FirstOrDefault(static idx => idx > Everybody),
            Ask<NetGetNotices>(static (ask, callback) => ask.Send(0, callback)).notices.Max(static notice => notice.order_id),
            Ask<NetGetQuestList>(static (ask, callback) => ask.Send(callback)).gameEventList.Any(static begun => begun.attr_idx == Market));
    }

    private RESULT_CODE RewardFestivalQuest() => Code<NetRewardEventQuest>(static (reward, callback) => reward.Send(1, callback));

    /// <summary>
    /// Server.Now already contains the lead, so the difference is added to it and not put in its
    /// place.
    /// </summary>
    private void GoTo(DateTime time) => ServerTime.Ahead += time - Server.Now;

    private NetRewardGameEventQuest Reward(int sheet, int line) => Ask<NetRewardGameEventQuest>((reward, callback) => reward.Send(sheet, line, callback));
}
