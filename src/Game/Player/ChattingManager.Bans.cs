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

    /// <summary>Only what was said to everybody goes: friends and guilds would miss half of a talk.</summary>
    public void AddBanPid(long pid, string name)
    {
        if (!_bannedUsers.TryAdd(pid, name))
            return;
        SaveBanUserList();
        foreach (var line in _userChatInstances.FindAll(line => line.Pid == pid))
            RemoveChatInfo(line);
    }

    public void RemoveBanPid(long pid)
    {
        if (_bannedUsers.Remove(pid))
            SaveBanUserList();
    }

    /// <summary>A name with the separator in it would shift all that follow.</summary>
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
