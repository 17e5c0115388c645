/*
 * Shows the daily offers inside the shop and lets the player buy or renew them. Open asks for the
 * current offers, and DisplayShopData draws the reply: one pooled slot per offer, then the price
 * of the next refresh. A purchase goes through DailyOffers, which hands the new shop data back to
 * DisplayShopData, so both ways end in the same drawing code. Quit returns the slots to the pool.
 */
namespace Quellmoor.Game;

/// <summary>The offers of the day as a page of the shop.</summary>
public sealed class UiShopDailyTabWindow : UiBaseWindow
{
    private readonly SingleRequest _request = new();
    private readonly SingleRequest _purchase = new();   // does not wait for new offers
    private readonly List<UiShopMileageSlot> _slotInstances = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollRectSlots;
    private Button _buttonRefresh;
    private UiRequireCostSlot _costRefresh;
    private NetDailyShopData? _shopData;

    public override void Open()
    {
        base.Open();
        _scrollRectSlots.ResetScrollPosition();
        SendGetDailyShop(forceRefresh: false);
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        // The despawned slots must leave the list too, since ShowProduct takes its views from it
        // by index.
        _slotInstances.Clear();
        base.Quit();
    }

    public void OnClickRefresh()
    {
        // No data yet and no further refresh get the same message; the price is looked at only
        // after that.
        if (_shopData is null || DailyShop.FindRefreshCost(_shopData) is null)
            UiUtil.SetSimpleMessage(StringId.NO_MORE_GOODS);
        else if (!_costRefresh.IsValid)
            UiUtil.SetSimpleMessage(StringId.CANNOT_PAY);
        else
            SendGetDailyShop(forceRefresh: true);
    }

    private void SendGetDailyShop(bool forceRefresh)
    {
        // Off while the request runs; DisplayShopData decides whether it comes on again.
        _buttonRefresh.Interactable = false;
        _request.Send<NetGetDailyShop>(
            callback => OnlineManager.Instance.SendGetDailyShop(callback, forceRefresh),
            OnlineManager.Instance.OnReceiveGetDailyShop,
            ev =>
            {
                if (ev.IsOk)
                    DisplayShopData(ev.dailyShop);
                else
                    UiUtil.SetSimpleMessage(StringId.DAILY_SHOP_FAILED);
            });
    }

    private void DisplayShopData(NetDailyShopData shop)
    {
        _shopData = shop;
        // The slots must exist before the loop, because ShowProduct reads _slotInstances[slot].
        _spawnPool.CreateSlots(_slotInstances, DailyShop.Slots, _scrollRectSlots.Content!.Owner);
        for (var slot = 0; slot < DailyShop.Slots; slot++)
        {
            // An offer is drawn only if its product is in the table and its discount is a valid
            // index into the price list.
            if (TableManager.Instance.DailyShopProductListTableData.FindData(shop.ProductIdx(slot)) is { } row && row.cost_list.IsValid(shop.Discount(slot)))
                ShowProduct(slot, row, shop);
        }
        // Null means that no refresh is left, an empty list that an advertisement pays for it, and
        // otherwise the first entry is the price.
        var cost = DailyShop.FindRefreshCost(shop);
        _buttonRefresh.Interactable = cost is not null;
        if (cost is null)
            _costRefresh.SetCostMax();
        else if (cost.Count == 0)
            _costRefresh.SetCostAd();
        else
            _costRefresh.SetCost(cost[0]);
    }

    private void ShowProduct(int slot, DailyShopProductListTable.DailyShopProductListData row, NetDailyShopData shop)
    {
        var view = _slotInstances[slot];
        var isSold = shop.Sold(slot) > 0;
        view.SetReward(row.reward_list[0]);
        view.SetCount(isSold ? 0 : 1, 1, TIME_TYPE.DAY);
        view.SetComplete(isSold);
        // The discount is a position in the price list, not a percentage: 2 charges cost_list[2].
        view.SetCost([row.cost_list[shop.Discount(slot)]]);
        // The handler keeps the shop data this slot was drawn from, so a press concerns the offer
        // on display.
        view.SetButtonEvent(() => OnClickButton(slot, shop));
    }

    private void OnClickButton(int slot, NetDailyShopData shop)
    {
        if (shop.Sold(slot) > 0)
        {
            UiUtil.SetSimpleMessage(StringId.SOLD_OUT);
            return;
        }
        DailyOffers.Open(shop, slot, _purchase, DisplayShopData);
    }
}
