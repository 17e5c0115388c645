namespace Quellmoor.Game;

/// <summary>What somebody wants to be told of: each thing once, however often it is asked for, and all until the same end.</summary>
public sealed class Subscriptions
{
    private readonly Dictionary<(object News, Delegate Callback), Action> _ends = [];

    /// <summary>Calls back when that changes in the account, at most once a frame.</summary>
    public void Add(REFRESH_EVENT_TYPE change, Action callback)
    {
        Renew(change, callback, () =>
        {
            if (!UserManager.IsNull())
                UserManager.Instance.RemoveRefreshEvent(change, callback);
        });
        UserManager.Instance.AddRefreshEvent(change, callback);
    }

    /// <summary>Calls back as soon as that happens in the battle.</summary>
    public void Add<T>(NotifyCallback<T> callback) where T : GameEvent<T>, new()
    {
        Renew(typeof(T), callback, () =>
        {
            if (!GameEventManager.IsNull())
                GameEventManager.Instance.RemoveObserver(callback);
        });
        GameEventManager.Instance.AddObserver(callback);
    }

    /// <summary>Calls back as soon as all that the account holds was loaded anew, such as after a lost connection.</summary>
    public void AddLoaded(Action callback)
    {
        Renew(nameof(OnlineManager.AccountLoaded), callback, () =>
        {
            if (!OnlineManager.IsNull())
                OnlineManager.Instance.AccountLoaded -= callback;
        });
        OnlineManager.Instance.AccountLoaded += callback;
    }

    public void End()
    {
        foreach (var end in _ends.Values)
            end();
        _ends.Clear();
    }

    /// <summary>Ends the last subscription of that kind first: the managers may be others by now.</summary>
    private void Renew(object news, Delegate callback, Action end)
    {
        if (_ends.TryGetValue((news, callback), out var former))
            former();
        _ends[(news, callback)] = end;
    }
}
