/*
 * Explains the chosen piece or item and carries out what its buttons offer. SetEquipmentDetail
 * stores index, level and limit, and ShowButtons the price; Enhance, VirtualEnhance and the button
 * for many levels work from these, so they must be current before a press. Raised levels are
 * handed to EnhanceManager, which gets SendEnhanceEquipment to send them with, and the answer
 * comes back through OnReceiveEnhanceEquipment. Boxes take another path: each opens by its type,
 * and RefreshItems then rebuilds the item list.
 */
namespace Quellmoor.Game;

/// <summary>What is chosen: a piece of equipment that can grow, or a thing that may be opened.</summary>
public sealed partial class UiInventoryPopupWindow
{
    private const float BurstSize = 0.3f;
    private const string NameAndRank = "{0} +{1}";

    private readonly SingleRequest _opening = new();
    private readonly UiStatSlot[] _equipStatSlots = new UiStatSlot[2];
    private readonly UiStatSlot[] _ownStatSlots = new UiStatSlot[1];
    private readonly UiStatSlot[] _awakeStatSlots = new UiStatSlot[1];
    private UiEquipmentSlot _detailEquipmentSlot;
    private RichText _textEquipmentName;
    private RichText _textEquipmentLevel;
    private SceneObject _groupDetailEquip;
    private SceneObject _groupDetailOwn;
    private SceneObject _groupDetailAwake;
    private UiRequireCostSlot _costSlot;
    private UiRequireCostSlot _costSlotMax;
    private Button _buttonEnhance;
    private Button _buttonMaxEnhance;
    private RichText _textMaxEnhance;
    private Button _buttonTranscend;
    private Button _buttonAwakening;
    private Button _buttonMix;
    private UiRewardSlot _detailRewardSlot;
    private RichText _textItemName;
    private RichText _textItemDescription;
    private Button _buttonOpenBox;
    private Button _buttonLookInside;
    private int _currentDetailIdx;
    private int _currentLevel;
    private int _maxLevel;
    private int _maxEnhanceLevel;

    public void SetEquipmentDetail(int idx)
    {
        _objectEquipmentDetail.SetActive(true);
        _objectItemDetail.SetActive(false);
        // Cleared each time, so RefreshWindow has to call DisplayMaxEnhanceButton after this
        // method to renew an offer that is still shown.
        _maxEnhanceLevel = 0;
        if (TableManager.Instance.EquipmentTableData.FindData(idx) is not { } row)
            return;
        _currentDetailIdx = idx;
        _detailEquipmentSlot.SetEquipmentSlot(idx);
        var owned = UserManager.Instance.FindEquipmentBagData(idx);
        // Includes levels pressed but not yet answered. A piece that is not owned gives 0 and is
        // explained as if it were at level 1.
        _currentLevel = Math.Max(1, UiEquipmentSlot.LevelOf(idx));
        var rank = owned?.rank ?? 1;
        if (TableManager.Instance.EquipmentRankTableData.FindData(rank) is not { } rankRow)
            return;
        // A limit of 0 turns away every enhancement of a piece that is not owned, since 1 + 1 is
        // already above it.
        _maxLevel = owned is null ? 0 : rankRow.max_level;
        var name = LocalizeUtil.GetText(row.name_idx);
        // Rank 1 is the plain name, so the number shown is one less than the rank: rank 3 reads
        // +2.
        _textEquipmentName.Text = rank > 1 ? string.Format(NameAndRank, name, rank - 1) : name;
        if (owned is null)
            _textEquipmentLevel.Text = StringId.NOT_OWNED;
        else
            _textEquipmentLevel.FormatLocalize(_currentLevel, _maxLevel);
        // Other gear helps a hero by its grade alone, whatever its level.
        ShowStats(_groupDetailEquip, _equipStatSlots, row.equip_slot == EQUIP_TYPE.SPECIAL ? row.equip_stat_list : [], _currentLevel);
        ShowStats(_groupDetailOwn, _ownStatSlots, row.stat_list, _currentLevel);
        // These grow with the awakening level of the rank and not with the piece's own level, and
        // stay hidden until that level is 1.
        ShowStats(_groupDetailAwake, _awakeStatSlots, rankRow.awakening_level >= 1 ? row.awakening_stat_list : [], rankRow.awakening_level);
        ShowButtons(row, owned);
        this.RebuildLayoutDelay(_groupDetailEquip.Parent!.Ui);
    }

    public void SetItemDetail(Reward reward)
    {
        _objectEquipmentDetail.SetActive(false);
        _objectItemDetail.SetActive(true);
        _detailRewardSlot.SetRewardSlot(reward);
        _textItemName.Text = reward.ToText(isShowAmount: false);
        _textItemDescription.Text = UiRewardDetailPopupWindow.ToDescription(reward.RewardType, reward.Index);
        var type = BoxTypeOf(reward);
        // A box of which none is left can still be looked into but not opened.
        _buttonOpenBox.Owner.SetActive(type != ITEM_TYPE.NONE && reward.Amount > 0);
        _buttonLookInside.Owner.SetActive(type != ITEM_TYPE.NONE);
        _textItemDescription.Owner.Parent!.Ui.RebuildLayoutImmediate();
    }

    public void Enhance(int count)
    {
        // The limit is tested before the money because ShowButtons sets no price at the limit; the
        // cost slot then still holds an earlier one.
        if (_currentLevel + 1 > _maxLevel)
        {
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
            return;
        }
        if (!UserManager.Instance.HasCost(_costSlot.GetCost()))
        {
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
            return;
        }
        // Refreshes the window as well, so the level and price have moved on before the offer
        // below is worked out from them.
        RaiseLevel();
        _buttonEnhance.Owner.Ui.Burst(BurstSize);
        DisplayMaxEnhanceButton();
        SoundManager.Instance.PlayLevelUp();
    }

    /// <summary>While the button is held; it ends without a word.</summary>
    public void VirtualEnhance(int count)
    {
        if (_currentLevel + 1 > _maxLevel || !UserManager.Instance.HasCost(_costSlot.GetCost()))
            return;
        RaiseLevel();
        DisplayMaxEnhanceButton();
        SoundManager.Instance.PlayLevelUp(isHeld: true);
    }

    /// <summary>As far as the points go, when that is more than one press.</summary>
    public void DisplayMaxEnhanceButton()
    {
        _buttonMaxEnhance.Owner.SetActive(false);
        if (TableManager.Instance.EquipmentTableData.FindData(_currentDetailIdx) is not { } row)
            return;
        var level = _currentLevel;
        var sum = new Cost(row.enhance_cost.CostType, row.enhance_cost.Idx, amount: 0);
        // Adds up the prices level by level; sum moves on to next only once HasCost accepts the
        // larger total. From level 5 with prices 10, 20 and 30 and money for 35, the totals 10 and
        // 30 pass and 60 fails, so the offer is +2 for 30 and the target is level 7.
        while (level < _maxLevel)
        {
            var next = sum;
            next.Add(PriceOf(row, level));
            if (!UserManager.Instance.HasCost(next))
                break;
            sum = next;
            level++;
        }
        // One level is what the plain button already offers, so this one stays hidden.
        if (level <= _currentLevel + 1)
            return;
        _buttonMaxEnhance.Owner.SetActive(true);
        _textMaxEnhance.Text = string.Format(NameAndRank, StringId.ENHANCE, level - _currentLevel);
        _costSlotMax.SetCost(sum);
        _maxEnhanceLevel = level;
    }

    public void OnClickMaxEnhanceEquipment()
    {
        // RefreshWindow renews the offer only while this button is active, so hiding it first ends
        // the offer.
        _buttonMaxEnhance.Owner.SetActive(false);
        _buttonMaxEnhance.Owner.Ui.Burst(BurstSize);
        // The target is the level to reach and the cost is the whole sum, so one entry covers all
        // the steps. Execute follows at once, whereas RaiseLevel leaves its entry waiting for more
        // presses.
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.EQUIPMENT, _currentDetailIdx, _maxEnhanceLevel, _costSlotMax.GetCost(), SendEnhanceEquipment);
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.EQUIPMENT);
    }

    /// <summary>
    /// Given to EnhanceManager as the way to send; targetLevel is the level to reach, not the
    /// number of levels gained.
    /// </summary>
    public void SendEnhanceEquipment(int index, int targetLevel) =>
        OnlineManager.Instance.SendEnhanceEquipment(index, targetLevel, OnReceiveEnhanceEquipment);

    public void OnReceiveEnhanceEquipment(NetEnhanceEquipment ev)
    {
        if (ev.IsOk && ev.bagList is [var enhanced, ..])
        {
            // Read before OnlineManager takes the answer into the bag below; afterwards the old
            // level would be gone. From 9 to 12 the tutorial counts 3.
            var before = UserManager.Instance.FindEquipmentBagData(enhanced.attr_idx)?.level ?? 0;
            TutorialManager.Instance.UpdateTutorialEvent(
                TUTORIAL_TYPE.TRY_ENHANCE_EQUIPMENT, TutorialManager.GetTargetIndex(enhanced.attr_idx), enhanced.level - before);
            SoundManager.Instance.PlayLevelUp();
        }
        // Also runs when the server refused, and the refresh after it shows the level that holds
        // then.
        OnlineManager.Instance.OnReceiveEnhanceEquipment(ev);
        RefreshWindow();
    }

    public void OnClickMixEquipment() => UIManager.Instance.OpenWindow<UiEquipmentMixPopupWindow>()?.SetEquipment(_currentDetailIdx);

    public void OnClickTrancendEquipment() => OpenRankUp(RANKUP_TYPE.TRANSCEND);

    public void OnClickAwakeningEquipment() => OpenRankUp(RANKUP_TYPE.AWAKE);

    /// <summary>Each sort of box has its own way.</summary>
    public void OnClickOpenBox()
    {
        // Kept in a local, so the callbacks below go on using this box even if the detail slot
        // changes meanwhile.
        var box = _detailRewardSlot.GetReward();
        switch (BoxTypeOf(box))
        {
            case ITEM_TYPE.SELECTIVE_BOX:
                UIManager.Instance.OpenWindow<UiItemSelectRewardListWindow>(choice =>
                {
                    choice.SetItemIdx(box.Index);
                    choice.SetQuitCallBack(RefreshItems);
                });
                break;
            case ITEM_TYPE.BUNDLE_BOX:
                UIManager.Instance.OpenWindow<UiItemUseBundleBoxWindow>(bundle =>
                {
                    bundle.SetItemInfo(box.Index);
                    bundle.SetQuitCallBack(RefreshItems);
                });
                break;
            // This window's handler stands where the other requests pass OnlineManager's, so it
            // has to hand the answer on itself, and nothing is left for the last callback to do.
            case ITEM_TYPE.RANDOM_BOX:
                // What is new among the rewards is seen before the account has them.
                _opening.Send<NetOpenRandomBox>(
                    callback => OnlineManager.Instance.SendOpenRandomBox(box.Index, 1, callback), OnReceiveOpenRandomBox, static _ => { });
                break;
        }
    }

    public void OnClickLookInside() =>
        UIManager.Instance.OpenWindow<UiItemDetailPopupWindow>(window => window.SetItemData(_detailRewardSlot.GetReward().Index));

    public void OnReceiveOpenRandomBox(NetOpenRandomBox ev)
    {
        if (ev.IsOk)
            UiUtil.OpenRewardList(ev.rewardList.ToRewards(isConvertOrbPoint: true, isSumOfCards: false));   // a pack shows its cards
        // Comes after the reward list has opened and before RefreshItems, which needs the new
        // amounts. A failed answer is passed on too.
        OnlineManager.Instance.OnReceiveOpenRandomBox(ev);
        RefreshItems();
    }

    /// <summary>None for what is no box that the player opens.</summary>
    private static ITEM_TYPE BoxTypeOf(Reward reward)
    {
        // Stays null for a reward that is not an item or has no row, and null matches none of the
        // box types below.
        var type = reward.RewardType == REWARD_TYPE.ITEM ? TableManager.Instance.ItemTableData.FindData(reward.Index)?.item_type : null;
        return type is ITEM_TYPE.SELECTIVE_BOX or ITEM_TYPE.BUNDLE_BOX or ITEM_TYPE.RANDOM_BOX ? type.Value : ITEM_TYPE.NONE;
    }

    /// <summary>
    /// The price of the step that leaves this level: going from 5 to 6 costs the value at 5.
    /// </summary>
    private static Cost PriceOf(EquipmentTable.EquipmentData row, int level) =>
        new(row.enhance_cost.CostType, row.enhance_cost.Idx, amount: row.enhance_cost.LevelToValue(level));

    private static void ShowStats(SceneObject group, UiStatSlot[] slots, List<StatParam> stats, int level)
    {
        // An empty list hides the whole group, which is how callers leave out stats that do not
        // apply.
        group.SetActive(stats.Count > 0);
        slots.Fill(stats, (slot, stat) =>
        {
            if (stat.CalculateType == CALCULATE_TYPE.MULTI)
                slot.SetStatPercent(stat.StatType, stat.LevelToValuePercent(level));
            else
                slot.SetStat(stat.StatType, stat.LevelToValue(level));
        });
    }

    private void ShowButtons(EquipmentTable.EquipmentData row, NetBagData? owned)
    {
        _buttonEnhance.Owner.SetActive(owned is not null && _currentLevel != _maxLevel);
        // The price is set only while the button shows, so the cost slot must not be read at the
        // level limit.
        if (_buttonEnhance.Owner.ActiveSelf)
            _costSlot.SetCost(PriceOf(row, _currentLevel));
        // The next rank's type picks at most one of the two buttons; with no rank to reach it is
        // null and both are hidden.
        var rankUp = EquipmentCopies.FindRankUp(TableManager.Instance, owned)?.rankup_type;
        _buttonTranscend.Owner.SetActive(owned is not null && rankUp == RANKUP_TYPE.TRANSCEND);
        _buttonAwakening.Owner.SetActive(owned is not null && rankUp == RANKUP_TYPE.AWAKE);
        var isMixable = EquipmentCopies.IsMixable(TableManager.Instance, row, owned);
        _buttonMix.Owner.SetActive(isMixable);
        if (isMixable)
            ContentsManager.Instance.UpdateNotifyLock(_buttonMix.Owner.Get<UiNotifyTarget>(), row.equip_slot.ToContentType());
    }

    private void RaiseLevel()
    {
        // Asks for one level above the one shown, which already counts earlier presses, so presses
        // in a row go 6, 7, 8. The refresh then reads the new level back through LevelOf and sets
        // the next price.
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.EQUIPMENT, _currentDetailIdx, _currentLevel + 1, _costSlot.GetCost(), SendEnhanceEquipment);
        RefreshWindow();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
    }

    /// <summary>The server has to know the level before the rank changes.</summary>
    private void OpenRankUp(RANKUP_TYPE type)
    {
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.EQUIPMENT);
        UIManager.Instance.OpenWindow<UiEquipmentRankUpPopupWindow>()?.SetEquipment(_currentDetailIdx, type);
    }

    /// <summary>The same box stays chosen as long as there is one.</summary>
    private void RefreshItems()
    {
        // The player may have changed tabs before the box window closed or the answer came; there
        // is no item list to rebuild then.
        if (_currentMainTabType != TAB_TYPE.ITEM)
            return;
        // Read before the list is rebuilt, because OpenSubTabWindow clears the slots and hides the
        // details.
        var chosen = _detailRewardSlot.GetReward().Index;
        OpenSubTabWindow(_subTabSelect[(int)TAB_TYPE.ITEM]);
        foreach (var group in _itemInventoryGroups)
        {
            // Pressing the slot brings the details back with the new amount. After the last box no
            // slot is found, and they stay hidden.
            if (group.TryGetSlot(chosen, out var slot))
                OnClickItemSlot(slot!);
        }
    }
}
