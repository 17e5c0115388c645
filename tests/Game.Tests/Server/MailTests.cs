/*
 * Follows mail from the event that causes it to the moment it is received, runs out or is cleared,
 * and ends with titles and borders. Most tests sign in, empty the box of its welcome letter and
 * move the server's clock, so that a single new mail can only come from the rule in question. List
 * and Receive ask the server directly, while the window tests click through the client's own list.
 * Restarting in between shows what was really saved.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What comes by mail, and what players wear.</summary>
public sealed class MailTests : NetTest
{
    private static UserManager User => UserManager.Instance;

    [Fact]
    public void The_arena_pays_for_a_day_once_and_by_mail()
    {
        PublishTables();
        // In the middle of a season.
        var start = new DateTime(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc) - Server.Now;
        ServerTime.Ahead = start;
        SignIn();
        // The score goes onto the board of the current day, so it must be set before the clock
        // moves on.
        Server.Store.SetScore(ArenaRules.BoardOf(Server.Now), User.Pid, 1000);
        TakeWelcome();
        ServerTime.Ahead = start + TimeSpan.FromDays(1);
        var mail = Assert.Single(List());
        Assert.Equal((int)MAIL_TYPE.ARENA_DAILY_REWARD, mail.mail_type);
        Assert.InRange(int.Parse(mail.message), 1, 31);

        // The chest is opened on the way: its contents arrive.
        var paid = Receive(mail);
        // Diamonds and no item: the player gets what was in the chest instead of the chest.
        Assert.Contains(paid.rewardList, static reward => reward.type == (int)REWARD_TYPE.DIAMOND);
        Assert.DoesNotContain(paid.rewardList, static reward => reward.type == (int)REWARD_TYPE.ITEM);
        // The same mail cannot be taken twice, and after the restart below the day is not paid
        // again either.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST, Receive(mail).resultCode);
        Restart();
        SignIn();
        Assert.Empty(List());

        // Nobody looked for more than a week: the last day's mail is the only one.
        ServerTime.Ahead = start + TimeSpan.FromDays(12);
        Assert.Single(List());
        var all = Ask<NetReceiveAllMails>((all, callback) => all.Send(callback));
        Assert.Equal((1, 0), (all.receivedMailSerialCodeList.Count, List().Count));
    }

    [Fact]
    public void Raids_pay_for_a_week_and_their_ranking_begins_anew()
    {
        PublishTables();
        SignIn();
        TakeWelcome();
        // The raid is noted while the clock still stands in the first week, which the next one
        // then pays for.
        Server.Act(() => RaidRules.Remember(Server, User.Pid, 1000));
        ServerTime.Ahead = TimeSpan.FromDays(7);
        var mail = Assert.Single(List());
        Assert.Equal(((int)MAIL_TYPE.RAID_RANK_REWARD, "1"), (mail.mail_type, mail.message));
        var shown = TableManager.Instance.BundleBoxTableData.FindData(UserUtil.MultiplayRewards[0])!.reward_list[0];
        Assert.Contains(Receive(mail).rewardList, reward => reward.type == (int)shown.RewardType && reward.amount == $"{shown.Amount}");
        // Rank 0 stands for no rank: the new week has started without the old score.
        Assert.Equal(0, Ask<NetGetAtkRank>(static (ask, callback) => ask.Send(User.Pid, (int)RANK_TYPE.RAID, callback)).rank);
        ServerTime.Ahead = TimeSpan.FromDays(14);
        // There was no raid in the second week, so the third brings no mail.
        Assert.Empty(List());

        // Three boxes in one reward must give three times the contents, which is what the next
        // check multiplies.
        Change(player => new MailRules(Server).Send(player, MAIL_TYPE.ADMIN, new Reward(REWARD_TYPE.ITEM, UserUtil.MultiplayRewards[0], 3)));
        Assert.Contains(Receive(Assert.Single(List())).rewardList, reward => reward.type == (int)shown.RewardType && reward.amount == $"{3 * shown.Amount}");
    }

    [Fact]
    public void Gifts_are_still_there_after_a_clock_that_was_ahead()
    {
        PublishTables();
        SignIn();
        var gift = Assert.Single(List());
        // Far beyond its time the gift is only left out of the list. Were it deleted, setting the
        // clock back could not bring up the same serial code again.
        ServerTime.Ahead = TimeSpan.FromDays(400);
        Assert.Empty(List());
        ServerTime.Ahead = default;
        Assert.Equal(gift.serial_code, Assert.Single(List()).serial_code);
    }

    [Fact]
    public void What_nobody_took_in_time_is_not_paid_any_more()
    {
        PublishTables();
        SignIn();
        var gift = Assert.Single(List());
        // The two moments lie just before and just after seven days, when the gift runs out.
        ServerTime.Ahead = TimeSpan.FromDays(6.9);
        Assert.Single(List());
        ServerTime.Ahead = TimeSpan.FromDays(7.1);
        // Knowing the mail from an earlier list does not help, and taking everything at once finds
        // nothing either.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST, Receive(gift).resultCode);
        Assert.Empty(Ask<NetReceiveAllMails>(static (all, callback) => all.Send(callback)).rewardList);
        // The gift was gold, so a balance of 0 shows that neither attempt paid it after all.
        Assert.Equal("0", Saved(User.Pid).player.gold);
    }

    [Fact]
    public void The_second_touch_on_a_mail_takes_what_it_brought()
    {
        PublishTables();
        SignIn();
        Server.Store.SetScore(ArenaRules.BoardOf(Server.Now), User.Pid, 1000);
        TakeWelcome();
        ServerTime.Ahead = TimeSpan.FromDays(1);
        EnterMainScene();
        var window = Open<UiMailPopupWindow>();
        // The window fills when the server has answered, so there is no slot to click before this.
        FramesUntil(() => window.GetReceivableMailCount() == 1);
        var diamonds = User.Diamond;
        window.Owner.GetAllBelow<UiMailBoxSlot>().Find(static slot => slot.Mail is not null)!.OnClickMailButton();     // it is chosen already
        FramesUntil(() => window.GetReceivableMailCount() == 0);
        Assert.True(User.Diamond > diamonds);
        // With the last mail taken the mark on the menu must go out too.
        Assert.False(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_MAIL));
    }

    [Fact]
    public void A_letter_to_everybody_stays_until_it_is_cleared_and_what_the_server_has_lost_leaves_the_list()
    {
        PublishTables();
        SignIn();
        EnterMainScene();
        var window = Open<UiMailPopupWindow>();
        FramesUntil(() => window.GetReceivableMailCount() == 1);
        window.OnClickReceiveAllButton();
        FramesUntil(() => window.GetReceivableMailCount() == 0);
        Change(player => new MailRules(Server).Send(player, MAIL_TYPE.ADMIN, new Reward(REWARD_TYPE.GOLD, 0, 1)));
        // The mail was sent on the server alone, so the window has to ask for the list again.
        window.SendMailList();
        FramesUntil(() => window.GetReceivableMailCount() == 1);
        // The welcome letter is still listed although it was received, next to the new mail.
        Assert.Equal(2, Listed(window));

        Receive(List()[0]);                                                  // the window does not hear of it
        // The window still takes this mail for unreceived, but the server no longer has it. The
        // slot must then vanish instead of staying as received, which leaves only the welcome
        // letter.
        window.Owner.GetAllBelow<UiMailBoxSlot>().Find(static slot => slot.Mail is { received: 0 })!.OnClickReceive();
        FramesUntil(() => window.GetReceivableMailCount() == 0);
        Assert.Equal(1, Listed(window));
        window.OnClickRemoveAll();
        // Asking the server once more makes sure that cleared letters do not come back with the
        // next list.
        window.SendMailList();
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        Assert.Equal(0, Listed(window));

        // Counts the entries behind the scroll view, not the slots that are drawn.
        static int Listed(UiMailPopupWindow window) => window.Owner.GetBelow<UiReuseScrollView>()!.DataCount;
    }

    [Fact]
    public void Players_wear_what_they_have_earned()
    {
        PublishTables();
        SignIn();
        // A border that comes with a title; own_value is the number of that title, as the checks
        // below use it.
        var border = TableManager.Instance.BorderTableData.Infos.Find(static row => row.own_type == PROFILE_OWN_TYPE.OWN_TITLE)!;
        // Before anything is earned, both the border and the title behind it must be refused.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER,
            Ask<NetChangePlayerBorder>((change, callback) => change.Send(border.idx, callback)).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER,
            Ask<NetPlayerTitleAcquire>((acquire, callback) => acquire.Send(border.own_value, callback)).resultCode);

        var data = Saved(User.Pid);
        // One cleared stage is added for each group, so that the title is earned whichever group
        // it asks for.
        data.stageClearList.AddRange(TableManager.Instance.StageTableData.Infos.Select(static row => row.stage_group_idx).Distinct()
            .Select(group => new NetStageClearData { pid = User.Pid, stage_group_idx = group, stage_idx = 10100 }));
        Server.Store.Save(User.Pid, data, new HashSet<string> { nameof(data.stageClearList) });
        // The clears were written past the running server, so it starts anew to read them from the
        // store.
        Restart();
        SignIn();
        var title = Assert.Single(Ask<NetPlayerTitleAcquire>((acquire, callback) => acquire.Send(border.own_value, callback)).titleList);
        Assert.Equal(border.own_value, title.attr_idx);
        // With the title acquired the same border is now allowed, and the client shows it once the
        // answer is in.
        OnlineManager.Instance.SendChangePlayerBorder(border.idx);
        FramesUntil(() => User.PlayerData!.border_idx == border.idx);
    }

    /// <summary>Everybody finds a letter with some gold on the first day.</summary>
    private void TakeWelcome()
    {
        // Must be called while the welcome letter is the only mail. Afterwards the box is empty,
        // and whatever is listed next is new.
        Assert.Equal("5000", Assert.Single(Receive(Assert.Single(List())).rewardList).amount);
        Assert.Empty(List());
    }

    /// <summary>
    /// Asks the server anew at each call, so it shows the effect of a moved clock at once.
    /// </summary>
    private List<NetMailboxData> List() => [.. Ask<NetListMail>((list, callback) => list.Send(callback)).mails];

    private NetReceiveMail Receive(NetMailboxData mail) =>
        Ask<NetReceiveMail>((receive, callback) => receive.Send(mail.target, mail.serial_code, callback));
}
