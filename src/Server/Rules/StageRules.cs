/*
 * Answers the requests that enter stages, claim what battles bring, sweep dungeons and report
 * scores. All pairs each request name with its handler, which reads the request, checks it against
 * the tables and the player, and returns a Refusal when a check fails. Past the checks a Ledger
 * takes the costs and gives the rewards, and from it comes the answer. Two pieces of the player's
 * state tie the handlers together: LastBattle, set on entry and read when a battle without a
 * ticket ends, and stageClearList, where Clear keeps the best result of a group and the sweeps
 * find what they may repeat.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Which stages are open, and what their battles bring.</summary>
internal static class StageRules
{
    /// <summary>
    /// Bounds how far a reported total may run ahead of what was paid. With 500 paid, a total of
    /// 1,000,500 still passes and 1,000,501 is refused as a whole.
    /// </summary>
    private const int MostKillsOfReport = 1_000_000;

    /// <summary>The shortest time from the entry, or from the boss before, to a beaten boss.</summary>
    private static readonly TimeSpan shortestBattle = TimeSpan.FromSeconds(3);

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enterStage", EnterStage),
        ("receiveStageReward", ReceiveStageReward),
        ("receiveStageRewardByIdx", ReceiveStageRewardByIdx),
        ("receiveStageDungeonRewardByIdx", ReceiveStageDungeonRewardByIdx),
        ("sweepStageDungeonRewardByIdx", SweepStageDungeonRewardByIdx),
        ("clearSpecialDungeon", ClearSpecialDungeon),
        ("sweepSpecialDungeon", SweepSpecialDungeon),
        ("updateDamageMeter", UpdateDamageMeter),
        ("receiveAllDamageMeterReward", ReceiveAllDamageMeterReward),
    ];

    /// <summary>The highest stage of a group, which never becomes a lower one.</summary>
    public static NetStageClearData Clear(ServerPlayer player, int groupIdx, int stageIdx)
    {
        // A group without a row gets one whose stage_idx is 0, so a first positive stage counts as
        // higher.
        var clear = player.Data.stageClearList.FindOrAdd(
            clear => clear.stage_group_idx == groupIdx, () => new NetStageClearData { pid = player.Pid, stage_group_idx = groupIdx });
        // An equal or lower stage leaves the row alone, date included: with 12 on record, a call
        // with 10 returns the row that says 12. Callers must therefore not expect their own
        // stageIdx in the result.
        if (clear.stage_idx >= stageIdx)
            return clear;
        clear.stage_idx = stageIdx;
        clear.clear_date = player.Now;
        player.Change(nameof(player.Data.stageClearList));
        return clear;
    }

    /// <summary>The farthest stage of the road that is open.</summary>
    public static StageTable.StageData? FindNextOfRoad(ServerPlayer player) =>
        player.Tables.StageTableData.Infos.FindLast(stage => stage.stage_type == STAGE_TYPE.MAIN && QuestRules.CanEnterStage(player, stage.idx));

    /// <summary>
    /// Moves the player to a stage and starts the clock for its boss. The stage has to exist in the
    /// table even when it is the one where the player already stands.
    /// </summary>
    private static NetAnswer EnterStage(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        if (player.Tables.StageTableData.FindData(stageIdx) is null)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        // Where the player stopped it can always go on.
        if (stageIdx != player.Player.stage_idx && !QuestRules.CanEnterStage(player, stageIdx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        player.Player.stage_idx = stageIdx;
        // nameof gives the parameter's own name, the string "player". Renaming the parameter would
        // change what is told to Change.
        player.Change(nameof(player));
        // TryEndBattle measures from here, so a boss claimed less than three seconds after the
        // entry is refused.
        player.LastBattle = player.Now;
        return new NetEnterStage { resultCode = (int)RESULT_CODE.OK, stageIdx = stageIdx };
    }

    /// <summary>Pays for fallen monsters. The client counts all its life long: what was paid is not paid again, and a lost report loses nothing.</summary>
    private static NetAnswer ReceiveStageReward(ServerPlayer player, JsonObject ask)
    {
        var total = ask.Long("accumKillCount");
        var paid = player.GetCount(PLAY_HISTORY_TYPE.KILL_MONSTER);
        // Only a total that is too far ahead is refused. One at or below the paid count gives a
        // difference of zero or less, skips the payment below and still gets a normal answer.
        if (total - paid > MostKillsOfReport)
            return Refusal.Because(RESULT_CODE.ERR_KILL_COUNT_IS_TOO_BIG);
        var ledger = new Ledger(player);
        // Kills.Possible caps what is paid now, and the rest stays open. With 900 paid, a total of
        // 1000 and 60 possible, 60 are counted and the history stands at 960; the same total sent
        // later can still bring the other 40.
        var counted = Math.Min(total - paid, player.Kills.Possible);
        // The stage is looked up before Take, so without a row for it no kills are used up or
        // counted.
        if (counted > 0 && player.Tables.StageTableData.FindData(player.Player.stage_idx) is { } stage)
        {
            // What Take returns sets the pay, while counted raises the history. Keep the two
            // apart: the history is compared with the client's total at the next report.
            var kills = player.Kills.Take(counted);
            ledger.AddSpoils(stage.kill_reward, kills);
            // Here paid is still the count from before this report, which CountSpecial needs to
            // number the new kills.
            ledger.Add(stage.special_reward, CountSpecial(player, stage, paid, kills));
            ledger.Count(PLAY_HISTORY_TYPE.KILL_MONSTER, counted);
        }
        return ledger.Answer<NetReceiveStageReward>();
    }

    /// <summary>
    /// Pays for a boss, once; beaten again only the last one pays. The victory itself leads on to the next stage, whatever becomes of the player's game.
    /// </summary>
    private static NetAnswer ReceiveStageRewardByIdx(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        if (player.Tables.StageTableData.FindData(stageIdx) is not { stage_type: STAGE_TYPE.MAIN } stage)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        // TryEndBattle has to come last, because its success restarts the clock. A claim refused
        // for the wrong stage or by FairPlay thus leaves LastBattle as it was.
        if (stageIdx != player.Player.stage_idx || !FairPlay.CanBeat(player, stageIdx) || !TryEndBattle(player))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        // Must be asked before Clear records the victory, or a first victory would be paid as a
        // repeated one.
        ledger.Add(QuestRules.IsStageCleared(player, stageIdx) ? stage.repeat_clear_reward : stage.first_clear_reward);
        var clear = Clear(player, stage.stage_group_idx, stageIdx);
        // Moving on also closes the claim: the stage is no longer the player's current one, so it
        // has to be entered again before it can pay again. A last stage, with no next above 0,
        // stays current and can be repeated on the spot.
        if (stage.next_stage_idx > 0)
            ledger.Set(PLAYER_PROPERTY_TYPE.stage_idx, stage.next_stage_idx);
        var answer = ledger.Answer<NetReceiveStageRewardByIdx>();
        // The row holds the group's highest stage, which may lie beyond the one just beaten: after
        // stage 5 is repeated with 9 on record, it still says 9.
        answer.stageClearList = [clear];
        answer.stageIdx = stageIdx;
        return answer;
    }

    /// <summary>Costs a ticket, or time. Only a new step stands in the answer.</summary>
    private static NetAnswer ReceiveStageDungeonRewardByIdx(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        var tables = player.Tables;
        if (tables.StageTableData.FindData(stageIdx) is not { } stage || FindFloors(player, stage) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        // Both checks stand before the ledger, so a player who may not enter keeps the ticket.
        if (!QuestRules.CanEnterStage(player, stageIdx) || !FairPlay.CanBeat(player, stageIdx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        // The ticket row decides the price. With one, its clear_cost is paid and the time since
        // the last battle does not matter; without one, TryEndBattle asks for the shortest battle
        // time instead.
        if (tables.StageTicketTableData.FindData(stage.ticket_group_idx) is { } ticket)
        {
            if (!ledger.TryPay(ticket.clear_cost))
                return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        }
        else if (!TryEndBattle(player))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        // Kept in a variable because it is needed twice, for the choice of reward and for the
        // answer, and Clear changes the list in between.
        var isNew = !QuestRules.IsStageCleared(player, stageIdx);
        ledger.Add(WithBonus(player, dungeon, isNew ? stage.first_clear_reward : stage.repeat_clear_reward));
        Count(ledger, dungeon);
        var answer = ledger.Answer<NetReceiveStageDungeonRewardByIdx>();
        answer.stageIdx = stageIdx;
        if (isNew)
            answer.stageClearList.Add(Clear(player, stage.stage_group_idx, stageIdx));
        return answer;
    }

    /// <summary>
    /// Pays the repeat reward several times without a battle, for a stage that is already cleared.
    /// It works only where a ticket row exists, since the ticket is the whole price.
    /// </summary>
    private static NetAnswer SweepStageDungeonRewardByIdx(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        var count = ask.Int("sweepCount");
        if (player.Tables.StageTableData.FindData(stageIdx) is not { } stage || FindFloors(player, stage) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        if (!QuestRules.IsStageCleared(player, stageIdx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        // A count below 1 is refused before the multiplication, so a negative one cannot turn the
        // cost around. Three sweeps at a cost of 2 take 6 in one payment: either all are paid or
        // none.
        if (count < 1 || player.Tables.StageTicketTableData.FindData(stage.ticket_group_idx) is not { } ticket
            || !ledger.TryPay(new Cost(ticket.clear_cost.RewardType, ticket.clear_cost.TableId, ticket.clear_cost.Amount * count)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        // The bonus comes from the deck as it stands now and applies alike to all sweeps of the
        // request.
        ledger.Add(WithBonus(player, dungeon, stage.repeat_clear_reward), count);
        Count(ledger, dungeon, count);
        var answer = ledger.Answer<NetSweepStageDungeonRewardByIdx>();
        answer.stageIdx = stageIdx;
        return answer;
    }

    /// <summary>The dungeon to which a floor belongs; none for stages that have rules of their own.</summary>
    private static DungeonGroupTable.DungeonGroupData? FindFloors(ServerPlayer player, StageTable.StageData stage) =>
        player.Tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.stage_group_idx == stage.stage_group_idx && dungeon.stage_type
            is STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.HUGE or STAGE_CONTENTS_TYPE.EVENT
            && SeasonEvents.IsDungeonOpen(player.Tables, dungeon, player.Now));

    private static void Count(Ledger ledger, DungeonGroupTable.DungeonGroupData dungeon, int times = 1)
    {
        // A dungeon whose type is NONE keeps no history, so nothing is counted for it.
        if (dungeon.play_history_type != PLAY_HISTORY_TYPE.NONE)
            ledger.Count(dungeon.play_history_type, times);
    }

    /// <summary>The rewards, of which the heroes whose event it is bring more in its dungeon.</summary>
    private static List<Reward>? WithBonus(ServerPlayer player, DungeonGroupTable.DungeonGroupData dungeon, List<Reward>? rewards)
    {
        // Without event heroes the table's own list goes back unchanged, and null stays null for
        // the ledger.
        if (dungeon.event_hero_list.Count == 0 || rewards is null)
            return rewards;
        var deck = player.Data.heroDeckList.Find(deck => deck.deck_idx == (int)dungeon.deck_type);
        var bonus = DungeonRules.GetRewardBonus(dungeon, deck.GetHeroIndexes());
        // The bonus is in percent: 20 asks for 120 parts of 100, so an amount of 50 becomes 60.
        // ConvertAll fills a new list rather than the one in the table.
        return rewards.ConvertAll(reward => reward.Share(100 + bonus, 100));
    }

    /// <summary>Takes in the score of a special dungeon. The best one stands where others have their stage.</summary>
    private static NetAnswer ClearSpecialDungeon(ServerPlayer player, JsonObject ask)
    {
        var groupIdx = ask.Int("stageGroupIdx");
        var score = ask.Int("score");
        // A negative score gets the same refusal as an unknown group, before anything is looked up
        // or paid.
        if (score < 0 || player.Tables.DungeonGroupTableData.Infos.Find(dungeon =>
            dungeon.stage_group_idx == groupIdx && dungeon.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        if (!FairPlay.CanBeat(player, groupIdx, score))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // A token_idx of 0 marks a dungeon that is free to play; any other costs one token for
        // each reported score.
        if (dungeon.token_idx != 0 && !ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, dungeon.token_idx, amount: 1)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        // The step follows from this score and not from the record, so a weaker run is paid by
        // what it reached itself. It is null when the score lies below the first target.
        var step = FindStep(player, groupIdx, score);
        ledger.Add(step?.reward_list);
        var answer = ledger.Answer<NetClearSpecialDungeon>();
        answer.stageGroupIdx = groupIdx;
        // A score that pays nothing would open sweeps that pay nothing.
        if (step is not null)
            answer.stageClearList.Add(Clear(player, groupIdx, score));
        return answer;
    }

    /// <summary>Pays for the best score of a special dungeon again.</summary>
    private static NetAnswer SweepSpecialDungeon(ServerPlayer player, JsonObject ask)
    {
        var groupIdx = ask.Int("stageGroupIdx");
        var count = ask.Int("sweepCount");
        if (player.Tables.DungeonGroupTableData.Infos.Find(dungeon =>
            dungeon.stage_group_idx == groupIdx && dungeon.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        // GetClearedStage gives the best score here, since ClearSpecialDungeon stores scores as
        // stages. A player whose record reaches no step has nothing to repeat.
        if (FindStep(player, groupIdx, player.GetClearedStage(groupIdx)) is not { } step)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        // All tokens are taken at once, one for each sweep, and the test of the count comes first
        // so that no payment of zero or less is tried.
        if (count < 1 || !ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, dungeon.token_idx, amount: count)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        ledger.Add(step.reward_list, count);
        var answer = ledger.Answer<NetSweepSpecialDungeon>();
        answer.stageGroupIdx = groupIdx;
        return answer;
    }

    /// <summary>
    /// FindLast relies on rows in rising order of target_score. With targets 100, 500 and 1000, a
    /// score of 700 finds the row of 500 and a score of 50 finds none; a group without rows gives
    /// null as well.
    /// </summary>
    private static SpecialDungeonRewardTable.SpecialDungeonRewardData? FindStep(ServerPlayer player, int groupIdx, int score) =>
        player.Tables.SpecialDungeonRewardTableData.FindGroupData(groupIdx)?.FindLast(step => step.target_score <= score);

    /// <summary>Takes in a score. Only a better one becomes the record; in a race less is better, and 0 is none.</summary>
    private static NetAnswer UpdateDamageMeter(ServerPlayer player, JsonObject ask)
    {
        var type = (DAMAGE_METER_TYPE)ask.Int("damageMeterIdx");
        var score = ask.Long("damageValue");
        var record = player.Player;
        // Picks the property to write and the better of old and new score. A race record of 0 must
        // be treated apart, since Math.Min would keep it at 0 for ever: a first 90 is taken, and a
        // later 120 leaves 90. An unknown type yields default.
        var (value, best) = type switch
        {
            DAMAGE_METER_TYPE.SANDBAG => (PLAYER_PROPERTY_TYPE.sandbag_damage, Math.Max(score, record.sandbag_damage)),
            DAMAGE_METER_TYPE.RACE => (PLAYER_PROPERTY_TYPE.race_time, record.race_time == 0 ? score : Math.Min(score, record.race_time)),
            DAMAGE_METER_TYPE.SURVIVAL => (PLAYER_PROPERTY_TYPE.survival_time, Math.Max(score, record.survival_time)),
            _ => default,
        };
        // Nothing has been written up to here, so a refused score leaves the record alone. The
        // test for default catches unknown types.
        if (value == default || score <= 0 || !FairPlay.CanReach(player, type, score))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        ledger.Set(value, best);
        // A race is turned round, so that a shorter time gives a higher ranking score: 90 stands
        // 30 above 120. The last arm can only mean SURVIVAL, as other types were refused above.
        player.SetScore(type switch
        {
            DAMAGE_METER_TYPE.SANDBAG => RANK_TYPE.SANDBAG,
            DAMAGE_METER_TYPE.RACE => RANK_TYPE.RACE,
            _ => RANK_TYPE.SURVIVAL,
        }, type == DAMAGE_METER_TYPE.RACE ? RankRules.SlowestRace - best : best);
        return ledger.Answer<NetUpdateDamageMeter>();
    }

    private static NetAnswer ReceiveAllDamageMeterReward(ServerPlayer player, JsonObject ask)
    {
        var type = (DAMAGE_METER_TYPE)ask.Int("damageMeterIdx");
        var record = player.Player;
        var (value, taken) = type switch
        {
            DAMAGE_METER_TYPE.SANDBAG => (PLAYER_PROPERTY_TYPE.sandbag_reward_step, record.sandbag_reward_step),
            DAMAGE_METER_TYPE.RACE => (PLAYER_PROPERTY_TYPE.race_reward_step, record.race_reward_step),
            DAMAGE_METER_TYPE.SURVIVAL => (PLAYER_PROPERTY_TYPE.survival_reward_step, record.survival_reward_step),
            _ => default,
        };
        // The step is worked out from the stored record, not from the request, so the client only
        // names the type.
        var reached = DamageMeterRules.GetAchievedStep(player.Tables, record, type);
        if (value == default || reached <= taken)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        var ledger = new Ledger(player);
        // Pays the steps above the last one taken, up to and including the one reached: with 2
        // taken and 5 reached, these are 3, 4 and 5.
        foreach (var step in player.Tables.DamageMeterRewardTableData.FindGroupData((int)type)!.Where(step => step.step > taken && step.step <= reached))
            ledger.Add([step.reward]);
        // Storing the reached step is what makes the same request find nothing new the next time.
        ledger.Set(value, reached);
        return ledger.Answer<NetReceiveAllDamageMeterReward>();
    }

    /// <summary>
    /// Ends a battle if enough time has passed, and starts the clock for the next one. A refusal
    /// changes nothing, so the wait is not prolonged: entered at second 0, a claim at second 2
    /// fails and one at second 3 succeeds.
    /// </summary>
    private static bool TryEndBattle(ServerPlayer player)
    {
        // Duration drops the sign. If the clock was set back and LastBattle lies an hour ahead,
        // the gap still counts as an hour and the player is not locked out.
        if ((player.Now - player.LastBattle).Duration() < shortestBattle)
            return false;
        player.LastBattle = player.Now;
        return true;
    }

    /// <summary>The same monsters as the client shows.</summary>
    private static int CountSpecial(ServerPlayer player, StageTable.StageData stage, long paid, long kills)
    {
        var count = 0;
        // Kills are numbered through the player's whole history: with 100 paid and 3 new ones,
        // these are 101 to 103. The number and the pid pick the destiny, so the result does not
        // depend on how kills are split over reports.
        for (var kill = paid + 1; kill <= paid + kills; kill++)
        {
            var destiny = player.Tables.RatioDestinyTableData.FindData(StageIdleMonsterSystem.GetDestinyIdx(kill, player.Pid));
            // The comparison is strict, so a destiny equal to the ratio is no special monster; nor
            // is a kill whose destiny has no row.
            if (destiny is not null && stage.special_ratio_per_kill > destiny.value)
                count++;
        }
        return count;
    }
}
