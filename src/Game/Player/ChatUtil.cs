namespace Quellmoor.Game;

/// <summary>The channels on which everybody can meet; their names are what the server calls them.</summary>
public enum CHAT_CHANNEL_NAME
{
    KR, CN, EN, GL, MAX,
}

/// <summary>A channel in which the player is, or could be.</summary>
public sealed class ChatChannelData
{
    public CHAT_CHANNEL ChannelType;
    public string ChannelName = "";

    /// <summary><see cref="ChatUtil.INVAILD_CHANNEL_INDEX"/> outside of it.</summary>
    public long ChannelIndex = ChatUtil.INVAILD_CHANNEL_INDEX;

    public bool IsEnter;
}

/// <summary>What belongs to what in the chat.</summary>
public static class ChatUtil
{
    public const long INVAILD_CHANNEL_INDEX = long.MinValue;

    /// <summary>The channel of the whole game: there is one for all players.</summary>
    public static CHAT_CHANNEL_NAME GetNationalChannel() => CHAT_CHANNEL_NAME.KR;

    /// <summary>The words on a tab.</summary>
    public static string ToText(CHAT_CHANNEL_CATEGORY category) => category switch
    {
        CHAT_CHANNEL_CATEGORY.ALL => StringId.CHAT_ALL,
        CHAT_CHANNEL_CATEGORY.USER => StringId.CHAT_WORLD,
        CHAT_CHANNEL_CATEGORY.TOWN => StringId.TOWN_CHAT,
        CHAT_CHANNEL_CATEGORY.GUILD => StringId.CHAT_GUILD,
        _ => "",
    };

    /// <summary>Where a line of the server belongs; <see cref="CHAT_CHANNEL_CATEGORY.MAX"/> is nowhere.</summary>
    public static CHAT_CHANNEL_CATEGORY ToCHAT_CATEGORY(this CHAT_TYPE type) => type switch
    {
        CHAT_TYPE.USER_CHAT => CHAT_CHANNEL_CATEGORY.USER,
        CHAT_TYPE.PARTY_INVITATION_CHAT => CHAT_CHANNEL_CATEGORY.PARTY_INVIATION,
        CHAT_TYPE.WHISPER_CHAT => CHAT_CHANNEL_CATEGORY.WHISPER,
        CHAT_TYPE.WORLD_CHAT => CHAT_CHANNEL_CATEGORY.TOWN,
        _ => CHAT_CHANNEL_CATEGORY.MAX,
    };

    public static CHAT_CHANNEL_CATEGORY ToCHAT_CATEGORY(this CHAT_CHANNEL channel) => channel switch
    {
        CHAT_CHANNEL.NATIONAL or CHAT_CHANNEL.GLOBAL => CHAT_CHANNEL_CATEGORY.USER,
        CHAT_CHANNEL.GUILD => CHAT_CHANNEL_CATEGORY.GUILD,
        CHAT_CHANNEL.TOWN => CHAT_CHANNEL_CATEGORY.TOWN,
        CHAT_CHANNEL.WHISPER => CHAT_CHANNEL_CATEGORY.WHISPER,
        _ => CHAT_CHANNEL_CATEGORY.MAX,
    };

    public static CHAT_COMMUNITY_TYPE ToCommunityType(this GUILD_BOARD_TYPE type) => type switch
    {
        GUILD_BOARD_TYPE.TEXT_MESSAGE => CHAT_COMMUNITY_TYPE.GUILD_CHAT,
        GUILD_BOARD_TYPE.CREATE => CHAT_COMMUNITY_TYPE.GUILD_CREATE,
        GUILD_BOARD_TYPE.JOIN => CHAT_COMMUNITY_TYPE.GUILD_JOIN,
        GUILD_BOARD_TYPE.LEAVE => CHAT_COMMUNITY_TYPE.GUILD_LEAVE,
        GUILD_BOARD_TYPE.APPOINT_ROLE => CHAT_COMMUNITY_TYPE.GUILD_APPOINT_RULE,
        GUILD_BOARD_TYPE.BAN => CHAT_COMMUNITY_TYPE.GUILD_BAN,
        GUILD_BOARD_TYPE.JOIN_APPLICATION => CHAT_COMMUNITY_TYPE.GUILD_JOIN_APPLICATION,
        GUILD_BOARD_TYPE.SYSTEM_MESSAGE => CHAT_COMMUNITY_TYPE.GUILD_SYSTEM,
        _ => CHAT_COMMUNITY_TYPE.NONE,
    };
}
