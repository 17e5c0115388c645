using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How a projectile flies.</summary>
public sealed class ProjectileMoveComponent : EntityComponent
{
    /// <summary>Where it looked when it began to fly.</summary>
    public DIRECTION_TYPE Direction;

    /// <summary>Ten-thousandths of a point a tick.</summary>
    public int SpeedRatio;

    /// <summary>What is left of a point after each tick, in ten-thousandths.</summary>
    public Point MoveDeltaRatio;

    /// <summary>A direction of length one; for a bouncing throw how fast it starts.</summary>
    public Vector2 MoveVector;

    public float MoveAngle;
    public PROJECTILE_MOVE_TYPE MoveType;
    public int MoveTick;

    /// <summary>Only for a bouncing throw.</summary>
    public float Gravity;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.ProjectileMove;

    public override void OnAdd()
    {
        Direction = DIRECTION_TYPE.RIGHT;
        SpeedRatio = 0;
        MoveDeltaRatio = Point.Zero;
        MoveVector = Vector2.Zero;
        MoveAngle = 0;
        MoveTick = 0;
    }

    public void SetMoveType(PROJECTILE_MOVE_TYPE type) => MoveType = type;

    public void SetMoveAngle(float angle) => MoveAngle = angle;

    public void SetDirection(DIRECTION_TYPE direction) => Direction = direction;

    public void SetSpeedRatio(int ratio) => SpeedRatio = ratio;

    public void SetMoveVector(Vector2 vector)
    {
        MoveVector = vector;
        MoveAngle = vector.ToAngle();
    }
}
