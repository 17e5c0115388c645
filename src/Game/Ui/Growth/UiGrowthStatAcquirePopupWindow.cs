using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Beside the step that was touched: what it gives, and the price of the way there. What a longer way gives is told before it is bought.</summary>
public sealed class UiGrowthStatAcquirePopupWindow : UiGrowthStatBuyPopupWindow
{
    private RichText _textTitle;
    private RichText _textBelow;
    private SceneObject _objectAcquireButton;
    private UiTransform _rectForm;
    private int _currentLevel;

    public override void Set(int groupIdx, int level, int currentLevel, Cost requireCost)
    {
        base.Set(groupIdx, level, currentLevel, requireCost);
        _currentLevel = currentLevel;
        var below = level - currentLevel - 1;
        _textTitle.Text = Describe(groupIdx, level, level - 1);
        _textBelow.Owner.SetActive(below > 0);
        _textBelow.Text = StringId.AND_STEPS_BELOW(below);
        _costSlot.Owner.SetActive(currentLevel < level);
        _objectAcquireButton.SetActive(currentLevel < level && _costSlot.IsValid);
    }

    /// <summary>Over the step, but never beyond the sides of the screen.</summary>
    public void SetPosition(Vector3 place)
    {
        _rectForm.Position = place;
        var room = (Owner.Ui.Width - _rectForm.Width) / 2;
        _rectForm.AnchoredPosition = _rectForm.AnchoredPosition with { X = Math.Clamp(_rectForm.AnchoredPosition.X, -room, room) };
    }

    public override void OnClickAcquire()
    {
        if (_statLevel == _currentLevel + 1)
        {
            SendAcquire();
            return;
        }
        Quit();
        UIManager.Instance.OpenWindow<UiGrowthStatBatchAcquirePopupWindow>(window => window.Set(_groupIdx, _statLevel, _currentLevel, _costSlot.GetCost()));
    }
}
