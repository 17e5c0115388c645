/*
 * Shows the lines of one category and sends what is typed. SetChannel is the way into a category:
 * it sets Category, redraws the tabs and the channel, lists the kept lines anew and goes to the
 * newest. Incoming lines merely mark the list as dirty, and OnLateFrame rebuilds it from the chat
 * manager, at most once a frame for such marks. _lines and the rows of the scroll view must be
 * changed together, because a row finds its line by position. Open subscribes to the manager's
 * events, and Forget, called on opening, closing and destruction, takes all of these back.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What people say, one kind of talk at a time, and the field to join in.</summary>
public sealed partial class UiChattingPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    /// <summary>The looks of a line.</summary>
    public enum CHAT_SLOT_TYPE
    {
        /// <summary>
        /// The number is handed to the scroll view as the type of the row; MAX stands for a line
        /// that is not shown.
        /// </summary>
        CHAT, CHAT_MINE, ALRAM, REQUEST, GUILD, MAX,
    }

    private const float SecondsBetweenLines = 1;

    /// <summary>With so few characters left the player sees how many there are.</summary>
    private const int LittleRoom = 20;

    private const string OfferCommand = "/addiapchance ";
    private const int OfferMinutes = 60;

    /// <summary>One less than are kept: the oldest is about to go.</summary>
    private const int MostRows = ChattingManager.MAX_CHAT_COUNT - 1;

    /// <summary>
    /// The order is that of tabCtrls: the tab at place i shows and selects the category at place i.
    /// </summary>
    private static readonly CHAT_CHANNEL_CATEGORY[] tabs =
        [CHAT_CHANNEL_CATEGORY.GUILD, CHAT_CHANNEL_CATEGORY.USER, CHAT_CHANNEL_CATEGORY.TOWN, CHAT_CHANNEL_CATEGORY.ALL];

    private UiTabCtrl[] tabCtrls = new UiTabCtrl[tabs.Length];
    private SceneObject _objectChannelButton;
    private RichText _textChannel;
    private RichText _textChatChannel;
    private InputField _inputChat;
    private RichText _textRoom;
    private SceneObject _objectMoveToLast;
    private SceneObject _groupNewMessage;
    private SceneObject _objectPulling;
    private SceneObject _objectEmpty;
    private UiReuseScrollView _reuseScrollView;

    /// <summary>The lines of the list, in its order.</summary>
    private readonly List<ChatInfo> _lines = [];

    /// <summary>
    /// Several lines or removals within one frame cost a single rebuild.
    /// </summary>
    private bool _isDirtyReceiveList;
    /// <summary>
    /// Counted in seconds since the start; sending is refused before it.
    /// </summary>
    private double _nextLineTime;

    /// <summary>What the window shows, also the next time that it opens.</summary>
    public static CHAT_CHANNEL_CATEGORY Category { get; set; } = CHAT_CHANNEL_CATEGORY.ALL;

    private static ChattingManager Chat => ChattingManager.Instance;

    /// <summary>Outside of the town nobody hears what is said there.</summary>
    public static void LeaveTown()
    {
        if (Category != CHAT_CHANNEL_CATEGORY.TOWN)
            return;
        // Changed even when the window is closed, since the next opening begins with this
        // category.
        Category = CHAT_CHANNEL_CATEGORY.ALL;
        UIManager.Instance.FindOpenedWindow<UiChattingPopupWindow>()?.SetChannel(Category);
    }

    public override void Open()
    {
        base.Open();
        // Drops handlers that an earlier opening may have left, so that none is called twice.
        Forget();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, OnChangeGuild);
        Chat.AddReceiveChatEvent(OnReceiveChat);
        Chat.AddChatEvent(CHAT_EVENT_TYPE.UPDATE_CHAT, _reuseScrollView.RefreshAllActiveSlot);
        Chat.AddChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT, MarkDirty);
        Chat.AddChatEvent(CHAT_EVENT_TYPE.RECEIVE_HISTORY, OnReceiveHistory);
        tabCtrls[Array.IndexOf(tabs, CHAT_CHANNEL_CATEGORY.TOWN)].Owner.SetActive(GM.IsWorld<EntityTownWorld>());
        // Last, when the events are already connected, and it fills the list from what the manager
        // keeps.
        SetChannel(Category);
    }

    public override void Quit()
    {
        Forget();
        EndPull();   // nobody counts its seconds while the window is closed
        base.Quit();
    }

    public override void RefreshWindow()
    {
        // Redraws the rows in view and the labels; the list itself and its position stay.
        _reuseScrollView.RefreshAllActiveSlot();
        RefreshChannelTab();
        RefreshConnectedChannel();
    }

    public void OnClickCategoryAll() => Choose(CHAT_CHANNEL_CATEGORY.ALL);

    public void OnClickCategoryUser() => Choose(CHAT_CHANNEL_CATEGORY.USER);

    public void OnClickCategoryTown() => Choose(CHAT_CHANNEL_CATEGORY.TOWN);

    public void OnClickCategoryGuild()
    {
        if (UserUtil.IsJoinGuild())
            Choose(CHAT_CHANNEL_CATEGORY.GUILD);
        else
            UiUtil.SetSimpleMessage(StringId.JOIN_GUILD_FIRST);
    }

    public void OnClickChannelButton() => UIManager.Instance.OpenWindow<UiChattingChannelSelectPopupWindow>();

    public void OnClickBanList() => UIManager.Instance.OpenWindow<UiChatBanUserListPopupWindow>();

    public void OnClickMoveToLastButton() => MoveToEnd();

    /// <summary>The line comes back from the server like all others. What cannot be sent stays in the field, and what gets lost comes back there.</summary>
    public void OnClickSendChat()
    {
        var text = _inputChat.Text;
        if (StringFilter.IsBlank(text))
            return;
        if (UserManager.Instance.ReviewMode != 0 && text.StartsWith(OfferCommand, StringComparison.Ordinal))
        {
            // "/addiapchance 12" passes on "12"; nothing is said in the chat, and the wait between
            // lines is not started.
            Offer(text[OfferCommand.Length..]);
            return;
        }
        if (Clock.SinceStart < _nextLineTime)
        {
            UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
            return;
        }
        // Checked before anything is sent or cleared, so the text stays in the field.
        if (GM.Instance?.IsOffline == true)
        {
            SingleRequest.Tell(RequestFailure.NotSent);
            return;
        }
        if (Category == CHAT_CHANNEL_CATEGORY.GUILD)
        {
            // The guild's talk goes to its board and needs no channel.
            OnlineManager.Instance.SendAddGuildBoard(text, GUILD_BOARD_TYPE.TEXT_MESSAGE);
        }
        else if (FindChannel() is { IsEnter: true } channel)
        {
            OnlineManager.Instance.SendChat(channel.ChannelName, (int)channel.ChannelIndex, text);
        }
        else
        {
            UiUtil.SetSimpleMessage(StringId.NO_CHANNEL);
            // Tries to join, so that the text, still in the field, can go out at the next press.
            EnterAgain();
            return;
        }
        // Reached only when a line was handed over: a refused one is not noted and costs no
        // waiting.
        Chat.NoteSaid(text);
        _nextLineTime = Clock.SinceStart + SecondsBetweenLines;
        _inputChat.SetWithoutEvent("");
        // The field was emptied without its event, so the counter is cleared by hand.
        ShowRoom("");
    }

    /// <summary>
    /// With a limit of 100, 80 characters show nothing and 81 show 81/100.
    /// </summary>
    public void ShowRoom(string text) => _textRoom.Text = text.Length > _inputChat.Limit - LittleRoom ? $"{text.Length}/{_inputChat.Limit}" : "";

    /// <summary>What is kept of this kind of talk is listed anew.</summary>
    public void OnReceiveChatList()
    {
        // With _lines empty, RefreshChatList finds nothing to keep and adds each row anew.
        ClearData();
        RefreshChatList();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
        _reuseScrollView.onRefresh = OnRefresh;
        _reuseScrollView.onPull = OnPull;
        _reuseScrollView.onChangedContainerRect = OnResized;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Covers a window that is destroyed without having been closed.
        Forget();
    }

    protected override void OnLateFrame()
    {
        if (Chat.TakeLostWords() is { Length: > 0 } lost)
            TakeBack(lost);
        if (_isDirtyReceiveList)
            RefreshChatList();
        // Gives up waiting for older lines when their time is over, so that tabs can be changed
        // again.
        CountPull();
    }

    /// <summary>For developers: a package that is else offered only for a while. The line stays in the field for the next one.</summary>
    private static void Offer(string package)
    {
        // Anything but a whole number is ignored.
        if (int.TryParse(package, CultureInfo.InvariantCulture, out var idx))
            OnlineManager.Instance.SendAddPurchaseChance(idx, OfferMinutes);
    }

    /// <summary>
    /// All categories but the town's lead to the national channel.
    /// </summary>
    private static ChatChannelData? FindChannel() => Chat.FindChannelData(
        Category == CHAT_CHANNEL_CATEGORY.TOWN ? CHAT_CHANNEL.TOWN : CHAT_CHANNEL.NATIONAL);

    /// <summary>Joins the channel again, but not that of the town: it is entered through its gate only.</summary>
    private static void EnterAgain()
    {
        if (Category != CHAT_CHANNEL_CATEGORY.TOWN)
            OnlineManager.SendEnterChatChannel($"{ChatUtil.GetNationalChannel()}", 0);
    }

    private void TakeBack(string words)
    {
        // The lost words go before what has been typed since: "hello" and "you" give "hello you".
        // If that is too long, the end is cut off.
        var text = $"{words} {_inputChat.Text}".Trim();
        _inputChat.Text = text[..Math.Min(text.Length, _inputChat.Limit)];
    }

    private void Forget()
    {
        // On shutdown the manager may be gone before the window, and then there is nothing to take
        // back.
        if (ChattingManager.IsNull())
            return;
        Chat.RemoveReceiveChatEvent(OnReceiveChat);
        Chat.RemoveChatEvent(CHAT_EVENT_TYPE.UPDATE_CHAT, _reuseScrollView.RefreshAllActiveSlot);
        Chat.RemoveChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT, MarkDirty);
        Chat.RemoveChatEvent(CHAT_EVENT_TYPE.RECEIVE_HISTORY, OnReceiveHistory);
    }

    private void Choose(CHAT_CHANNEL_CATEGORY category)
    {
        // While older guild lines are awaited the category stays, because their arrival moves the
        // list to its top.
        if (_isSendGetListPacket)
            UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
        else
            SetChannel(category);
    }

    private void SetChannel(CHAT_CHANNEL_CATEGORY category)
    {
        // Set before the calls below, which all read it.
        Category = category;
        RefreshChannelTab();
        RefreshConnectedChannel();
        OnReceiveChatList();
        // After the rows are there, since the end is reckoned from their total size.
        MoveToEnd();
    }

    private void ClearData()
    {
        // Ends a waiting pull too, so an answer that comes later is ignored and does not move the
        // new list.
        EndPull();
        _groupNewMessage.SetActive(false);
        _reuseScrollView.Clear();
        _lines.Clear();
        _isDirtyReceiveList = false;
    }

    private void RefreshChannelTab()
    {
        // RefreshConnectedChannel writes over this for the town, so it has to run after this
        // method.
        _textChatChannel.Text = ChatUtil.ToText(Category);
        foreach (var (i, tab) in tabCtrls.Index())
        {
            tab.SetText(ChatUtil.ToText(tabs[i]));
            tab.Select(tabs[i] == Category);
        }
    }

    /// <summary>Only the world's channel can be chosen. The town's stands beside its name, and a guild has none.</summary>
    private void RefreshConnectedChannel()
    {
        // Read again below, where the town's name and this text are joined by a comma.
        _textChannel.Text = FindChannel() is { IsEnter: true } channel ? StringId.CHANNEL(channel.ChannelIndex) : StringId.NO_CHANNEL;
        _objectChannelButton.SetActive(Category is CHAT_CHANNEL_CATEGORY.ALL or CHAT_CHANNEL_CATEGORY.USER);
        if (Category == CHAT_CHANNEL_CATEGORY.TOWN)
            _textChatChannel.Text = $"{ChatUtil.ToText(Category)}, {_textChannel.Text}";
    }

    private void OnReceiveChat(ChatInfo line)
    {
        // Under ALL each line passes; elsewhere only those of the same category.
        if (Category != CHAT_CHANNEL_CATEGORY.ALL && line.ChatCategory != Category)
            return;
        if (line.ChatCommunityType == CHAT_COMMUNITY_TYPE.ALARM)
            RefreshConnectedChannel();
        // The sign is for lines of others that arrive out of sight; at the foot of the list they
        // are seen anyway.
        if (!line.IsMine && !_reuseScrollView.IsScrollEnd)
            _groupNewMessage.SetActive(true);
        // The line is not added here: the rebuild fetches it from the manager, in its order and
        // without those of banned players.
        MarkDirty();
    }

    private void OnReceiveHistory()
    {
        // Done at once and not left to the next frame, because the move to the end needs the new
        // rows.
        RefreshChatList();
        MoveToEnd();
    }

    private void MarkDirty() => _isDirtyReceiveList = true;

    private void OnChangeGuild()
    {
        // Matters only to somebody who is looking at the guild's talk and no longer belongs to
        // one.
        if (Category == CHAT_CHANNEL_CATEGORY.GUILD && !UserUtil.IsJoinGuild())
            SetChannel(CHAT_CHANNEL_CATEGORY.ALL);
    }
}
