namespace Quellmoor.Game;

/// <summary>What several steps of a ladder give together, before they are bought in one go.</summary>
public sealed class UiGrowthStatBatchAcquirePopupWindow : UiGrowthStatBuyPopupWindow, IModalWindow
{
    private RichText _textDescription;

    public override void Set(int groupIdx, int level, int currentLevel, Cost requireCost)
    {
        base.Set(groupIdx, level, currentLevel, requireCost);
        _textDescription.Text = Describe(groupIdx, level, currentLevel);
    }

    public override void OnClickAcquire() => SendAcquire();
}
