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
        var code = _inputCode.Text.Trim();
        if (code.Length == 0)
        {
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(EmptyText));
            return;
        }
        OnlineManager.Instance.SendReceiveCouponReward(code);
        _inputCode.Text = "";
    }
}
