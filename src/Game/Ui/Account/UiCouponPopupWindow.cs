namespace Quellmoor.Game;

/// <summary>Takes the code of a coupon. Its gifts come by mail.</summary>
public sealed class UiCouponPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private const int EmptyText = 10017;

    private InputField _inputCode;

    public override void Open()
    {
        base.Open();
        Owner.MoveToFront();
        UiTweenWindowLoading.OpenPopup(Owner);
        _inputCode.Text = "";
        _inputCode.Focus();
    }

    public void OnClickReceive()
    {
        if (StringUtil.IsEmptyOrWhiteSpace(_inputCode.Text))
        {
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(EmptyText));
            return;
        }
        OnlineManager.Instance.SendReceiveCouponReward(_inputCode.Text);
        _inputCode.Text = "";
    }
}
