/*
 * Claims what the server gives away. TakeGifts covers offline and attendance rewards, free gifts,
 * the roulette, the floating reward and mail; TakeQuests covers quests, event rewards and battle
 * passes. Both check the local tables and player data first and send a request through client only
 * where something looks ready. Several steps claim one item by itself and then send a request for
 * all the rest, so both kinds of request are used. Loops and later checks count on the answer
 * having updated the player data when Ask returns.
 */
namespace Quellmoor.Game.Pace;

/// <summary>What is given for coming by, and what quests and passes bring.</summary>
internal sealed partial class DailyLife
{
    private const int WheelCoin = 5000, SpinForCoin = 100, SpinForVideo = 200;

    private static readonly FREE_REWARD_TYPE[] blessings = [FREE_REWARD_TYPE.AD_ATK, FREE_REWARD_TYPE.AD_MAX_HP, FREE_REWARD_TYPE.AD_EXP_GOLD];

    public void TakeGifts()
    {
        // The bonus is asked for only when the request for the offline info reports success.
        if (client.Try<NetGetOfflineRewardInfo>(Online.SendGetOfflineRewardInfo))
            client.Ask<NetReceiveOfflineBonusReward>(Online.SendReceiveOfflineBonusReward);
        foreach (var board in client.Ask<NetGetAttendanceList>(static done => new NetGetAttendanceList().Send(done)).attendanceList)
        {
            // Passes over a board whose login_date is on the current UTC day, and one that has run
            // out of rows. With step 6 the row for step 7 must exist, or nothing is sent.
            if (!DateUtil.IsUTCToday(board.login_date) && Tables.AttendanceRewardTableData.FindData(board.step + 1, board.attendance_idx) is not null)
                client.Ask<NetRewardAttendance>(done => Online.SendRewardAttendance(board.attendance_idx, done));
        }
        // FindGifts is complete before the first claim, but Where is lazy: CanUse is asked right
        // before each claim and sees what earlier claims changed. A gift needs a row in
        // FreeRewardTableData, as its time stamp type is read from there.
        foreach (var gift in FindGifts().Where(static gift => CanUse(Tables.FreeRewardTableData.FindData(gift)!.time_stamp_event_type)))
            client.Ask<NetReceiveFreeReward>(done => Online.SendReceiveFreeReward(gift, done));
        // Ends only when the coins are gone, so each answer has to lower the count.
        while (Count(WheelCoin) > 0)
            client.Ask<NetRoulette>(static done => Online.SendRoulette(SpinForCoin, done));
        // At most one spin of this kind in a call, after the coins are spent.
        if (CanUse(TIME_STAMP_EVENT_TYPE.AD_ROULETTE))
            client.Ask<NetRoulette>(static done => Online.SendRoulette(SpinForVideo, done));
        if (client.Try<NetQueryFloatingReward>(Online.SendQueryFloatingReward))
            client.Ask<NetReceiveFloatingReward>(Online.SendReceiveFloatingReward);
        TakeMails();
    }

    /// <summary>In the shop, at the doors of the dungeons and in the village.</summary>
    private static IEnumerable<FREE_REWARD_TYPE> FindGifts() =>
    [
        .. blessings,
        .. Tables.PurchaseShopTableData.Infos.Select(static package => package.free_reward_type).Where(static gift => gift != FREE_REWARD_TYPE.MAX),
        .. Tables.DungeonGroupTableData.Infos.Where(static dungeon => dungeon.ad_reward != FREE_REWARD_TYPE.NONE && Fights.IsOpen(dungeon))
            .Select(static dungeon => dungeon.ad_reward),
        .. IsOpen(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_MINE) ? [FREE_REWARD_TYPE.FREE_PICKAXE] : (FREE_REWARD_TYPE[])[],
    ];

    /// <summary>The first is read by itself, the others together.</summary>
    private void TakeMails()
    {
        client.Ask(Online.SendCountNewMails);
        // An empty list does not match the pattern and ends the method. With one mail, others is
        // empty and the request for all is left out; with three, the first goes alone and one
        // request takes the other two.
        if (client.Ask<NetListMail>(static done => new NetListMail().Send(done)).mails is not [var first, .. var others])
            return;
        client.Ask(() => Online.SendReceiveMail(first.target, first.serial_code));
        if (others.Count > 0)
            client.Ask(Online.SendReceiveAllMails);
    }

    private void TakeQuests()
    {
        // TakeQuest claims at most one quest of a period. What else is ready is left to the
        // requests for all further down, so the single claims have to come first.
        TakeQuest(QUEST_PERIOD.DAILY, Online.SendRewardDailyQuest);
        TakeQuest(QUEST_PERIOD.WEEKLY, Online.SendRewardWeeklyQuest);
        // The request for all event quests sits inside this check, because it too makes sense only
        // while the event quests are open.
        if (SeasonEvents.AreQuestsOpen(Tables, Me.Now))
        {
            TakeQuest(QUEST_PERIOD.EVENT, Online.SendRewardEventQuest);
            client.Ask(Online.SendRewardEventQuestAll);
        }
        // Looks for the first row that is the current one of its group and has reached its target.
        // A group without a record counts as being at sequence 1, so a new player is tested
        // against the first quest of the chain.
        if (Tables.MainQuestTableData.Infos.Find(static row => row.sequence == (User.FindQuestData(row.group_idx)?.sequence ?? 1)
            && QuestRules.GetProgress(Me, row.type, row.param_1, row.target_value) >= row.target_value) is { } chain)
            client.Ask(() => Online.SendRewardMainQuest(chain.group_idx, chain.sequence));
        foreach (var takeAll in (Action[])[Online.SendRewardMainQuestAll, Online.SendRewardDailyQuestAll, Online.SendRewardWeeklyQuestAll])
            client.Ask(takeAll);
        TakeEvents();
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_BATTLEPASS))
            TakePasses();
    }

    /// <summary>The second track costs nothing: everybody opens it.</summary>
    private void TakePasses()
    {
        // ToList fixes the selection before any request goes out, so changes to Passes during the
        // loop cannot upset the enumeration.
        foreach (var pass in BattlePassManager.Instance.Passes.Where(static pass => !pass.IsPaid).ToList())
        {
            var receipt = PurchaseReceipt.Write(Tables.PurchaseShopTableData.FindData(pass.PurchaseTableIdx)!.product_id);
            client.Ask<NetInAppPurchase>(done => Online.SendInappPurchase(pass.PurchaseTableIdx, receipt, done));
            client.Ask(Online.SendReceiveAllPurchaseMails);
        }
        // Read anew after the purchases above. The track that lags behind decides: with
        // AchieveStep 5, free step 5 and paid step 2, the minimum is 2 and the pass is chosen.
        foreach (var pass in BattlePassManager.Instance.Passes.Where(static pass => pass.AchieveStep > Math.Min(pass.FreeRewardedStep, pass.PaidRewardedStep)).ToList())
        {
            // Takes only the next free step, for instance 4 after 3. In the example above this is
            // skipped, and the request for the full pass below still goes out.
            if (pass.AchieveStep > pass.FreeRewardedStep)
                client.Ask<NetRewardBattlePass>(done => Online.SendRewardBattlePass(pass.TableIdx, pass.FreeRewardedStep + 1, isPaid: false, done));
            client.Ask<NetRewardBattlePassFull>(done => Online.SendRewardBattlePassFull(pass.TableIdx, done));
        }
    }

    private void TakeQuest(QUEST_PERIOD period, Action<int> take)
    {
        var record = QuestRules.GetRecord(Me, period);
        // Take(1) on the lazy query stops at the first quest that is finished and not yet claimed.
        // If there is none, the body does not run and nothing is sent.
        foreach (var quest in QuestRules.GetQuests(Tables, period).Where(quest =>
            !QuestRules.IsCompleted(record, quest.Idx) && QuestRules.GetProgress(Me, record, quest) >= quest.ClearCount).Take(1))
            client.Ask(() => take(quest.Idx));
    }

    private void TakeEvents()
    {
        foreach (var row in Tables.GameEventRewardTableData.Infos)
        {
            // Skips rows that are already complete or not yet reached. The "is var" part matches
            // whatever comes back and only names the progress. Zero progress is refused by itself,
            // since a row with target_point 0 would otherwise pass, 0 not being less than 0.
            if (User.FindGameEventQuest(row.idx, row.sub_idx) is { complete: not 0 }
                || QuestRules.GetProgress(Me, row, QuestRules.GetEventDay(User.FindGameEvent(row.event_idx), Me.Now), 0) is var progress && (progress == 0 || progress < row.target_point))
                continue;
            client.Ask(() => Online.SendRewardGameEventQuest(row.idx, row.sub_idx, Online.OnReceiveRewardGameEventQuest));
            client.Ask(() => Online.SendRewardGameEventQuestAll(row.event_idx, row.idx, Online.OnReceiveRewardGameEventQuestAll));
        }
        foreach (var row in Tables.GameEventTableData.Infos)
        {
            // Needs an event record with is_rewarded 0; an event without a record fails the
            // pattern and is passed over.
            if (User.FindGameEvent(row.idx) is { is_rewarded: 0 } && QuestUtil.GetRemainFinalSlotState(row.idx, out _, out _) == SLOT_STATE.ACHIEVE)
                client.Ask(() => Online.SendReceiveGameEventCompleteReward(row.idx, Online.OnReceiveGameEventCompleteReward));
        }
        // Takes the last row in table order that lies above the rewarded step. Before the first
        // repeat the count must be exceeded: tutorial_count 3 is not met by a quotient of 3. Once
        // TutorialRepeat is above 0, the count no longer matters.
        if (Tables.TutorialCountRewardTable.Infos.FindLast(static row => row.step > User.GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT)
            && (User.TutorialRepeat > 0 || row.tutorial_count < User.TutorialIdx / GameUtil.NumbersOfMission)) is { } gift)
            client.Ask(() => Online.SendReceiveTutorialCountReward(gift.step));
    }
}
