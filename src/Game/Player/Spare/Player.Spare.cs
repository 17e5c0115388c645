/*
 * Gives several classes small lookups and shortcuts over what they already hold: chat lines, guild
 * members, mine tiles, notices, notification tokens and kill counts. Searches that find nothing
 * give null, so callers have to check. Only the chat has steps that build on each other: a whisper
 * is filled in field by field and then stored, and a line's full name is put together from its
 * title and nickname.
 */
namespace Quellmoor.Game;

public static partial class Arena
{
    public sealed partial class TeamData
    {
        public int win_flag;
    }
}

public sealed partial class ChatInfo
{
    /// <summary>
    /// Index 0 means no title and skips the lookup; the empty text makes FullName leave out the
    /// space as well.
    /// </summary>
    public string TitleName => TitleIdx == 0 ? "" : UiUtil.FindTitle(TitleIdx);

    /// <summary>As others call the writer.</summary>
    public string FullName => TitleName is { Length: > 0 } title ? $"{title} {NickName}" : NickName;
}

public sealed partial class ChattingManager
{
    /// <summary>
    /// Null when the channel has no list, and also when the index is negative or past its end.
    /// </summary>
    public ChatInfo? FindChatByDataIndex(CHAT_CHANNEL_CATEGORY chatType, int dataIndex) => GetChatList(chatType)?.ElementAtOrDefault(dataIndex);

    /// <summary>Adds the player's own whisper, which the server does not repeat.</summary>
    internal void AddWhisperChat(long targetPid, string targetName, string message)
    {
        var line = AddChatInstance();
        line.SetChatText(message);
        line.ChatCategory = CHAT_CHANNEL_CATEGORY.WHISPER;
        line.ChatCommunityType = CHAT_COMMUNITY_TYPE.CHATTING;
        line.ReceiveTime = LocalNow;
        line.Pid = UserManager.Instance.Pid;
        line.TargetPid = targetPid;
        // Pid is the writer's, but this is the receiver's name, so FullName on this line names the
        // one who is whispered to.
        line.NickName = targetName;
        GetWhispers(targetPid).Add(line);
    }

    /// <summary>Shows a line that came from elsewhere.</summary>
    public void CallbackChat(ChatInfo info) => _callbackReceiveChat?.Invoke(info);
}

public sealed partial class GuildHandler
{
    /// <summary>
    /// The first member with that role, if several share it.
    /// </summary>
    public NetPlayerOverviewData? FindGuildPlayer(GUILD_ROLE role) => NetGuildMembers.Find(member => member.guild_role == (int)role);
}

public sealed partial class MineBoard
{
    public bool IsDirtTile(char token) => TypeOf(token) == TileType.Dirt;
}

public sealed partial class NoticeBoardManager
{
    public NetNoticeBoardData? FindNoticeBoardData(int orderId) => _noticeBoardList.Find(notice => notice.order_id == orderId);
}

public sealed partial class NotificationManager
{
    public void RefreshArena() => RefreshToken(ArenaToken);

    public void RefreshRoulette() => RefreshToken(RouletteTicket);

    public void RefreshMineAll()
    {
        RefreshMineReward();
        RefreshRelic();
    }
}

public sealed partial class PlayHistoryManager
{
    /// <summary>Whether the server has not counted more kills than there were.</summary>
    public bool CheckKillCountIsValid() => _targetKillCount >= ServerKillCount;
}

public static partial class Quest
{
    public enum TAB_TYPE
    {
        /// <summary>
        /// MAX is 3, the number of tabs before it; a new tab has to go in front of it to keep that
        /// true.
        /// </summary>
        DAILY, WEEKLY, MAIN, MAX,
    }
}
