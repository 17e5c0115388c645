/*
 * Plays through the client's managers against a test server and then checks that both sides agree
 * on the account. The constructor publishes small tables whose amounts make each expected total
 * easy to work out. The tests usually act, run frames until the answer has changed the client,
 * take a snapshot with AccountLines, sign in again and expect no difference. Other tests send
 * requests directly and look at the result code or at what the server has saved. A snapshot must
 * wait until the answers are in, or a late one would show up as a difference.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What the client believes after a while of play must be what the server gives it at the next start.</summary>
public sealed class AccountTests : NetTest
{
    private const int Stage = 10001, Attack = 1, Hammer = 4010;

    /// <summary>
    /// In each table the first row names the columns and the rest hold values. The max_exp amounts
    /// are running totals, not steps: 350 of experience reaches level 3, although 100 and 300
    /// together would be 400. Changing an amount here changes the sums expected further down.
    /// </summary>
    public AccountTests() => PublishTables(
        ("Stage", Rows(
            "idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx|kill_reward|first_clear_reward",
            $"{Stage}|0|10002|MAIN|1|[GOLD,100],[EXP,50],[ORB_POINT,1000]|[STAT_POINT,3]",
            $"10002|{Stage}|0|MAIN|1|[GOLD,7]|[GOLD,1]")),
        ("PlayerLevel", Rows("level|max_exp|reward", "1|[EXP,100]|[STAT_POINT,1]", "2|[EXP,300]|[STAT_POINT,1]", "3|[EXP,600]|[STAT_POINT,1]")),
        ("StatEnhance", Rows("idx|stats|enhance_type|cost_group|max_level", $"{Attack}|[BASE,ATK,10,10]|NORMAL|1|3")),
        ("StatEnhanceCost", Rows("group|level|cost_list", "1|1|[GOLD,100]", "1|2|[GOLD,100]", "1|3|[GOLD,100]")),
        ("StatGrowth", Rows("group_idx|level|cost_list", "1|1|[STAT_POINT,1]", "1|2|[STAT_POINT,2]")),
        ("OrbLevel", Rows("level|exp", "1|1", "2|2")),
        ("OrbReward", Rows("idx|orb_level|orb_equipment_idx|weight", $"1|1|{Hammer}|1", $"2|2|{Hammer}|1")),
        ("OrbEquipment", Rows("idx|orb_equip_slot_type|tier|exp|min_level|max_level", $"{Hammer}|GLOVES|3|1|5|5")),
        ("OrbGachaBatch", Rows("idx|batch_count|lock_orb_level", "1|3|1")),
        ("DailyQuest", Rows(
            "idx|repeat_quest_type|clear_count|reward_list", "1|LOGIN_DAILY|1|[DIAMOND,5]", "2|KILL_MONSTER|4|[DIAMOND,7]",
            "3|KILL_MONSTER|9999|[DIAMOND,9]", "4|ALL_DAILY_QUEST|2|[DIAMOND,11]")),
        ("MainQuest", Rows(
            "group_idx|sequence|type|target_value|param_1|reward_list", "1|1|PLAYER_LEVEL|2|0|[GOLD,1]", $"1|2|ENTER_STAGE|1|{Stage}|[GOLD,1]",
            "1|3|PLAYER_LEVEL|99|0|[GOLD,1]")),
        ("Tutorial", Rows(
            "idx|next_idx|reward_list|tutorial_type|target_idx|step", "10|20|[DIAMOND,1]|KILL_MONSTER|0|2", "20|0|[DIAMOND,1]|PLAYER_LEVEL|0|3")),
        ("TutorialInfinity", Rows("idx|next_idx|reward_list|tutorial_type|target_idx|step", "1|0|[DIAMOND,2]|TRY_ORB_GACHA|0|1")),
        ("TutorialInfinityRepeat", Rows("repeat|stage_idx", "1|0", "2|0")),
        ("TutorialCountReward", Rows("step|tutorial_count|reward_list", "1|1|[DIAMOND,100]")),
        ("Contents", Rows("stage_idx|guide_idx|available_type|data_bit|noti_types", "10002|7|ON|33|")),
        ("FreeReward", Rows("idx|time_stamp_event_type|reward_list", "FREE_GOLD|FREE_GOLD_REWARD|[DIAMOND,50]")),
        ("TimeStamp", Rows("idx|time_type|reset_type|max_count", "FREE_GOLD_REWARD|DAY|CHANGE|1")));

    /// <summary>
    /// Looked up anew at each use, so that no test holds on to a manager from before a restart.
    /// </summary>
    private static UserManager User => UserManager.Instance;

    private static OnlineManager Online => OnlineManager.Instance;

    [Fact]
    public void Growth_orbs_quests_and_missions_stand_the_same_on_both_sides()
    {
        SignIn();
        TutorialManager.Instance.SetTutorial(User.TutorialIdx, User.TutorialStep, User.TutorialRepeat);
        Ask<NetEnterStage>((enter, callback) => enter.Send(Stage, callback));
        // The request above was sent directly, so the client's own idea of its stage is set by
        // hand to match.
        User.PlayerData!.stage_idx = Stage;
        Frames(240);
        PlayHistoryManager.Instance.AddKillCount(9);                         // 450 of experience: two levels at once
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.KILL_MONSTER, 0, 9);
        FramesUntil(() => User.Level == 3);
        // Nine kills at 100 gold and 1000 orb points each, and one stat point for each of the two
        // levels gained. The three points for the first clear are not in it, as the stage has not
        // been cleared.
        Assert.Equal((900, 2, 9000), ((int)User.Gold, (int)User.StatPoint, (int)User.PlayerData.orb_point));

        // The nine kills fulfil mission 10, which leads to mission 20. That one asks for level 3,
        // which is already reached, so it can be completed without any further event.
        TutorialManager.Instance.CompleteTutorial();
        FramesUntil(() => User.TutorialIdx == 20);
        Assert.True(TutorialManager.Instance.IsCompleteTutorial());          // the account shows it already
        TutorialManager.Instance.CompleteTutorial();
        FramesUntil(() => User.TutorialRepeat == 1);
        Online.SendReceiveTutorialCountReward(1);
        // One diamond from each of the two missions and 100 from the reward for the first repeat.
        FramesUntil(() => User.Diamond == 102);

        // The three levels are queued one after the other without waiting for an answer, each at
        // its own cost of 100.
        for (var level = 1; level <= 3; level++)
            EnhanceManager.Instance.Add(EnhanceManager.TYPE.STAT, Attack, level, new Cost("[GOLD,100]"),
                static (idx, target) => Online.SendEnhanceStat(idx, target, Online.OnReceiveEnhanceStat));
        // The amount that can be spent falls from 900 to 600 before the server has answered.
        Assert.Equal(600, User.GetRewardBigAmount(REWARD_TYPE.GOLD, 0));     // spent at once
        FramesUntil(() => User.FindStatMasteryData(Attack)?.level == 3);
        // Once the server has taken its 300 as well, both figures must be 600. If a cost were
        // still held back after its answer, the second figure would be lower than the first.
        Assert.Equal((600, 600), ((int)User.Gold, (int)User.GetRewardBigAmount(REWARD_TYPE.GOLD, 0)));
        Online.SendStatGrowthAcquire(1, 1, Online.OnReceiveStatGrowthAcquire);
        FramesUntil(() => User.StatPoint == 1);

        Online.SendOrbEquipmentGacha(Online.OnReceiveOrbEquipmentGacha);
        // A drawn piece waits in the TEMP slot until it is chosen; only then does it reach the
        // GLOVES slot.
        FramesUntil(() => User.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.TEMP)?.attr_idx == Hammer);
        Online.SendOrbEquipmentSelect(true, Online.OnReceiveOrbEquipmentSelect);
        FramesUntil(() => User.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.GLOVES)?.attr_idx == Hammer);
        Online.SendOrbEquipmentGachaBatch(1, 9, Online.OnReceiveOrbEquipmentGachaBatch);
        // Each piece turned down gives 1 of experience, hence 3. The piece that was put on earlier
        // gave none.
        FramesUntil(() => User.PlayerData.orb_exp == 3);                     // none of the three is good enough
        Online.SendOrbLevelEnhance(2, Online.OnReceiveOrbLevelEnhance);
        FramesUntil(() => User.PlayerData.orb_level == 2);
        // Four draws, one alone and three in the batch, took 1000 points each from the 9000.
        Assert.Equal(5000, User.PlayerData.orb_point);

        Online.SendRewardDailyQuestAll();
        Online.SendRewardMainQuestAll();
        // The first two steps, level 2 and entering the stage, are met and rewarded together. The
        // third asks for level 99, so the group stops there.
        FramesUntil(() => User.FindQuestData(1)?.sequence == 3);
        // Quest 4 asks for two finished daily quests. Quests 1 and 2 bring these within the same
        // request, so it is rewarded too, which makes three cleared. Quest 3 wants 9999 kills and
        // stays open.
        Assert.Equal(SLOT_STATE.COMPLETE, QuestManager.Instance.GetDailySlotState(4));
        Assert.Equal(SLOT_STATE.INPROGRESS, QuestManager.Instance.GetDailySlotState(3));
        Assert.Equal(3, PlayHistoryManager.GetPlayHistoryCount(PLAY_HISTORY_TYPE.CLEAR_DAILY_QUEST));
        Online.SendStartGuide(7, Online.OnReceiveStartGuide);
        Online.SendReceiveFreeReward(FREE_REWARD_TYPE.FREE_GOLD, Online.OnReceiveReceiveFreeReward);
        // The table allows this reward once a day, so the second request must bring nothing: the
        // sum below holds a single 50.
        Online.SendReceiveFreeReward(FREE_REWARD_TYPE.FREE_GOLD, Online.OnReceiveReceiveFreeReward);
        Online.SendCopyHeroDeck(DECK_TYPE.DUNGEON, DECK_TYPE.IDLE);
        FramesUntil(() => User.FindHeroDeckData(DECK_TYPE.DUNGEON) is not null);
        // The diamonds come to 175. The guide's data_bit of 33 lands in guide_data_1, as its
        // lowest bit.
        Assert.Equal((102 + 5 + 7 + 11 + 50, 1), ((int)User.Diamond, User.PlayerData.guide_data_1));

        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void A_level_is_asked_for_once_and_what_comes_meanwhile_brings_the_next()
    {
        SignIn();
        // Only the server's record is raised here; the client learns of it through the three
        // updates below.
        Change(player => new Ledger(player).Set(PLAYER_PROPERTY_TYPE.exp, 350));
        var sentBefore = NetManager.Instance.SentCount;
        // 150 already passes the 100 needed for level 2 and sends a request. 170 and 350 arrive
        // while that one is unanswered and must not send another. No frame runs before the count
        // is checked.
        foreach (var exp in (string[])["150", "170", "350"])
            User.UpdatePlayerProperty(PLAYER_PROPERTY_TYPE.exp, exp);
        Assert.Equal(sentBefore + 1, NetManager.Instance.SentCount);
        // The 350 noted in the meantime is enough for level 3, so the client must go on by itself
        // after the first answer.
        FramesUntil(static () => User.Level == 3);
    }

    [Fact]
    public void A_piece_that_is_brought_back_changes_places_with_the_worn_one()
    {
        const int Worn = 5, Before = 7;
        SignIn();
        Server.Act(() =>
        {
            var ledger = new Ledger(Server.FindPlayer(User.Pid)!);
            ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.GLOVES, new NetOrbEquipmentData { attr_idx = Hammer, level = Worn });
            ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.HISTORY_0, new NetOrbEquipmentData { attr_idx = Hammer, level = Before });
        });
        // Restoring twice shows that it is an exchange: the first turns levels 5 and 7 into 7 and
        // 5, the second turns them back. A plain copy would lose the worn piece.
        foreach (var levels in ((int, int)[])[(Before, Worn), (Worn, Before)])
        {
            Assert.Equal(RESULT_CODE.OK, Code<NetOrbEquipmentRestore>(static (ask, callback) => ask.Send((int)ORB_EQUIP_SLOT_TYPE.HISTORY_0, callback)));
            // Reads what the server has saved, not what the client believes. Two pieces in the
            // same slot would make ToDictionary throw.
            var pieces = Saved(User.Pid).orbEquipmentList.ToDictionary(static piece => (ORB_EQUIP_SLOT_TYPE)piece.slot_type, static piece => piece.level);
            Assert.Equal(levels, (pieces[ORB_EQUIP_SLOT_TYPE.GLOVES], pieces[ORB_EQUIP_SLOT_TYPE.HISTORY_0]));
        }
    }

    /// <summary>The reason for which each is refused; nothing of it may change the account.</summary>
    [Fact]
    public void Nobody_gets_what_is_not_due()
    {
        SignIn();
        var before = AccountLines.Read();
        Assert.Equal(RESULT_CODE.ERR_PLAYER_EXP_IS_NOT_ENOUGH, Code<NetEnhanceMultiplePlayerLevel>((ask, callback) => ask.Send(9, callback)));
        // Level 1 is the proper next level, but the new account has no gold for it.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH_STAT_ENHANCE_COST, Code<NetEnhanceStat>((ask, callback) => ask.Send(Attack, 1, callback)));
        // Level 4 is above the max_level of 3. Gold is lacking here too, so the answer also shows
        // that the level is checked before the cost.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL, Code<NetEnhanceStat>((ask, callback) => ask.Send(Attack, 4, callback)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL, Code<NetStatGrowthAcquire>((ask, callback) => ask.Send(1, -1, callback)));
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Code<NetOrbEquipmentGacha>((ask, callback) => ask.Send(callback)));
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Code<NetOrbEquipmentSelect>((ask, callback) => ask.Send(1, callback)));
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, Code<NetRewardDailyQuest>((ask, callback) => ask.Send(2, callback)));
        Assert.Equal(RESULT_CODE.ERR_NOT_COMPLETE_QUEST, Code<NetRewardMainQuest>((ask, callback) => ask.Send(1, 1, callback)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_TUTORIAL_IDX, Code<NetRewardTutorial>((ask, callback) => ask.Send(10, callback)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_QUEST_REWARD_STEP, Code<NetReceiveTutorialCountReward>((ask, callback) => ask.Send(1, callback)));
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION, Code<NetUpgradePlayer>((ask, callback) => ask.Send(2, callback)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER,
            Code<NetDeckEquipHero>((ask, callback) => ask.Send(new NetHeroDeckData { deck_idx = 1, hero_idx_0 = 20001 }, callback)));
        // The client's own copy would not show what a refused request had changed on the server,
        // so the account is fetched again before comparing.
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void Midnight_begins_the_quests_of_the_day_anew()
    {
        SignIn();
        Online.SendRewardDailyQuest(1);
        FramesUntil(() => User.Diamond == 5);
        // A whole day ahead crosses midnight whatever the hour at which the test runs.
        ServerTime.Ahead = TimeSpan.FromDays(1);
        Ask<NetGetNotices>((board, callback) => board.Send(0, callback));
        // ACHIEVE means fulfilled but not yet rewarded; after its reward a quest stands at
        // COMPLETE. Quest 1 must therefore be due a second time.
        FramesUntil(() => QuestManager.Instance.GetDailySlotState(1) == SLOT_STATE.ACHIEVE);
        // The count of logins runs on from 1 to 2 although the quest starts again.
        Assert.Equal((2, 2), ((int)PlayHistoryManager.GetPlayHistoryCount(PLAY_HISTORY_TYPE.LOGIN_DAILY), User.PlayerData!.attendance_count));
        var before = AccountLines.Read();
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void Another_server_knows_nothing_of_the_quests_done_here()
    {
        SignIn();
        // Set only in the client, so that a value left over from the earlier sign-in would be seen
        // as sequence 3 below.
        User.SetQuestData(new NetQuestData { attr_group_idx = 1, sequence = 3 });
        NetManager.Instance.Disconnect();
        GameUtil.DestroyManagerAfterNetDisconnect(false);
        // Without a noted uid the client cannot go back to the account it had.
        ConfigUtil.SetUid(0, GameOptionUtil.ServerType);
        SignIn();
        Assert.True(QuestManager.Instance.TryGetMainInfo(1, out var quest));
        Assert.Equal(1, quest.sequence);
    }
}
