/*
 * Shows the shop, blessings, attendance, passes and season events, either in mid-course or, in the
 * :done states, with everything used up. The actions in Shop put data straight into the client's
 * managers and windows; those that depend on a purchase wait for it through Once. SellOut is the
 * only filling and works on the server's side, marking stock, passes, quests and timed rewards as
 * spent. ShowProduct and OpenFestival pick their subject by a condition, not by a fixed index, so
 * they follow the tables and the current time.
 */
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// Everybody is a boundary and not a choice: attendance groups with an index up to 2 are passed
    /// over when a festival is looked for.
    /// </summary>
    private const int Gift = 3, Everybody = 2, MarketPack = 3501, Pack = 3201, FirstStep = 3401, GoldSeamTicket = 1;

    /// <summary>
    /// One shared filling means that opening any of these windows in its :done state spends the
    /// goods and rewards of all the others too.
    /// </summary>
    private static Dictionary<string, Filling> ShopFillings => new[]
    {
        nameof(UiBenefitPopupWindow), nameof(UiRoulettePopupWindow), nameof(UiBattlePassPopupWindow), nameof(UiShopPopupWindow), nameof(UiExchangePopupWindow),
        nameof(UiArenaShopPopupWindow), nameof(UiDailyShopPopupWindow), nameof(UiGameEventPopupWindow), nameof(UiEventDungeonPopupWindow),
    }.ToDictionary(static window => $"{window}:done", static _ => (Filling)SellOut);

    /// <summary>Blessings, gifts, passes, the shop and events.</summary>
    private static Dictionary<string, Action> Shop => new()
    {
        [nameof(UiBenefitPopupWindow)] = static () =>
        {
            // Runs from 5 minutes ago until 25 minutes from now; the next one, with 40,000
            // minutes, has nearly 28 days left.
            Bless(1, 25);
            Bless(4, 40_000);
            Show<UiBenefitPopupWindow>();
        },
        [nameof(UiAttendancePopupWindow)] = static () =>
        {
            // The list goes directly to the handler for the server's answer, before the window is
            // shown, so no request is needed.
            UiAttendancePopupWindow.OnReceiveGetAttendanceList([new NetAttendanceData { attendance_idx = 2, step = 9, login_date = Clock.UtcNow }]);
            Show<UiAttendancePopupWindow>();
        },
        [nameof(UiGameEventPopupWindow) + ".Market"] = static () => Show<UiGameEventPopupWindow>().OnClickTabButton(1),
        [nameof(UiAttendancePopupWindow) + ".Festival"] = static () =>
        {
            // The first group past the common ones that has not ended yet. The tables must hold
            // one, as its index is read without a check.
            var festival = TableManager.Instance.AttendanceGroupTableData.Infos.Find(static row =>
                row.idx > Everybody && TableUtil.ParsingDateToDateTime(row.end_date) > Clock.UtcNow)!;
            UiAttendancePopupWindow.OnReceiveGetAttendanceList([new NetAttendanceData { attendance_idx = festival.idx, step = 5, login_date = Clock.UtcNow }]);
            Show<UiAttendancePopupWindow>();
        },
        [nameof(UiShopPopupWindow) + ".Market"] = static () => Once(
            static () => PurchaseManager.Instance.FindPurchaseData(MarketPack), static _ => UiShopPurchaseTabWindow.Show(MarketPack)),
        [nameof(UiShopPopupWindow) + ".Chain"] = static () =>
            (OpenByBar<UiShopPopupWindow>()?.GetCurrentWindow as UiShopPurchaseTabWindow)?.ScrollCenterOnItem(FirstStep),
        [nameof(UiShopPackagePopupWindow)] = static () => Once(
            static () => PurchaseManager.Instance.FindPurchaseData(Pack), static _ => Show<UiShopPackagePopupWindow>().SetPackage(Pack)),
        [nameof(UiStorePopupWindow)] = static () => Once(
            static () => PurchaseManager.Instance.FindPurchaseData(Pack), static _ => PurchaseManager.Instance.BuyProduct(Pack)),
        [nameof(UiPurchaseChancePopupWindow)] = static () =>
        {
            // The cast is needed because a collection expression has no type of its own in a
            // foreach.
            foreach (var idx in (int[])[5001, 5101])
            {
                UserManager.Instance.PurchaseChanceDatas.Add(
                    new NetPurchaseChanceData { attr_idx = idx, reg_date = Clock.UtcNow, expire_date = Clock.UtcNow.AddHours(24) });
            }
            // Both offers must be in the list before the widgets are refreshed, or the refresh
            // would not take them into account.
            UiBattleWindow.Instance!.RefreshSpecialWidgets();
            Show<UiPurchaseChancePopupWindow>().SetChanceByLast();
        },
        [nameof(UiShopProductPopupWindow)] = static () => ShowProduct(SHOP_TYPE.MILEAGE2, static product => product.Left > 2),
        [nameof(UiShopProductPopupWindow) + ".Clothes"] = static () =>
            ShowProduct(SHOP_TYPE.TYPE6, static product => product.ShopProductData.reward_list[0].RewardType == REWARD_TYPE.COSTUME),
        [nameof(UiShopProductPopupWindow) + ".Ticket"] = static () => Show<UiShopProductPopupWindow>().SetDailyShopProduct(GoldSeamTicket, 0, static () => { }),
        [nameof(UiEventDungeonPopupWindow)] = static () => OpenFestival(static row => row.shop_idx != SHOP_TYPE.NONE),
        [nameof(UiEventDungeonPopupWindow) + ".Quests"] = static () => OpenFestival(SeasonEvents.HasQuests),
        [nameof(UiEventDungeonPopupWindow) + ".Greeting"] = static () => OpenFestival(static row => row.dialogue_idx > 0, greets: true),
        [nameof(UiEventDungeonPopupWindow) + ".Shop"] = static () =>
        {
            // Uses the same condition as the plain event window, so both show the same event; the
            // tab is pressed once that window is open.
            OpenFestival(static row => row.shop_idx != SHOP_TYPE.NONE);
            Find<UiEventDungeonPopupWindow>().OnClickTabButton((int)UiEventDungeonPopupWindow.TAB_TYPE.SHOP);
        },
        [nameof(UiRoulettePopupWindow) + ".Prizes"] = static () => Show<UiRoulettePopupWindow>().OnclickRewardRateButton(),
        [nameof(UiRoulettePopupWindow) + ".Spin"] = static () => Show<UiRoulettePopupWindow>().OnClickSpin(),
        [nameof(UiFloatingRewardPopupWindow)] = static () => Show<UiFloatingRewardPopupWindow>().SetFloatingReward(Gift, static () => { }),
    };

    private static void ShowProduct(SHOP_TYPE shop, Func<ShopData, bool> isMeant)
    {
        // Takes the first product in the shop's order that fits; if none does, no window opens.
        if (ShopManager.Instance.FindShopList(shop).FirstOrDefault(isMeant) is { } product)
            Show<UiShopProductPopupWindow>().SetShopProductData(product);
    }

    /// <summary>Nothing is left of today's goods and packages, every pass is climbed, every quest of an event done.</summary>
    private static void SellOut(ServerPlayer player, GameServer server)
    {
        var data = player.Data;
        var tables = player.Tables;
        var shop = player.Data.dailyShop;
        var (products, packages) = (new Stock(server, "shop"), new Stock(server, "packages"));
        // Goods without a time limit on their stock are left out. For the rest the whole stock
        // counts as bought, so a row with a stock of 5 is entered with 5.
        foreach (var row in tables.ShopProductTableData.Infos.Where(static row => row.stock_limit_type != TIME_TYPE.ALWAYS))
            products.Add(player, row.idx, row.stock_limit_type, row.stock);
        foreach (var row in tables.PurchaseShopTableData.Infos.Where(static row => row.stock_limit_type != TIME_TYPE.ALWAYS))
            packages.Add(player, row.idx, row.stock_limit_type, row.stock);
        shop.last_update_date = player.Now;
        // One refresh for each row of the cost table, which uses up all those that have a price.
        shop.refresh_count = tables.DailyShopRefreshCostTableData.Infos.Count;
        for (var slot = 0; slot < DailyShop.Slots; slot++)
        {
            // ProductIdx and Sold return references, so these assignments write into the shop
            // itself. Slot 0 gets the first row of the list, slot 1 the second, so the list needs
            // at least as many rows as there are slots.
            shop.ProductIdx(slot) = tables.DailyShopProductListTableData.Infos[slot].idx;
            shop.Sold(slot) = 1;
        }
        foreach (var pass in tables.CommonBattlePassTableData.Infos)
        {
            // The highest step among this pass's own rewards. A pass needs at least one reward
            // row, since Max has no result for an empty sequence.
            var steps = tables.CommonBattlePassRewardTableData.Infos.Where(step => step.battle_pass_idx == pass.idx).Max(static step => step.step);
            // The free and the paid track both end on the last step, and the pass counts as paid
            // so that the second track is open as well.
            data.battlePassList.Add(new NetBattlePassData { pid = player.Pid, attr_idx = pass.idx, paid = 1, free_rewarded_step = steps, pay_rewarded_step = steps });
        }
        data.gameEventQuestList.AddRange(tables.GameEventRewardTableData.Infos.Select(quest =>
            new NetGameEventQuestData { pid = player.Pid, attr_idx = quest.idx, sub_idx = quest.sub_idx, complete = 1 }));
        // Only events already in the player's list are marked; none are added here.
        data.gameEventList.ForEach(static begun => begun.is_rewarded = 1);
        // These event quests are kept apart from the list filled above, in EventQuest, and so have
        // to be completed separately.
        foreach (var quest in QuestRules.GetQuests(tables, QUEST_PERIOD.EVENT))
            QuestRules.SetCompleted(player.EventQuest, quest.Idx, true);
        foreach (var reward in tables.FreeRewardTableData.Infos)
        {
            // The rules decide how often a reward may be taken: with three uses left the loop runs
            // three times. It ends because each use counts towards what CanUse checks.
            while (TimeStampRules.CanUse(player, reward.time_stamp_event_type, out _))
                player.UseTimeStamp(reward.time_stamp_event_type);
        }
        while (TimeStampRules.CanUse(player, TIME_STAMP_EVENT_TYPE.AD_ROULETTE, out _))
            player.UseTimeStamp(TIME_STAMP_EVENT_TYPE.AD_ROULETTE);
    }

    /// <summary>The one that is on, or else the next.</summary>
    private static void OpenFestival(Predicate<EventTable.EventData> isMeant, bool greets = false)
    {
        // Written before the event is set, so that the choice between greeting and silence already
        // holds when the window opens.
        ConfigUtil.SetFestivalTalk(greets ? 0 : int.MaxValue);
        // Looks only at the end, so an event that has yet to begin also qualifies. Table order
        // decides between several, and at least one must fit.
        var row = TableManager.Instance.EventTableData.Infos.Find(row => isMeant(row) && SeasonEvents.GetEnd(row) > Clock.UtcNow)!;
        Find<UiEventDungeonPopupWindow>().SetEventDungeon(row.idx);
        // Goes through the bottom bar, which makes it the bar's current window; the event was set
        // beforehand.
        Find<UiMainBottomBar>().OpenCurrentWindow(Find<UiEventDungeonPopupWindow>());
    }

    /// <summary>
    /// A sixth of the whole span has passed: 25 minutes ahead go with 25 / 5 = 5 behind. The
    /// division is between integers, so fewer than 5 minutes would start right now.
    /// </summary>
    private static void Bless(int idx, int minutes) => UserManager.Instance.ApplyBenefitData(new NetBenefitData
    {
        attr_idx = idx,
        start_date = Clock.UtcNow.AddMinutes(-minutes / 5),
        expire_date = Clock.UtcNow.AddMinutes(minutes),
    });
}
