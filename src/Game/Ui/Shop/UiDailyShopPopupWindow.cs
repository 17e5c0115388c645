/*
 * Runs the full-screen daily shop: it shows the offers, sells them and renews them by timer, by
 * price or by advertisement. Open uses the offers the user already holds if they are fresh, and
 * otherwise asks the server. Every reply with offers, from a refresh or a purchase, ends in
 * DisplayShopData, which redraws the slots, the refresh price and the countdown. When the
 * countdown ends it sends the next request. Failures go to ShowFailure, which falls back on the
 * offers at hand or tries again soon.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Six offers that change at noon and at midnight, or for a price.</summary>
public sealed class UiDailyShopPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const int CacheSeconds = 60;
    private const int RetrySeconds = 5;
    private const int DailyShopOdds = 4;
    private const float RestSeconds = 1;   // a second press would pay more, for goods that were never seen

    private readonly SingleRequest _request = new();
    private readonly SingleRequest _purchase = new();
    private readonly UiDailyShopSlot[] _slots = new UiDailyShopSlot[DailyShop.Slots];
    private SceneObject _objectGoods;

    /// <summary>Seen until the goods are.</summary>
    private SceneObject _objectWaiting;

    private Button _buttonRefresh;
    private UiRequireCostSlot _costRefresh;
    private UiTimer _textRemainTime;
    private UiTransform _speech;
    private NetDailyShopData? _shopData;
    private Delay _rest;

    /// <summary>
    /// The refresh button needs offers on show, no request under way and the rest after the last
    /// request to be over.
    /// </summary>
    private bool CanRefresh => _shopData is not null && !_request.IsOut && !_rest.IsRunning;

    /// <summary>
    /// Null stands for no refresh left, an empty list for one paid by an advertisement; otherwise
    /// the first entry is the price.
    /// </summary>
    private List<Cost>? RefreshCost => DailyShop.FindRefreshCost(_shopData);

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        var user = UserManager.Instance;
        // An animation still running from an earlier opening would go on changing the scale that
        // is reset here.
        Tweens.Kill(_speech);
        _speech.LocalScale = Vector3.Zero;
        // The bubble grows from nothing to 1.1 in 0.2 seconds, pauses as long, then settles at 1.
        new Sequence().Append(_speech.Scale(1.1f, 0.2f).SetEase(Ease.InQuad)).Append(_speech.Scale(1, 0.05f).SetEase(Ease.InQuad).SetDelay(0.2f)).Play();
        _textRemainTime.SetTimeText(static end => StringId.TIME_LEFT((end - TimeManager.Instance.UTCNow).ToFullRemainTime()));
        // Offers fetched 45 seconds ago are shown without a request; after 61 seconds they are
        // asked for again.
        if (user.DailyShopData is { } known && (TimeManager.Instance.UTCNow - user.LastDailyShopUpdateTime).TotalSeconds <= CacheSeconds)
            DisplayShopData(known);
        else
            SendGetDailyShop(forceRefresh: false);
    }

    public void OnClickRefresh()
    {
        if (_request.IsOut)
            UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
        else if (RefreshCost is not { } cost)
            UiUtil.SetSimpleMessage(StringId.NO_MORE_GOODS);
        else if (cost.Count == 0)
            AdManager.TryShowRewardedAd("DailyShopRefresh", () => SendGetDailyShop(forceRefresh: true));
        else if (UserManager.Instance.HasCosts(cost))
            SendGetDailyShop(forceRefresh: true);
        else
            UiUtil.SetSimpleMessage(StringId.CANNOT_AFFORD_YET);
    }

    public void OnClickDailyShopRatio() =>
        UIManager.Instance.OpenWindow<UiItemRatioPopupWindow>(window => window.SetType((ITEM_TYPE_DETAIL)DailyShopOdds, 0));

    protected override void OnFrame()
    {
        // A reply after 0.3 seconds finds the rest still running and leaves the button off, so it
        // has to be switched on here once the second is over.
        if (_rest.Elapse())
            _buttonRefresh.Interactable = CanRefresh;
    }

    private void OnClickCostButton(int slot)
    {
        if (_shopData is { } shop)
            DailyOffers.Open(shop, slot, _purchase, DisplayShopData);
    }

    private void SendGetDailyShop(bool forceRefresh)
    {
        StopInteractable();
        _rest.Start(RestSeconds);
        _request.Send<NetGetDailyShop>(
            callback => OnlineManager.Instance.SendGetDailyShop(callback, forceRefresh),
            OnlineManager.Instance.OnReceiveGetDailyShop,
            ev =>
            {
                if (ev.IsOk)
                    DisplayShopData(ev.dailyShop);
                else
                    ShowFailure(ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST ? StringId.CANNOT_AFFORD_YET : StringId.DOES_NOT_WORK);
            },
            failure =>
            {
                // Tell takes care of the message, so ShowFailure gets an empty text and adds none.
                SingleRequest.Tell(failure);
                ShowFailure("");
            });
    }

    /// <summary>Old offers cannot be opened while new ones are on their way.</summary>
    private void StopInteractable()
    {
        _buttonRefresh.Interactable = false;
        Array.ForEach(_slots, static slot => slot.SetInteractable(false));
    }

    /// <summary>What was there stays. Once that is old it asks again by itself.</summary>
    private void ShowFailure(string text)
    {
        if (text.Length > 0)
            UiUtil.SetSimpleMessage(text);
        // If the next change of the offers is still ahead, they are drawn again, which also brings
        // back the buttons and the regular countdown.
        if (_shopData is { } shop && DailyShop.GetNextUpdate(shop.last_update_date) > TimeManager.Instance.UTCNow)
        {
            DisplayShopData(shop);
            return;
        }
        _buttonRefresh.Interactable = CanRefresh;
        Array.ForEach(_slots, static slot => slot.SetInteractable(true));
        // Without current offers the countdown becomes a retry after five seconds, but only while
        // the window is open.
        if (IsOpen(true))
            _textRemainTime.Set(RetrySeconds, () => SendGetDailyShop(forceRefresh: false));
    }

    private void DisplayShopData(NetDailyShopData shop)
    {
        _shopData = shop;
        _objectGoods.SetActive(true);
        _objectWaiting.SetActive(false);
        for (var i = 0; i < _slots.Length; i++)
        {
            // Each handler needs its own copy. Capturing i would give every slot the value it has
            // after the loop, which is _slots.Length.
            var slot = i;
            if (TableManager.Instance.DailyShopProductListTableData.FindData(shop.ProductIdx(slot)) is { } row && row.cost_list.IsValid(shop.Discount(slot)))
                _slots[slot].Show(row, shop.Discount(slot), shop.Sold(slot) > 0, () => OnClickCostButton(slot));
        }
        _buttonRefresh.Interactable = CanRefresh;
        Array.ForEach(_slots, static slot => slot.SetInteractable(true));
        _buttonRefresh.IsIdle = RefreshCost is null;
        _costRefresh.Owner.SetActive(true);
        if (RefreshCost is not { } cost)
            _costRefresh.SetCostMax();
        else if (cost.Count == 0)
            _costRefresh.SetCostAd();
        else
            _costRefresh.SetCost(cost[0]);
        // The countdown runs to the next change and then fetches the new offers without a press.
        if (IsOpen(true))
            _textRemainTime.Set(DailyShop.GetNextUpdate(shop.last_update_date), () => SendGetDailyShop(forceRefresh: false));
    }
}
