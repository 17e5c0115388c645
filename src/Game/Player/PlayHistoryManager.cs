namespace Quellmoor.Game;

/// <summary>Counts what the player does, and tells the server of it now and then. Without a connection it goes on counting.</summary>
public sealed partial class PlayHistoryManager : MonoSingleton<PlayHistoryManager>
{
    private const float KILL_COUNT_UPDATE_DELAY_SECONDS = 4;
    private const float KILL_COUNT_SLEEPMODE_UPDATE_DELAY_SECONDS = 10;
    private const float KILL_COUNT_MIN_UPDATE_DELAY_SECONDS = 3;
    private const float KILL_COUNT_REPEAT_SECONDS = 10;
    private const float UPDATE_DELAY_SECONDS = 5;
    private const float PING_UPDATE_DELAY_SECONDS = 60;
    private const float AMoment = 0.01f;
    private const int PingValue = 90000;

    private readonly NetPing _netPing = new();
    private long _targetKillCount = -1;

    /// <summary>0 when no report is due.</summary>
    private float _killCountUpdateDelayTime;

    private float _sinceKillReport;
    private DateTime _lastPlayTimeUpdateTime;
    private float _playTimeUpdateTimer;
    private float _lastPingUpdateDelayTime = PING_UPDATE_DELAY_SECONDS;
    private long _pid;

    /// <summary>A server that was reached again does not know yet who plays.</summary>
    private bool _isPlayerLoaded;

    private static long ServerKillCount => GetPlayHistoryCount(PLAY_HISTORY_TYPE.KILL_MONSTER);

    public static long GetPlayHistoryCount(PLAY_HISTORY_TYPE type) => UserManager.Instance.GetPlayHistoryData(type).count;

    /// <summary>Monsters sent back since the account began.</summary>
    public long GetKillCount() => Math.Max(_targetKillCount, ServerKillCount);

    public void AddKillCount(long killCount)
    {
        _targetKillCount = GetKillCount() + killCount;
        if (_killCountUpdateDelayTime <= 0)
            _killCountUpdateDelayTime =
                GM.Instance?.IsSleep() == true ? KILL_COUNT_SLEEPMODE_UPDATE_DELAY_SECONDS : KILL_COUNT_UPDATE_DELAY_SECONDS;
    }

    /// <summary>Reports less often while the game sleeps. Who is awake again does not wait as long for the next report.</summary>
    public void SetSleepMode(bool isSleepMode)
    {
        if (!isSleepMode)
            _killCountUpdateDelayTime = Math.Min(_killCountUpdateDelayTime, KILL_COUNT_UPDATE_DELAY_SECONDS);
    }

    /// <summary>Forgets all kills that the server does not know.</summary>
    public void ResetKillCount()
    {
        _targetKillCount = -1;
        _killCountUpdateDelayTime = 0;
    }

    /// <summary>Whether the server does not know of all kills yet.</summary>
    public bool CheckKillCountUpdateRequired() => ServerKillCount < _targetKillCount;

    /// <summary>Reports the kills as soon as the last report is long enough ago.</summary>
    public void SendKillCountImmediately()
    {
        if (_killCountUpdateDelayTime > 0)
            _killCountUpdateDelayTime = Math.Min(
                _killCountUpdateDelayTime, Math.Max(0, KILL_COUNT_MIN_UPDATE_DELAY_SECONDS - _sinceKillReport) + AMoment);
    }

    /// <summary>Begins to tell the server what this player does. What another one has done before is dropped.</summary>
    public void Initialize()
    {
        var pid = UserManager.Instance.PlayerData!.pid;
        // Time without a connection is no play time.
        if (!_isPlayerLoaded || _pid != pid)
            _lastPlayTimeUpdateTime = UserManager.Instance.PlayerData.last_login_date;
        _isPlayerLoaded = true;
        if (_pid == pid)
        {
            CheckMineMinigameData();
            return;
        }
        ForgetMineMinigame();
        _pid = pid;
        ResetKillCount();
    }

    protected override void OnCreated() => NetManager.Instance.ConnectionLost += HandleServerDisconnected;

    protected override void OnFrame()
    {
        if (!_isPlayerLoaded || NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector)
            return;
        UpdateKillCount();
        UpdatePlayTime();
        UpdateMineTimeout();
        if ((_lastPingUpdateDelayTime -= Clock.UnscaledDelta) > 0)
            return;
        _lastPingUpdateDelayTime = PING_UPDATE_DELAY_SECONDS;
        _netPing.Send(PingValue);
    }

    /// <summary>Waits for the next connection, over which everything is sent again that was under way.</summary>
    private void HandleServerDisconnected()
    {
        _isPlayerLoaded = false;
        _mineTimeout = 0;
    }

    /// <summary>Reports the kills now and then. Each report holds the whole count: one that is lost takes nothing with it.</summary>
    private void UpdateKillCount()
    {
        _sinceKillReport += Clock.UnscaledDelta;
        if (_killCountUpdateDelayTime > 0)
            _killCountUpdateDelayTime -= Clock.UnscaledDelta;
        else if (_sinceKillReport <= KILL_COUNT_REPEAT_SECONDS)
            return;
        if (_killCountUpdateDelayTime > 0 || !CheckKillCountUpdateRequired())
            return;
        if (_sinceKillReport <= KILL_COUNT_MIN_UPDATE_DELAY_SECONDS)
        {
            _killCountUpdateDelayTime = AMoment;
            return;
        }
        _sinceKillReport = 0;
        OnlineManager.Instance.SendReceiveStageReward(_targetKillCount, OnReceiveKillCount);
    }

    /// <summary>Reports the time in the game in whole minutes. After a long pause only what is over the hour counts.</summary>
    private void UpdatePlayTime()
    {
        if ((_playTimeUpdateTimer -= Clock.UnscaledDelta) > 0)
            return;
        _playTimeUpdateTimer = UPDATE_DELAY_SECONDS;
        var minutes = (TimeManager.Instance.UTCNow - _lastPlayTimeUpdateTime).Minutes;
        if (minutes <= 0)
            return;
        _lastPlayTimeUpdateTime = _lastPlayTimeUpdateTime.AddMinutes(minutes);
        OnlineManager.Instance.SendUpdatePlayTime(minutes);
    }

    /// <summary>Takes in what the kills have brought, and shows it on the idle stage.</summary>
    private static void OnReceiveKillCount(NetReceiveStageReward ev)
    {
        if (GM.GetWorld()?.Contexts.GetSystems().HasSystem<StageIdleMonsterSystem>() == true)
            StageIdleMonsterSystem.OnReceiveStageReward(ev);
        else
            OnlineManager.Instance.OnReceiveStageReward(ev);
    }
}
