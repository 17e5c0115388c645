using System.Collections;

namespace Quellmoor.Game;

/// <summary>Runs the waiting code of everybody who has no component of its own; it goes on when scenes change.</summary>
public sealed partial class CoroutineManager : MonoSingleton<CoroutineManager>
{
    public static readonly Wait Waitforendofframe = Wait.EndOfFrame;

    private static readonly Dictionary<float, Wait> _waitforseconds = [];

    private readonly List<CoroutineItem> _coroutines = [];

    /// <summary>Waits so long, with one shared object for each duration.</summary>
    public static Wait Waitforseconds(float time)
    {
        if (!_waitforseconds.TryGetValue(time, out var wait))
            _waitforseconds[time] = wait = Wait.Seconds(time);
        return wait;
    }

    /// <summary>Runs a routine under a name. Unless it <paramref name="isMulti"/>, it replaces one that runs under that name.</summary>
    public void Play(string method, IEnumerator coroutine, bool isMulti)
    {
        if (string.IsNullOrEmpty(method))
            Log.Error("Not exist coroutine name");
        if (!isMulti)
            _coroutines.Find(item => item.IsPlay() && item.MethodName == method)?.Stop();
        if (_coroutines.Find(item => !item.IsPlay()) is { } free)
            free.Play(method, coroutine);
        else
            Create(method, coroutine);
    }

    public void Create(string method, IEnumerator coroutine)
    {
        var item = new SceneObject(nameof(CoroutineItem), Owner).Add<CoroutineItem>();
        item.Play(method, coroutine);
        _coroutines.Add(item);
    }

    public void StartCoroutine(Action? function, float time) => StartRoutine(After(Waitforseconds(time), function));

    public void StartCoroutine(Action? function, ConditionChecker condition) => StartRoutine(When(condition, function));

    public void Clear()
    {
        StopRoutines();
        foreach (var item in _coroutines)
        {
            item.Stop();
            item.Owner.Destroy();
        }
        _coroutines.Clear();
    }

    private static IEnumerator After(object first, Action? function)
    {
        yield return first;
        function?.Invoke();
    }

    private static IEnumerator When(ConditionChecker condition, Action? function)
    {
        while (!condition.IsCondition())
            yield return null;
        function?.Invoke();
    }
}

/// <summary>A place for one named routine at a time.</summary>
public sealed class CoroutineItem : Component
{
    private bool _isPlay;

    public string MethodName { get; private set; } = "";

    public void Play(string method, IEnumerator coroutine)
    {
        _isPlay = true;
        MethodName = method;
        StartRoutine(Run(coroutine));
    }

    public void Stop()
    {
        _isPlay = false;
        StopRoutines();
    }

    public bool IsPlay() => _isPlay;

    private IEnumerator Run(IEnumerator coroutine)
    {
        yield return coroutine;
        _isPlay = false;
    }
}

/// <summary>A condition that a routine asks again and again.</summary>
public sealed class ConditionChecker(ConditionChecker.Condition condition)
{
    public delegate bool Condition();

    public bool IsCondition() => condition();
}
