namespace Quellmoor.Game;

/// <summary>This client's copy of the account. What changed is told to the windows once a frame, however often it changed.</summary>
public sealed partial class UserManager : MonoSingleton<UserManager>
{
    private readonly List<Action>[] _callbackRefresh = [.. Enumerable.Range(0, (int)REFRESH_EVENT_TYPE.MAX).Select(_ => new List<Action>())];

    /// <summary>Which events are due.</summary>
    private readonly bool[] _isRefreshes = new bool[(int)REFRESH_EVENT_TYPE.MAX];

    /// <summary>Any event is due.</summary>
    private bool _isRefreshDirty;

    public void AddRefreshEvent(REFRESH_EVENT_TYPE eventType, Action ev) => _callbackRefresh[(int)eventType].Add(ev);

    /// <summary>Removes the one that was added last, when it is there twice.</summary>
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
        if (_isRefreshDirty)
            TellWindows();
        if (StatData.IsDirty && PlayerData is not null)
        {
            ApplyPlayerStat();
            ApplyCharacterStat();
            StatData.SetDirty(false);
        }
        GuildWarHandler.Update();   // last: it may tell others how strong the player is
    }

    /// <summary>
    /// Tells what is due, in the order of the events. What a callback marks is told in the same pass if it comes later in that order, else in
    /// the next.
    /// </summary>
    private void TellWindows()
    {
        _isRefreshDirty = false;
        foreach (var (type, callbacks) in _callbackRefresh.Index())
        {
            if (!_isRefreshes[type])
                continue;
            // Windows open and close meanwhile.
            foreach (var callback in callbacks.ToArray())
                Tell(callback);
            _isRefreshes[type] = false;
        }
    }

    /// <summary>Calls back. A window that fails must not keep the others from hearing.</summary>
    private static void Tell(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
