namespace Quellmoor.Game;

/// <summary>Shows the way to the shop's gifts of the day and of the week.</summary>
public sealed class UiDailyGiftPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private Button _buttonDaily;
    private Button _buttonWeekly;

    public override void Open()
    {
        base.Open();
        _buttonDaily.Interactable = UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_DAILY_PURCHASE, out _);
        _buttonWeekly.Interactable = UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_WEEKLY_PURCHASE, out _);
    }

    public override void Quit()
    {
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        base.Quit();
    }

    public void OnClickDaily() => Show(GameUtil.PURCHASE_DAILY_GIFT_IDX);

    public void OnClickWeekly() => Show(GameUtil.PURCHASE_WEEKLY_GIFT_IDX);

    private void Show(int purchaseIdx)
    {
        UiShopPurchaseTabWindow.Show(purchaseIdx);
        Quit();
    }
}
