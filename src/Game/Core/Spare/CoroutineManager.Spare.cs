using System.Collections;

namespace Quellmoor.Game;

public sealed partial class CoroutineManager
{
    public static readonly Wait Waitforfixedupdate = Wait.FixedStep;

    public void Stop(string method)
    {
        foreach (var item in _coroutines)
        {
            if (item.MethodName == method)
                item.Stop();
        }
    }

    public void StartCoroutine(IEnumerator ienumerator, Action? function) => StartRoutine(After(ienumerator, function));

    /// <summary>Does nothing, so that nobody ends the routines of others by mistake; see <see cref="Clear"/>.</summary>
    public void StopAllCoroutines() { }
}
