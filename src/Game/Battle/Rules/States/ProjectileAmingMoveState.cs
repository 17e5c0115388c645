namespace Quellmoor.Game;

/// <summary>A projectile flies straight at where its target was when it left.</summary>
public sealed class ProjectileAmingMoveState : ProjectileMoveState
{
    protected override void Aim(ProjectileMoveComponent move)
    {
        if (GM.FindEntity(_entity.GetProjectile()!.TargetGuid) is not { } target)
            return;
        var transform = _entity.GetTransform();
        var way = (target.GetTransform().Position - transform.Position).ToVector2().ToUnitLength();
        transform.Heading = GameUtil.VectorToAngle(way);
        move.SetMoveVector(way);
        move.SetMoveType(PROJECTILE_MOVE_TYPE.AMING);
    }
}
