/*
 * Sets all three axes of the scale to one curve's value, and stops after its duration if the curve
 * ends in Hold.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Grows and shrinks its object.</summary>
public sealed class TransCurveScaler : BaseCurveTimer
{
    public AnimationCurve scale = new();

    protected override void OnFrame()
    {
        if (!_isPlay)
            return;
        base.OnFrame();
        Owner.Transform.LocalScale = new Vector3(scale.Evaluate(_playTime));
        if (scale.End == CurveEnd.Hold && _playTime > scale.Duration)
            Stop();
    }
}
