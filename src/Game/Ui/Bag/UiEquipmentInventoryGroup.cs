/*
 * Keeps one slot for each table row of a kind of gear and sums up the group from them.
 * SetEquipmentType must come first, as it sets the kind and the slots that Refresh reads. Refresh
 * then works out the buttons and the collection bonus. Mixing and ranking up go to the server for
 * the whole kind, and their answers end in a refresh of the inventory window if it is open.
 */
namespace Quellmoor.Game;

/// <summary>All equipment of one kind, and what the levels of the whole collection give.</summary>
public sealed partial class UiEquipmentInventoryGroup : Component
{
    private const string Bonus = " <color=green>+{0}%</color>";
    private const double RatioToPercent = 100;

    private readonly List<UiEquipmentSlot> _equipmentSlots = [];
    private SpawnPool _spawnPool;
    private RichText _textName;
    private RichText _textEffect;
    private RichText _textTotalLevel;
    private Image _imageEquipType;
    private SceneObject _objectMixButton;
    private SceneObject _objectEnhanceRankButton;
    private EQUIP_TYPE _equipType;
    private bool _isMixable;
    private bool _canEnhanceRank;

    public IReadOnlyList<UiEquipmentSlot> ItemSlots => _equipmentSlots;

    public EQUIP_TYPE EquipType => _equipType;

    public bool IsMixable => _isMixable;

    public void SetEquipmentType(EQUIP_TYPE equipType, Action<UiRewardSlot> onClick)
    {
        _equipType = equipType;
        var count = 0;
        foreach (var row in TableManager.Instance.EquipmentTableData.Infos)
        {
            if (row.equip_slot != equipType)
                continue;
            // Slots from an earlier kind are used again; a new one is made only when they run out.
            // If the pool gives none, the group ends there.
            if (count == _equipmentSlots.Count)
            {
                if (_spawnPool.CreateSlot<UiEquipmentSlot>() is not { } made)
                    break;
                _equipmentSlots.Add(made);
            }
            // Moved in table order, reused or new, so that the order on screen follows the table.
            _equipmentSlots[count].Owner.MoveToFront();
            _equipmentSlots[count++].SetEquipmentSlot(row.idx, onClick);
        }
        // Removes what the new kind does not need, from the end so that the remaining indices
        // hold: with 8 slots and 5 rows, 7, 6 and 5 go.
        for (var i = _equipmentSlots.Count - 1; i >= count; i--)
        {
            _spawnPool.Despawn(_equipmentSlots[i].Owner);
            _equipmentSlots.RemoveAt(i);
        }
        // The slots have just been filled, so only the summary needs work.
        Refresh(isRefreshSlot: false);
    }

    public void Refresh(bool isRefreshSlot)
    {
        // Comes first because the flags below are read from the slots.
        if (isRefreshSlot)
            _equipmentSlots.ForEach(static slot => slot.Refresh());
        _isMixable = _equipmentSlots.Exists(static slot => slot.IsMixable);
        _canEnhanceRank = _equipmentSlots.Exists(static slot => slot.CanEnhanceRank);
        _textName.Text = _equipType.ToText(isMajor: false);
        // The bonus depends on the levels of the whole group added up, not on any single piece.
        RefreshCollection(_equipmentSlots.Sum(static slot => UiEquipmentSlot.LevelOf(slot.GetReward().Index)));
        _imageEquipType.Sprite = UiUtil.FindItemEquipTypeSprite(_equipType);
        _imageEquipType.Owner.SetActive(_imageEquipType.Sprite is not null);
        _objectMixButton.SetActive(_isMixable);
        if (_isMixable)
            ContentsManager.Instance.UpdateNotifyLock(_objectMixButton.Get<UiNotifyTarget>(), _equipType.ToContentType());
        _objectEnhanceRankButton.SetActive(_canEnhanceRank);
    }

    public bool TryGetSlot(int equipmentIdx, out UiEquipmentSlot? slot)
    {
        slot = _equipmentSlots.Find(slot => slot.GetReward().Index == equipmentIdx);
        return slot is not null;
    }

    public void OnClickMixEquipmentAll() => OnlineManager.Instance.SendMixEquipmentAll(_equipType, ignoreLock: false, OnReceiveMixEquipment);

    public void OnClickEnhanceEquipmentRankAll() =>
        OnlineManager.Instance.SendEnhanceEquipmentRankAll(_equipType, ignoreLock: false, OnReceiveEnhanceEquipmentRankAll);

    public void OnReceiveMixEquipment(NetMixEquipmentAll ev)
    {
        // The reward window is filled from the answer itself, so it does not depend on the bag
        // being updated yet.
        if (ev.IsOk && UiUtil.MainUiController?.GetWindow<UiRewardListPopupWindow>() is { } rewards)
        {
            rewards.Open();
            rewards.SetBagDatas(ev.bagList);
            rewards.SetTitle(StringId.YOUR_REWARDS);
        }
        if (ev.IsOk && ev.bagList is [var first, ..])
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.MIX_EQUIPMENT, TutorialManager.GetTargetIndex(first.attr_idx), 1);
        // The answer is passed on before the inventory refreshes, so that the window draws the new
        // state. This happens for a failed answer too.
        OnlineManager.Instance.OnReceiveMixEquipmentAll(ev);
        RefreshInventory();
    }

    public void OnReceiveEnhanceEquipmentRankAll(NetEnhanceEquipmentRankAll ev)
    {
        OnlineManager.Instance.OnReceiveEnhanceEquipmentRankAll(ev);
        RefreshInventory();
        if (ev.IsOk)
            SoundManager.Instance.PlayAwakening();
    }

    private static void RefreshInventory() => UIManager.Instance.RefreshWindowIfIsOpened<UiInventoryPopupWindow>();

    /// <summary>The next step, or the last when all are reached.</summary>
    private void RefreshCollection(int total)
    {
        var steps = TableManager.Instance.EquipmentCollectionTableData.FindGroupData(_equipType);
        // Steps must be in rising order. With steps at 10, 30 and 50, a total of 30 leads to 50,
        // since a step just reached no longer counts; a total of 60 stays at 50. A kind without
        // steps hides both texts.
        var step = steps?.Find(step => step.require_level > total) ?? steps?.LastOrDefault();
        _textTotalLevel.Owner.SetActive(step is not null);
        _textEffect.Owner.SetActive(step is not null);
        if (step is null)
            return;
        // Sets the total beside what the step requires, such as 30 and 50.
        _textTotalLevel.FormatLocalize(total, step.require_level);
        // The ratio is in hundredths of a percent and includes the base of 100%: 10550 becomes
        // 105.5, less 100 leaves +5.5%.
        _textEffect.Text = StringId.STATS
            + string.Format(LocalizeUtil.Numbers, Bonus, Math.Round(step.stat_ratio / RatioToPercent - RatioToPercent, 2));
    }
}
