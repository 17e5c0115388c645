using System.Text;

namespace Quellmoor.Game;

/// <summary>Players whom this one does not want to hear. This device remembers them.</summary>
public sealed partial class ChattingManager
{
    private const char Separator = ';';
    private const char Replacement = ',';

    private readonly Dictionary<long, string> _bannedUsers = [];

    /// <summary>Their names by their numbers.</summary>
    public IReadOnlyDictionary<long, string> BanUserList => _bannedUsers;

    public bool IsBannedPid(long pid) => _bannedUsers.ContainsKey(pid);

    /// <summary>Whether a line is hidden: what a blocked player says to the guild. It comes back with him; what he does there is told all the same.</summary>
    public bool IsBanned(ChatInfo line) => line.ChatCommunityType == CHAT_COMMUNITY_TYPE.GUILD_CHAT && IsBannedPid(line.Pid);

    public void AddBanPid(long pid, string name)
    {
        if (!_bannedUsers.TryAdd(pid, name))
            return;
        SaveBanUserList();
        foreach (var line in (List<ChatInfo>)[.. _userChatInstances, .. _townChatInstances])
        {
            if (line.Pid == pid)
                RemoveChatInfo(line);
        }
        RefreshChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT);
    }

    public void RemoveBanPid(long pid)
    {
        if (!_bannedUsers.Remove(pid))
            return;
        SaveBanUserList();
        RefreshChatEvent(CHAT_EVENT_TYPE.REMOVE_CHAT);
    }

    /// <summary>Saves who is blocked. Another letter stands for the separator in names: it would shift all that follow.</summary>
    public void SaveBanUserList()
    {
        var text = new StringBuilder();
        foreach (var (pid, name) in _bannedUsers)
            text.Append(pid).Append(Separator).Append(name.Replace(Separator, Replacement)).Append(Separator);
        ConfigUtil.SetBanUserList($"{text}");
    }

    private void LoadBanUserList()
    {
        _bannedUsers.Clear();
        var pieces = ConfigUtil.GetBanUserList().Split(Separator);
        for (var i = 0; i + 1 < pieces.Length; i += 2)
        {
            if (long.TryParse(pieces[i], out var pid))
                _bannedUsers.TryAdd(pid, pieces[i + 1]);
        }
    }
}
