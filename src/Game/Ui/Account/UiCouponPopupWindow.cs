namespace Quellmoor.Game;

/// <summary>Takes the code of a coupon. Its gifts come by mail.</summary>
public sealed class UiCouponPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private InputField _inputCode;
    private Delay _rest;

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
        if (_rest.IsRunning)
            return;   // the second click of two, on a field that is empty by now
        var code = _inputCode.Text.Trim();
        if (code.Length == 0)
        {
            UiUtil.SetSimpleMessage(StringId.TYPE_COUPON);
            return;
        }
        OnlineManager.Instance.SendReceiveCouponReward(code);
        _inputCode.Text = "";
        _rest.Start(SingleRequest.SecondPress);
    }

    protected override void OnFrame() => _rest.Elapse();
}
