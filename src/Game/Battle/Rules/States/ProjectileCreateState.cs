/*
 * Holds a projectile back for its fire delay while Turn swings the heading toward the target, then
 * asks for MOVE.
 */
namespace Quellmoor.Game;

/// <summary>A projectile turns to its target before it flies.</summary>
public sealed class ProjectileCreateState : EntityState
{
    /// <summary>How far it can turn, in degrees a tick.</summary>
    private const float MostTurn = 30;

    private const float FullTurn = 360;

    private int _deltaTick;
    private bool _isEndAming;

    public ProjectileCreateState() => _order = 0;

    public override void BeginState()
    {
        var names = _entity.GetProjectile()!.ProjectileTableData.idle_animation_name;
        Skeleton?.PlayAnimation(names.IsNotEmpty() ? Dice.Views.Pick(names) : "", true);
        _deltaTick = 0;
        _isEndAming = false;
    }

    public override void UpdateState()
    {
        var projectile = _entity.GetProjectile()!;
        var target = GM.FindEntity(projectile.TargetGuid);
        // The counter is compared before it grows, so a delay of 0 leaves on the first update. A
        // target that is gone ends the wait early.
        if (_deltaTick++ >= projectile.FireDelayTick || target is null)
            After(1, static entity => entity.GetState().ChangeState((int)PROJECTILE_STATE_TYPE.MOVE, true));
        if (target is not null && !_isEndAming)
            Turn(target);
    }

    private void Turn(Entity target)
    {
        var transform = _entity.GetTransform();
        var heading = (transform.Heading + FullTurn) % FullTurn;
        var way = GameUtil.VectorToAngle(target.GetTransform().Position - transform.Position);
        // The remainder picks the shorter way round: from 350 to 10 the difference of -340 becomes
        // 20, and 350 + 20 + 360 wraps to 10.
        var turned = (heading + Math.Clamp(MathF.IEEERemainder(way - heading, FullTurn), -MostTurn, MostTurn) + FullTurn) % FullTurn;
        // Whole degrees are compared: once a turn no longer changes them, aiming is over for this
        // stay, even if the target moves afterwards.
        _isEndAming = (int)turned == (int)heading;
        transform.IsTranslate = true;
        transform.Heading = turned;
    }
}
