namespace Quellmoor.Game;

/// <summary>What is said meanwhile: the last line above the party, and bubbles over those who speak.</summary>
public sealed partial class UiBattleWindow
{
    private const string SpeakerColor = "#8DD1FF";

    /// <summary>Who speaks of something older is not seen doing so.</summary>
    private static readonly TimeSpan freshLine = TimeSpan.FromSeconds(10);

    private SceneObject _groupRecentChat;
    private RichText _textRecentChat;
    private ImageSelecter _chatImageSelecter;

    /// <summary>The player does not want to see the line.</summary>
    private bool _isIgnore;

    public void OnClickChatBubble() => Open(nameof(UiChattingPopupWindow));

    /// <summary>One press after the other opens the chat, closes it and hides the line, shows the line.</summary>
    public void OnClickChat()
    {
        if (UIManager.Instance.FindOpenedWindow<UiChattingPopupWindow>() is { } chat)
        {
            chat.Quit();
            SetChatIgnore(true);
        }
        else if (_isIgnore)
        {
            SetChatIgnore(false);
        }
        else
        {
            OnClickChatBubble();
        }
    }

    public void SetChatIgnore(bool isIgnore)
    {
        _isIgnore = isIgnore;
        _groupRecentChat.SetActive(!isIgnore && _textRecentChat.Text.Length > 0);
        _chatImageSelecter.Select(isIgnore ? 1 : 0);
    }

    public void RefreshRecentChat()
    {
        var category = UiChattingPopupWindow.Category == CHAT_CHANNEL_CATEGORY.TOWN ? CHAT_CHANNEL_CATEGORY.TOWN : CHAT_CHANNEL_CATEGORY.USER;
        var last = ChattingManager.Instance.GetChatList(category)?.LastOrDefault();
        _textRecentChat.Text = last is null ? ""
            : last.ChatCommunityType == CHAT_COMMUNITY_TYPE.ALARM ? $"[{BuiltInStringId.STRING_ID_34.ToColor(SpeakerColor)}] {last.ChatText}"
            : StringId.PAIR(last.NickName.ToLiteral().ToColor(SpeakerColor), last.GetMessage());
        SetChatIgnore(_isIgnore);
    }

    private void ObserveChat()
    {
        RefreshRecentChat();
        ChattingManager.Instance.AddReceiveChatEvent(OnReceiveChat);
        ChattingManager.Instance.AddChatEvent(CHAT_EVENT_TYPE.RECEIVE_HISTORY, RefreshRecentChat);
        ChattingManager.Instance.AddChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT, RefreshRecentChat);
    }

    private void ForgetChat()
    {
        if (ChattingManager.IsNull())
            return;
        ChattingManager.Instance.RemoveReceiveChatEvent(OnReceiveChat);
        ChattingManager.Instance.RemoveChatEvent(CHAT_EVENT_TYPE.RECEIVE_HISTORY, RefreshRecentChat);
        ChattingManager.Instance.RemoveChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT, RefreshRecentChat);
    }

    private void OnReceiveChat(ChatInfo line)
    {
        RefreshRecentChat();
        if (line.Pid == 0 || line.ChatText.Length == 0 || ChattingManager.LocalNow - line.ReceiveTime > freshLine)
            return;
        _battleHudDictionary.Values.FirstOrDefault(hud => hud.Pid == line.Pid)?.SetChatBubble(line.GetMessage(), 0);
    }
}
