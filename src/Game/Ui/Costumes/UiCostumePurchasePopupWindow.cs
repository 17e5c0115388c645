/*
 * Confirms the purchase of one costume for one hero. The caller hands over both ids with SetInfo
 * before Open, since Open goes straight on to fill the name, figure and price from the costume's
 * table row. A click on buy checks the player's state, sends the request, and a good answer closes
 * the window and raises the COSTUME refresh event.
 */
namespace Quellmoor.Game;

/// <summary>Asks once more before clothes are bought.</summary>
public sealed class UiCostumePurchasePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private readonly SingleRequest _request = new();
    private RichText _textCostumeName;
    private SkeletonView _spineCostume;
    private UiRequireCostSlot _costSlot;
    private int _heroIdx;
    private int _costumeIdx;

    public void SetInfo(int heroIdx, int costumeIdx)
    {
        _heroIdx = heroIdx;
        _costumeIdx = costumeIdx;
    }

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        // The pattern needs a row with at least one cost, and just the first cost counts. Without
        // it the name, figure and price stay as they were.
        if (TableManager.Instance.CostumeTableData.FindData(_costumeIdx) is not { cost_list: [var price, ..] } row)
            return;
        _textCostumeName.Text = LocalizeUtil.GetText(row.name_idx);
        _spineCostume.SetActor(row.sd_prefab, "wait");
        _costSlot.SetCost(price);
    }

    public void OnClickBuy()
    {
        // The checks run in order and the first that fails picks the message; nothing is sent
        // then.
        var user = UserManager.Instance;
        if (user.FindHeroBagData(_heroIdx) is null)
            UiUtil.SetSimpleMessage(StringId.NOTHING_THERE);
        else if (user.FindCostumeBagData(_costumeIdx) is not null)
            UiUtil.SetSimpleMessage(StringId.NOT_FOR_SALE);
        else if (!user.HasCost(_costSlot.GetCost()))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else
            _request.Send<NetCostumeBuy>(
                heard => OnlineManager.Instance.SendCostumeBuy(_costumeIdx, heard), OnlineManager.Instance.OnReceiveCostumeBuy, OnReceiveCostumeBuy);
    }

    private void OnReceiveCostumeBuy(NetCostumeBuy ev)
    {
        if (!ev.IsOk)
            return;
        Quit();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COSTUME);
    }
}
