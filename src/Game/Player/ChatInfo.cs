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
public sealed class ChatInfo
{
    public string NickName = "";
    public string ChatText = "";
    public CHAT_CHANNEL_CATEGORY ChatCategory;
    public CHAT_COMMUNITY_TYPE ChatCommunityType;
}
