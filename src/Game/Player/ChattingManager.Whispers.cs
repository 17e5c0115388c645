namespace Quellmoor.Game;

/// <summary>What two players say to each other alone.</summary>
public sealed partial class ChattingManager
{
    /// <summary>By the other player.</summary>
    private readonly Dictionary<long, List<ChatInfo>> _whisperInstances = [];

    /// <summary>The player's own whisper: the server does not repeat it.</summary>
    internal void AddWhisperChat(long targetPid, string targetName, string message)
    {
        var line = AddChatInstance();
        line.SetChatText(message);
        (line.ChatCategory, line.ChatCommunityType, line.ReceiveTime) = (CHAT_CHANNEL_CATEGORY.WHISPER, CHAT_COMMUNITY_TYPE.CHATTING, LocalNow);
        (line.Pid, line.TargetPid, line.NickName) = (UserManager.Instance.Pid, targetPid, targetName);
        GetWhispers(targetPid).Add(line);
    }

    private List<ChatInfo> GetWhispers(long pid)
    {
        if (!_whisperInstances.TryGetValue(pid, out var lines))
            _whisperInstances.Add(pid, lines = []);
        return lines;
    }

    private List<ChatInfo>? ListOf(ChatInfo line) => GetChatList(line.ChatCategory, line.TargetPid != 0 ? line.TargetPid : line.Pid);
}
