namespace Quellmoor.Game;

/// <summary>A box of which the player may keep one thing.</summary>
public sealed class UiItemSelectRewardListWindow : UiBaseWindow, IAddToEscape
{
    private const int Nothing = -1;
    private const string Sound = "item_get";

    private readonly List<Reward> _selectiveRewardList = [];
    private readonly SingleRequest _opening = new();
    private UiReuseScrollView _uiReuseScrollView;
    private int _selectIndex = Nothing;
    private int _itemIdx = Nothing;
    private bool _isInitialied;

    public void SetItemIdx(int idx)
    {
        _selectiveRewardList.Clear();
        (_selectIndex, _itemIdx, _isInitialied) = (Nothing, idx, false);
        if (TableManager.Instance.ItemTableData.FindData(idx)?.item_type != ITEM_TYPE.SELECTIVE_BOX
            || TableManager.Instance.SelectiveBoxTableData.FindData(idx) is not { } box)
            return;
        _selectiveRewardList.AddRange(box.reward_list);
        _isInitialied = true;
    }

    public override void Open()
    {
        base.Open();
        if (!_isInitialied)
        {
            Quit();
            return;
        }
        Owner.MoveToFront();
        _uiReuseScrollView.onInitializeItem = ShowReward;
        _uiReuseScrollView.Fill(_selectiveRewardList.Count);
    }

    public override void Quit()
    {
        _isInitialied = false;
        base.Quit();
    }

    public void OnClickSelectSlot(UiRewardSelectSlot slot)
    {
        _selectIndex = slot.DataIndex == _selectIndex ? Nothing : slot.DataIndex;
        _uiReuseScrollView.RefreshAllActiveSlot();
    }

    public void OnClickRewardButton()
    {
        if (_selectIndex == Nothing)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10698);
            return;
        }
        if (_opening.IsOut)
            return;
        UiUtil.SetMessage(
            StringId.STRING_ID_10699(_selectiveRewardList[_selectIndex].ToText(isShowAmount: false)), BuiltInStringId.STRING_ID_34, OnSelectMessage,
            MessageWindowType.TwoButton);
    }

    public void OnReceiveOpenSelectiveBox(NetOpenSelectiveBox ev)
    {
        if (ev.IsOk)
        {
            UiUtil.SetRewardResult(ev.rewardList.ToRewards(isConvertOrbPoint: true), null);
            SoundManager.Instance.PlayEffectSound(Sound);
        }
        Quit();
    }

    private void OnSelectMessage(bool isOk)
    {
        if (isOk && Owner.ActiveInHierarchy)
            _opening.Send<NetOpenSelectiveBox>(
                callback => OnlineManager.Instance.SendOpenSelectiveBox(_itemIdx, _selectIndex, callback),
                OnlineManager.Instance.OnReceiveOpenSelectiveBox, OnReceiveOpenSelectiveBox);
    }

    private void ShowReward(UiBaseReuseSlot slot, int scrollIndex, int realIndex)
    {
        if (slot is not UiRewardSelectSlot row)
            return;
        row.SetReward(_selectiveRewardList[realIndex]);
        if (realIndex == _selectIndex)
            row.SetSelected();
        else
            row.SetNormal();
        if (row.Owner.Get<Button>() is not { } button)
            return;
        button.Click.Clear();
        button.Click.Add(() => OnClickSelectSlot(row));
    }
}
