namespace Quellmoor.Game;

/// <summary>A window that comes over others. Modal ones take a moment to close and stay open until then.</summary>
public abstract class UiPopupWindow : UiBaseWindow
{
    private const float NarrowView = 73;
    private const float WideView = 80;

    private Sequence? _closing;

    public override void Open()
    {
        _closing?.Kill();
        _closing = null;
        base.Open();
        if (this is IFullScreen)
            UiUtil.MainUiController?.PopupCamera?.AnimateViewSize(NarrowView, WideView);
        if (this is not IModalWindow)
            return;
        Owner.MoveToFront();
        UiTweenWindowLoading.OpenModal(Owner);
    }

    public override void Quit()
    {
        if (this is IModalWindow && UIManager.Instance.ContainsOpenedWindow(this))
        {
            StopListening();
            _closing ??= UiTweenWindowLoading.CloseModal(Owner, FinishQuit);
            return;
        }
        base.Quit();
    }

    /// <summary>At once, also while it sinks away.</summary>
    protected void FinishQuit()
    {
        _closing?.Kill();
        _closing = null;
        base.Quit();
    }
}
