/*
 * Runs the village: errands of heroes, the inn, the mine and the potion room, each only if its
 * button is open. The parts do not call one another, but within each the order matters: rewards
 * are collected before anything new is started or paid for. The mine works on a local board that
 * is filled from the player's data and reports its progress to the server through a callback.
 */
namespace Quellmoor.Game.Pace;

/// <summary>The inn, errands of heroes, the mine with its relics, and the potion room.</summary>
internal sealed partial class DailyLife
{
    private void VisitVillage()
    {
        if (IsOpen(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_DISPATCH))
            SendHeroes();
        if (IsOpen(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_BASE))
            VisitInn();
        if (IsOpen(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_MINE))
            Dig();
        if (IsOpen(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_POTION_ROOM))
            BrewTea();
    }

    private void SendHeroes()
    {
        foreach (var slot in User.DispatchSlotDatas.ToList())
        {
            // An errand is due at its start plus require_time in seconds: sent at 10:00 with 3600,
            // it can be collected from 11:00 on.
            if (slot.dispatch_level > 0 && Tables.DispatchMissionTableData.FindData(slot.mission_idx) is { } errand
                && Me.Now >= slot.dispatch_date.AddSeconds(errand.require_time))
                client.Ask(() => Online.SendDispatchMissionReward(slot.slot_index));
        }
        // The level rises only if enough experience is there and the table has a next level.
        if (Tables.DispatchLevelTableData.FindData(Me.Player.dispatch_level) is { } level && Me.Player.dispatch_exp >= level.exp
            && Tables.DispatchLevelTableData.FindData(Me.Player.dispatch_level + 1) is { } next)
            client.Ask(() => Online.SendDispatchLevelEnhance(next.level));
        // A dispatch_level of 0 marks a free slot. Read after the rewards, so slots that these
        // have emptied are used again at once.
        foreach (var slot in User.DispatchSlotDatas.Where(static slot => slot.dispatch_level == 0).ToList())
        {
            // A lock_stage_idx of 0 or a missing row means that the slot is not locked.
            if (Tables.DispatchSlotTableData.FindData(slot.slot_index)?.lock_stage_idx is > 0 and var stage && !QuestRules.IsStageCleared(Me, stage))
                continue;
            // Worked out anew for each slot, so heroes sent a moment ago are not picked twice.
            var away = User.DispatchSlotDatas.Where(static slot => slot.dispatch_level > 0).SelectMany(static slot => (int[])[slot.hero_idx_0, slot.hero_idx_1]);
            // An errand takes two heroes; with fewer than two at home the slot stays empty.
            if (Me.Heroes.Select(static hero => hero.attr_idx).Except(away).ToList() is [var first, var second, ..])
                client.Ask<NetDispatchMissionDispatch>(done => Online.SendDispatchMissionDispatch(slot.slot_index, first, second, done));
        }
    }

    /// <summary>Whatever floor is lowest rises next.</summary>
    private void VisitInn()
    {
        foreach (var row in Tables.OrderBaseTableData.Infos.Where(static row => row.order != 0))
        {
            // A floor the player has may hold a reward; one without data is unlocked instead, once
            // its stage is cleared.
            if (OrderBaseManager.Instance.FindOrderBaseData(row.idx) is { } floor)
            {
                if (Inn.GetCanReceiveReward(Tables, floor, Me.Now, out _, out _))
                    client.Ask(() => Online.SendOrderBaseReceiveReward(row.idx));
            }
            else if (QuestRules.IsStageCleared(Me, row.lock_stage_idx))
            {
                client.Ask<NetOrderBaseUnlock>(done => Online.SendOrderBaseUnlock(row.idx, done));
            }
        }
        // Only the lowest floor below its limit is considered. If its price cannot be paid the
        // loop ends, even where a higher floor would be affordable.
        while (OrderBaseManager.Instance.OrderBaseDatas.Where(static floor => floor.level < Tables.OrderBaseTableData.FindData(floor.order_base_idx)!.max_level)
            .MinBy(static floor => floor.level) is { } lowest && Inn.FindCost(Tables, lowest.order_base_idx, lowest.level) is { } price && User.HasCost(price))
            client.Ask(() => Online.SendOrderBaseEnhanceLevel(lowest.order_base_idx, lowest.level + 1));
    }

    /// <summary>Like the button that digs by itself.</summary>
    private void Dig()
    {
        var board = new MineBoard(User.Uid, Tables);
        // The saved words go in before the floor is set up, and the pickaxes are set last from
        // what the player owns.
        board.ApplyRawData(MineMinigameData.ReadWords(Me.Player));
        board.InitializeFloor();
        board.SetPickaxeCount((int)Count(GameUtil.RELIC_TOKEN));
        var digger = new MineDigger(board, report =>
        {
            // The report goes out first; then the pending pickaxes are adjusted and the count is
            // taken again from the player's data, which the answer may have changed.
            client.Ask(() => PlayHistoryManager.Instance.SendMineMinigameData(report));
            board.ApplyPickaxePendingCount(report.PickaxeDelta);
            board.SetPickaxeCount((int)Count(GameUtil.RELIC_TOKEN));
        });
        // A new route is sought after each dig, because the board has changed. It ends when no
        // tile is left to go for or the next one costs more pickaxes than there are.
        while (new MineRoute(board).FindNext() is { } next && board.Pickaxe >= next.Cost)
        {
            // The cost is read from the tile and paid before digging, while the tile is still as
            // it was.
            board.UsePickaxe(board.GetPickaxeTileCost(board.GetTileMapData(next.Floor, next.Column)));
            digger.Dig(MINE_ITEM.PICKAXE, next.Floor, next.Column);
        }
        digger.TellRest();
        if (FindRipeRelic() is not null)
            client.Ask<NetEnhanceRelicAll>(Online.SendEnhanceRelicAll);
    }

    /// <summary>One tea after the other; each herb goes into what it was picked for.</summary>
    private void BrewTea()
    {
        foreach (var tea in Tables.PotionTableData.Infos)
        {
            // A tea with parent_idx 0 depends on no other. The others wait until the parent has
            // reached the unlock level, and a parent raised earlier in this loop counts at once.
            while (User.GetMasteryLevel(MASTERY_TYPE.POTION, tea.idx) is var level && level < tea.max_level && User.HasCosts(tea.cost_list)
                && (tea.parent_idx == 0 || User.GetMasteryLevel(MASTERY_TYPE.POTION, tea.parent_idx) >= GameUtil.POTION_MEDIUM_UNLOCK_LEVEL))
                client.Ask<NetEnhancePotion>(done => Online.SendEnhancePotion(tea.idx, level + 1, done));
        }
    }
}
