namespace Quellmoor.Game;

/// <summary>A dropped item hops to its place and lies there for a while, until the player walks over it.</summary>
public sealed class DropItemIdleState : EntityState
{
    private const int EFFECT_TICK = 15;
    private const int EFFECT_HEIGHT = 500;
    private const int DECAY_TICK = 600;

    /// <summary>How near the player must come to take it, in points.</summary>
    private const float Radius = 30;

    /// <summary>Ticks until it lies where it shall, the wait before its hop included.</summary>
    private int _effectTick;

    private Point _initialPosition;
    private Point _targetPosition;
    private int _decayTick;

    public DropItemIdleState() => _order = 5;

    public override void BeginState()
    {
        _effectTick = 0;
        _decayTick = DECAY_TICK;
        if (_entity.GetDropItem() is not { } drop || drop.EffectTargetPosition == GameUtil.INVALID_POSITION)
            return;
        _effectTick = drop.EffectDelayTick + EFFECT_TICK;
        _initialPosition = _entity.GetTransform().Position;
        _targetPosition = drop.EffectTargetPosition;
    }

    public override void UpdateState()
    {
        if (_effectTick > 0 && --_effectTick < EFFECT_TICK)
        {
            var way = _effectTick / (float)EFFECT_TICK;
            _entity.GetTransform().SetPosition(
                Parabola.Move(_targetPosition.ToVector2(), _initialPosition.ToVector2(), EFFECT_HEIGHT, way));
        }
        if (_effectTick == 0 && _entity.GetBox2D() is null)
        {
            _entity.AddBox2D().AddCircleCollider(
                BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.DROP_ITEM, null, null, COLLIDER_TYPE.HIT, false, [FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC], Radius, 0, 0, false);
        }
        // Nothing is lost: what nobody took is taken.
        if (--_decayTick <= 0)
            After(1, static item => item.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.DEATH, true));
    }
}
