namespace Quellmoor.Game;

/// <summary>What several steps of a ladder give together, before they are bought in one go.</summary>
public sealed class UiGrowthStatBatchAcquirePopupWindow : UiGrowthStatBuyPopupWindow, IModalWindow
{
    private RichText _textDescription;

    public override void Set(int groupIdx, int level, int currentLevel, Cost requireCost)
    {
        base.Set(groupIdx, level, currentLevel, requireCost);
        var steps = TableManager.Instance.StatGrowthTableData.FindGroupData(groupIdx) ?? [];
        var stats = steps.Skip(currentLevel).Take(level - currentLevel).Select(static step => step.stat_list[0])
            .GroupBy(static stat => stat.StatType)
            .Select(static same => Describe(new Stat(same.Key, same.Sum(static stat => stat.Amount))));
        _textDescription.Text = string.Join("</color>\n", stats);
    }

    public override void OnClickAcquire() => SendAcquire();
}
