/*
 * Lets the player mark one reward of a selective box and asks the server for it. SetItemIdx comes
 * before Open; a click on a slot sets or removes the mark, and the reward button asks for consent.
 * OnSelectMessage then sends box and mark, and the answer reaches ShowResult through
 * OnReceiveOpenSelectiveBox. _selectIndex is a position in Rewards, or Nothing.
 */
namespace Quellmoor.Game;

/// <summary>A box of which the player may keep one thing.</summary>
public sealed class UiItemSelectRewardListWindow : UiItemBoxWindow
{
    private const int Nothing = -1;

    private int _selectIndex = Nothing;
    private int _itemIdx = Nothing;

    public void SetItemIdx(int idx)
    {
        _selectIndex = Nothing;
        _itemIdx = idx;
        // Another sort of item, or a box without a row in the table, gives null, and the window
        // closes on opening.
        SetRewards(TableManager.Instance.ItemTableData.FindData(idx)?.item_type == ITEM_TYPE.SELECTIVE_BOX
            ? TableManager.Instance.SelectiveBoxTableData.FindData(idx)?.reward_list
            : null);
    }

    public void OnClickSelectSlot(UiRewardSelectSlot slot)
    {
        // A second click removes the mark: with 2 marked, a click on 2 gives Nothing and a click
        // on 3 gives 3.
        _selectIndex = slot.DataIndex == _selectIndex ? Nothing : slot.DataIndex;
        RefreshRewards();
    }

    public void OnClickRewardButton()
    {
        // Checked first, because Nothing is -1 and no valid index into Rewards.
        if (_selectIndex == Nothing)
        {
            UiUtil.SetSimpleMessage(StringId.CHOOSE_FIRST);
            return;
        }
        if (_opening.IsBusy())
            return;
        UiUtil.SetMessage(
            StringId.TAKE_THIS_ONE(Rewards[_selectIndex].ToText(isShowAmount: false)), BuiltInStringId.NOTICE, OnSelectMessage,
            MessageWindowType.TwoButton);
    }

    public void OnReceiveOpenSelectiveBox(NetOpenSelectiveBox ev)
    {
        UiUtil.SetNetworkLoading(false);
        ShowResult(ev);
    }

    protected override void ShowReward(UiBaseReuseSlot slot, int index)
    {
        if (slot is not UiRewardSelectSlot row)
            return;
        row.SetReward(Rewards[index]);
        if (index == _selectIndex)
            row.SetSelected();
        else
            row.SetNormal();
        if (row.Owner.Get<Button>() is not { } button)
            return;
        // Slots are reused. Without this, handlers would pile up, and two calls for one click
        // would set the mark and remove it again.
        button.Click.Clear();
        button.Click.Add(() => OnClickSelectSlot(row));
    }

    private void OnSelectMessage(bool isOk)
    {
        // The message may be answered after the window has gone.
        if (!isOk || !Owner.ActiveInHierarchy || _opening.IsOut)
            return;
        UiUtil.SetNetworkLoading(true);
        _opening.Send<NetOpenSelectiveBox>(
            callback => OnlineManager.Instance.SendOpenSelectiveBox(_itemIdx, _selectIndex, callback),
            OnlineManager.Instance.OnReceiveOpenSelectiveBox,
            OnReceiveOpenSelectiveBox,
            static failure =>
            {
                // The loading sign was switched on before sending, so a failure has to switch it
                // off just as an answer does.
                UiUtil.SetNetworkLoading(false);
                SingleRequest.Tell(failure);
            });
    }
}
