/*
 * Lets the player choose how many times to combine a piece and sends that number to the server.
 * SetEquipment loads a piece, counts how often it can be combined and starts at that maximum; the
 * slider and its buttons then change _mixAmount, which OnClickMix sends. A successful answer goes
 * through RefreshWindow and so back to SetEquipment, which counts again from the bag.
 */
namespace Quellmoor.Game;

/// <summary>Combines copies of a piece into the next better one, as many as the player wishes.</summary>
public sealed class UiEquipmentMixPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IQuitRefresh
{
    private const float BurstSize = 0.2f;

    /// <summary>A second press would combine all that is left.</summary>
    private readonly SingleRequest _mix = new(rest: SingleRequest.SecondPress);

    private UiEquipmentSlot _materialEquipmentSlot;
    private UiEquipmentSlot _mixedEquipmentSlot;
    private RichText _materialAmount;
    private RichText _mixedAmount;
    private Slider _sliderAmount;
    private SceneObject _objectPrevButton;
    private SceneObject _objectNextButton;
    private int _currentEquipmentIdx;
    private int _mixAmount;
    private int _most;

    private EquipmentTable.EquipmentData? Row => TableManager.Instance.EquipmentTableData.FindData(_currentEquipmentIdx);

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        SetEquipment(_currentEquipmentIdx);
    }

    /// <summary>It begins with all that can be made.</summary>
    public void SetEquipment(int idx)
    {
        _currentEquipmentIdx = idx;
        if (Row is not { } row)
            return;
        _materialEquipmentSlot.SetEquipmentSlot(idx);
        // An index of 0 means there is no better piece, so the result slot is hidden instead of
        // filled.
        _mixedEquipmentSlot.Owner.SetActive(row.mix_reward.Index != 0);
        if (row.mix_reward.Index != 0)
            _mixedEquipmentSlot.SetEquipmentSlot(row.mix_reward.Index);
        _most = (int)EquipmentCopies.CountMixes(TableManager.Instance, row, UserManager.Instance.FindEquipmentBagData(idx));
        // The slider's end stays at 1 even when nothing can be made, so its range does not shrink
        // to nothing; the Min in OnValueChanged still holds the amount at 0 then.
        _sliderAmount.Max = Math.Max(1, _most);
        _sliderAmount.Interactable = _most > 0;
        // No event is raised here, so OnValueChanged does not run and _mixAmount has to be set by
        // hand before the texts are refreshed.
        _sliderAmount.SetWithoutEvent(_most);
        _mixAmount = _most;
        _objectPrevButton.SetActive(row.prev_idx != 0);
        _objectNextButton.SetActive(row.next_idx != 0);
        RefreshMixAmount();
    }

    public void RefreshMixAmount()
    {
        // Seven mixes at 5 copies each read -35 here and +7 below. Without a row the cost counts
        // as 0.
        _materialAmount.Text = $"-{_mixAmount * (Row?.mix_cost.Amount ?? 0)}";
        _mixedAmount.Text = $"+{_mixAmount}";
    }

    public void OnValueChanged(float value)
    {
        _mixAmount = Math.Min((int)value, _most);
        RefreshMixAmount();
    }

    public void OnClickRemoveAmount() => _sliderAmount.Value = _mixAmount - 1;

    public void OnClickAddAmount() => Choose(_mixAmount + 1);

    public void OnClickMax() => Choose(_most);

    public void OnClickPrev()
    {
        if (Row is { prev_idx: not 0 } row)
            SetEquipment(row.prev_idx);
    }

    public void OnClickNext()
    {
        if (Row is { next_idx: not 0 } row)
            SetEquipment(row.next_idx);
    }

    public void OnClickMix()
    {
        if (_mixAmount < 1)
            Refuse();
        else
            _mix.Send<NetMixEquipment>(
                callback => OnlineManager.Instance.SendMixEquipment(_currentEquipmentIdx, _mixAmount, callback),
                OnlineManager.Instance.OnReceiveMixEquipment, OnReceiveMixEquipment);
    }

    public void OnReceiveMixEquipment(NetMixEquipment ev)
    {
        if (!ev.IsOk)
            return;
        // SetEquipment reads the bag anew, so the OnlineManager handler has to have stored the
        // answer before this runs.
        RefreshWindow();
        UIManager.Instance.RefreshWindowIfIsOpened<UiInventoryPopupWindow>();
        _mixedEquipmentSlot.Owner.Ui.Burst(BurstSize);
        // Counts as one step however many pieces were made at once.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.MIX_EQUIPMENT, TutorialManager.GetTargetIndex(_currentEquipmentIdx), 1);
    }

    /// <summary>
    /// Goes through the slider's Value, so that handle, amount and texts move together by way of
    /// OnValueChanged. When nothing can be made the player is told why instead.
    /// </summary>
    private void Choose(int amount)
    {
        if (_most == 0)
            Refuse();
        else
            _sliderAmount.Value = amount;
    }

    /// <summary>The arrows also lead to pieces whose copies are still for something else.</summary>
    private void Refuse() => UiUtil.SetSimpleMessage(
        UserManager.Instance.FindEquipmentBagData(_currentEquipmentIdx) is { } owned && EquipmentCopies.FindRankUp(TableManager.Instance, owned) is not null
            ? StringId.COPIES_FOR_RANKS
            : StringId.NOT_ENOUGH_MATERIAL);
}
