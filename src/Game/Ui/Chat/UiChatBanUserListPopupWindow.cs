/*
 * Lists the banned players and lets one be forgiven by a press. A press on a slot goes up to the
 * window, which removes the ban by the slot's Pid and builds the list again from the chat manager.
 * The slots come from a pool and are given back before each rebuild and on closing.
 */
namespace Quellmoor.Game;

/// <summary>Players whom this one does not want to hear, until he forgives them.</summary>
public sealed class UiChatBanUserListPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    /// <summary>
    /// The numbers are places in _stateInstances, and MAX is its length.
    /// </summary>
    private enum STATE_TYPE
    {
        EMPTY, LIST, MAX,
    }

    private SpawnPool _slotPool;
    private ScrollView _scrollView;
    private SceneObject[] _stateInstances = new SceneObject[(int)STATE_TYPE.MAX];

    public override void Open()
    {
        base.Open();
        RefreshList();
        // Done on opening only, so the list is not sent back to its top after each unblocking.
        _scrollView.ResetScrollPosition();
    }

    public override void Quit()
    {
        _slotPool.DespawnAll();
        base.Quit();
    }

    public void OnClickUnBanButton(UiChatBanUserListSlot slot)
    {
        // Must come before RefreshList, which reads the ban list again and gives this very slot
        // back.
        ChattingManager.Instance.RemoveBanPid(slot.Pid);
        UiUtil.SetSimpleMessage(StringId.UNBLOCKED);
        RefreshList();
    }

    private void RefreshList()
    {
        _slotPool.DespawnAll();
        var banned = ChattingManager.Instance.BanUserList;
        SetState(banned.Count > 0 ? STATE_TYPE.LIST : STATE_TYPE.EMPTY);
        foreach (var (pid, name) in banned)
        {
            if (_slotPool.CreateSlot<UiChatBanUserListSlot>() is not { } slot)
                continue;
            slot.Set(name, pid);
        }
    }

    private void SetState(STATE_TYPE state) => _stateInstances.ShowOnly((int)state);
}

/// <summary>One of them.</summary>
public sealed class UiChatBanUserListSlot : Component
{
    private RichText _textNickName;

    public long Pid { get; private set; }

    public void Set(string name, long pid)
    {
        _textNickName.Text = name;
        Pid = pid;
    }

    public void OnClickSlot() => Owner.GetAbove<UiChatBanUserListPopupWindow>()?.OnClickUnBanButton(this);
}
