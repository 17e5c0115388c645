namespace Quellmoor.Game;

/// <summary>This client's copy of the account. What changed is told to the windows once a frame, however often it changed.</summary>
public sealed partial class UserManager : MonoSingleton<UserManager>
{
    private readonly RefreshEvent[] _refreshEvents =
        [.. Enumerable.Range(0, (int)REFRESH_EVENT_TYPE.MAX).Select(static _ => new RefreshEvent())];

    private bool _isAnyDue;

    /// <summary>Who wants to hear of a kind of change, and whether there was one that was not told yet.</summary>
    private sealed class RefreshEvent
    {
        public List<Action> Callbacks { get; } = [];
        public bool IsDue { get; set; }
    }

    public void AddRefreshEvent(REFRESH_EVENT_TYPE eventType, Action ev) => CallbacksOf(eventType).Add(ev);

    /// <summary>Removes the one that was added last, when it is there twice.</summary>
    public void RemoveRefreshEvent(REFRESH_EVENT_TYPE eventType, Action ev)
    {
        if (CallbacksOf(eventType).LastIndexOf(ev) is >= 0 and var place)
            CallbacksOf(eventType).RemoveAt(place);
    }

    public void ClearRefreshEvent()
    {
        foreach (var refresh in _refreshEvents)
            refresh.Callbacks.Clear();
    }

    public void SetRefreshEvent(REFRESH_EVENT_TYPE eventType) => _refreshEvents[(int)eventType].IsDue = _isAnyDue = true;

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
        if (_isAnyDue)
            TellWindows();
        if (StatData.IsDirty && PlayerData is not null)
        {
            ApplyPlayerStat();
            ApplyCharacterStat();
            StatData.SetDirty(false);
        }
        GuildWarHandler.Update();   // last: it may tell others how strong the player is
    }

    private List<Action> CallbacksOf(REFRESH_EVENT_TYPE eventType) => _refreshEvents[(int)eventType].Callbacks;

    /// <summary>
    /// Tells what is due, in the order of the events. What a callback marks is told in the same pass if it comes later in that order, else in
    /// the next.
    /// </summary>
    private void TellWindows()
    {
        _isAnyDue = false;
        foreach (var refresh in _refreshEvents)
        {
            if (!refresh.IsDue)
                continue;
            // Windows open and close meanwhile.
            foreach (var callback in refresh.Callbacks.ToArray())
                Tell(callback);
            refresh.IsDue = false;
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
