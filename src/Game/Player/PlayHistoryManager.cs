namespace Quellmoor.Game;

/// <summary>Counts what the player does, for the server and for quests.</summary>
public sealed class PlayHistoryManager : MonoSingleton<PlayHistoryManager>
{
    /// <summary>Monsters sent back since the account began.</summary>
    public long GetKillCount { get; private set; }

    public void AddKillCount(int count) => GetKillCount += count;
}
