/*
 * Lets the player choose a channel number from a list that the server sends. Open uses the kept
 * list if it is fresh, else RequestChannelList shows the loading sign and asks. Either way
 * RefreshSlotList makes one toggle for each number, and a press sends the wish to enter and closes
 * the window. The numbers and their time outlive the closing, while the toggles do not. Presses
 * count only between the end of RefreshSlotList and the next ClearSlotInstances.
 */
namespace Quellmoor.Game;

/// <summary>The numbers of the channel on which everybody meets. What the server said of them holds for a minute.</summary>
public sealed class UiChattingChannelSelectPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const int DefaultChannelIndex = 1;
    private const float WaitChannelSecond = 5;
    private const int LIMIT_CACHED_SECOND = 60;

    private readonly SingleRequest _request = new(WaitChannelSecond);
    private readonly List<int> _activeChannelList = [];
    private SpawnPool _slotPool;
    private SceneObject _objectLoading;
    /// <summary>
    /// Null until the first answer has come.
    /// </summary>
    private DateTime? _refreshedTime;

    /// <summary>False while the toggles are being set: nobody has pressed them.</summary>
    private bool _isInitializeSlot;

    private static string NationalChannel => $"{ChatUtil.GetNationalChannel()}";

    public override void Open()
    {
        base.Open();
        // An answer 59 seconds old is used again, one of 60 is not. An empty list is asked for
        // each time.
        if (_activeChannelList.Count > 0 && _refreshedTime is { } time && DateUtil.GetSecondsDiff(time, Clock.LocalNow) < LIMIT_CACHED_SECOND)
            RefreshSlotList(_activeChannelList);
        else
            RequestChannelList();
    }

    public override void Quit()
    {
        ClearSlotInstances();
        base.Quit();
    }

    public void OnClickTabToggle(int channelIndex)
    {
        if (!_isInitializeSlot)
            return;
        var channel = ChattingManager.Instance.FindChannelData(CHAT_CHANNEL.NATIONAL);
        // The channel he is already in needs no request, and the window stays open.
        if (channel is { IsEnter: true } && channel.ChannelIndex == channelIndex)
            return;
        // Whoever is in no channel yet has no channel name, so the national one is used.
        OnlineManager.SendEnterChatChannel(channel is { IsEnter: true } ? channel.ChannelName : NationalChannel, channelIndex);
        Quit();
    }

    private void RequestChannelList()
    {
        ClearSlotInstances();
        // After the clearing, which hides this sign.
        _objectLoading.SetActive(true);
        _request.Send<NetGetChannelIndexList>(
            callback => OnlineManager.Instance.SendGetChannelIndexList(NationalChannel, callback), null, OnReceiveGetChannelIndexList,
            failure =>
            {
                // The player may have closed the window while it waited; then the failure is not
                // told.
                if (!this.IsAlive() || !IsOpen(true))
                    return;
                SingleRequest.Tell(failure);
                Quit();
            });
    }

    private void OnReceiveGetChannelIndexList(NetGetChannelIndexList ev)
    {
        // An answer that comes after the closing is dropped and does not renew the kept list.
        if (!this.IsAlive() || !IsOpen(true))
            return;
        _activeChannelList.Clear();
        _activeChannelList.AddRange(ev.indexList);
        _refreshedTime = Clock.LocalNow;
        RefreshSlotList(_activeChannelList);
    }

    private void RefreshSlotList(List<int> channelIndexes)
    {
        // Empties the toggles but not the numbers: the list given here is _activeChannelList
        // itself.
        ClearSlotInstances();
        var current = ChattingManager.Instance.FindChannelData(CHAT_CHANNEL.NATIONAL)?.ChannelIndex ?? DefaultChannelIndex;
        foreach (var index in channelIndexes)
        {
            if (_slotPool.CreateSlot<UiSimpleTabToggle>() is not { } slot)
                continue;
            slot.SetClickEvent(index, OnClickTabToggle);
            slot.SetTabText(StringId.CHANNEL(index));
            slot.SetToggle(index == current);
        }
        // Comes last, so that setting the toggles above is not taken for a press and sends
        // nothing.
        _isInitializeSlot = true;
    }

    private void ClearSlotInstances()
    {
        _isInitializeSlot = false;
        _objectLoading.SetActive(false);
        _slotPool.DespawnAll();
    }
}
