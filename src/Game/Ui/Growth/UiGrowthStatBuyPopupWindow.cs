namespace Quellmoor.Game;

/// <summary>Asks whether growth stones shall be spent on a ladder up to one of its levels.</summary>
public abstract class UiGrowthStatBuyPopupWindow : UiPopupWindow, IAddToEscape
{
    protected UiRequireCostSlot _costSlot;
    protected int _groupIdx;
    protected int _statLevel;

    public virtual void Set(int groupIdx, int level, int currentLevel, Cost requireCost)
    {
        _groupIdx = groupIdx;
        _statLevel = level;
        _costSlot.SetCost(requireCost);
    }

    public abstract void OnClickAcquire();

    public void OnReceiveStatGrowthAcquire(NetStatGrowthAcquire ev)
    {
        if (ev.IsOk)
            UiUtil.SetSimpleMessage(StringId.ONE_STEP_FURTHER);
        OnlineManager.Instance.OnReceiveStatGrowthAcquire(ev);
        Quit();
        UIManager.Instance.FindOpenedWindow<UiGrowthStatPopupWindow>()?.RefreshWindow();
    }

    protected void SendAcquire() => OnlineManager.Instance.SendStatGrowthAcquire(_groupIdx, _statLevel, OnReceiveStatGrowthAcquire);

    /// <summary>What the steps up to a level give together, a stat a line.</summary>
    protected static string Describe(int groupIdx, int level, int currentLevel) => string.Join("\n",
        (TableManager.Instance.StatGrowthTableData.FindGroupData(groupIdx) ?? []).Take(level).Skip(currentLevel).Select(static step => step.stat_list[0])
            .GroupBy(static stat => stat.StatType, static stat => stat.Amount)
            .Select(static same => $"{same.Key.ToText()} <color=green>+{same.Key.ToText(same.Sum())}</color>"));
}
