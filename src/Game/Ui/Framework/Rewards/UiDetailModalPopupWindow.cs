/*
 * Keeps a detail card tied to the thing that was clicked. SetTargetTransform remembers that target
 * and plays the opening on the panel. A change of size only raises a flag, and OnLateFrame then
 * opens the card on the same target once, however many changes came before it. Quit drops both
 * target and flag, so a closed card does not open itself again.
 */
namespace Quellmoor.Game;

/// <summary>A card that explains what was clicked. Another click fills it anew, and it rises again.</summary>
public abstract class UiDetailModalPopupWindow : UiPopupWindow
{
    protected UiTransform _pannelRectTransform;
    protected SceneObject _objectShade;

    private UiTransform? _targetRectTransform;
    private bool _isChangedRect;

    public override void Open()
    {
        base.Open();
        Owner.MoveToFront();
    }

    public override void Quit()
    {
        _targetRectTransform = null;
        _isChangedRect = false;
        base.Quit();
    }

    /// <summary>Opens it beside what it explains.</summary>
    public virtual void SetTargetTransform(UiTransform? rectTransform)
    {
        _targetRectTransform = rectTransform;
        if (rectTransform is not null)
            UiTweenWindowLoading.OpenModal(_pannelRectTransform.Owner, shade: _objectShade);
    }

    protected override void OnSizeChanged() => _isChangedRect = true;

    protected override void OnLateFrame()
    {
        if (!_isChangedRect)
            return;
        _isChangedRect = false;
        // The target may have been destroyed while the card was open; the card then stays as it
        // is.
        if (_targetRectTransform is { Owner.IsDestroyed: false } target)
            SetTargetTransform(target);
    }
}
