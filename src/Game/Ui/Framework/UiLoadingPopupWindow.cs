using System.Collections;

namespace Quellmoor.Game;

/// <summary>A curtain over the whole screen while one scene goes and the next is built.</summary>
public sealed class UiLoadingPopupWindow : UiStaticPopupWindow<UiLoadingPopupWindow>
{
    private const float FadeSeconds = 0.3f;

    private CanvasGroup _groupBody;
    private Routine? _effectCoroutine;

    /// <summary>Covers the screen.</summary>
    public static void PlayBeginLoading()
    {
        if (IsOpened || Instance is not { } curtain)
            return;
        curtain.Open();
        curtain._groupBody.Alpha = 0;
        curtain._groupBody.Fade(1, FadeSeconds);
    }

    /// <summary>Uncovers it after so many seconds.</summary>
    public static void PlayEndLoading(float delay)
    {
        if (IsOpened && Instance is { _effectCoroutine: null } curtain)
            curtain._effectCoroutine = CoroutineManager.Instance.StartRoutine(curtain.End(delay));
    }

    private IEnumerator End(float delay)
    {
        yield return Wait.Seconds(delay);
        Tweens.Kill(_groupBody);
        _groupBody.Fade(0, FadeSeconds);
        yield return CoroutineManager.Waitforseconds(FadeSeconds);
        _effectCoroutine = null;
        Quit();
    }
}
