/*
 * Sets the group's alpha from a curve at the current play time and stops once that time is past
 * the curve's end.
 */
namespace Quellmoor.Game;

/// <summary>Fades its group.</summary>
public sealed class CanvasGroupAlphaCurve : BaseCurveTimer
{
    private AnimationCurve curve = new();

    protected override void OnFrame()
    {
        if (!_isPlay)
            return;
        base.OnFrame();
        if (Owner.Get<CanvasGroup>() is { } group)
            group.Alpha = curve.Evaluate(_playTime);
        // A curve without keys stops in the first frame it plays.
        if (_playTime > curve.Duration || curve.Keys.Count == 0)
            Stop();
    }
}
