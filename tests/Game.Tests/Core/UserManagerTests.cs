/*
 * Feeds UserManager by hand and reads back what it tells. Changes are only marked by
 * SetRefreshEvent; the listeners run in a later frame, grouped by event type. The other tests hand
 * in records as a server would and check the answers, also for records that are missing, repeated
 * or dated in the future.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The account copy by itself, without a server.</summary>
public sealed class UserManagerTests : GameTest
{
    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Windows_hear_of_changes_once_a_frame_in_their_order()
    {
        var heard = new List<string>();
        // Held in a variable because removal needs the same delegate. It is added twice and
        // removed once, so it is heard once.
        Action twice = () => heard.Add("twice");
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.HERO, () => heard.Add("hero"));
        // Marks STAGE while the listeners are running. STAGE comes after COST in the order, so it
        // is still heard in this frame; EXP, marked by a listener of STAGE, has to wait for the
        // next.
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.COST, () =>
        {
            heard.Add("cost");
            User.SetRefreshEvent(REFRESH_EVENT_TYPE.STAGE);
        });
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.STAGE, twice);
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.STAGE, twice);
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.STAGE, () => User.SetRefreshEvent(REFRESH_EVENT_TYPE.EXP));
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.EXP, () => heard.Add("in the next frame"));
        User.RemoveRefreshEvent(REFRESH_EVENT_TYPE.STAGE, twice);
        // Marked twice and before COST, yet heard once and after it: the order is that of the
        // types, not of the calls.
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.HERO);
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.HERO);
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        Frames(3);
        Assert.Equal(["cost", "hero", "twice", "in the next frame"], heard);
    }

    [Fact]
    public void A_window_that_fails_keeps_no_other_from_hearing()
    {
        var heard = 0;
        // Added first, so that the exception comes before the listener that counts.
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.COST, static () => throw new InvalidOperationException());
        User.AddRefreshEvent(REFRESH_EVENT_TYPE.COST, () => heard++);
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        Frames(3);
        Assert.Equal((1, 1), (heard, TakeErrors().Count));
    }

    /// <summary>
    /// The one gift allowed is used up, by a record nine days in the future. With ONCE it stays
    /// used up; with DAY the gift is open although the date lies ahead.
    /// </summary>
    [Theory]
    [InlineData("ONCE", false)]
    [InlineData("DAY", true)]
    public void A_clock_that_was_ahead_gives_nothing_twice_and_locks_nobody_out(string period, bool isOpen)
    {
        const TIME_STAMP_EVENT_TYPE Gift = TIME_STAMP_EVENT_TYPE.FREE_GOLD_REWARD;
        LoadTables(("TimeStamp", Rows("idx|time_type|reset_type|max_count", $"{Gift}|{period}|CHANGE|1")));
        User.ApplyTimeStamp(new NetTimeStampData { event_type = (int)Gift, event_count = 1, last_update_date = DateUtil.GetUTCNow().AddDays(9) });
        Assert.Equal(isOpen, User.GetTimeStampCanPay(Gift, out _));
    }

    [Fact]
    public void Skills_are_found_by_their_slots()
    {
        // Nothing is equipped yet, and -1 is the answer for a slot as well as for a skill.
        Assert.Equal((-1, -1), (User.FindActiveSkill(SKILL_SLOT_TYPE.MANUAL), User.FindActiveSkillIndex(7)));
        // The place in the array is the slot: 0 is empty, and 1, which AUTO reads, holds skill 7.
        User.ActiveSkillData = [null, new NetBagData { attr_idx = 7 }];
        Assert.Equal((7, 1, -1), (User.FindActiveSkill(SKILL_SLOT_TYPE.AUTO), User.FindActiveSkillIndex(7), User.FindActiveSkill(SKILL_SLOT_TYPE.PASSIVE)));
        Assert.Equal((false, true, true), (User.IsActiveSkillSlot(0), User.IsActiveSkillSlot(1), User.IsEquipedSkill(7)));
    }

    [Fact]
    public void The_last_word_on_a_free_summon_counts()
    {
        // Both share the first value, so the second replaces the first instead of standing beside
        // it.
        User.SetFreeGacha(new FreeGachaCount(1, 2));
        User.SetFreeGacha(new FreeGachaCount(1, 3));
        Assert.Equal([new FreeGachaCount(1, 3)], User.FreeGachas);
    }

    [Fact]
    public void Things_come_without_a_record()
    {
        // The amount comes as text and is added to nothing, since no token was handed in before.
        User.AddTokenData(new NetRewardInfo { idx = 1000, amount = "5" });
        Assert.Equal(5, User.GetRewardAmount(REWARD_TYPE.TOKEN, 1000));
    }
}
