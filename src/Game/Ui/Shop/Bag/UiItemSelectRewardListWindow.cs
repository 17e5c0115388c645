/*
 * Lets the player choose one reward from a selective box and asks the server for it. SetItemIdx
 * has to come before Open, which quits at once if no valid box was prepared. A press on a row
 * marks it, the reward button asks for confirmation, and SendAndWait sends the request and waits
 * for the reply. _isSendPacket ties the reply and that routine together: whichever finishes first
 * clears it.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>A box of which the player may keep one thing.</summary>
public sealed class UiItemSelectRewardListWindow : UiBaseWindow, IAddToEscape
{
    private const float WAIT_PACKET_TIME = 10;
    private const float SendDelay = 0.5f;
    private const float MessageSeconds = 0.5f;
    private const int Nothing = -1;
    private const string Sound = "item_get";

    private readonly List<Reward> _selectiveRewardList = [];
    private UiReuseScrollView _uiReuseScrollView;
    private int _selectIndex = Nothing;
    private int _itemIdx = Nothing;
    private bool _isInitialied;
    /// <summary>
    /// True from the confirmation until the reply or the timeout; meanwhile the reward button does
    /// nothing.
    /// </summary>
    private bool _isSendPacket;
    private float _waitTime;

    public void SetItemIdx(int idx)
    {
        // Emptied before the checks, so a failed call leaves neither old rewards nor an old
        // selection behind.
        _selectiveRewardList.Clear();
        (_selectIndex, _itemIdx, _isInitialied) = (Nothing, idx, false);
        // An unknown item yields null, which also differs from SELECTIVE_BOX, and so ends here.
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
        // A second press on the same row takes the choice back: with 2 selected, pressing 2 gives
        // -1. The refresh then redraws the row that lost its mark as well.
        _selectIndex = slot.DataIndex == _selectIndex ? Nothing : slot.DataIndex;
        _uiReuseScrollView.RefreshAllActiveSlot();
    }

    public void OnClickRewardButton()
    {
        if (_selectIndex == Nothing)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10698, MessageSeconds);
            return;
        }
        if (_isSendPacket)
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
        // Clearing the flag ends the wait in SendAndWait, so its timeout message does not appear.
        _isSendPacket = false;
        UiUtil.SetNetworkLoading(false);
        OnlineManager.Instance.OnReceiveOpenSelectiveBox(ev);
        Quit();
    }

    private void OnSelectMessage(bool isOk)
    {
        // The question may be answered when this window is no longer active; then nothing is sent.
        if (!isOk || !Owner.ActiveInHierarchy)
            return;
        _isSendPacket = true;
        UiUtil.SetNetworkLoading(true);
        StartRoutine(SendAndWait());
    }

    private IEnumerator SendAndWait()
    {
        for (_waitTime = SendDelay; _waitTime >= 0; _waitTime -= Clock.Delta)
            yield return null;
        OnlineManager.Instance.SendOpenSelectiveBox(_itemIdx, _selectIndex, OnReceiveOpenSelectiveBox);
        // Waits up to ten seconds, counted down frame by frame, and stops early once the reply has
        // cleared the flag.
        for (_waitTime = WAIT_PACKET_TIME; _isSendPacket && _waitTime >= 0; _waitTime -= Clock.Delta)
            yield return null;
        if (!_isSendPacket)
            yield break;
        // Only a timeout gets here. It frees the button for another try and leaves the window
        // open.
        _isSendPacket = false;
        UiUtil.SetNetworkLoading(false);
        UiUtil.SetSimpleMessage(StringId.STRING_ID_10700, MessageSeconds);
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
        // Rows are reused while scrolling, so old handlers must go first. With two of them, one
        // press would select the row and at once deselect it.
        button.Click.Clear();
        button.Click.Add(() => OnClickSelectSlot(row));
    }
}
