/*
 * Tests of blessings through a signed-in client and a running server: ones earned by watching, by
 * coupon and by the weekend schedule. Each test publishes the tables and signs in before it asks
 * for anything, then moves time on with Frames or ServerTime.Ahead and compares stats, mails or
 * rewards with what they were. Watch takes the client's own path through OnlineManager, so that
 * the client's state is updated too, while Ask talks to the server and returns the bare answer.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Blessings: where they come from, how long they last and what they are good for.</summary>
public sealed class BenefitTests : NetTest
{
    private const int Attack = 1, Harvest = 3, Diamonds = 4, Mission = 130;

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void It_grows_while_it_runs_and_takes_its_strength_along_when_it_ends()
    {
        PublishTables();
        SignIn();
        var before = Ratio(STAT_TYPE.ATK_RATIO);
        Watch(FREE_REWARD_TYPE.AD_ATK);
        Assert.Equal(before + 1000, Ratio(STAT_TYPE.ATK_RATIO));
        // A blessing runs for half an hour; the minute of play on both sides allows for the time
        // that the test itself takes.
        Assert.InRange(MinutesLeft(Attack), 29, 31);
        // Watching again while the blessing runs adds a second half hour to what is left and no
        // second 1000 to the ratio, as the check after the restart shows.
        Watch(FREE_REWARD_TYPE.AD_ATK);
        Assert.InRange(MinutesLeft(Attack), 59, 61);
        Restart();
        SignIn();
        Assert.Equal(before + 1000, Ratio(STAT_TYPE.ATK_RATIO));

        // These frames must carry the clock past the hour that was left, and the three short ones
        // after them let the client notice the end and take the ratio back.
        Frames(3, 60 * 60 / 2);
        Frames(3);
        Assert.Equal(before, Ratio(STAT_TYPE.ATK_RATIO));
    }

    [Fact]
    public void The_first_one_is_free_and_the_missions_go_on()
    {
        PublishTables();
        SignIn();
        // The player is put straight to the mission before the restart, so that the client signs
        // in with it already set.
        Change(player =>
        {
            player.Data.tutorial_idx = Mission;
            player.Change(nameof(player.Data.tutorial_idx));
        });
        Restart();
        SignIn();
        EnterMainScene();
        var missions = TutorialManager.Instance;
        missions.SetTutorial(User.TutorialIdx, User.TutorialStep, User.TutorialRepeat);
        var first = Open<UiBenefitPopupWindow>().Owner.GetAllBelow<UiAdBenefitSlot>()[0];
        Frames(2);
        // Single demands that just one button of the slot is active, so a slot that offered the
        // free blessing and another way side by side would fail here.
        var free = Assert.Single(first.Owner.GetAllBelow<Button>(), static button => button.Owner.ActiveInHierarchy);
        free.Click.Invoke();
        FramesUntil(missions.IsCompleteTutorial);
        missions.CompleteTutorial();
        FramesUntil(() => missions.GetTutorialIdx() == Mission + 10);
    }

    [Fact]
    public void Fallen_monsters_bring_more_gold_and_experience()
    {
        PublishTables();
        SignIn();
        Ask<NetEnterStage>((enter, callback) => enter.Send(10001, callback));
        // The number reported runs on through the stage: 100 and then 200 are a hundred new kills
        // each, so both rewards are for equal work and only the blessing sets them apart.
        var plain = Report(100);
        Watch(FREE_REWARD_TYPE.AD_EXP_GOLD);
        Assert.InRange(MinutesLeft(Harvest), 29, 31);
        var blessed = Report(200);
        // Whole-number division rounds each amount down: 101 would become 116. The lists are
        // compared in order, so both reports must name gold and experience in the same order.
        Assert.Equal([.. plain.Select(static amount => amount * 115 / 100)], blessed);
    }

    [Fact]
    public void One_of_a_coupon_pays_for_each_of_its_days_even_without_a_visit()
    {
        File.WriteAllText(Path.Combine(Folder, "content", "server", "coupons.json"), """[{ "code": "MOON", "rewards": ["[BENEFIT,4,1]"] }]""");
        PublishTables();
        SignIn();
        Ask<NetReceiveAllMails>((all, callback) => all.Send(callback));     // the letter that everybody finds
        Ask<NetReceiveCouponReward>((receive, callback) => receive.Send("MOON", callback));
        // Single holds only because the letter for everybody was taken before the coupon was sent
        // in.
        var mail = Assert.Single(List());
        var taken = Ask<NetReceiveMail>((receive, callback) => receive.Send(mail.target, mail.serial_code, callback));
        Assert.Equal(Diamonds, Assert.Single(taken.benefitList).attr_idx);
        // Taking the coupon's mail starts the blessing, and the mail for its first day is there at
        // once.
        Assert.Equal((int)MAIL_TYPE.EVERYDAY_DIAMOND, Assert.Single(List()).mail_type);
        ServerTime.Ahead = TimeSpan.FromDays(3);
        // Day 0 counts as well, so three days later there are mails for days 0, 1, 2 and 3, though
        // nobody signed in between.
        Assert.Equal(4, List().Count);
        ServerTime.Ahead = TimeSpan.FromDays(60);
        Assert.Equal(26, List().Count);     // all thirty; the first four have gone bad
        // The count stops at thirty although sixty days have passed.
        Assert.Equal(30, Saved(User.Pid).benefitList[0].active_count);
    }

    [Fact]
    public void Everybody_is_blessed_at_weekends()
    {
        // The clock is moved before signing in, so that the client meets the scheduled blessing on
        // its way in; nothing is watched or claimed here.
        ServerTime.Ahead = TimeSpan.FromDays(3);
        PublishTables();
        SignIn();
        FramesUntil(static () => User.FindBenefitScheduleData(6) is not null);
        Frames(2);
        Assert.Equal(500, Ratio(STAT_TYPE.DAMAGE_RATIO));
    }

    /// <summary>
    /// Throws if the player has no such blessing, so call it only after one was given.
    /// </summary>
    private static double MinutesLeft(int idx) => (User.FindBenefitData(idx)!.expire_date - TimeManager.Instance.UTCNow).TotalMinutes;

    private static long Ratio(STAT_TYPE type) => User.StatData.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, type);

    /// <summary>
    /// Mails of type ADMIN are left out, so that the counts in the tests mean only what a coupon
    /// has brought.
    /// </summary>
    private List<NetMailboxData> List() =>
        [.. Ask<NetListMail>((list, callback) => list.Send(callback)).mails.Where(static mail => mail.mail_type != (int)MAIL_TYPE.ADMIN)];

    private List<long> Report(int kills) =>
    [
        .. Ask<NetReceiveStageReward>((report, callback) =>
        {
            // Each report comes ten seconds after the last step of the clock, which gives the
            // plain and the blessed one the same time to be earned in.
            ServerTime.Ahead += TimeSpan.FromSeconds(10);
            report.Send(kills, callback);
        }).rewardList
            .Where(static reward => reward.type is (int)REWARD_TYPE.GOLD or (int)REWARD_TYPE.EXP).Select(static reward => long.Parse(reward.amount)),
    ];

    /// <summary>
    /// Sends the request, hands the answer to the client's own handler and runs frames until it was
    /// heard. A refused answer leaves isHeard false, so the wait does not end by it. The last two
    /// frames let the client work the new blessing into its stats.
    /// </summary>
    private void Watch(FREE_REWARD_TYPE reward)
    {
        var isHeard = false;
        OnlineManager.Instance.SendReceiveFreeReward(reward, ev =>
        {
            OnlineManager.Instance.OnReceiveReceiveFreeReward(ev);
            isHeard = ev.IsOk;
        });
        FramesUntil(() => isHeard);
        Frames(2);
    }
}
