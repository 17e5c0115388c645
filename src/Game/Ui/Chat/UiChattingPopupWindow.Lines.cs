namespace Quellmoor.Game;

/// <summary>The list: it follows the newest line until somebody reads further up, and brings older ones of the guild.</summary>
public sealed partial class UiChattingPopupWindow
{
    private const float WAIT_DELAY_TIME = 5;
    private const int PulledLines = 10;

    private bool _isSendGetListPacket;
    private float _waitListDelayTime;

    /// <summary>A part of the guild's board has come.</summary>
    public void OnReceiveGetGuildBoardList()
    {
        if (!_isSendGetListPacket)
            return;
        EndPull();
        RefreshChatList();
        _reuseScrollView.SetScrollPosition(0);
    }

    /// <summary>None for a line that is not shown.</summary>
    private static CHAT_SLOT_TYPE ToChatTypeSlot(ChatInfo line) => line.ChatCommunityType switch
    {
        _ when Chat.IsBanned(line) => CHAT_SLOT_TYPE.MAX,
        CHAT_COMMUNITY_TYPE.GUILD_CHAT when Category == CHAT_CHANNEL_CATEGORY.GUILD && !line.IsMine => CHAT_SLOT_TYPE.GUILD,
        CHAT_COMMUNITY_TYPE.CHATTING or CHAT_COMMUNITY_TYPE.GUILD_CHAT => line.IsMine ? CHAT_SLOT_TYPE.CHAT_MINE : CHAT_SLOT_TYPE.CHAT,
        CHAT_COMMUNITY_TYPE.GUILD_JOIN_APPLICATION => CHAT_SLOT_TYPE.REQUEST,
        > CHAT_COMMUNITY_TYPE.CHATTING and < CHAT_COMMUNITY_TYPE.MAX => CHAT_SLOT_TYPE.ALRAM,
        _ => CHAT_SLOT_TYPE.MAX,
    };

    /// <summary>Old lines leave at the top and new ones come at the foot; only when others changed, the list begins anew.</summary>
    private void RefreshChatList()
    {
        _isDirtyReceiveList = false;
        var wanted = (Chat.GetChatList(Category) ?? []).FindAll(static line => ToChatTypeSlot(line) != CHAT_SLOT_TYPE.MAX);
        wanted.RemoveRange(0, Math.Max(0, wanted.Count - MostRows));
        var isAtEnd = _reuseScrollView.IsScrollEnd;
        var (seen, below) = FindFirstSeen();
        var gone = wanted.Count == 0 ? -1 : _lines.IndexOf(wanted[0]);
        if (gone < 0 || !wanted.Take(_lines.Count - gone).SequenceEqual(_lines.Skip(gone)))
            gone = _lines.Count;
        if (gone == _lines.Count)
            _reuseScrollView.Clear();
        else
            for (var i = 0; i < gone; i++)
                _reuseScrollView.Remove(0);
        _lines.RemoveRange(0, gone);
        foreach (var line in wanted.Skip(_lines.Count))
            AddChat(line);
        _reuseScrollView.Refresh(isRefreshAll: true);
        _objectEmpty.SetActive(_lines.Count == 0);
        if (isAtEnd)
            MoveToEnd();
        else if (seen is not null && _lines.IndexOf(seen) is >= 0 and var row)
            _reuseScrollView.SetScrollPosition(_reuseScrollView.ScrollDatas[row].Offset + below);
    }

    private void AddChat(ChatInfo line)
    {
        var type = (int)ToChatTypeSlot(line);
        if (!_reuseScrollView.TryCalculateSlotSize(type, line, out var size))
            return;
        _reuseScrollView.Add(new ScrollItemInfo(type, size, _reuseScrollView.Interval));
        _lines.Add(line);
    }

    /// <summary>The line at the upper edge, and how much of it is beyond.</summary>
    private (ChatInfo? Line, float Below) FindFirstSeen()
    {
        var edge = _reuseScrollView.Container.AnchoredPosition.Y;
        var row = _reuseScrollView.ScrollDatas.FindIndex(item => item.Offset + item.Extent > edge);
        return row < 0 ? (null, 0) : (_lines[row], edge - _reuseScrollView.ScrollDatas[row].Offset);
    }

    private void MoveToEnd() => _reuseScrollView.SetScrollPosition(_reuseScrollView.TotalSize);

    private void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex)
    {
        if (slot is UiBaseChatSlot shown && _lines.IsValid(dataIndex))
            shown.SetChatInfo(_lines[dataIndex]);
    }

    private void OnRefresh(bool isScrollEnd)
    {
        _objectMoveToLast.SetActive(!isScrollEnd);
        if (isScrollEnd)
            _groupNewMessage.SetActive(false);
    }

    /// <summary>In a lower window, too, the newest line stays at the foot, unless somebody reads further up.</summary>
    private void OnResized()
    {
        var wasAtEnd = !_objectMoveToLast.ActiveSelf;
        _reuseScrollView.Refresh(isRefreshAll: true);
        if (wasAtEnd)
            MoveToEnd();
    }

    /// <summary>Before its founding a guild has said nothing.</summary>
    private void OnPull(bool isUp)
    {
        if (!isUp || _isSendGetListPacket || Category != CHAT_CHANNEL_CATEGORY.GUILD
            || Chat.GetChatList(Category) is not [var oldest, ..] known || known.Count >= ChattingManager.MAX_CHAT_COUNT
            || oldest.ChatCommunityType == CHAT_COMMUNITY_TYPE.GUILD_CREATE)
            return;
        _isSendGetListPacket = true;
        _waitListDelayTime = WAIT_DELAY_TIME;
        _objectPulling.SetActive(true);
        OnlineManager.Instance.SendGetGuildBoardList(oldest.SerialCode, PulledLines);
    }

    private void CountPull()
    {
        if (_isSendGetListPacket && (_waitListDelayTime -= Clock.Delta) < 0)
            EndPull();
    }

    private void EndPull()
    {
        _isSendGetListPacket = false;
        _objectPulling.SetActive(false);
    }
}
