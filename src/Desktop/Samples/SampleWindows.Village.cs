/*
 * Prepares and opens the windows for dispatch, potions, relics and the order base. VillageFillings
 * writes levels, lists and dates into the player's data before the game begins; Village then opens
 * a window and presses on to the part that is wanted. Fill runs a window's plain filling before
 * its :done one, so the latter sets only what differs, while :locked runs without the plain one.
 */
using System.Collections;
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// The last main stage that Reach counts as cleared for the :locked player, who gets nothing
    /// from SampleAccount.
    /// </summary>
    private const int OpensVillage = 10006;

    /// <summary>Each house in the middle of its work, and with nothing left to do.</summary>
    private static Dictionary<string, Filling> VillageFillings => new()
    {
        [$"{nameof(UiDominionPopupWindow)}:locked"] = static (player, _) => Reach(player, OpensVillage),
        [nameof(UiDispatchPopupWindow)] = static (player, server) =>
        {
            // For :done, level and experience are overwritten afterwards, but the slots below
            // stay.
            player.Player.dispatch_level = 3;
            player.Player.dispatch_exp = 1200;
            // The first slot has a mission but neither heroes nor a start; the others began 22
            // minutes and a day ago. Dates count back from the player's own clock, so the window
            // looks the same whenever it is opened.
            player.Data.dispatchSlotList =
            [
                new() { slot_index = 1, mission_idx = 51 },
                new() { slot_index = 2, mission_idx = 32, dispatch_level = 1, dispatch_date = player.Now.AddMinutes(-22), hero_idx_0 = 20005, hero_idx_1 = 10000 },
                new() { slot_index = 3, mission_idx = 33, dispatch_level = 1, dispatch_date = player.Now.AddDays(-1), hero_idx_0 = 20009, hero_idx_1 = 20013 },
            ];
        },
        [$"{nameof(UiDispatchPopupWindow)}:done"] = static (player, _) => (player.Player.dispatch_level, player.Player.dispatch_exp) = (10, 20000),
        [nameof(UiPotionRoomPopupWindow)] = static (player, _) => Learn(player, 100, 93, 41),
        [$"{nameof(UiPotionRoomPopupWindow)}:done"] = static (player, _) => Learn(player, [.. player.Tables.PotionTableData.Infos.Select(static tea => tea.max_level)]),
        [nameof(UiRelicPopupWindow)] = static (player, _) =>
        {
            player.Player.minigame_mine_3 = 9;
            player.Player.minigame_mine_4 = 9;
            // The place in the list gives the relic: the first number is for relic 1, the last for
            // relic 6. The amount below is chosen by the level, not the place, so relic 3, at
            // level 3, has none to spare and the others have 4.
            int[] levels = [0, 12, 3, 100, 100, 41];
            player.Data.relicList = [.. levels.Select(static (level, i) => Relic(i + 1, level, amount: level == 3 ? 0 : 4))];
        },
        [$"{nameof(UiRelicPopupWindow)}:done"] = static (player, _) => player.Data.relicList =
            [.. player.Tables.RelicTableData.Infos.Select(static relic => Relic(relic.idx, relic.max_level, amount: 0))],
        [nameof(UiOrderBasePopupWindow)] = OpenInn,
        [nameof(UiOrderBaseFloorPopupWindow)] = OpenInn,
        [$"{nameof(UiOrderBasePopupWindow)}:done"] = static (player, _) => player.Data.orderBaseList =
            [
                .. player.Tables.OrderBaseTableData.Infos.Select(floor =>
                    new NetOrderBaseData { order_base_idx = floor.idx, level = floor.max_level, last_reward_date = player.Now }),
            ],
    };

    /// <summary>
    /// Most entries reach into the window that Show returns, so what they press must exist as soon
    /// as it is open.
    /// </summary>
    private static Dictionary<string, Action> Village => new()
    {
        [nameof(UiDispatchMissionChanceWindow)] = static () => Show<UiDispatchPopupWindow>().OnClickMissionChance(),
        [nameof(UiDispatchFormationPopupWindow)] = static () => Show<UiDispatchPopupWindow>().Owner.GetBelow<UiDispatchSlot>()!.OnClickSlot(),
        [nameof(UiMineMinigame)] = static () => Show<UiRelicPopupWindow>(),
        [$"{nameof(UiRelicPopupWindow)}.List"] = static () => Show<UiRelicPopupWindow>().Owner.GetBelow<UiToggleGroupOption>()!.SetOn(
            (int)UiRelicPopupWindow.TAB_TYPE.LIST),
        [$"{nameof(UiRelicPopupWindow)}.Digging"] = static () => Show<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!.SetAuto(true),
        [$"{nameof(UiRelicPopupWindow)}.Drill"] = static () => DigWith(MINE_ITEM.DRILL),
        [$"{nameof(UiRelicPopupWindow)}.Bomb"] = static () => DigWith(MINE_ITEM.BOMB),
        [$"{nameof(UiPotionRoomPopupWindow)}.Brewing"] = static () => Show<UiPotionRoomPopupWindow>().Owner.GetAllBelow<UiPotionSlot>()[1].OnClickSlot(),
        [$"{nameof(UiOrderBasePopupWindow)}.Ground"] = static () =>
        {
            var house = Show<UiOrderBasePopupWindow>().Owner.GetBelow<ScrollView>()!;
            var end = Clock.Now + 1;   // until it stands still
            // Once serves as a delay here: the search finds nothing until the time is over, and
            // only then is the view moved. IsWaiting stays true until that is done.
            Once(() => Clock.Now > end ? house : null, static house => house.NormalizedPosition = Vector2.Zero);
        },
        [nameof(UiOrderBaseFloorPopupWindow)] = static () => Show<UiOrderBasePopupWindow>().Owner.GetAllBelow<UiOrderBaseFloorSlot>()
            .Find(static slot => OrderBaseManager.Instance.FindOrderBaseData(slot.Index) is not null)?.OnClickSlot(),
    };

    /// <summary>
    /// The serial code follows from the relic, so it is unique as long as no relic is listed twice:
    /// relic 3 gets 703.
    /// </summary>
    private static NetBagData Relic(int idx, int level, long amount) => new()
    {
        serial_code = 700 + idx,
        type = (int)BAG_TYPE.RELIC,
        attr_idx = idx,
        level = level,
        rank = 1,
        amount = amount,
    };

    /// <summary>Again and again, as long as one looks.</summary>
    private static void DigWith(MINE_ITEM item)
    {
        var mine = Show<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!;
        // Started directly and not through Once, so IsWaiting stays false and the next Open does
        // not stop it; it ends when the mine is no longer open.
        CoroutineManager.Instance.StartRoutine(Dig());

        IEnumerator Dig()
        {
            // One floor further every 1.5 seconds: floor 1 at once, floor 3 after three seconds.
            for (var floor = 1; mine.IsOpen(isSelf: false); floor++)
            {
                mine.SetTileClear(item, floor, 2);
                yield return Wait.Seconds(1.5f);
            }
        }
    }

    /// <summary>
    /// Two floors were last rewarded nine hours ago and floor 102 just now, so both cases show side
    /// by side. The server is not needed, but the signature has to fit Filling. For :done the list
    /// is replaced and the experience stays.
    /// </summary>
    private static void OpenInn(ServerPlayer player, GameServer server)
    {
        player.Player.order_base_exp = 12400;
        player.Data.orderBaseList =
        [
            new() { order_base_idx = 101, level = 6, last_reward_date = player.Now.AddHours(-9) },
            new() { order_base_idx = 102, level = 20, last_reward_date = player.Now },
            new() { order_base_idx = 103, level = 12, last_reward_date = player.Now.AddHours(-9) },
        ];
    }

    /// <summary>
    /// Levels go to potions by their place, counted from 1: 100, 93, 41 gives potion 2 level 93.
    /// The entries are added, not assigned, because the list also holds other kinds of mastery.
    /// </summary>
    private static void Learn(ServerPlayer player, params int[] teas)
    {
        for (var i = 0; i < teas.Length; i++)
            player.Data.masteryList.Add(new() { pid = player.Pid, type = (int)MASTERY_TYPE.POTION, attr_idx = i + 1, level = teas[i] });
    }
}
