using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A new piece came out of the orb: on the left stands the one that the player keeps, on the right the one that is crushed.</summary>
public sealed class UiOrbChoicePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const string EquipSound = "orb_item_equip";

    /// <summary>Nobody judges a piece faster: such a press was meant for the window before.</summary>
    private const float LookSeconds = 0.5f;

    private readonly SingleRequest _choice = new();
    private readonly Dictionary<STAT_TYPE, long> _statDatas = [];
    private UiOrbEquipmentInfoSlot _itemSlotCurrent;
    private UiOrbEquipmentInfoSlot _itemSlotNew;
    private SceneObject _groupHeads;
    private Button _buttonEquip;
    private RichText _textEquip;
    private SceneObject _objectRaises;
    private SceneObject _objectSell;
    private Image _imageSell;
    private bool _isSelectNew;
    private BigInteger _newBattlePoint;
    private BigInteger _currentBattlePoint;
    private int _currentItemIdx;
    private int _newItemIdx;
    private Delay _look;
    private Delay _swap;   // a second press would undo the first

    /// <summary>Something is worn already in the place of the new piece.</summary>
    public bool IsExistCurrent => _itemSlotCurrent.Owner.ActiveSelf;

    private static UiMainBottomBar? Bar => UiUtil.MainUiController?.GetWindow<UiMainBottomBar>();

    public override void Open()
    {
        base.Open();
        Bar?.CancelAutoSelect();
        _isSelectNew = false;
        _look.Start(LookSeconds);
        RefreshWindow();
    }

    public override void Quit()
    {
        Bar?.RefreshOrb(true);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        var user = UserManager.Instance;
        if (user.StatData.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.TEMP) is not { } waiting)
            return;
        if (TableManager.Instance.OrbEquipmentTableData.FindData(waiting.attr_idx) is not { } row)
        {
            Log.Warning($"Wrong OrbEquipData {waiting.attr_idx}");
            return;
        }
        var worn = user.FindOrbEquipmentData(row.orb_equip_slot_type) is { attr_idx: not 0 } present ? present : null;
        _newItemIdx = waiting.attr_idx;
        _currentItemIdx = worn?.attr_idx ?? 0;
        foreach (var part in (ReadOnlySpan<SceneObject>)[_itemSlotCurrent.Owner, _groupHeads, _objectSell])
            part.SetActive(worn is not null);
        _textEquip.Text = worn is null ? StringId.PUT_ON : StringId.SWAP;
        _newBattlePoint = BattlePointWith(row.orb_equip_slot_type, waiting);
        _currentBattlePoint = BattlePointWith(row.orb_equip_slot_type, null);
        // Else the stronger one is crushed in passing: the button shines only where it leads to the better piece.
        var isBetter = _isSelectNew ? _currentBattlePoint > _newBattlePoint : _newBattlePoint > _currentBattlePoint;
        _objectRaises.SetActive(worn is not null && isBetter);
        _buttonEquip.IsIdle = worn is not null && !isBetter;
        _statDatas.Clear();
        var (old, other) = _isSelectNew && worn is not null ? (waiting, worn) : (worn, waiting);
        if (old is not null)
            _itemSlotCurrent.Set(old, _statDatas, isOld: true);
        _itemSlotNew.Set(other, _statDatas);
        _itemSlotCurrent.Mark(isWorn: true, isNew: false);
        _itemSlotNew.Mark(isWorn: false, isNew: old != waiting);
        if (TableManager.Instance.OrbEquipmentTableData.FindData(other.attr_idx) is { } leaving)
            _imageSell.Sprite = AtlasManager.Instance.GetSprite(leaving.atlas_name, leaving.icon_name);
    }

    /// <summary>Swaps which of the two is kept; where nothing is worn yet, the new one is worn at once.</summary>
    public void OnClickEquip()
    {
        if (_look.IsRunning || _swap.IsRunning || _choice.IsBusy())
            return;
        _swap.Start(SingleRequest.SecondPress);
        SoundManager.Instance.PlayEffectSound(EquipSound);
        if (!IsExistCurrent)
        {
            UiUtil.ShowUpdatedBattlePoint(_newBattlePoint - _currentBattlePoint);
            Bar?.ChangeCrushingTargetItem(0);
            Decide(isSelectNew: true);
            return;
        }
        _isSelectNew = !_isSelectNew;
        var difference = _newBattlePoint - _currentBattlePoint;
        UiUtil.ShowUpdatedBattlePoint(_isSelectNew ? difference : -difference);
        if (_isSelectNew)
            Bar?.ChangeCrushingTargetItem(0);
        RefreshWindow();
    }

    /// <summary>Keeps the chosen piece and crushes the other: only now it is decided.</summary>
    public void OnClickSell()
    {
        if (_look.IsRunning || _choice.IsBusy())
            return;
        Bar?.ChangeCrushingTargetItem(_isSelectNew ? _currentItemIdx : _newItemIdx);
        Decide(_isSelectNew);
    }

    protected override void OnFrame()
    {
        _look.Elapse();
        _swap.Elapse();
    }

    /// <summary>How strong the party on the idle stage would be if the player wore this piece.</summary>
    internal static BigInteger BattlePointWith(ORB_EQUIP_SLOT_TYPE slotType, NetOrbEquipmentData? piece)
    {
        var user = UserManager.Instance;
        var helper = user.StatDataChangeHelper;
        helper.Begin();
        if (piece is not null)
            helper.ChangeOrbEquipmentData(slotType, piece);
        helper.End(isOnline: false);
        return helper.GetBattlePointByHeroDeck(user.FindIdleHeroDeckData());
    }

    private void Decide(bool isSelectNew) => _choice.Send<NetOrbEquipmentSelect>(
        callback => OnlineManager.Instance.SendOrbEquipmentSelect(isSelectNew, callback), OnlineManager.Instance.OnReceiveOrbEquipmentSelect, _ =>
        {
            Bar?.CrushOrbTempItem();
            Quit();
        });
}
