/*
 * Adds the sampled x and y curves to a position that Play captures, and stops once both have run
 * out.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Slides its object away from where it stood when it began.</summary>
public sealed class TransCurveMover : BaseCurveTimer
{
    private AnimationCurve x = new();
    private AnimationCurve y = new();
    private Vector3 _baseLocalPos;

    public override void Play()
    {
        // Playing again in mid-motion keeps the old base; otherwise the present offset would be
        // added twice.
        if (!_isPlay)
            _baseLocalPos = Owner.Transform.LocalPosition;
        base.Play();
    }

    protected override void OnFrame()
    {
        if (!_isPlay)
            return;
        base.OnFrame();
        Owner.Transform.LocalPosition = _baseLocalPos + new Vector3(x.Evaluate(_playTime), y.Evaluate(_playTime), 0);
        if (x.End == CurveEnd.Hold && y.End == CurveEnd.Hold && _playTime > Math.Max(x.Duration, y.Duration))
            Stop();
    }
}
