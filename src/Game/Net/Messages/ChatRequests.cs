namespace Quellmoor.Game;

/// <summary>What a line from the server is.</summary>
public enum CHAT_TYPE
{
    USER_CHAT, PARTY_INVITATION_CHAT, WHISPER_CHAT, WORLD_CHAT, MAX,
}

/// <summary>A line of the chat and who wrote it.</summary>
public sealed class NetChatInfo
{
    public string channelName = "";
    public int channelIndex;
    public int group_idx;

    /// <summary>Later lines have higher numbers, whatever their channel.</summary>
    public int sequenceId;

    /// <summary>A <see cref="CHAT_TYPE"/>.</summary>
    public int type;

    public long uid;
    public long pid;
    public string name = "";
    public int portrait_idx;
    public string picture = "";
    public string message = "";
    public DateTime regDate;
    public string guild_name = "";
    public int guild_mark;
    public int rank;
    public int border_idx;
    public int title_idx;
}

/// <summary>Enters a channel; with number 0 the server chooses one.</summary>
public sealed class NetEnterChatChannel : NetRequest<NetEnterChatChannel>
{
    public string channelName;
    public int channelIndex;

    public void Send(string in_channelName, int in_channelIndex, Action<NetEnterChatChannel> callback) =>
        Send("enterChatChannel", callback, ("channelName", in_channelName), ("channelIndex", in_channelIndex));
}

/// <summary>Leaves a channel: nothing that is said there is heard any more.</summary>
public sealed class NetLeaveChatChannel : NetNotify
{
    public void Send(string in_channelName, int in_channelIndex) =>
        Send("leaveChatChannel", ("channelName", in_channelName), ("channelIndex", in_channelIndex));
}

/// <summary>What was said after a line; after 0 the latest.</summary>
public sealed class NetGetChatHistory : NetRequest<NetGetChatHistory>
{
    public List<NetChatInfo> chatList;

    protected override bool HasResultCode => false;

    public void Send(string in_channelName, int in_channelIndex, int in_lastSequenceId, Action<NetGetChatHistory> callback) =>
        Send("getChatHistory", callback,
            ("channelName", in_channelName), ("channelIndex", in_channelIndex), ("lastSequenceId", in_lastSequenceId));
}

/// <summary>Says something. It comes back like the lines of all others.</summary>
public sealed class NetChat : NetNotify
{
    public void Send(string in_channelName, int in_channelIndex, string in_message) =>
        Send("chat", ("channelName", in_channelName), ("channelIndex", in_channelIndex), ("message", in_message));
}

/// <summary>The numbers of a channel that have room.</summary>
public sealed class NetGetChannelIndexList : NetRequest<NetGetChannelIndexList>
{
    public List<int> indexList;

    protected override bool HasResultCode => false;

    public void Send(string in_channelName, Action<NetGetChannelIndexList> callback) =>
        Send("getChannelIndexList", callback, ("channelName", in_channelName));
}
