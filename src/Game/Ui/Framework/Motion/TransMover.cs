/*
 * Eases the world position towards a target, a step each frame, from MoveTo until the distance
 * falls below Arrived.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Brings its object to a place in the world and slows down before it arrives.</summary>
public sealed class TransMover : Component
{
    private const float Arrived = 0.01f;

    private bool _isPlay;
    private Vector3 _targetPos;
    private float _smoothTime;
    private Vector3 _velocity;

    public void MoveTo(Vector3 targetPos, float smoothTime)
    {
        _targetPos = targetPos;
        _smoothTime = smoothTime;
        // A new move starts from rest, without the speed of the last one.
        _velocity = Vector3.Zero;
        _isPlay = true;
    }

    protected override void OnFrame()
    {
        if (!_isPlay)
            return;
        var place = Owner.Transform;
        place.Position = Easing.Follow(place.Position, _targetPos, ref _velocity, _smoothTime, Clock.Delta);
        // There is no final jump onto the target, so the object may rest just under 0.01 away.
        _isPlay = Vector3.Distance(place.Position, _targetPos) >= Arrived;
    }
}
