/*
 * Offers two buttons that lead to the free daily and weekly gifts in the shop. Open asks the
 * user's time stamps whether each gift can be had and draws its button accordingly. A press opens
 * the shop at that gift and closes the popup.
 */
namespace Quellmoor.Game;

/// <summary>Shows the way to the shop's gifts of the day and of the week.</summary>
public sealed class UiDailyGiftPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f, 1);

    private Button _buttonDaily;
    private Button _buttonWeekly;

    /// <summary>Gone, waiting.</summary>
    private ImageSelecter _imageDaily;
    private ImageSelecter _imageWeekly;
    private RichText _textDaily;
    private RichText _textWeekly;

    public override void Open()
    {
        base.Open();
        ShowGift(TIME_STAMP_EVENT_TYPE.AD_DAILY_PURCHASE, _buttonDaily, _imageDaily, _textDaily);
        ShowGift(TIME_STAMP_EVENT_TYPE.AD_WEEKLY_PURCHASE, _buttonWeekly, _imageWeekly, _textWeekly);
    }

    public override void Quit()
    {
        // The battle window refreshes its special widgets at each closing, if there is such a
        // window.
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        base.Quit();
    }

    public void OnClickDaily() => Show(GameUtil.PURCHASE_DAILY_GIFT_IDX);

    public void OnClickWeekly() => Show(GameUtil.PURCHASE_WEEKLY_GIFT_IDX);

    private static void ShowGift(TIME_STAMP_EVENT_TYPE gift, Button button, ImageSelecter image, RichText text)
    {
        var isWaiting = UserManager.Instance.GetTimeStampCanPay(gift, out _);
        // One answer drives all three: a waiting gift has an active button, picture 1 and white
        // text, a taken one a dead button, picture 0 and grey text.
        button.Interactable = isWaiting;
        image.Select(isWaiting ? 1 : 0);
        text.Color = isWaiting ? Color.White : grey;
    }

    private void Show(int purchaseIdx)
    {
        UiShopPurchaseTabWindow.Show(purchaseIdx);
        Quit();
    }
}
