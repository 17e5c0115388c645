namespace Quellmoor.Game;

/// <summary>The strip above full-screen windows: up to four currencies that the window on top spends, and the strength of the party.</summary>
public sealed partial class UiFullScreenTopBar : UiBaseWindow, IAssistantWindow
{
    private UiCostSlot[] _costSlots;
    private RichText? _textBattlePoint;
    private List<(REWARD_TYPE Type, int Index)> _costTypes = [];

    /// <summary>What open windows asked for last: it holds while others cover them.</summary>
    private readonly Dictionary<UiBaseWindow, List<(REWARD_TYPE Type, int Index)>> _askedTypes = [];

    /// <summary>None while the road is seen.</summary>
    public static UiFullScreenTopBar? Opened => UIManager.Instance.FindOpenedWindow<UiFullScreenTopBar>();

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.COST, RefreshCosts);
        RefreshOn(REFRESH_EVENT_TYPE.BATTLE_POINT, RefreshBattlePoint);
        RefreshCostData();
        RefreshBattlePoint();
    }

    public override void Quit()
    {
        _askedTypes.Clear();
        base.Quit();
    }

    /// <summary>What the window on top asks for by its row; diamonds and gold when it has none.</summary>
    public void RefreshCostData()
    {
        if (UIManager.Instance.GetCurrentFullScreenWindow() is { } window
            && TableManager.Instance.FullScreenWindowTableData?.FindData(window.UIKey) is { } row)
            SetCostTypes(row.reward_type1, row.type_idx1, row.reward_type2, row.type_idx2);
        else
            SetCostTypes(REWARD_TYPE.DIAMOND, REWARD_TYPE.GOLD);
    }

    /// <summary>Nothing covers the window on top any more.</summary>
    public void RestoreCostData()
    {
        if (UIManager.Instance.GetCurrentFullScreenWindow() is { } window && _askedTypes.TryGetValue(window, out var asked))
            SetCostTypes(asked);
        else
            RefreshCostData();
    }

    public void SetCostTypes(List<(REWARD_TYPE Type, int Index)>? costTypes)
    {
        if (costTypes is null)
            return;
        _costTypes = costTypes;
        if (UIManager.Instance.GetCurrentFullScreenWindow() is { } window)
            _askedTypes[window] = costTypes;
        RefreshCosts();
    }

    public void SetCostTypes(REWARD_TYPE type1, REWARD_TYPE type2) => SetCostTypes([(type1, 0), (type2, 0)]);

    public void SetCostTypes(REWARD_TYPE type1, int typeIdx1) => SetCostTypes([(type1, typeIdx1)]);

    public void SetCostTypes(REWARD_TYPE type1, int typeIdx1, REWARD_TYPE type2, int typeIdx2) =>
        SetCostTypes([(type1, typeIdx1), (type2, typeIdx2)]);

    public void SetCostTypes(REWARD_TYPE type1, int typeIdx1, REWARD_TYPE type2, int typeIdx2, REWARD_TYPE type3, int typeIdx3) =>
        SetCostTypes([(type1, typeIdx1), (type2, typeIdx2), (type3, typeIdx3)]);

    public void RefreshCosts()
    {
        for (var i = 0; i < _costSlots.Length; i++)
        {
            var (type, index) = i < _costTypes.Count ? _costTypes[i] : default;
            _costSlots[i].Owner.SetActive(type != REWARD_TYPE.NONE);
            if (type != REWARD_TYPE.NONE)
                _costSlots[i].SetCost(new Cost(type, index, amount: 0));
        }
    }

    /// <summary>Shows how strong the heroes on the idle stage are.</summary>
    public void RefreshBattlePoint() => _textBattlePoint?.Text = UserManager.Instance.GetBattlePointByIdleDeck().ToStat();
}
