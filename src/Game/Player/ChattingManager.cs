namespace Quellmoor.Game;

/// <summary>What windows of the chat hear a moment later.</summary>
public enum CHAT_EVENT_TYPE
{
    REMOVE_CHAT, UPDATE_CHAT, RECEIVE_HISTORY, MAX,
}

/// <summary>
/// All that was said lately, on the road, in the town and in the guild: the last lines of each, and of all together. It knows in which
/// channels the player is and whom it does not want to hear.
/// </summary>
public sealed partial class ChattingManager : MonoSingleton<ChattingManager>
{
    public delegate void ReceiveChatEv(ChatInfo info);

    public const int MAX_CHAT_COUNT = 200;

    /// <summary>The game's own lines; those of the server stay below.</summary>
    private const int NoticeSequence = int.MaxValue;

    private const float _defaultTimeGetBoardList = 20;
    private const float FirstBoardSeconds = 2;

    /// <summary>A guild whose board is on the screen is asked more often: there people talk to each other.</summary>
    private const float WatchedBoardSeconds = 3;

    private const int BoardEntries = 10;
    private const string LatestEntries = "0";

    private readonly List<ChatInfo> _allChatInfoInstances = [];
    private readonly List<ChatInfo> _guildChatInstances = [];
    private readonly List<ChatInfo> _userChatInstances = [];
    private readonly List<ChatInfo> _townChatInstances = [];
    private readonly ChatChannelData?[] _chatChannelDatas = new ChatChannelData?[(int)CHAT_CHANNEL.MAX];
    private readonly Action?[] _callbackRefresh = new Action?[(int)CHAT_EVENT_TYPE.MAX];
    private readonly bool[] _isRefreshes = new bool[(int)CHAT_EVENT_TYPE.MAX];
    private ReceiveChatEv? _callbackReceiveChat;
    private float _remainTimeGuildBoard = FirstBoardSeconds;
    private float _sinceGuildBoard;

    /// <summary>The time that a new line shows: by the server's clock, where the player is.</summary>
    public static DateTime LocalNow => Clock.ToLocal(TimeManager.Instance.UTCNow);

    private static bool HasGuild => GuildHandler.Instance.IsInitialzed() && UserUtil.IsJoinGuild();

    private static bool IsGuildWatched =>
        UIManager.Instance.IsOpenedWindow<UiChattingPopupWindow>() || UIManager.Instance.IsOpenedWindow<UiGuildBasePopupWindow>();

    /// <summary>Begins with an account that was just loaded, and is in no channel yet.</summary>
    public void InitializeChannel()
    {
        SetChannelData(CHAT_CHANNEL.NATIONAL, $"{ChatUtil.GetNationalChannel()}", ChatUtil.INVAILD_CHANNEL_INDEX);
        SetChannelData(CHAT_CHANNEL.GUILD, "", ChatUtil.INVAILD_CHANNEL_INDEX);
        SetChannelData(CHAT_CHANNEL.TOWN, "", ChatUtil.INVAILD_CHANNEL_INDEX);
        LoadBanUserList();
    }

    public void SetChannelData(CHAT_CHANNEL channel, string channelName, long channelIndex)
    {
        var data = _chatChannelDatas[(int)channel] ??= new ChatChannelData();
        data.ChannelType = channel;
        data.ChannelName = channelName;
        data.ChannelIndex = channelIndex;
        data.IsEnter = false;
    }

    public ChatChannelData? FindChannelData(CHAT_CHANNEL channelType) => _chatChannelDatas[(int)channelType];

    public void EnterChannel(string channelName, int channelIndex)
    {
        if (TableUtil.FindChatChannelData(channelName) is { } row)
            EnterChannel(row.channel_type, channelName, channelIndex);
    }

    /// <summary>Enters a channel, greets the player there and asks what was said before.</summary>
    public void EnterChannel(CHAT_CHANNEL channelType, string channelName, int channelIndex)
    {
        if (FindChannelData(channelType) is not { } channel)
            return;
        channel.ChannelName = channelName;
        channel.ChannelIndex = channelIndex;
        channel.IsEnter = true;
        // Greetings of an earlier visit.
        while (FindChatInfo(channelType.ToCHAT_CATEGORY(), NoticeSequence) is { } notice)
            RemoveChatInfo(notice);
        AddNotice(channelType, StringId.CHAT_GREETING);
        AddNotice(channelType, StringId.CHANNEL_ENTERED(channelIndex));
        OnlineManager.Instance.SendGetChatHistory(channelName, channelIndex, 0);
    }

    /// <summary>Leaves the channels. What was said in the town stays there.</summary>
    public void LeaveAllChannel(bool bExceptNational)
    {
        foreach (var channel in _chatChannelDatas)
        {
            if (channel is null || bExceptNational && channel.ChannelType == CHAT_CHANNEL.NATIONAL)
                continue;
            if (channel.IsEnter)
            {
                if (channel.ChannelType == CHAT_CHANNEL.TOWN)
                    ClearCategoryChat(CHAT_CHANNEL_CATEGORY.TOWN);
                if (FindChatInfo(channel.ChannelType.ToCHAT_CATEGORY(), NoticeSequence) is { } notice)
                    RemoveChatInfo(notice);
                OnlineManager.Instance.SendLeaveChatChannel(channel.ChannelName, (int)channel.ChannelIndex);
            }
            channel.ChannelIndex = ChatUtil.INVAILD_CHANNEL_INDEX;
            channel.IsEnter = false;
        }
    }

    /// <summary>Leaves all channels; what was said there stays.</summary>
    public void Clear()
    {
        LeaveAllChannel(bExceptNational: false);
        Array.Clear(_chatChannelDatas);
    }

    /// <summary>Lines that are there already, and those of blocked players, are passed over.</summary>
    public void AddNetChatInfo(NetChatInfo info, bool isNotify)
    {
        if (info.pid == UserManager.Instance.Pid)
            NoteHeard(info.message);
        var category = ((CHAT_TYPE)info.type).ToCHAT_CATEGORY();
        if (IsBannedPid(info.pid) || GetChatList(category, info.pid) is null || FindChatInfo(category, info.sequenceId) is not null)
            return;
        var line = AddChatInstance();
        line.SetChatText(info.message);
        line.SequnceId = info.sequenceId;
        line.ChatCategory = category;
        line.ChatCommunityType = CHAT_COMMUNITY_TYPE.CHATTING;
        line.Pid = info.pid;
        line.NickName = info.name;
        line.Ranking = info.rank;
        line.GroupIndex = info.group_idx;
        line.PortraitIdx = info.portrait_idx;
        line.BorderIdx = info.border_idx;
        line.TitleIdx = info.title_idx;
        line.GuildName = info.guild_name;
        line.GuildMark = info.guild_mark;
        line.ReceiveTime = Clock.ToLocal(info.regDate);
        AddChatInfo(line, isNotify);
    }

    /// <summary>
    /// Adds an entry of the guild's board. Who wants to join is shown to those who may decide it; lines of blocked players are kept, but hidden.
    /// </summary>
    public void AddGuildBoardInfo(NetGuildBoardData info, bool isNotify)
    {
        var type = (GUILD_BOARD_TYPE)info.type;
        if (info.state == 0 || FindGuildChatInfo(info.serial_code) is not null || type == GUILD_BOARD_TYPE.JOIN_APPLICATION && !IsOfficer())
            return;
        var line = AddChatInstance();
        line.SetChatText(info.message);
        line.SerialCode = info.serial_code;
        line.ChatCategory = CHAT_CHANNEL_CATEGORY.GUILD;
        line.ChatCommunityType = type.ToCommunityType();
        line.Pid = info.pid;
        line.NickName = info.name;
        line.ReceiveTime = Clock.ToLocal(info.reg_date);
        line.PortraitIdx = info.portrait_idx;
        line.BorderIdx = info.border_idx;
        line.TitleIdx = info.title_idx;
        AddChatInfo(line, isNotify && !IsBanned(line));
    }

    /// <summary>Puts a line where its time belongs. In a full list the oldest makes room.</summary>
    public void AddChatInfo(ChatInfo chat, bool isNotify)
    {
        if (ListOf(chat) is not { } list)
        {
            InstancePoolManager.Instance.RemoveInstance(chat);
            return;
        }
        if (list.Count >= MAX_CHAT_COUNT)
            RemoveChatInfo(list[0]);
        Insert(list, chat);
        // Its own list still holds the line that makes room here.
        if (_allChatInfoInstances.Count >= MAX_CHAT_COUNT)
            _allChatInfoInstances.RemoveAt(0);
        Insert(_allChatInfoInstances, chat);
        if (isNotify)
            _callbackReceiveChat?.Invoke(chat);
    }

    public static ChatInfo AddChatInstance() => InstancePoolManager.Instance.AddInstance<ChatInfo>();

    /// <summary>The oldest first; none for what is not kept.</summary>
    /// <param name="chatType">Where it was said.</param>
    /// <param name="targetPid">With whom the player whispers.</param>
    public List<ChatInfo>? GetChatList(CHAT_CHANNEL_CATEGORY chatType, long targetPid = 0) => chatType switch
    {
        CHAT_CHANNEL_CATEGORY.ALL => _allChatInfoInstances,
        CHAT_CHANNEL_CATEGORY.USER => _userChatInstances,
        CHAT_CHANNEL_CATEGORY.TOWN => _townChatInstances,
        CHAT_CHANNEL_CATEGORY.GUILD => _guildChatInstances,
        CHAT_CHANNEL_CATEGORY.WHISPER => GetWhispers(targetPid),
        _ => null,
    };

    /// <summary>The earlier one first.</summary>
    public static int SortChatInfo(ChatInfo lValue, ChatInfo rValue) => lValue.ReceiveTime.CompareTo(rValue.ReceiveTime);

    /// <summary>None for guilds, which number their lines in another way, and for whispers, of which each counts.</summary>
    public ChatInfo? FindChatInfo(CHAT_CHANNEL_CATEGORY category, int sequnceId) => category is CHAT_CHANNEL_CATEGORY.GUILD or CHAT_CHANNEL_CATEGORY.WHISPER
        ? null
        : GetChatList(category)?.Find(line => line.SequnceId == sequnceId);

    public ChatInfo? FindGuildChatInfo(string serialCode) => _guildChatInstances.Find(line => line.SerialCode == serialCode);

    public void RemoveChatInfo(ChatInfo info)
    {
        if (ListOf(info)?.Remove(info) != true)
            return;
        Forget(info);
        RefreshChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT);
    }

    public void RemoveGuildBoard(string serialCode)
    {
        if (FindGuildChatInfo(serialCode) is { } line)
            RemoveChatInfo(line);
    }

    public void ClearCategoryChat(CHAT_CHANNEL_CATEGORY category)
    {
        if (category == CHAT_CHANNEL_CATEGORY.ALL || GetChatList(category) is not { } lines)
            return;
        foreach (var list in category == CHAT_CHANNEL_CATEGORY.WHISPER ? [.. _whisperInstances.Values] : (List<ChatInfo>[])[lines])
        {
            list.ForEach(Forget);
            list.Clear();
        }
        RefreshChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT);
    }

    public void AddReceiveChatEvent(ReceiveChatEv ev) => _callbackReceiveChat += ev;

    public void RemoveReceiveChatEvent(ReceiveChatEv ev) => _callbackReceiveChat -= ev;

    public void AddChatEvent(CHAT_EVENT_TYPE eventType, Action ev) => _callbackRefresh[(int)eventType] += ev;

    public void RemoveChatEvent(CHAT_EVENT_TYPE eventType, Action ev) => _callbackRefresh[(int)eventType] -= ev;

    /// <summary>Tells whoever listens, once, at the end of the frame.</summary>
    public void RefreshChatEvent(CHAT_EVENT_TYPE eventType) => _isRefreshes[(int)eventType] = true;

    public void ClearAllEvent()
    {
        _callbackReceiveChat = null;
        Array.Clear(_callbackRefresh);
    }

    /// <summary>Guilds do not push what is said there.</summary>
    public static void OnRequestGuildBoard()
    {
        if (HasGuild)
            OnlineManager.Instance.SendGetGuildBoardList(LatestEntries, BoardEntries);
    }

    /// <summary>Adds what is new on the guild's board. Where members came, went or have a new role, asks who they are now: nothing else tells it.</summary>
    public void OnReceiveGetGuildBoardList(List<NetGuildBoardData> guildBoardList)
    {
        if (guildBoardList.Exists(entry => (GUILD_BOARD_TYPE)entry.type is not (GUILD_BOARD_TYPE.TEXT_MESSAGE or GUILD_BOARD_TYPE.JOIN_APPLICATION)
            && FindGuildChatInfo(entry.serial_code) is null))
            OnlineManager.Instance.SendGetGuildData(UserManager.Instance.PlayerData?.guild_id ?? 0);
        foreach (var entry in guildBoardList)
            AddGuildBoardInfo(entry, isNotify: true);
    }

    protected override void OnLateFrame()
    {
        _remainTimeGuildBoard -= Clock.Delta;
        _sinceGuildBoard += Clock.Delta;
        if (_remainTimeGuildBoard <= 0 || _sinceGuildBoard >= WatchedBoardSeconds && IsGuildWatched)
        {
            _remainTimeGuildBoard = HasGuild ? _defaultTimeGetBoardList : FirstBoardSeconds;   // who has just joined hears it soon
            _sinceGuildBoard = 0;
            OnRequestGuildBoard();
        }
        for (var type = 0; type < _isRefreshes.Length; type++)
        {
            if (!_isRefreshes[type])
                continue;
            _isRefreshes[type] = false;
            _callbackRefresh[type]?.Invoke();
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var category in (CHAT_CHANNEL_CATEGORY[])
            [CHAT_CHANNEL_CATEGORY.USER, CHAT_CHANNEL_CATEGORY.TOWN, CHAT_CHANNEL_CATEGORY.GUILD, CHAT_CHANNEL_CATEGORY.WHISPER])
            ClearCategoryChat(category);
        base.OnDestroyed();
    }

    private static bool IsOfficer() =>
        UserUtil.IsJoinGuild() && GuildHandler.Instance.MyPlayerData is { guild_role: >= (int)GUILD_ROLE.SUB_MASTER };

    /// <summary>Puts a line behind the others of its moment.</summary>
    private static void Insert(List<ChatInfo> list, ChatInfo chat) =>
        list.Insert(list.FindLastIndex(other => SortChatInfo(other, chat) <= 0) + 1, chat);

    private void AddNotice(CHAT_CHANNEL channel, string text)
    {
        var line = AddChatInstance();
        line.SequnceId = NoticeSequence;
        line.ChatCategory = channel.ToCHAT_CATEGORY();
        line.ChatCommunityType = CHAT_COMMUNITY_TYPE.ALARM;
        line.NickName = BuiltInStringId.NOTICE;
        line.ChatText = text;
        line.ReceiveTime = LocalNow;
        AddChatInfo(line, isNotify: true);
    }

    private void Forget(ChatInfo line)
    {
        _allChatInfoInstances.Remove(line);
        InstancePoolManager.Instance.RemoveInstance(line);
    }
}
