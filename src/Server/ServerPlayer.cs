using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A player in use, and which of its parts changed since they were written.</summary>
public sealed class ServerPlayer(long pid, NetGetFullPlayerData data)
{
    private readonly HashSet<string> changed = [];

    public long Pid => pid;

    /// <summary>Exactly what a full load gives the client.</summary>
    public NetGetFullPlayerData Data => data;

    /// <summary>Names the fields of <see cref="Data"/> that are no longer as they were.</summary>
    public void Change(params ReadOnlySpan<string> parts)
    {
        foreach (var part in parts)
            changed.Add(part);
    }

    public void Save(AccountStore store)
    {
        if (changed.Count == 0)
            return;
        store.Save(pid, data, changed);
        changed.Clear();
    }
}
