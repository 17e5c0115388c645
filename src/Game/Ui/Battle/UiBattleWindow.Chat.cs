using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What is said meanwhile: the last line above the party, and bubbles over those who speak.</summary>
public sealed partial class UiBattleWindow
{
    private const string SpeakerColor = "#8DD1FF";

    /// <summary>Who speaks of something older is not seen doing so.</summary>
    private static readonly TimeSpan freshLine = TimeSpan.FromSeconds(10);

    private const float YellSeconds = 2;

    /// <summary>More at once would be a heap that nobody reads.</summary>
    private const int MostYells = 2, MostYellsOnStage = 1;

    /// <summary>In points: on a stage words that would float higher above a crowd are left out, for nobody would know whose they are.</summary>
    private const float HighestYell = 150;

    /// <summary>In points: so far to each side a bubble hides a face, and so much of a fighter below the top of his head is one.</summary>
    private const float BubbleReach = 215, FaceHeight = 150;

    /// <summary>In points: so much of a head may lie behind what its owner says.</summary>
    private const float HairHeight = 60;

    /// <summary>With its distance from the head.</summary>
    private const float BubbleHeight = 110;

    /// <summary>In points: words that begin so high above the head of a boss stand above his life.</summary>
    private const float LifeHeight = 36;

    /// <summary>In points: so near to each other two bubbles overlap, and so much higher one begins above another.</summary>
    private const float WordsReach = 300, WordsHeight = 80;

    /// <summary>In points beside the speaker.</summary>
    private const float OutOfSight = 10000;

    /// <summary>A share of the field's width: so near to its sides a bubble lies below buttons.</summary>
    private const float SideShare = 0.2f;

    /// <summary>In points. On a stage no buttons lie beside the field: bubbles reach to its edge.</summary>
    private const float HalfBubble = 170;

    /// <summary>Heights where others already have their faces or words.</summary>
    private readonly List<(float Top, float Foot)> _taken = [];

    /// <summary>Beside the fight there is room for the last lines, the newest at the foot.</summary>
    private readonly RichText[] _textChatLines = new RichText[17];

    private SceneObject _groupRecentChat;
    private RichText _textRecentChat;
    private SceneObject _groupChatLines;
    private UiTransform _chatLines;
    private int _seenChatLines;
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
        _groupChatLines.SetActive(!isIgnore);
        _chatImageSelecter.Select(isIgnore ? 1 : 0);
    }

    public void RefreshRecentChat()
    {
        var category = UiChattingPopupWindow.Category == CHAT_CHANNEL_CATEGORY.TOWN ? CHAT_CHANNEL_CATEGORY.TOWN : CHAT_CHANNEL_CATEGORY.USER;
        var lines = ChattingManager.Instance.GetChatList(category);
        _textRecentChat.Text = lines?.LastOrDefault() is { } last ? ToText(last) : "";
        var missing = _textChatLines.Length - (lines?.Count ?? 0);
        for (var i = 0; i < _textChatLines.Length; i++)
            _textChatLines[i].Text = i < missing ? "" : ToText(lines![i - missing]);
        SetChatIgnore(_isIgnore);
    }

    /// <summary>Also while others speak. For so many seconds; 0 is as long as it takes to read.</summary>
    internal void Speak(UiBattleHud speaker, string text, float seconds)
    {
        speaker.SetChatBubble(text, seconds);
        speaker.Owner.MoveToFront();
        MakeRoomToSpeak(speaker, isBeginning: true);
    }

    private static string ToText(ChatInfo line) => line.ChatCommunityType == CHAT_COMMUNITY_TYPE.ALARM
        ? $"[{BuiltInStringId.NOTICE.ToColor(SpeakerColor)}] {line.ChatText}"
        : StringId.PAIR(line.NickName.ToLiteral().ToColor(SpeakerColor), line.GetMessage());

    /// <summary>As many as are seen whole.</summary>
    private void FitChatLines()
    {
        var seen = Math.Clamp((int)(_chatLines.Height / _textChatLines[0].Owner.Ui.Height), 0, _textChatLines.Length);
        if (seen == _seenChatLines)
            return;
        _seenChatLines = seen;
        for (var i = 0; i < _textChatLines.Length; i++)
            _textChatLines[i].Owner.SetActive(i >= _textChatLines.Length - seen);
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
        if (_battleHudDictionary.Values.FirstOrDefault(hud => hud.Pid == line.Pid) is { } speaker)
            Speak(speaker, line.GetMessage(), 0);
    }

    /// <summary>
    /// Words begin above the faces around; as long as they are there they float beside the buttons and above lower words.
    /// None reach into the band of the skills: where that leaves no room, the newer words silence the older.
    /// </summary>
    private void MakeRoomToSpeak(UiBattleHud speaker, bool isBeginning)
    {
        KeepBesideButtons(speaker);
        KeepBesideLife(speaker);
        var place = speaker.Head + speaker.BubbleWay with { Y = 0 };
        _taken.Clear();
        foreach (var other in _battleHudDictionary.Values)
        {
            var (face, words) = (other.Head - place, other.Head + other.BubbleWay - place);
            if (isBeginning && other != speaker && Math.Abs(face.X) < BubbleReach)
                _taken.Add((face.Y, face.Y - FaceHeight));
            if (other != speaker && other.IsSpeaking && Math.Abs(words.X) < WordsReach)
                _taken.Add((words.Y + WordsHeight, words.Y + BubbleHeight - 1));
        }
        _taken.Sort();
        var raised = Raise(speaker.BubbleWay.Y, BubbleHeight);
        var room = _skillCutscene.IsOpen ? FootOfCutscene() - speaker.Head.Y - BubbleHeight : float.MaxValue;
        speaker.MoveBubble(speaker.BubbleWay with { Y = Math.Min(raised, Math.Max(room, -HairHeight)) });
        if (raised > room)
            SilenceBelow(speaker);
    }

    /// <summary>The life of a boss can be read at all times: words that would lie behind it end where it begins.</summary>
    private void KeepBesideLife(UiBattleHud speaker)
    {
        foreach (var hud in _battleHudDictionary.Values)
        {
            if (hud == speaker || hud is not UiBattleBossHud { IsLifeSeen: true } boss)
                continue;
            var way = speaker.Head + speaker.BubbleWay - boss.Head;
            var missing = boss.HalfBar + speaker.HalfWords + NameMargin - Math.Abs(way.X);
            if (missing > 0 && way.Y > -BubbleHeight && way.Y < LifeHeight)
                speaker.MoveBubble(speaker.BubbleWay + new Vector2(MathF.CopySign(missing, way.X), 0));
        }
    }

    /// <summary>From there upwards, the first place that is free for something so high.</summary>
    private float Raise(float foot, float height)
    {
        foreach (var (top, bottom) in _taken)
        {
            if (top > foot && bottom < foot + height)
                foot = top;
        }
        return foot;
    }

    private void SilenceBelow(UiBattleHud speaker)
    {
        var place = speaker.Head + speaker.BubbleWay;
        foreach (var other in _battleHudDictionary.Values)
        {
            var way = other.Head + other.BubbleWay - place;
            if (other != speaker && other.IsSpeaking && Math.Abs(way.X) < WordsReach && Math.Abs(way.Y) < WordsHeight)
                other.Hush();
        }
    }

    /// <summary>In points: neither words nor the life of a boss reach into the band where eyes flash up.</summary>
    private float FootOfCutscene() => GameUtil.GetCamera() is { } camera
        ? camera.ToWorld(_skillCutscene.Owner.Ui.WorldBounds.Min).Y / GameUtil.PixelToUnit : float.MaxValue;

    /// <summary>Half the words of somebody beyond the edge would look in behind the buttons: they wait until he is seen.</summary>
    private static void KeepBesideButtons(UiBattleHud speaker)
    {
        if (StageCamera?.View is not { Width: > 0 } field)
            return;
        var (place, side) = (speaker.Head.X, Display.Stage is not null ? HalfBubble : field.Width * SideShare);
        var isSeen = place > field.Min.X && place < field.Max.X;
        speaker.MoveBubble(speaker.BubbleWay with { X = isSeen ? Math.Clamp(place, field.Min.X + side, field.Max.X - side) - place : OutOfSight });
    }
}
