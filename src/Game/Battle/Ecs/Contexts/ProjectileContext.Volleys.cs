/*
 * Turns one effect into a series of shots and spreads them over time. The four public methods put
 * their arguments into a Shot and differ in where it goes: one point or random ones, a target, a
 * circle, or straight ahead. CreateProjectiles and CreateEvenProjectiles settle the aim at once
 * and go through Fire, which shoots immediately when there is no delay. The other two go through
 * After for each shot and settle the aim only when it is due, so they follow what has happened
 * since. CreateProjectile makes the projectile in the end.
 */
namespace Quellmoor.Game;

/// <summary>Several shots of one effect, one after the other. Delays are in ten-thousandths of a second.</summary>
public sealed partial class ProjectileContext
{
    /// <summary>How far somebody without a target aims, in world units.</summary>
    private const int AimDistance = 10;

    private const float FirstAngle = 90;
    private const float FullTurn = 360;

    /// <summary>Shoots all at one point, or each at a random one.</summary>
    public void CreateProjectiles(
        int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio,
        EFFECT_ACTIVE_OPTION_TYPE optionType)
    {
        // Random points and the aim without a target start from the shooter, so without it there
        // is no volley.
        if (GM.FindEntity(parentGuid) is not { } shooter)
            return;
        var shot = new Shot(projectileId, parentGuid, targetGuid, targetPosition, level, skillGuid);
        if (optionType == EFFECT_ACTIVE_OPTION_TYPE.RANDOM)
        {
            if (TableManager.Instance.ProjectileTableData.FindData(projectileId) is not { } row)
                return;
            // Every point is drawn now, from where the shooter stands at this moment, even for
            // shots that fly later. Without a delay all of them still fly, since each goes
            // elsewhere.
            for (var i = 0; i < count; i++)
                Fire(shot with { TargetPosition = shooter.GetTransform().Position + DrawOffset(row) }, i, delayRatio);
            return;
        }
        // A valid position is enough even if the target is gone. Only when both are missing does
        // the shooter's attack direction decide, and without an attack component nothing is shot.
        if (GM.FindEntity(targetGuid) is null && targetPosition == GameUtil.INVALID_POSITION)
        {
            if (shooter.GetAttack() is not { } attack)
                return;
            shot = shot with { TargetPosition = shooter.GetTransform().CenterPosition + (attack.AttackVector * AimDistance).ToPoint() };
        }
        // Those that would all fly together are one.
        for (var i = 0; i < (delayRatio < 1 ? 1 : count); i++)
            Fire(shot, i, delayRatio);
    }

    /// <summary>Shoots each at the target or, when that is dead by then, at the nearest enemy.</summary>
    public void CreateTargetProjectiles(
        int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio,
        EFFECT_ACTIVE_OPTION_TYPE optionType)
    {
        var shot = new Shot(projectileId, parentGuid, targetGuid, targetPosition, level, skillGuid);
        // Even the first shot goes through the delay queue, with a delay of 0. The lambda looks
        // for the target when it runs.
        for (var i = 0; i < count; i++)
            After(i, delayRatio, parentGuid, () => CreateTargetProjectile(shot));
    }

    /// <summary>Shoots in all directions, evenly spread.</summary>
    public void CreateEvenProjectiles(
        int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio,
        EFFECT_ACTIVE_OPTION_TYPE optionType, bool isReverse)
    {
        // A random start is drawn once for the whole volley, so the spacing stays even.
        var first = optionType == EFFECT_ACTIVE_OPTION_TYPE.RANDOM ? Dice.Rules.Next(0, FullTurn) : FirstAngle;
        // The given position is not passed on: the angle is what tells these shots apart.
        var shot = new Shot(projectileId, parentGuid, targetGuid, GameUtil.INVALID_POSITION, level, skillGuid);
        for (var i = 0; i < count; i++)
        {
            // The division is in floating point, so 7 shots are spread evenly too. With 4 shots
            // the angles are 90, 180, 270 and 360; reversed they are 90, 0, -90 and -180. With a
            // count of 0 the loop never gets here.
            var turn = FullTurn / count * i;
            Fire(shot, i, delayRatio, first + (isReverse ? -turn : turn));
        }
    }

    /// <summary>Shoots straight ahead, from before the shooter at the height of its target.</summary>
    public void CreateOffsetProjectiles(
        int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio,
        EFFECT_ACTIVE_OPTION_TYPE optionType)
    {
        var shot = new Shot(projectileId, parentGuid, targetGuid, targetPosition, level, skillGuid);
        for (var i = 0; i < count; i++)
            After(i, delayRatio, parentGuid, () => CreateOffsetProjectile(shot));
    }

    private void CreateTargetProjectile(Shot shot)
    {
        // Also true when no target was given at all. Changes to shot below stay in this call, so
        // each shot of the volley starts again from the first target.
        if (GM.FindEntity(shot.TargetGuid)?.GetInfo().IsAlive != true)
        {
            if (GM.FindEntity(shot.ParentGuid) is not { } shooter)
                return;
            // Forgets the dead target and its place, in case no enemy is found below. A position
            // given without any target is kept.
            if (shot.TargetGuid != GameUtil.EmptyGuid)
                shot = shot with { TargetGuid = GameUtil.EmptyGuid, TargetPosition = GameUtil.INVALID_POSITION };
            if (FindNearestEnemies(shooter) is [var nearest, ..])
                shot = shot with { TargetGuid = nearest.Guid, TargetPosition = nearest.GetTransform().CenterPosition };
        }
        CreateProjectile(shot, 0, true);
    }

    /// <summary>
    /// Reads shooter, direction and heights when the shot is due, so a volley follows a shooter who
    /// moves or turns. It is dropped when the shooter or the table row is missing.
    /// </summary>
    private void CreateOffsetProjectile(Shot shot)
    {
        if (GM.FindEntity(shot.ParentGuid) is not { } shooter
            || TableManager.Instance.ProjectileTableData.FindData(shot.ProjectileId) is not { } row)
            return;
        var transform = shooter.GetTransform();
        var height = transform.Position.Y;
        // Without a given target the shooter needs a battle target, or nothing is shot. The height
        // then comes from the nearest enemy, or from the shooter's own position if none is found.
        if (shot.TargetGuid == GameUtil.EmptyGuid)
        {
            if (FindBattleTarget(shooter) is null)
                return;
            if (FindNearestEnemies(shooter) is [var nearest, ..])
                height = nearest.GetTransform().CenterPosition.Y;
        }
        else if (GM.FindEntity(shot.TargetGuid) is { } target)
        {
            height = target.GetTransform().CenterPosition.Y;
        }
        else
        {
            // A target was given but no longer exists, so this shot is left out instead of seeking
            // another.
            return;
        }
        var ahead = transform.Direction == DIRECTION_TYPE.RIGHT ? 1 : -1;
        // With the shooter at X 400 looking left, min_distance 50 and max_distance 600, the start
        // is 350 and the end -250. The far distance counts from the start, not from the shooter.
        var start = new Point(transform.Position.X + ahead * row.min_distance, height);
        if (CreateProjectile(shot with { TargetGuid = GameUtil.EmptyGuid, TargetPosition = start }, 0, true) is not { } entity)
            return;
        // Path, place, direction and angle are set again after the creation, so that the shot
        // flies level from start whatever CreateProjectile worked out.
        entity.GetProjectile()!.SetTargetPosition(start, start + new Point(ahead * row.max_distance, 0), true);
        entity.GetTransform().Initialize(start);
        entity.GetTransform().Direction = transform.Direction;
        entity.GetTransform().Angle = 0;
    }

    /// <summary>Draws how far a shot goes astray: throws to the left or right, others to any side.</summary>
    private static Point DrawOffset(ProjectileTable.ProjectileData row)
    {
        // The distance is drawn without a sign, which follows separately. With 50 to 200, a throw
        // may land 120 to the left at the same height; other shots draw such a distance for X and
        // for Y.
        var x = GameUtil.RandomRangeEfficient(row.min_distance, row.max_distance);
        if (row.move_type == PROJECTILE_MOVE_TYPE.PARABOLA)
            return new Point(DrawSign() * x, 0);
        var y = GameUtil.RandomRangeEfficient(row.min_distance, row.max_distance);
        return new Point(DrawSign() * x, DrawSign() * y);

        static int DrawSign() => Dice.Rules.Next(0, 2) == 1 ? -1 : 1;
    }

    private void Fire(Shot shot, int index, int delayRatio, float angle = 0)
    {
        // Without a delay the projectile is made before this returns; otherwise it waits in the
        // queue.
        if (delayRatio < 1)
            CreateProjectile(shot, angle, true);
        else
            FireLater(shot, index, delayRatio, angle);
    }

    /// <summary>
    /// A method of its own, so that Fire needs no closure for shots without a delay.
    /// </summary>
    private void FireLater(Shot shot, int index, int delayRatio, float angle) =>
        After(index, delayRatio, shot.ParentGuid, () => CreateProjectile(shot, angle, true));

    /// <summary>
    /// The delay is turned into ticks first and then multiplied, so the gaps are equal. With 5000
    /// the shots 0, 1 and 2 come after nothing, half a second and a whole one. The action is queued
    /// under the shooter's guid.
    /// </summary>
    private static void After(int index, int delayRatio, uint shooterGuid, Action action) =>
        DelayActionManager.Instance.AddDelayAction(action, index * TickController.SecondRatioToTick(delayRatio), shooterGuid);
}
