/*
 * Raises what makes the player stronger and keeps the limits on it. Stats, training and growth are
 * masteries, each a level under a type and an index: their rules check the target, gather the
 * costs and leave it to Learn to pay and set the level. The two resets go the other way and give
 * the costs back through a ledger. Player level, training rank and grade are fields of the player
 * record; rank and grade cost nothing here but have conditions of their own. MostTraining ties
 * training to the rank, both as the limit for raising and as the floor for a reset.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What makes the player stronger: levels, stats, training and grades.</summary>
internal static class GrowthRules
{
    /// <summary>
    /// The single step ignores the request and aims one level higher; both entries share RaiseLevel
    /// and differ only in target and answer type.
    /// </summary>
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhancePlayerLevel", static (player, _) => RaiseLevel<NetEnhancePlayerLevel>(player, player.Player.level + 1)),
        ("enhanceMultiplePlayerLevel", static (player, ask) => RaiseLevel<NetEnhanceMultiplePlayerLevel>(player, ask.Int("targetLevel"))),
        ("enhanceStat", EnhanceStat),
        ("enhanceTrainingStat", EnhanceTrainingStat),
        ("resetTrainingStat", ResetTrainingStat),
        ("enhanceTrainingRank", EnhanceTrainingRank),
        ("statGrowthAcquire", StatGrowthAcquire),
        ("statGrowthReset", StatGrowthReset),
        ("upgradePlayer", UpgradePlayer),
    ];

    /// <summary>Raises the player's level as far as the experience goes; each one brings its reward.</summary>
    private static NetAnswer RaiseLevel<T>(ServerPlayer player, int targetLevel) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        var before = player.Player.level;
        // The experience is kept as text, so a Cost is made only to read it as a big number.
        var exp = new Cost(REWARD_TYPE.EXP, 0, amount: 0) { AmountText = player.Player.exp }.GetBigAmount();
        var level = before;
        // The experience is compared, not spent, and must be above max_exp, not equal to it. At
        // level 3 with 300 experience and rows of 100, 250 and 600 for levels 3, 4 and 5, a target
        // of 10 ends at level 5, with the rewards of rows 3 and 4. A missing row ends the climb,
        // too.
        while (level < targetLevel && player.Tables.PlayerLevelTableData.FindData(level) is { } row && exp > row.max_exp.GetBigAmount())
        {
            ledger.Add(row.reward);
            level++;
        }
        // Also reached when the target is not above the present level, as the loop then does not
        // run.
        if (level == before)
            return Refusal.Because(RESULT_CODE.ERR_PLAYER_EXP_IS_NOT_ENOUGH);
        ledger.Set(PLAYER_PROPERTY_TYPE.level, level);
        return ledger.Answer<T>();
    }

    private static NetAnswer EnhanceStat(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("statEnhanceIdx");
        var target = ask.Int("targetLevel");
        if (player.Tables.StatEnhanceTable.FindData(idx) is not { } stat)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_IDX);
        var level = player.GetMastery(MASTERY_TYPE.STAT, idx);
        if (target <= level || target > stat.max_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL);
        var costs = new List<Cost>();
        while (level < target)
        {
            // The level is raised before the lookup, since a row holds the price of reaching its
            // level: from 3 to 5 it takes rows 4 and 5. Only the first cost of a row is used, and
            // a row without any is refused.
            if (player.Tables.StatEnhanceCostTableData.FindData(stat.cost_group, ++level) is not { cost_list: [var cost, ..] })
                return Refusal.Because(RESULT_CODE.ERR_SYS_NO_ATTR_DATA_STAT);
            costs.Add(cost);
        }
        // All steps are paid at once, so the player gets the whole way to the target or none of
        // it.
        return Learn<NetEnhanceStat>(player, costs, MASTERY_TYPE.STAT, idx, target, RESULT_CODE.ERR_NOT_ENOUGH_STAT_ENHANCE_COST);
    }

    private static NetAnswer EnhanceTrainingStat(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("trainingStatIdx");
        var target = ask.Int("targetLevel");
        if (player.Tables.TrainingStatTableData.FindData(idx) is not { } stat)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_IDX);
        var level = player.GetMastery(MASTERY_TYPE.TRAINING, idx);
        // The present rank sets the limit, so a stat that the rank has not opened yet has a limit
        // of 0 and refuses any target.
        if (target <= level || target > MostTraining(player, stat, player.Player.training_rank))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL);
        var cost = stat.enhance_cost;
        // Each level of a training stat costs the same: from 10 to 15 it is five times the cost.
        cost.Multiply(target - level);
        return Learn<NetEnhanceTrainingStat>(player, [cost], MASTERY_TYPE.TRAINING, idx, target, RESULT_CODE.ERR_NOT_ENOUGH_STAT_ENHANCE_COST);
    }

    /// <summary>Takes training back to where the present rank began.</summary>
    private static NetAnswer ResetTrainingStat(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        foreach (var mastery in player.Data.masteryList.FindAll(static mastery => mastery.type == (int)MASTERY_TYPE.TRAINING))
        {
            if (player.Tables.TrainingStatTableData.FindData(mastery.attr_idx) is not { } stat)
                continue;
            // What the rank before allowed is kept. If that was 20 and the stat stands at 27,
            // seven levels are paid back and it returns to 20. A stat at or below the floor is
            // left alone.
            var floor = MostTraining(player, stat, player.Player.training_rank - 1);
            if (mastery.level <= floor)
                continue;
            ledger.Add([new Reward(stat.enhance_cost)], mastery.level - floor);
            ledger.SetMastery(MASTERY_TYPE.TRAINING, mastery.attr_idx, floor);
        }
        return ledger.Answer<NetResetTrainingStat>();
    }

    /// <summary>How far a rank lets a stat come; it counts from the rank that opens it.</summary>
    private static int MostTraining(ServerPlayer player, TrainingStatTable.TrainingStatData stat, int rank)
    {
        // With max_level 10, 20 and 30 for ranks 1 to 3, a stat that opens at rank 2 may reach 30
        // - 10 = 20 at rank 3, and 0 at rank 1. A rank without a row counts as 0, which also
        // serves the rank before the first.
        return Math.Clamp(LevelsOf(rank) - LevelsOf(stat.open_rank - 1), 0, stat.max_enhance_level);

        int LevelsOf(int rank) => player.Tables.TrainingRankTableData.FindData(rank)?.max_level ?? 0;
    }

    /// <summary>Raises the rank of the training, when all stats that are open stand at the end of the last one.</summary>
    private static NetAnswer EnhanceTrainingRank(ServerPlayer player, JsonObject ask)
    {
        var record = player.Player;
        var tables = player.Tables;
        // The next rank must have a row, too, so the last one cannot be left.
        if (tables.TrainingRankTableData.FindData(record.training_rank) is not { } rank
            || tables.TrainingRankTableData.FindData(record.training_rank + 1) is null)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL);
        // The levels of all training stats are added up, and the sum is compared: with a max_level
        // of 20 it has to be at least 100.
        var learnt = player.Data.masteryList.Where(static mastery => mastery.type == (int)MASTERY_TYPE.TRAINING).Sum(static mastery => mastery.level);
        const int Weapons = 5;
        if (learnt < Weapons * rank.max_level)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        // Nothing is paid, so there is no ledger, and the change to the record has to be reported
        // by hand.
        record.training_rank++;
        player.Change(nameof(player));
        return new NetEnhanceTrainingRank { resultCode = (int)RESULT_CODE.OK, trainingRank = record.training_rank };
    }

    private static NetAnswer StatGrowthAcquire(ServerPlayer player, JsonObject ask)
    {
        var group = ask.Int("statGrowthIdx");
        var target = ask.Int("targetLevel");
        var level = player.GetMastery(MASTERY_TYPE.GROWTH, group);
        // The number of steps is the highest level, and this check keeps Skip and Take below
        // within the list.
        if (player.Tables.StatGrowthTableData.FindGroupData(group) is not { } steps || target <= level || target > steps.Count)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAM_STAT_LEVEL);
        // The step at index 0 leads to level 1, so going from 2 to 4 skips two steps and pays for
        // the third and fourth.
        var costs = steps.Skip(level).Take(target - level).SelectMany(static step => step.cost_list).ToList();
        return Learn<NetStatGrowthAcquire>(player, costs, MASTERY_TYPE.GROWTH, group, target, RESULT_CODE.ERR_NO_STAT_POINT);
    }

    private static NetAnswer StatGrowthReset(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var learnt = player.Data.masteryList.FindAll(static mastery => mastery.type == (int)MASTERY_TYPE.GROWTH && mastery.level > 0);
        // The price is paid once, however many groups are reset, and before anything comes back,
        // so the returned points cannot help to pay it. With nothing learnt the reset is free and
        // changes nothing.
        if (learnt.Count > 0 && !ledger.TryPay(Prices.GrowthReset))
            return Refusal.Because(RESULT_CODE.ERR_NO_DIAMOND);
        foreach (var mastery in learnt)
        {
            // A group at level 3 gives back the costs of its first three steps, the same ones
            // StatGrowthAcquire took.
            foreach (var step in player.Tables.StatGrowthTableData.FindGroupData(mastery.attr_idx)?.Take(mastery.level) ?? [])
                ledger.Add([.. step.cost_list.Select(static cost => new Reward(cost))]);
            ledger.SetMastery(MASTERY_TYPE.GROWTH, mastery.attr_idx, 0);
        }
        return ledger.Answer<NetStatGrowthReset>();
    }

    /// <summary>Raises the player by one grade, once its stage is open.</summary>
    private static NetAnswer UpgradePlayer(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetGrade");
        // Grades go up one at a time. A lock_stage_idx of 0 asks for no stage; && binds tighter
        // than ||, so the stage is looked at only for grades that have one.
        if (player.Tables.PlayerGradeTableData.FindData(target) is not { } grade || target != player.Player.grade + 1
            || grade.lock_stage_idx > 0 && !QuestRules.IsStageCleared(player, grade.lock_stage_idx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        player.Player.grade = target;
        player.Player.selected_grade = target;
        player.Change(nameof(player));
        return new NetUpgradePlayer { resultCode = (int)RESULT_CODE.OK, targetGrade = target, selectedGrade = target };
    }

    /// <summary>
    /// Payment comes first, so the mastery stays as it was when the costs cannot be paid. The level
    /// is the new total, not the number of steps, and callers must have checked it; tooDear is the
    /// refusal that fits their costs.
    /// </summary>
    private static NetAnswer Learn<T>(
        ServerPlayer player, IReadOnlyCollection<Cost> costs, MASTERY_TYPE type, int idx, int level, RESULT_CODE tooDear) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        if (!ledger.TryPay(costs))
            return Refusal.Because(tooDear);
        ledger.SetMastery(type, idx, level);
        return ledger.Answer<T>();
    }
}
