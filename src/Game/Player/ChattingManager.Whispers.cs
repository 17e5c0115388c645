namespace Quellmoor.Game;

/// <summary>What two players say to each other alone.</summary>
public sealed partial class ChattingManager
{
    /// <summary>What was whispered, by the other player.</summary>
    private readonly Dictionary<long, List<ChatInfo>> _whisperInstances = [];

    private List<ChatInfo> GetWhispers(long pid)
    {
        if (!_whisperInstances.TryGetValue(pid, out var lines))
            _whisperInstances.Add(pid, lines = []);
        return lines;
    }

    private List<ChatInfo>? ListOf(ChatInfo line) => GetChatList(line.ChatCategory, line.TargetPid != 0 ? line.TargetPid : line.Pid);
}
