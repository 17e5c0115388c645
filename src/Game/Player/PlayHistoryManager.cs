namespace Quellmoor.Game;

/// <summary>Counts what the player does, for the server and for quests.</summary>
public sealed class PlayHistoryManager : MonoSingleton<PlayHistoryManager>
{
    private const float PingSeconds = 60;
    private const int PingValue = 90000;

    private readonly NetPing _ping = new();
    private float _pingDelta = PingSeconds;
    private bool _isPinging;

    /// <summary>Monsters sent back since the account began.</summary>
    public long GetKillCount { get; private set; }

    public void AddKillCount(int count) => GetKillCount += count;

    /// <summary>From now on the server hears each minute that somebody plays.</summary>
    public void InitializePingLoop() => _isPinging = true;

    protected override void OnFrame()
    {
        if (!_isPinging || (_pingDelta -= Clock.UnscaledDelta) > 0)
            return;
        _pingDelta = PingSeconds;
        _ping.Send(PingValue);
    }
}
