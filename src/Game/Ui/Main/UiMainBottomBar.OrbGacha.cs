namespace Quellmoor.Game;

/// <summary>The full orb breaks, when the player touches it or by itself.</summary>
public sealed partial class UiMainBottomBar
{
    private const float ClickSeconds = 0.5f;
    private const float SendSeconds = 1;
    private const float TickSeconds = 1;
    private const float CrushSeconds = 1;

    private Delay _crushingItemDelayTime;
    private Delay _orbClickDelayTime;
    private bool _performOrbGacha;
    private DateTime _lastSendOrbGacha;
    private long? _sentOrb;
    private float _deltaTime;

    /// <summary>A waiting piece comes first. Whoever taps faster than the server may be asked has to wait for the next second.</summary>
    public void OnClickOrb()
    {
        if (_orbClickDelayTime.IsRunning)
            return;
        _orbClickDelayTime.Start(ClickSeconds);
        UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
        if (IsExistTempItem)
            OnClickOrbTempItem();
        else if ((Clock.UtcNow - _lastSendOrbGacha).TotalSeconds <= SendSeconds)
            _performOrbGacha = true;
        else
            PerformOrbGacha();
    }

    public void PerformOrbGacha()
    {
        if (!TryBeginGacha())
            return;
        OnlineManager.Instance.SendOrbEquipmentGacha(OnReceiveOrbEquipmentGacha);
        _sentOrb = NetManager.Instance.LastNumber;
    }

    public void PerformOrbGachaBatch()
    {
        if (!TryBeginGacha())
            return;
        OnlineManager.Instance.SendOrbEquipmentGachaBatch(
            UiOrbAutoGachaPopupWindow.OrbGachaBatchIdx, UiOrbAutoGachaPopupWindow.AutoGachaGrade, OnReceiveOrbEquipmentGachaBatch);
        _sentOrb = NetManager.Instance.LastNumber;
    }

    public void OnReceiveOrbEquipmentGacha(NetOrbEquipmentGacha ev)
    {
        var isOk = ev.IsOk;
        OnlineManager.Instance.OnReceiveOrbEquipmentGacha(ev);
        ShowResult(isOk);
    }

    /// <summary>The server has crushed on its own what the player did not want.</summary>
    public void OnReceiveOrbEquipmentGachaBatch(NetOrbEquipmentGachaBatch ev)
    {
        var isOk = ev.IsOk;
        OnlineManager.Instance.OnReceiveOrbEquipmentGachaBatch(ev);
        ShowResult(isOk);
    }

    public void OnReceiveOrbEquipmentSelect(NetOrbEquipmentSelect ev)
    {
        OnlineManager.Instance.OnReceiveOrbEquipmentSelect(ev);
        RefreshOrb(true);
        CrushOrbTempItem();
    }

    /// <summary>The player looks at it: it is no longer crushed by itself.</summary>
    public void CancelAutoSelect()
    {
        _crushingItemDelayTime.Start(0);
        _isChoiceDue = false;
    }

    /// <summary>Stops what runs by itself, or lets the player say how it shall run.</summary>
    public void OnClickOrbGear()
    {
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha)
        {
            UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
            _objectOrbAuto.SetActive(false);
            UiUtil.SetSimpleMessage(StringId.CRUSHING_STOPPED);
            return;
        }
        UIManager.Instance.OpenWindow<UiOrbAutoGachaPopupWindow>();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_ORB_GACHA_AUTO, 0, 1);
    }

    protected override void OnFrame()
    {
        _orbClickDelayTime.Elapse();
        if (_crushingItemDelayTime.Elapse())
            ChooseByItself();
        if ((_deltaTime -= Clock.Delta) > 0)
            return;
        _deltaTime = TickSeconds;
        if (_isChoiceDue)
            OpenDueChoice();
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha)
            GoOnByItself();
        if (!_performOrbGacha)
            return;
        _performOrbGacha = false;
        if (!UiOrbAutoGachaPopupWindow.BreaksMany)
        {
            PerformOrbGacha();
            return;
        }
        PerformOrbGachaBatch();
        _deltaTime += TickSeconds;
    }

    /// <summary>The crushing may have been lost with the connection, or the answer that brought the piece: nobody else would see to it.</summary>
    private void ResumeOrb()
    {
        RefreshOrb(true);
        ShowOrbTempItem();
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha && FindTempItem() is { } piece && !UIManager.Instance.IsOpenedWindow<UiOrbChoicePopupWindow>())
            Judge(piece);
    }

    private void ShowResult(bool isOk)
    {
        if (!isOk)
            RefreshOrb(true);
        else if (FindTempItem() is { } piece)
            Judge(piece);
    }

    /// <summary>What comes by itself is crushed unless the player looks for it; all else he judges himself.</summary>
    private void Judge(NetOrbEquipmentData piece)
    {
        if (TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is not { } row)
        {
            Log.Warning($"Wrong OrbEquipData {piece.attr_idx}");
            return;
        }
        ShowOrbTempItem();
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha && !IsWanted(piece, row))
            _crushingItemDelayTime.Start(CrushSeconds);
        else
            OpenChoiceSoon();
    }

    /// <summary>The player has to choose: it is good enough, and its first stat is one that he looks for.</summary>
    private static bool IsWanted(NetOrbEquipmentData piece, OrbEquipmentTable.OrbEquipmentData row)
    {
        if (FillsEmptyPlace(row) || row.tier < UiOrbAutoGachaPopupWindow.AutoGachaGrade)
            return false;
        var (first, second) = (UiOrbAutoGachaPopupWindow.AutoGachaCondition1, UiOrbAutoGachaPopupWindow.AutoGachaCondition2);
        if (UiOrbAutoGachaPopupWindow.BreaksMany || first == STAT_TYPE.NONE && second == STAT_TYPE.NONE)
            return true;
        var stat = TableManager.Instance.OrbAbilityTableData.FindData(piece.orb_ability_idx_0) is { stat_list: [var best, ..] }
            ? best.StatType
            : STAT_TYPE.NONE;
        return stat != STAT_TYPE.NONE && (stat == first || stat == second);
    }

    private static bool FillsEmptyPlace(OrbEquipmentTable.OrbEquipmentData row) =>
        UiOrbAutoGachaPopupWindow.FillsEmptyPlaces && UiOrbAutoGachaPopupWindow.IsEmpty(row.orb_equip_slot_type);

    /// <summary>What fills an empty place is put on, all else is crushed.</summary>
    private void ChooseByItself()
    {
        if (FindTempItem() is not { } piece)
            return;
        var isWorn = TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is { } row && FillsEmptyPlace(row);
        ChangeCrushingTargetItem(isWorn ? 0 : piece.attr_idx);
        OnlineManager.Instance.SendOrbEquipmentSelect(isWorn, OnReceiveOrbEquipmentSelect);
    }

    /// <summary>Not while a guide shows the way: the piece would lie over the button that the player is about to press.</summary>
    private void GoOnByItself()
    {
        if (!IsOrbReady)
        {
            UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
            RefreshOrb(true);
        }
        else if (!IsExistTempItem && UIManager.Instance.GetOpendFullScreenWindowCount() == 0
            && !UIManager.Instance.IsOpenedWindow<UiTutorialWindow>())
        {
            _performOrbGacha = true;
        }
    }

    /// <summary>While the server is silent the orbs of each second would add up, and all break at once when it speaks again.</summary>
    private bool TryBeginGacha()
    {
        if (NetManager.Instance.IsUnheard(_sentOrb))
            return false;
        if (!IsOrbReady)
        {
            UiUtil.SetSimpleMessage(StringId.DUST_NEEDED(GameUtil.ORB_POINT_PER_TICKET - OrbPoint));
            return false;
        }
        _spineOrbSticks[OpenedIndex].Play(Summoning, loops: false);
        _spineOrbBottom.Play(Ready, loops: false);
        _spineOrbLight.Play(Ready, loops: false);
        _lastSendOrbGacha = Clock.UtcNow;
        return true;
    }
}
