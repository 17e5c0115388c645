using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What is said meanwhile: the last line above the party, and bubbles over those who speak.</summary>
public sealed partial class UiBattleWindow
{
    private const string SpeakerColor = "#8DD1FF";

    /// <summary>Who speaks of something older is not seen doing so.</summary>
    private static readonly TimeSpan freshLine = TimeSpan.FromSeconds(10);

    private const float YellSeconds = 2;

    /// <summary>In points: so far to each side a bubble hides a face, and so much of a fighter below the top of his head is one.</summary>
    private const float BubbleReach = 170, FaceHeight = 150;

    /// <summary>With its distance from the head.</summary>
    private const float BubbleHeight = 100;

    /// <summary>Of the width of the field: so near to its sides a bubble lies below buttons.</summary>
    private const float SideShare = 0.2f;

    private SceneObject _groupRecentChat;
    private RichText _textRecentChat;
    private ImageSelecter _chatImageSelecter;

    /// <summary>The player does not want to see the line.</summary>
    private bool _isIgnore;

    public void OnClickChatBubble() => UIManager.Instance.OpenWindow<UiChattingPopupWindow>();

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
        // The ribbon of the stats would lie on it.
        _groupRecentChat.SetActive(!isIgnore && _textRecentChat.Text.Length > 0 && _mainBottomBar?.IsGrowthOpen != true);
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
        if (_battleHudDictionary.Values.FirstOrDefault(hud => hud.Pid == line.Pid) is not { } speaker)
            return;
        // In the town everybody may speak at once, in a fight the last one.
        if (CreateGameType != GAME_TYPE.TOWN)
            FindSpeaker()?.StopSpeaking();
        speaker.SetChatBubble(line.GetMessage(), 0);
        MakeRoomToSpeak(speaker);
    }

    /// <summary>Whoever speaks already is not interrupted.</summary>
    internal void Shout(UiBattleHud hero, string text)
    {
        if (FindSpeaker() is not null)
            return;
        hero.SetChatBubble(text, YellSeconds);
        MakeRoomToSpeak(hero);
    }

    private UiBattleHud? FindSpeaker()
    {
        foreach (var hud in _battleHudDictionary.Values)
        {
            if (hud.IsSpeaking)
                return hud;
        }
        return null;
    }

    /// <summary>Words float above the faces around.</summary>
    private void MakeRoomToSpeak(UiBattleHud speaker)
    {
        var (place, raised) = (speaker.Head, 0f);
        foreach (var (_, other) in _battleHudDictionary.OrderBy(static hud => hud.Value.Head.Y))
        {
            var way = other.Head - place;
            if (other != speaker && Math.Abs(way.X) < BubbleReach && way.Y > raised && way.Y - FaceHeight < raised + BubbleHeight)
                raised = way.Y;
        }
        speaker.MoveBubble(new Vector2(0, raised));
        KeepBesideButtons(speaker);
    }

    /// <summary>Also when he walks on while he speaks. Who is out of sight is not heard.</summary>
    private static void KeepBesideButtons(UiBattleHud speaker)
    {
        var field = GM.GetContexts().GetSystems().GetSystem<StageCameraSystem>()?.Bounds ?? default;
        var (place, side) = (speaker.Head.X, field.Width * SideShare);
        var isSeen = place > field.Min.X && place < field.Max.X;
        speaker.MoveBubble(speaker.BubbleWay with { X = isSeen ? Math.Clamp(place, field.Min.X + side, field.Max.X - side) - place : 0 });
    }
}
