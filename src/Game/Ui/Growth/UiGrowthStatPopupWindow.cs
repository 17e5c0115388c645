using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Three ladders that growth stones climb. The highest step stands on top; touching a step offers to buy everything up to it.
/// </summary>
public sealed class UiGrowthStatPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, ICellSource
{
    private const int Groups = 3;
    private const float PunchSize = 0.3f;
    private const float PunchSeconds = 0.3f;

    private CellList _scroller;
    private Button _buttonReset;
    private readonly Button[] _categoryButtons = new Button[Groups];
    private readonly RichText[] _categoryTexts = new RichText[Groups];

    /// <summary>Lines are stretched to it.</summary>
    private float _lineHeight;

    private int _lineNum;
    private int _showingNum;
    private BigInteger _battlePoint;

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.DIAMOND, REWARD_TYPE.STAT_POINT);
        // The list has to know how many lines it has room for.
        Layout.RebuildNow(Owner.Ui);
        RefreshWindow();
        ShowNextStep(1);
        UpdateBattlePoint(false);
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        _lineNum = TableManager.Instance.StatGrowthTableData.FindGroupData(1)?.Count ?? 0;
        _scroller.Reload(keepsPosition: true);
        _showingNum = _scroller.LastVisible - _scroller.FirstVisible;
        var sum = 0;
        for (var i = 0; i < Groups; i++)
        {
            var level = UserUtil.GetStatGrowthLevel(i + 1);
            sum += level;
            _categoryTexts[i].Text = $"{LocalizeUtil.GetText(FirstTextId.GROWTH_GROUPS + i)} Lv.{level}";
        }
        _buttonReset.Interactable = sum > 0;
    }

    /// <summary>Shows how far the player has come there. The arrow on the button promises a step that can be bought: it is offered at once.</summary>
    public void OnClickCategory(int groupIdx)
    {
        var current = UserUtil.GetStatGrowthLevel(groupIdx);
        if (ShowNextStep(groupIdx) is { } next && UserManager.Instance.HasCost(PriceOf(groupIdx, current, current + 1)))
            OnClickSlot(next, groupIdx);
    }

    public void OnClickSlot(UiGrowthStatSlot line, int groupIdx)
    {
        var current = UserUtil.GetStatGrowthLevel(groupIdx);
        if (line.Level <= current)
            return;
        UIManager.Instance.OpenWindow<UiGrowthStatAcquirePopupWindow>(popup => popup.Set(groupIdx, line.Level, current, PriceOf(groupIdx, current, line.Level)))
            ?.SetPosition(line.GetIconTransform(groupIdx - 1).Position);
    }

    /// <summary>The next step of the first ladder.</summary>
    public Button? GetEnableStatButton() => FindNextStep(1)?.GetButton(1);

    public void OnClickReset() =>
        UIManager.Instance.OpenWindow<UiTradePopupWindow>(window => window.Set(StringId.RESET, StringId.GROWTH_RESET, Prices.GrowthReset, OnStatGrowthReset));

    public void OnStatGrowthReset() => OnlineManager.Instance.SendStatGrowthReset(OnReceiveStatGrowthReset);

    public void OnReceiveStatGrowthReset(NetStatGrowthReset ev)
    {
        OnlineManager.Instance.OnReceiveStatGrowthReset(ev);
        RefreshWindow();
    }

    public void UpdateBattlePoint(bool isShowDiff)
    {
        var total = UserManager.Instance.GetBattlePointByIdleDeck();
        if (isShowDiff)
            UiUtil.ShowUpdatedBattlePoint(total - _battlePoint);
        _battlePoint = total;
    }

    public int CountCells(CellList list) => _lineNum;

    public float SizeOfCell(CellList list, int index) => _lineHeight;

    public Cell? FillCell(CellList list, int index)
    {
        var line = list.TakeCell<UiGrowthStatSlot>(nameof(UiGrowthStatSlot));
        line?.Set(_lineNum - index, OnClickSlot);
        return line;
    }

    protected override void OnCreated() => _scroller.Source = this;

    /// <summary>Scrolls until the next step of that ladder lies at the bottom of the view. It jumps up, like the ladder's button.</summary>
    private UiGrowthStatSlot? ShowNextStep(int groupIdx)
    {
        Punch(_categoryButtons[groupIdx - 1].Owner.Transform);
        _scroller.JumpTo(_lineNum - (UserUtil.GetStatGrowthLevel(groupIdx) + _showingNum) + 1);
        var next = FindNextStep(groupIdx);
        if (next is not null)
            Punch(next.GetIconTransform(groupIdx - 1));
        return next;
    }

    private UiGrowthStatSlot? FindNextStep(int groupIdx) => _scroller.Owner.GetAllBelow<UiGrowthStatSlot>()
        .FirstOrDefault(line => line.Owner.ActiveInHierarchy && line.Level == UserUtil.GetStatGrowthLevel(groupIdx) + 1);

    private static void Punch(Transform shown)
    {
        Tweens.Kill(shown, complete: true);
        shown.PunchScale(new Vector2(PunchSize), PunchSeconds);
    }

    private static Cost PriceOf(int groupIdx, int current, int target)
    {
        var steps = TableManager.Instance.StatGrowthTableData.FindGroupData(groupIdx)!;
        var price = new Cost(steps[current].cost_list[0].RewardType, 0, amount: 0);
        for (var i = current; i < target; i++)
            price.Add(steps[i].cost_list[0]);
        return price;
    }
}
