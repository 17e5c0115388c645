/*
 * Sends pairs of heroes on errands, calls them back, pays them and raises the dispatch level.
 * Prepare fills the list of slots, and the requests about a slot look it up there by slotIndex. A
 * slot is free at dispatch_level 0 and busy above it; its hero numbers stay behind when it becomes
 * free, so they count only together with that level. Handlers refuse before they change anything,
 * then let a Ledger build the answer.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Pairs of heroes on errands. Who is away still fights.</summary>
internal static class ErrandRules
{
    private const int LastLevel = 10;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("dispatchMissionDispatch", Send),
        ("dispatchMissionCancel", Cancel),
        ("dispatchMissionReward", Reward),
        ("dispatchLevelEnhance", RaiseLevel),
    ];

    /// <summary>Gives every slot an errand, also those that are still locked.</summary>
    public static void Prepare(ServerPlayer player)
    {
        // Draw looks up the row of this level and counts on finding it, so the level has to be set
        // before the loop draws.
        if (player.Player.dispatch_level == 0)
        {
            player.Player.dispatch_level = 1;
            player.Change(nameof(player));
        }
        // Only rows beyond the slots that the player has are added: with 3 slots and 5 rows, the
        // last two. This relies on slots lying in the order of the table. Each slot is on the
        // board before the next is drawn, so Draw can avoid its errand.
        foreach (var row in player.Tables.DispatchSlotTableData.Infos.Skip(player.Data.dispatchSlotList.Count))
        {
            player.Data.dispatchSlotList.Add(new NetDispatchSlotData { pid = player.Pid, slot_index = row.slot_index, mission_idx = Draw(player) });
            player.Change(nameof(player.Data.dispatchSlotList));
        }
    }

    private static NetAnswer Send(ServerPlayer player, JsonObject ask)
    {
        var (first, second) = (ask.Int("heroIdx0"), ask.Int("heroIdx1"));
        // The pattern refuses a slot that is missing as well as one that is busy.
        if (Find(player, ask) is not { dispatch_level: 0 } slot || first == second || !IsAtHome(first) || !IsAtHome(second))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER_OF_EXPEDITION);
        // Only a lock_stage_idx above 0 locks a slot.
        if (player.Tables.DispatchSlotTableData.FindData(slot.slot_index)?.lock_stage_idx is > 0 and var stage && !QuestRules.IsStageCleared(player, stage))
            return Refusal.Because(RESULT_CODE.ERR_NO_STAGE_CLEAR_INFO);
        slot.dispatch_level = 1;
        slot.dispatch_date = player.Now;
        slot.hero_idx_0 = first;
        slot.hero_idx_1 = second;
        return Answer<NetDispatchMissionDispatch>(new Ledger(player), slot);

        bool IsAtHome(int hero) => player.FindBag(BAG_TYPE.HERO, hero) is not null
            && !player.Data.dispatchSlotList.Exists(other => other.dispatch_level > 0 && (other.hero_idx_0 == hero || other.hero_idx_1 == hero));
    }

    private static NetAnswer Cancel(ServerPlayer player, JsonObject ask)
    {
        if (Find(player, ask) is not { dispatch_level: > 0 } slot)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER_OF_EXPEDITION);
        // The errand stays on the slot and nothing is paid, so the same one can be sent for again.
        slot.dispatch_level = 0;
        return Answer<NetDispatchMissionCancel>(new Ledger(player), slot);
    }

    private static NetAnswer Reward(ServerPlayer player, JsonObject ask)
    {
        // The exact moment counts as done: an errand of 3600 seconds sent at 12:00:00 pays from
        // 13:00:00 on.
        if (Find(player, ask) is not { dispatch_level: > 0 } slot || player.Tables.DispatchMissionTableData.FindData(slot.mission_idx) is not { } mission
            || player.Now < slot.dispatch_date.AddSeconds(mission.require_time))
            return Refusal.Because(RESULT_CODE.ERR_NOT_YET_REWARD_DATE);
        var ledger = new Ledger(player);
        // The 1 is the plain reward, and the bonus for these two heroes comes on top of it.
        ledger.Add(mission.reward_list, 1 + Errands.GetRewardBonus(mission, [slot.hero_idx_0, slot.hero_idx_1], player.Tables, out _, out _));
        ledger.Set(PLAYER_PROPERTY_TYPE.dispatch_exp, player.Player.dispatch_exp + mission.exp);
        slot.dispatch_level = 0;
        // The slot still holds the finished errand while Draw runs; that is how Draw knows what
        // was done just now.
        slot.mission_idx = Draw(player);
        return Answer<NetDispatchMissionReward>(ledger, slot);
    }

    private static NetAnswer RaiseLevel(ServerPlayer player, JsonObject ask)
    {
        var record = player.Player;
        var target = ask.Int("targetLevel");
        // Levels rise one by one. The experience needed stands in the row of the present level,
        // not of the target, and it is compared, not spent.
        if (target != record.dispatch_level + 1 || target > LastLevel || player.Tables.DispatchLevelTableData.FindData(record.dispatch_level) is not { } level
            || record.dispatch_exp < level.exp)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        ledger.Add(level.reward_list);
        ledger.Set(PLAYER_PROPERTY_TYPE.dispatch_level, target);
        return ledger.Answer<NetDispatchLevelEnhance>();
    }

    private static NetDispatchSlotData? Find(ServerPlayer player, JsonObject ask) =>
        player.Data.dispatchSlotList.Find(slot => slot.slot_index == ask.Int("slotIndex"));

    /// <summary>Draws an errand. The odds decide on its grade; of that grade comes one that neither hangs on the board nor was done just now.</summary>
    private static int Draw(ServerPlayer player)
    {
        var tables = player.Tables;
        var board = player.Data.dispatchSlotList;
        var errands = tables.DispatchMissionGroupTableData.FindGroupData(
            tables.DispatchLevelTableData.FindData(player.Player.dispatch_level)!.mission_group_idx)!;
        var draw = Random.Shared.Next(errands.Sum(static errand => errand.ratio));
        // Ratios are taken off the draw until it falls below zero. With ratios 50, 30 and 20, a
        // draw of 60 leaves 10 after the first and -20 after the second, so the second is taken.
        // Next leaves out its upper bound, so a draw of 99 still ends at the third.
        var drawn = errands.First(errand => (draw -= errand.ratio) < 0).mission_idx;
        var grade = tables.DispatchMissionTableData.FindData(drawn)!.grade;
        var others = errands.FindAll(errand => tables.DispatchMissionTableData.FindData(errand.mission_idx)!.grade == grade
            && !board.Exists(slot => slot.mission_idx == errand.mission_idx));
        // Within the grade each errand is equally likely, whatever its ratio. When all of them
        // hang on the board, the one drawn first is taken, although it is there twice then.
        return others.Count == 0 ? drawn : others[Random.Shared.Next(others.Count)].mission_idx;
    }

    private static T Answer<T>(Ledger ledger, NetDispatchSlotData slot) where T : NetAnswer, new()
    {
        ledger.Note(slot);
        return ledger.Answer<T>();
    }
}
