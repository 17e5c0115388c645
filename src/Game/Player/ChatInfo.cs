namespace Quellmoor.Game;

/// <summary>The tabs of the chat.</summary>
public enum CHAT_CHANNEL_CATEGORY
{
    ALL, USER, PARTY_INVIATION, TOWN, WHISPER, GUILD, MAX,
}

/// <summary>What a line of the chat tells.</summary>
public enum CHAT_COMMUNITY_TYPE
{
    NONE, CHATTING, ALARM, GUILD_CREATE, GUILD_JOIN, GUILD_LEAVE, GUILD_CHAT, GUILD_APPOINT_RULE, GUILD_BAN, GUILD_JOIN_APPLICATION,
    GUILD_SYSTEM, MAX,
}

/// <summary>A line of the chat; of a guild's board it holds the entry as the server wrote it.</summary>
public sealed partial class ChatInfo : ReusePoolInstance
{
    /// <summary>Only entries of a guild's board have one.</summary>
    public string SerialCode = "";

    /// <summary>The server's number; the game's own lines have the highest of all.</summary>
    public int SequnceId;

    public string NickName = "";
    public string ChatText = "";
    public string GuildName = "";
    public int GuildMark;

    /// <summary>When it was said, in the player's own time.</summary>
    public DateTime ReceiveTime;

    public CHAT_CHANNEL_CATEGORY ChatCategory;
    public CHAT_COMMUNITY_TYPE ChatCommunityType;

    /// <summary>0 for the game itself.</summary>
    public long Pid;

    /// <summary>The player to whom this one has whispered.</summary>
    public long TargetPid;

    public int Ranking;
    public int PortraitIdx;
    public int BorderIdx;
    public int TitleIdx;

    /// <summary>The server on which the writer plays.</summary>
    public int GroupIndex;

    public bool IsMine => Pid == UserManager.Instance.Pid;

    /// <summary>Sets the text, with stars in the place of bad words.</summary>
    public void SetChatText(string text) => ChatText = StringFilter.ValidSlang(text);

    public override void Reuse()
    {
        SerialCode = NickName = ChatText = GuildName = "";
        SequnceId = GuildMark = Ranking = PortraitIdx = BorderIdx = TitleIdx = GroupIndex = 0;
        Pid = TargetPid = 0;
        ReceiveTime = default;
        ChatCategory = default;
        ChatCommunityType = default;
    }
}
