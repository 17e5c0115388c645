/*
 * Shows the pieces held in the history places and asks the server to bring back the chosen one. A
 * full refresh runs in a fixed order: the slots first, which may drop the choice, then the
 * details, which drop it too when no piece is found, and last the buttons, which only read what is
 * left of it. A click on a slot sets the choice and repeats the last two steps. The static check
 * for a better piece reads user data and tables alone, so it needs no open window.
 */
namespace Quellmoor.Game;

/// <summary>The last five pieces that were put away. One of them can come back, until the orb's next level.</summary>
public sealed class UiOrbRestorePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    /// <summary>
    /// Has to match the run of HISTORY values: they descend from HISTORY_0 to HISTORY_4, so a range
    /// that starts at HISTORY_4 covers them all, and the modulo below wraps at the same number.
    /// </summary>
    private const int Places = 5;

    /// <summary>A second press would bring back what was just put away.</summary>
    private readonly SingleRequest _restoring = new(rest: SingleRequest.SecondPress);

    private readonly UiOrbEquipmentSlot[] _orbEquipmentSlots = new UiOrbEquipmentSlot[Places];
    private UiOrbEquipmentInfoSlot _orbEquipmentInfoSlot;
    private RichText _textDescription;
    private SceneObject _objectNothing;
    private SceneObject _buttonRestore;
    private SceneObject _buttonRestoreDisabled;
    private bool _historyExists;
    /// <summary>
    /// MAX means that nothing is chosen; the restore button and the request both depend on it.
    /// </summary>
    private ORB_EQUIP_SLOT_TYPE _selectedSlotType = ORB_EQUIP_SLOT_TYPE.MAX;
    /// <summary>
    /// Kept apart from the choice, because a refresh can clear or change that before the answer is
    /// handled.
    /// </summary>
    private ORB_EQUIP_SLOT_TYPE? _lastRestoredSlotType;
    private int _lastHistoryIndex;

    /// <summary>One that would make the party stronger.</summary>
    public static bool HoldsBetterPiece() => Enumerable.Range((int)ORB_EQUIP_SLOT_TYPE.HISTORY_4, Places).Any(static place =>
        FindPiece((ORB_EQUIP_SLOT_TYPE)place) is { } piece && TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is { } row
        && UiOrbChoicePopupWindow.BattlePointWith(row.orb_equip_slot_type, piece) > UiOrbChoicePopupWindow.BattlePointWith(row.orb_equip_slot_type, null));

    public override void Open()
    {
        base.Open();
        InitializeWindow();
        RefreshOn(REFRESH_EVENT_TYPE.ORB_EQUIPMENT, RefreshWindow);
    }

    public void InitializeWindow()
    {
        _selectedSlotType = ORB_EQUIP_SLOT_TYPE.MAX;
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        RefreshEquipmentSlots();
        RefreshEquipmentInfoSlot();
        RefreshButtons();
    }

    /// <summary>The newest first: the places are written over in turn.</summary>
    public void RefreshEquipmentSlots()
    {
        var historyIndex = UserManager.Instance.PlayerData?.orb_history_index ?? 0;
        _historyExists = false;
        for (var i = 0; i < Places; i++)
        {
            // The index names the place to be written next, so the newest piece lies one before
            // it. With index 2, i = 0 gives (2 + 4) % 5 = 1, HISTORY_1, followed by HISTORY_0,
            // HISTORY_4, HISTORY_3 and HISTORY_2. Adding Places - 1 keeps the sum from going below
            // zero.
            var slotType = (ORB_EQUIP_SLOT_TYPE)((int)ORB_EQUIP_SLOT_TYPE.HISTORY_0 - (historyIndex + Places - 1 - i) % Places);
            var piece = FindPiece(slotType);
            _historyExists |= piece is not null;
            // A moved index means the newest place was overwritten. From 2 to 3 it is HISTORY_2
            // that now holds another piece, so a choice made there no longer means what the player
            // picked.
            var isReplaced = i == 0 && historyIndex != _lastHistoryIndex;
            if (_selectedSlotType == slotType && (piece is null || isReplaced))
                _selectedSlotType = ORB_EQUIP_SLOT_TYPE.MAX;
            _orbEquipmentSlots[i].Set(piece, () => OnClickOrbEquipmentSlot(slotType));
        }
        _lastHistoryIndex = historyIndex;
    }

    public void RefreshEquipmentInfoSlot()
    {
        var piece = FindPiece(_selectedSlotType);
        _orbEquipmentInfoSlot.Owner.SetActive(piece is not null);
        _textDescription.Owner.SetActive(piece is null);
        _objectNothing.SetActive(!_historyExists);
        if (piece is not null)
        {
            _orbEquipmentInfoSlot.Set(piece);
            return;
        }
        // A choice without a piece must not survive, or RefreshButtons would still offer to
        // restore it.
        _selectedSlotType = ORB_EQUIP_SLOT_TYPE.MAX;
        _textDescription.Text = _historyExists ? StringId.CHOOSE_TO_RESTORE : StringId.NOTHING_TO_RESTORE;
    }

    public void RefreshButtons()
    {
        var isSelected = _selectedSlotType != ORB_EQUIP_SLOT_TYPE.MAX;
        _buttonRestore.SetActive(isSelected);
        _buttonRestoreDisabled.SetActive(!isSelected);
    }

    public void OnClickOrbEquipmentSlot(ORB_EQUIP_SLOT_TYPE slotType)
    {
        _selectedSlotType = slotType;
        RefreshEquipmentInfoSlot();
        RefreshButtons();
    }

    public void OnClickRestore()
    {
        if (_selectedSlotType == ORB_EQUIP_SLOT_TYPE.MAX || _restoring.IsBusy())
            return;
        _lastRestoredSlotType = _selectedSlotType;
        _restoring.Send<NetOrbEquipmentRestore>(
            callback => OnlineManager.Instance.SendOrbEquipmentRestore(_selectedSlotType, callback),
            OnlineManager.Instance.OnReceiveOrbEquipmentRestore, OnReceiveOrbEquipmentRestore);
    }

    /// <summary>The piece that was worn now lies in the place of the restored one.</summary>
    public void OnReceiveOrbEquipmentRestore(NetOrbEquipmentRestore ev)
    {
        var result = (RESULT_CODE)ev.resultCode;
        // Looked up only now, since the restored place holds the formerly worn piece once the
        // exchange is in the user data. If nothing is found there, the restored piece went into an
        // empty place.
        var replaced = _lastRestoredSlotType is { } slotType ? FindPiece(slotType) : null;
        _lastRestoredSlotType = null;
        if (result is not (RESULT_CODE.OK or RESULT_CODE.SKIPPED))
            UiUtil.SetSimpleMessage(StringId.DOES_NOT_WORK);
        else if (replaced is not null && TableManager.Instance.OrbEquipmentTableData.FindData(replaced.attr_idx) is { } row)
            UiUtil.ShowUpdatedBattlePoint(
                UiOrbChoicePopupWindow.BattlePointWith(row.orb_equip_slot_type, null)
                - UiOrbChoicePopupWindow.BattlePointWith(row.orb_equip_slot_type, replaced));
        else
            UiUtil.SetSimpleMessage(StringId.FILLS_EMPTY_PLACE);
    }

    private static NetOrbEquipmentData? FindPiece(ORB_EQUIP_SLOT_TYPE slotType) =>
        UserManager.Instance.FindOrbEquipmentData(slotType) is { attr_idx: not 0 } piece ? piece : null;
}
