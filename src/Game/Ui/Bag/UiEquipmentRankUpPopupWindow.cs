/*
 * Shows what a piece gains at its next rank, lets a stone replace one missing copy, and asks the
 * server for that rank. SetEquipment fills both sides of the comparison and stores the cost; the
 * toggle leads to RefreshEnhanceStone, which judges the material again. Both buttons end in
 * RaiseRank, and a successful answer refreshes an open inventory and closes this window.
 */
namespace Quellmoor.Game;

/// <summary>Copies let a piece ascend, which opens more levels, or wake, which gives it another power.</summary>
public sealed class UiEquipmentRankUpPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IQuitRefresh
{
    private static readonly Color red = new(1, 0, 0, 1);

    private readonly SingleRequest _rankUp = new(rest: SingleRequest.SecondPress);
    private UiEquipmentSlot _sourceEquipment;
    private UiEquipmentSlot _resultEquipment;
    private UiRewardSlot _materialEquipment;
    private RichText _textMaterialAmount;
    private SceneObject _groupEnhanceStone;
    private Image _imageEnhanceStone;
    private RichText _textEnhanceStoneAmount;
    private Toggle _toggleEnhanceStone;
    private SceneObject _objectTranscend;
    private SceneObject _objectAwakening;
    private RichText _textDescription;
    private RichText _textCurrentValue;
    private RichText _textNextValue;
    private int _currentEquipmentIdx;
    private int _maxCostAmount;
    private Cost _stoneCost;

    /// <summary>A stone stands in for a copy.</summary>
    private int UseStoneAmount => _toggleEnhanceStone.IsOn ? 1 : 0;

    /// <summary>
    /// Looked up on each use, so amount and rank follow the bag; null when the player does not own
    /// the piece.
    /// </summary>
    private NetBagData? Owned => UserManager.Instance.FindEquipmentBagData(_currentEquipmentIdx);

    public void SetEquipment(int idx, RANKUP_TYPE rankUpType)
    {
        _currentEquipmentIdx = idx;
        var ranks = TableManager.Instance.EquipmentRankTableData;
        // The next rank needs a row of its own, so a piece at the last rank ends here with the
        // slots and texts untouched.
        if (Owned is not { } owned || TableManager.Instance.EquipmentTableData.FindData(idx) is not { } row
            || ranks.FindData(owned.rank) is not { } now || ranks.FindData(owned.rank + 1) is not { } next)
            return;
        _sourceEquipment.SetEquipmentSlot(idx);
        _resultEquipment.SetEquipmentSlot(idx);
        // Has to follow SetEquipmentSlot, whose Refresh draws the star of the rank in the bag.
        _resultEquipment.SetRank(owned.rank + 1);
        // The price of a step stands in the row of the rank being left. RefreshEnhanceStone below
        // compares against this field, so it is set first.
        _maxCostAmount = now.rankup_cost_amount;
        var isTranscend = rankUpType == RANKUP_TYPE.TRANSCEND;
        var special = TableManager.Instance.EquipmentRankSpecialTableData.FindData(row.grade, row.tier);
        _stoneCost = (isTranscend ? special?.transcend_cost : special?.awake_cost) ?? default;
        var stones = UserManager.Instance.GetAmount(_stoneCost);
        _groupEnhanceStone.SetActive(stones > 0);
        // Begins without the stone, so with the group hidden for lack of stones the check counts
        // copies alone.
        _toggleEnhanceStone.IsOn = false;
        _imageEnhanceStone.Sprite = _stoneCost.FindCostSprite();
        _textEnhanceStoneAmount.Text = stones.ToCount();
        RefreshEnhanceStone();
        _objectTranscend.SetActive(isTranscend);
        _objectAwakening.SetActive(!isTranscend);
        // Only the first awakening stat is compared. Transcending, or waking a piece that lists no
        // such stat, shows the level limit instead.
        if (!isTranscend && row.awakening_stat_list is [var stat, ..])
        {
            _textDescription.Text = stat.StatType.ToText();
            _textCurrentValue.Text = ValueAt(stat, now.awakening_level);
            _textNextValue.Text = ValueAt(stat, next.awakening_level);
        }
        else
        {
            _textDescription.Text = StringId.LEVEL_LIMIT;
            (_textCurrentValue.Text, _textNextValue.Text) = ($"{now.max_level}", $"{next.max_level}");
        }
    }

    public void RefreshEnhanceStone()
    {
        var copies = Owned?.amount ?? 0;
        _materialEquipment.SetRewardSlot(new Reward(REWARD_TYPE.EQUIPMENT, _currentEquipmentIdx, copies));
        // The slot shows real copies while this text adds the stone: 3 copies and a stone against
        // a cost of 4 give 3 in the slot and 4 of 4 here.
        _textMaterialAmount.FormatLocalize(copies + UseStoneAmount, _maxCostAmount);
        _textMaterialAmount.Color = IsCanRankUp() ? Color.White : red;
    }

    public void OnValueChanged(bool isStoneUsed) => RefreshEnhanceStone();

    public bool IsCanRankUp() => Owned is { } owned && owned.amount + UseStoneAmount >= _maxCostAmount;

    public void OnClickTranscend() => RaiseRank();

    public void OnClickAwakening() => RaiseRank();

    public void OnReceiveEnhanceEquipmentRank(NetEnhanceEquipmentRank ev)
    {
        if (!ev.IsOk)
            return;
        SoundManager.Instance.PlayAwakening();
        if (UIManager.Instance.FindOpenedWindow<UiInventoryPopupWindow>() is { } inventory)
        {
            inventory.RefreshWindow();
            inventory.Twinkle();
        }
        Quit();
    }

    /// <summary>
    /// Below level 1 the value is 0 without asking the stat, so a first awakening compares 0 with
    /// the value at level 1.
    /// </summary>
    private static string ValueAt(StatParam stat, int level) => stat.StatType.ToText(level < 1 ? 0d : stat.LevelToValue(level));

    private void RaiseRank()
    {
        // This check fails for a piece that is not owned, which is what Owned! below relies on.
        // The server is told the rank to reach, 3 for a piece of rank 2, and 0 or 1 stones.
        if (IsCanRankUp())
            _rankUp.Send<NetEnhanceEquipmentRank>(
                callback => OnlineManager.Instance.SendEnhanceEquipmentRank(_currentEquipmentIdx, Owned!.rank + 1, UseStoneAmount, callback),
                OnlineManager.Instance.OnReceiveEnhanceEquipmentRank, OnReceiveEnhanceEquipmentRank);
        else
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
    }
}
