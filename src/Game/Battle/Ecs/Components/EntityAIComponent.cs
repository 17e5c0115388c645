using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where the server or a story sends an actor.</summary>
public sealed class EntityAIComponent : EntityComponent
{
    /// <summary>When the last order was given that was followed; older ones are dropped.</summary>
    public int MoveTimeStamp;

    private ACTOR_STATE_TYPE aiState;
    private Point posMove;
    private Vector2 directionMove;

    public bool IsIdleState => aiState == ACTOR_STATE_TYPE.IDLE;

    public bool IsMoveState => aiState == ACTOR_STATE_TYPE.MOVE;

    /// <summary>The point to walk to; (0, 0) when it walks in a direction.</summary>
    public Point MovePosition => posMove;

    /// <summary>A direction of length one; zero when it walks to a point.</summary>
    public Vector2 MoveDirection => directionMove;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.EntityAI;

    public override void OnAdd()
    {
        Order(ACTOR_STATE_TYPE.IDLE, Point.Zero, Vector2.Zero);
        MoveTimeStamp = 0;
    }

    public void SetMoveTo(Point point) => Order(ACTOR_STATE_TYPE.MOVE, point, Vector2.Zero);

    public void SetMoveDirection(Vector2 direction) => Order(ACTOR_STATE_TYPE.MOVE, Point.Zero, direction.ToUnitLength());

    /// <summary>Stands still at once.</summary>
    public void Stop()
    {
        Order(ACTOR_STATE_TYPE.IDLE, Point.Zero, Vector2.Zero);
        GetEntity().ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        GetEntity().GetTransform().MovePhysics = Point.Zero;
    }

    private void Order(ACTOR_STATE_TYPE state, Point point, Vector2 direction)
    {
        aiState = state;
        posMove = point;
        directionMove = direction;
    }
}
