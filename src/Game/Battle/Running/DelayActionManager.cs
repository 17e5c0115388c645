namespace Quellmoor.Game;

/// <summary>Something to be done some ticks later, for an entity or for nobody.</summary>
public sealed partial class DelayAction : IPoolInstance
{
    private Action? _action;
    private Action<Entity>? _entityAction;
    private int _startTime;
    private int _delayTime;
    private uint _actorGUID;

    public void Init(Action? action, Action<Entity>? entityAction, int startTime, int delayTime, uint actorGUID)
    {
        _action = action;
        _entityAction = entityAction;
        _startTime = startTime;
        _delayTime = delayTime;
        _actorGUID = actorGUID;
    }

    /// <summary>Does it, unless its entity is gone.</summary>
    public void ExecuteAction()
    {
        var entity = _actorGUID == GameUtil.EmptyGuid ? null : GM.FindEntity(_actorGUID);
        if (entity is not null)
            _entityAction?.Invoke(entity);
        if (entity is not null || _actorGUID == GameUtil.EmptyGuid)
            _action?.Invoke();
    }

    public int GetActionTime() => _startTime + _delayTime;
}

/// <summary>
/// Does things some ticks of the battle later, at the start of a tick. Whoever asks keeps no pooled object in its action: by then it may
/// belong to somebody else.
/// </summary>
public sealed partial class DelayActionManager : MonoSingleton<DelayActionManager>
{
    private readonly List<DelayAction> _actions = [];
    private readonly Queue<DelayAction> _executeActions = [];
    private int _currentTick;

    public DelayAction AddDelayAction(Action action, int delayTick, uint actorGUID) => Add(action, null, delayTick, actorGUID);

    /// <summary>Does something some ticks later with an entity, if that is still there. An action that keeps nothing costs no memory.</summary>
    public DelayAction AddDelayAction(Action<Entity> action, int delayTick, uint actorGUID) => Add(null, action, delayTick, actorGUID);

    public DelayAction AddDelayAction(Action action, float delaySecond, uint actorGUID) =>
        AddDelayAction(action, TickController.SecondToTick(delaySecond), actorGUID);

    /// <summary>Does all that is due: once a tick, before anything else. What is asked for meanwhile waits for the next tick.</summary>
    public void Execute()
    {
        _currentTick++;
        var left = 0;
        for (var i = 0; i < _actions.Count; i++)
        {
            if (_actions[i].GetActionTime() <= _currentTick)
                _executeActions.Enqueue(_actions[i]);
            else
                _actions[left++] = _actions[i];
        }
        _actions.RemoveRange(left, _actions.Count - left);
        while (_executeActions.TryDequeue(out var action))
        {
            try
            {
                action.ExecuteAction();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
            Release(action);
        }
    }

    /// <summary>Lets a new battle count from 0.</summary>
    public void Initialize()
    {
        Clear();
        _currentTick = 0;
    }

    /// <summary>Forgets everything, also what is due in this very tick: an action may end the battle.</summary>
    public void Clear()
    {
        foreach (var action in _actions)
            Release(action);
        _actions.Clear();
        while (_executeActions.TryDequeue(out var action))
            Release(action);
    }

    private DelayAction Add(Action? action, Action<Entity>? entityAction, int delayTick, uint actorGUID)
    {
        var delayed = InstancePoolManager.Instance.AddInstance<DelayAction>();
        delayed.Init(action, entityAction, _currentTick, delayTick, actorGUID);
        _actions.Add(delayed);
        return delayed;
    }

    private static void Release(DelayAction action)
    {
        action.Init(null, null, 0, 0, GameUtil.EmptyGuid);
        InstancePoolManager.Instance.RemoveInstance(action);
    }
}
