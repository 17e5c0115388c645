namespace Quellmoor.Game;

/// <summary>This client's copy of the account. What changed is told to the windows once a frame, however often it changed.</summary>
public sealed partial class UserManager : MonoSingleton<UserManager>
{
    private readonly List<Action>[] _callbackRefresh = [.. Enumerable.Range(0, (int)REFRESH_EVENT_TYPE.MAX).Select(_ => new List<Action>())];
    private readonly bool[] _isRefreshes = new bool[(int)REFRESH_EVENT_TYPE.MAX];
    private bool _isRefreshDirty;

    public long Uid { get; private set; }

    /// <summary>None before the account was loaded.</summary>
    public NetPlayerData? PlayerData { get; private set; }

    public StageInfo StageInfo { get; private set; }

    /// <summary>The dungeon of the battle; 0 is none.</summary>
    public int DungeonGroupIdx { get; private set; }

    public StageFinishData? StageFinishData { get; private set; }

    public void SetUid(long uid)
    {
        ConfigUtil.SetUid(uid, GameOptionUtil.ServerType);
        Uid = uid;
    }

    public void SetPlayerData(NetPlayerData player) => PlayerData = player;

    public void SetServerTime(DateTime value) => TimeManager.Instance.SetServerTime(value);

    /// <summary>The deck for idle battles is the one that the player chose.</summary>
    public void SetStageInfo(BATTLE_TYPE battleType, int tableId, DECK_TYPE deckType)
    {
        if (deckType == DECK_TYPE.IDLE && PlayerData is { hero_deck_idx: not 0 } player)
            deckType = (DECK_TYPE)player.hero_deck_idx;
        StageInfo = new StageInfo(battleType, tableId, deckType);
        DungeonGroupIdx = 0;
        if (battleType == BATTLE_TYPE.STAGE && PlayerData is not null)
            PlayerData.stage_idx = tableId;
    }

    /// <summary>After the stage, which belongs to no dungeon otherwise.</summary>
    public void SetDungeonGroupInfo(int dungeonGroupIdx) => DungeonGroupIdx = dungeonGroupIdx;

    /// <summary>The stage of the battle, or else the one in which the account was left; 0 is none.</summary>
    public int GetStageIdx()
    {
        if (StageInfo.TableId == 0)
            SetStageInfo(BATTLE_TYPE.STAGE, PlayerData?.stage_idx ?? 0, DECK_TYPE.IDLE);
        return StageInfo.TableId;
    }

    public void SetStageFinishData(StageFinishData data) => StageFinishData = data;

    public void AddRefreshEvent(REFRESH_EVENT_TYPE eventType, Action ev) => _callbackRefresh[(int)eventType].Add(ev);

    /// <summary>The one that was added last, when it is there twice.</summary>
    public void RemoveRefreshEvent(REFRESH_EVENT_TYPE eventType, Action ev)
    {
        var callbacks = _callbackRefresh[(int)eventType];
        if (callbacks.LastIndexOf(ev) is >= 0 and var place)
            callbacks.RemoveAt(place);
    }

    public void ClearRefreshEvent()
    {
        foreach (var callbacks in _callbackRefresh)
            callbacks.Clear();
    }

    public void SetRefreshEvent(REFRESH_EVENT_TYPE eventType) => _isRefreshes[(int)eventType] = _isRefreshDirty = true;

    protected override void OnCreated()
    {
        LocalizeManager.Instance.Initialize();
        // A damaged file may have lost the device id as well: the account in it stays as it is.
        if (ConfigUtil.GetUdid() == 0)
            ConfigUtil.SetUdid(Random.Shared.Next(1, int.MaxValue));
        Uid = ConfigUtil.GetUid(GameOptionUtil.ServerType);
    }

    protected override void OnFrame()
    {
        if (!_isRefreshDirty)
            return;
        _isRefreshDirty = false;
        for (var type = 0; type < _isRefreshes.Length; type++)
        {
            if (!_isRefreshes[type])
                continue;
            // Windows open and close meanwhile.
            foreach (var callback in _callbackRefresh[type].ToArray())
                callback();
            _isRefreshes[type] = false;
        }
    }
}
