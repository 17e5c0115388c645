/*
 * Pushes a touched item away from the player for ten ticks, easing out, then asks for the DRAIN
 * state. BeginState fixes the start point, direction and reach once, and UpdateState computes each
 * position from them, so a player who moves meanwhile does not bend the recoil.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A dropped item was touched: it recoils before it flies to the player.</summary>
public sealed class DropItemAcquireState : EntityState
{
    private const int RecoilTicks = 10;
    private const int RecoilDistance = 500;

    private Vector2 _startPosition;
    private Vector2 _targetVector;
    private int _deltaTick;
    private float _moveSpeedMax;

    public DropItemAcquireState() => _order = 3;

    public override void BeginState()
    {
        _deltaTick = 0;
        _startPosition = _entity.GetTransform().Position.ToVector2();
        var player = GM.GetClient()?.GetTransform().CenterPosition.ToVector2() ?? _startPosition;
        _targetVector = (_startPosition - player).ToUnitLength();
        // A recoil straight up or down is shortened by the factor IsomatricAngle; one that is
        // purely sideways keeps the full 500.
        _moveSpeedMax = (1 - GameUtil.IsomatricAngle * MathF.Abs(_targetVector.Y)) * RecoilDistance;
        _entity.RemoveBox2D();
    }

    public override void UpdateState()
    {
        _deltaTick++;
        var distance = Ease.OutQuad.Value(0, _moveSpeedMax, _deltaTick / (float)RecoilTicks);
        _entity.GetTransform().SetPosition(_startPosition + distance * _targetVector);
        if (_deltaTick >= RecoilTicks)
            After(1, static item => item.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.DRAIN, true));
    }
}
