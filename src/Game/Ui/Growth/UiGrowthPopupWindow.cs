using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Gold makes the whole party stronger: attack, hit points and defence, level by level, over the battle that goes on.</summary>
public sealed class UiGrowthPopupWindow : UiPopupWindow, IAddToEscape, ITutorialChangeTabWindow, IDontForcedQuit
{
    /// <summary>How many levels a press raises: one, or a block that the price table knows.</summary>
    public enum OPTION_TYPE
    {
        NORMAL, OPTION_1, OPTION_2, MAX,
    }

    private readonly UiStatEnhanceSlot[] _statSlots = new UiStatEnhanceSlot[3];
    private readonly int[] _useStats = [1, 3, 2];
    private UiToggleGroupOption _option;
    private RichText? _textBattlePoint;
    private bool _isInitialized;
    private BigInteger _currentBattlePoint;

    public OPTION_TYPE CurrentOptionType => (OPTION_TYPE)_option.GetOnIndex();

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.COST, RefreshPrices);
        RefreshOn(REFRESH_EVENT_TYPE.BATTLE_POINT, () => RefreshBattlePoint(false));
        Initialize();
        RefreshWindow();
    }

    /// <summary>What was pressed last is sent without waiting for more.</summary>
    public override void Quit()
    {
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.STAT);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshTabSlots();
        RefreshBattlePoint(false);
    }

    public void RefreshTabSlots()
    {
        foreach (var slot in _statSlots)
            slot.Refresh(CurrentOptionType);
    }

    public void OnChangedOption(bool value)
    {
        if (value && _isInitialized)
            RefreshTabSlots();
    }

    public void OnClickEnhance(int idx, int targetLevel) => OnlineManager.Instance.SendEnhanceStat(idx, targetLevel, OnReceiveEnhanceStat);

    public void OnReceiveEnhanceStat(NetEnhanceStat ev)
    {
        OnlineManager.Instance.OnReceiveEnhanceStat(ev);
        if (ev.IsOk)
            RefreshBattlePoint(true);
        RefreshWindow();
    }

    /// <summary>For missions that point at a stat.</summary>
    public Button? GetButton(int index)
    {
        var slot = Array.IndexOf(_useStats, index);
        return slot < 0 ? null : _statSlots[slot].EnhanceButton;
    }

    /// <summary>Blocks of levels that cost more than the player has would end the way to that stat.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx)
    {
        var slot = Math.Max(0, Array.IndexOf(_useStats, targetIdx));
        if (!_statSlots[slot].IsAffordable)
            _option.SetOn((int)OPTION_TYPE.NORMAL);
    }

    private void Initialize()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        for (var i = 0; i < _statSlots.Length; i++)
            _statSlots[i].SetStatEnhance(_useStats[i], OnClickEnhance);
    }

    private void RefreshPrices()
    {
        foreach (var slot in _statSlots)
            slot.RefreshPrice();
    }

    private void RefreshBattlePoint(bool afterEnhance)
    {
        var total = UserManager.Instance.GetBattlePointByIdleDeck();
        var difference = total - _currentBattlePoint;
        _currentBattlePoint = total;
        _textBattlePoint?.Text = total.ToStat();
        if (afterEnhance && !difference.IsZero)
            UiUtil.ShowUpdatedBattlePoint(difference);
    }
}
