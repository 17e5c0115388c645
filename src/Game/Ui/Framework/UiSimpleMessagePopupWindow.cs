using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A line that grows in, stays until it is read and fades. A new one takes the place of the last.</summary>
public sealed class UiSimpleMessagePopupWindow : UiStaticPopupWindow<UiSimpleMessagePopupWindow>
{
    public const float DEFAULT_DURATION = 0.5f;

    private const float GrowSeconds = 0.2f;
    private const float FadeSeconds = 0.3f;

    /// <summary>
    /// For a width as large as the letters are high: two of most languages, one of those that say more in each. Some read slowly.
    /// </summary>
    private const float ReadingSeconds = 0.15f;

    private RichText _textMessage;
    private UiTransform _rectMessageGroup;
    private CanvasGroup _canvasMessageGroup;
    private Routine? _routine;

    public string Message => _textMessage.Text;

    public void SetMessage(string text, float duration)
    {
        StopRoutine(_routine);
        Tweens.Kill(_canvasMessageGroup);
        Tweens.Kill(_rectMessageGroup);
        _textMessage.Text = text;
        // On the shared runner it goes on while this object is hidden.
        _routine = CoroutineManager.Instance.StartRoutine(Show(Math.Max(duration, _textMessage.PreferredWidth / _textMessage.FontSize * ReadingSeconds)));
    }

    private IEnumerator Show(float duration)
    {
        _canvasMessageGroup.Alpha = 1;
        _rectMessageGroup.LocalScale = new Vector3(1, 0, 1);
        _rectMessageGroup.Scale(1, GrowSeconds);
        yield return Wait.Seconds(duration + GrowSeconds);
        _canvasMessageGroup.Fade(0, FadeSeconds);
        yield return CoroutineManager.Waitforseconds(FadeSeconds);
        _routine = null;
        Quit();
    }
}
