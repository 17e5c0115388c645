/*
 * Flies a projectile by setting up and adjusting its ProjectileMoveComponent. BeginState builds
 * the component from the table row if there is none, lets a subclass correct the aim, then loads
 * the row's two scripts; this order matters, as Aim and InitializeScripts both need the component.
 * UpdateState runs both scripts against _scriptTick and counts it up afterwards, so entries for
 * tick 0 run on the first update. EndState removes the trail effect that SetMove created.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A projectile flies. On its way it may change its speed and heading, and do things that its row says.</summary>
public class ProjectileMoveState : ActorMoveState
{
    /// <summary>How far ahead something aims that is sent out in flight, in points.</summary>
    private const int AimDistance = 20;

    /// <summary>
    /// These lists are filled from the row on each entry, and entries are taken out as soon as they
    /// are done.
    /// </summary>
    private readonly List<SkillNode> _passiveEffectNodes = [];
    private readonly List<ProjectileScript> _projectileScripts = [];
    private uint _trailEffectGroupGuid;
    private int _scriptTick;

    // From where the present change began.
    private int _scriptSpeedRatio;
    private float _scriptAngle;

    private ProjectileTable.ProjectileData Row => _entity.GetProjectile()!.ProjectileTableData;

    public override string GetAnimationName() => Row.idle_animation_name.IsNotEmpty() ? Dice.Views.Pick(Row.idle_animation_name) : "";

    public override void PlayAnimation() => Skeleton?.PlayAnimation(GetAnimationName(), true);

    public override void BeginState()
    {
        _trailEffectGroupGuid = GameUtil.EmptyGuid;
        if (_entity.GetProjectileMove() is null)
            SetMove();
        // Comes after SetMove, so the vector and move type that a subclass sets here win over
        // those of the row.
        Aim(_entity.GetProjectileMove()!);
        PlayAnimation();
        InitializeScripts();
    }

    public override void UpdateState()
    {
        UpdatePassiveScript();
        UpdateProjectileScript();
        _scriptTick++;
    }

    public override void EndState()
    {
        if (_trailEffectGroupGuid != GameUtil.EmptyGuid)
            GM.GetContexts().VisualEffect.DestroyVisualEffect(_trailEffectGroupGuid);
        _trailEffectGroupGuid = GameUtil.EmptyGuid;
    }

    /// <summary>Turns to the target for the last time before it flies.</summary>
    protected virtual void Aim(ProjectileMoveComponent move) { }

    private void SetMove()
    {
        var row = Row;
        var transform = _entity.GetTransform();
        var move = _entity.AddProjectileMove();
        move.SetDirection(transform.Direction);
        move.SetSpeedRatio(row.move_speed_ratio);
        // A missing render component counts as hidden, since null does not equal false.
        if (_entity.GetRender()?.IsHiddenEffect == false && row.create_visual_effect != 0
            && GM.GetContexts().VisualEffect.CreateEffectItemEntity(
                row.create_visual_effect, _entity.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio) is { } trail)
            _trailEffectGroupGuid = trail.Guid;
        var heading = transform.Heading;
        move.SetMoveVector(GameUtil.AngleToVector(heading));
        move.SetMoveType(row.move_type);
        switch (row.move_type)
        {
            case PROJECTILE_MOVE_TYPE.HOMING or PROJECTILE_MOVE_TYPE.HOMING_TARGET or PROJECTILE_MOVE_TYPE.HOMING_SEARCH:
                var side = Dice.Rules.Next(0, 2) == 1 ? 1 : -1;
                // Leaves to a random side of the heading, by height in degrees: heading 90 and
                // height 30 give 120 or 60.
                move.SetMoveVector(GameUtil.AngleToVector(heading + side * row.height));
                break;
            case PROJECTILE_MOVE_TYPE.SPIRAL or PROJECTILE_MOVE_TYPE.SPIRAL_2:
                move.SetMoveAngle(transform.Angle);
                break;
            case PROJECTILE_MOVE_TYPE.PARABOLA when row.collider_radius >= 1:
                Throw(move, row);
                break;
            case PROJECTILE_MOVE_TYPE.LINEAR_ANGLE:
                // Here height is the angle of a fixed line, flown in the sense nearer to the
                // heading. With height 30 and heading 200 the turn is 170, so it flies at 210.
                var turn = MathF.Abs(row.height - heading) % 360;
                var fixedHeading = row.height + (turn is > 90 and < 270 ? 180 : 0);
                move.SetMoveVector(GameUtil.AngleToVector(fixedHeading));
                transform.Heading = fixedHeading;
                break;
        }
    }

    /// <summary>Throws it in an arc; what could never rise to its end flies straight.</summary>
    private void Throw(ProjectileMoveComponent move, ProjectileTable.ProjectileData row)
    {
        var projectile = _entity.GetProjectile()!;
        var way = (projectile.EndPosition - projectile.StartPosition).ToVector2();
        var speed = row.move_speed_ratio * GameUtil.RatioToValue;
        // Gravity and rise are chosen so that the arc peaks at height. Height 100 and speed 10
        // give gravity 2 and rise 20: the top comes after 10 ticks, and an end level with the
        // start after 20.
        var gravity = 2 * row.height / (speed * speed);
        var rise = MathF.Sqrt(2 * gravity * row.height);
        // The later root of way.Y = rise * t - gravity * t * t / 2, which is the moment it comes
        // down on the end point.
        var ticks = (2 * rise + MathF.Sqrt(4 * rise * rise - 8 * gravity * way.Y)) / (2 * gravity);
        // An end above the peak puts a negative number under the root, and a height of 0 divides
        // zero by zero; both give NaN. The test is negated because NaN fails every comparison, so
        // ticks <= 0 would let it through.
        if (!(ticks > 0 && float.IsFinite(ticks)))
        {
            move.SetMoveType(PROJECTILE_MOVE_TYPE.LINEAR);
            return;
        }
        // The sideways way is spread evenly over the flight; only the vertical part is subject to
        // gravity.
        move.SetMoveVector(new Vector2(way.X / ticks, rise));
        move.Gravity = gravity;
    }

    private void InitializeScripts()
    {
        _scriptTick = 0;
        _passiveEffectNodes.CopyFrom(Row.passive_script.GetRootNode().ChildNodes);
        _projectileScripts.CopyFrom(Row.projectile_script);
        var move = _entity.GetProjectileMove()!;
        _scriptSpeedRatio = move.SpeedRatio;
        _scriptAngle = move.MoveAngle;
    }

    private void UpdatePassiveScript()
    {
        for (var i = 0; i < _passiveEffectNodes.Count; i++)
        {
            var node = _passiveEffectNodes[i];
            // A node fires on the one tick that its delay converts to, not on later ones.
            if (TickController.SecondRatioToTick(node.DelayTimeRatio) != _scriptTick)
                continue;
            // Stepping back keeps the node that slides into this place from being skipped.
            _passiveEffectNodes.RemoveAt(i--);
            var ahead = (GameUtil.AngleToVector(_entity.GetProjectileMove()!.MoveAngle) * AimDistance).ToInt();
            GameUtil.NotifyEffect(_entity, node, GameUtil.EmptyGuid, _entity.GetTransform().Position + ahead);
        }
    }

    private void UpdateProjectileScript()
    {
        var move = _entity.GetProjectileMove()!;
        for (var i = 0; i < _projectileScripts.Count; i++)
        {
            var script = _projectileScripts[i];
            var isSpeed = script.Type == PROJECTILE_SCRIPT_TYPE.SPEED;
            var value = 0f;
            var isEnd = false;
            // A speed script is given its base and yields the new ratio itself; the others start
            // from 0 and yield a turn that is added to _scriptAngle. False leaves the motion as it
            // is for this tick.
            if (!script.GetValue(_scriptTick, isSpeed ? _scriptSpeedRatio : 0, ref value, ref isEnd))
                continue;
            if (isSpeed)
            {
                move.SetSpeedRatio((int)value);
            }
            else
            {
                move.SetMoveVector(GameUtil.AngleToVector(_scriptAngle + value));
                _entity.GetTransform().Angle = _scriptAngle + value;
            }
            if (!isEnd)
                continue;
            // The end of one change is the base of the next: from an angle of 90, a turn that ends
            // at 45 lets later ones start from 135.
            if (isSpeed)
                _scriptSpeedRatio = move.SpeedRatio;
            else
                _scriptAngle += value;
            _projectileScripts.RemoveAt(i--);
        }
    }
}
