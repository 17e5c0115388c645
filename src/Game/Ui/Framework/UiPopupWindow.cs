namespace Quellmoor.Game;

/// <summary>A window that comes over others. Modal ones take a moment to close and stay open until then.</summary>
public abstract class UiPopupWindow : UiBaseWindow
{
    private Sequence? _closing;

    public override void Open()
    {
        _closing?.Kill();
        _closing = null;
        base.Open();
        if (this is not IModalWindow)
            return;
        Owner.MoveToFront();
        UiTweenWindowLoading.OpenModal(Owner);
    }

    public override void Quit()
    {
        if (this is not IModalWindow || !UIManager.Instance.ContainsOpenedWindow(this))
            base.Quit();
        else
            _closing ??= UiTweenWindowLoading.CloseModal(Owner, FinishQuit);
    }

    private void FinishQuit()
    {
        _closing = null;
        base.Quit();
    }
}
