/*
 * Lists the inn's floors and raises a single one of them. The list window spawns one slot for a
 * table row with an order other than 0, and a click on it opens the floor window, which learns its
 * floor through Set. There a press passes the level and cost checks, goes to EnhanceManager with
 * its target level, and makes the window read level and cost again. Closing the floor window has
 * the manager carry out what was added.
 */
namespace Quellmoor.Game;

/// <summary>The inn: its floors one below the other, where heroes live and gather things.</summary>
public sealed class UiOrderBasePopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private readonly List<UiOrderBaseFloorSlot> _slots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scroll;

    /// <summary>The ground on which the house stands.</summary>
    private UiTransform _transFooter;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.ORDER_BASE_EXP, 0);
        OrderBaseManager.Instance.RefreshHeroes();
        // Rows of order 0 are left out and the rest go by rising order: orders 2, 0 and 1 give two
        // slots, 1 before 2.
        foreach (var row in TableManager.Instance.OrderBaseTableData.Infos.Where(static row => row.order != 0).OrderBy(static row => row.order))
        {
            if (_spawnPool.CreateSlot<UiOrderBaseFloorSlot>(_scroll.Content!.Owner) is not { } slot)
                continue;
            slot.Set(row.idx, OnClickListSlot);
            _slots.Add(slot);
        }
        // The floors were spawned just now, so the ground goes in front of them only here; before
        // the loop, later slots could come to lie over it.
        _transFooter.Owner.MoveToFront();
        UiTweenWindowLoading.OpenFullScreen(Owner);
    }

    public override void Quit()
    {
        // Slots are cleared before the pool takes them back, and the list is emptied because Open
        // spawns and adds the floors again.
        _slots.ForEach(static slot => slot.Clear());
        _slots.Clear();
        _spawnPool.DespawnAll();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        _slots.ForEach(static slot => slot.Refresh());
        UIManager.Instance.FindOpenedWindow<UiOrderBaseFloorPopupWindow>()?.RefreshWindow();
    }

    public void OnClickListSlot(UiOrderBaseFloorSlot slot) =>
        UIManager.Instance.OpenWindow<UiOrderBaseFloorPopupWindow>(window => window.Set(slot.Index));
}

/// <summary>Raises a floor of the inn. Quick presses go to the server together.</summary>
public sealed class UiOrderBaseFloorPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const float BurstSize = 0.14f;

    private UiOrderBaseFloorSlot _floorSlot;
    private SceneObject _objectMaxLevel;
    private SceneObject _objectEnhance;
    private UiRequireCostSlot _enhanceCostSlot;
    private UiTransform _transEnhanceEffectTarget;
    private Cost _cost;
    private int _index;
    private int _currentLevel;
    private int _maxLevel;

    public void Set(int index)
    {
        _index = index;
        _floorSlot.Clear();
        _floorSlot.Set(index, null);
        // A floor without a table row gets 1 as its highest level, so from level 1 on it counts as
        // finished. RefreshWindow compares with this value and has to come after it.
        _maxLevel = TableManager.Instance.OrderBaseTableData.FindData(index)?.max_level ?? 1;
        RefreshWindow();
    }

    public override void Quit()
    {
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.ORDER_BASE);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        if (OrderBaseManager.Instance.FindOrderBaseData(_index) is null)
            return;
        _floorSlot.Refresh();
        _currentLevel = _floorSlot.Level;
        _objectMaxLevel.SetActive(_currentLevel >= _maxLevel);
        _objectEnhance.SetActive(_currentLevel < _maxLevel);
        // At the highest level there is nothing left to pay for and _cost keeps its last value;
        // both ways of raising test the level before they look at it.
        if (_currentLevel < _maxLevel && Inn.FindCost(TableManager.Instance, _index, _currentLevel) is { } cost)
            _enhanceCostSlot.SetCost(_cost = cost);
    }

    public void Enhance(int count)
    {
        if (_currentLevel >= _maxLevel)
        {
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
        }
        else if (!UserManager.Instance.HasCost(_cost))
        {
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        }
        else
        {
            Raise();
            SoundManager.Instance.PlayLevelUp();
        }
    }

    /// <summary>While the button is held; it ends without a word.</summary>
    public void VirtualEnhance(int count)
    {
        if (_currentLevel >= _maxLevel || !UserManager.Instance.HasCost(_cost))
            return;
        Raise();
        SoundManager.Instance.PlayLevelUp(isHeld: true);
    }

    private void Raise()
    {
        // The target is one above the level shown: from 4 it asks for 5. RefreshWindow must
        // follow, as it renews _currentLevel and _cost, by which the next press is judged.
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.ORDER_BASE, _index, _currentLevel + 1, _cost, OnlineManager.Instance.SendOrderBaseEnhanceLevel);
        RefreshWindow();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        _transEnhanceEffectTarget.Burst(BurstSize);
    }
}
