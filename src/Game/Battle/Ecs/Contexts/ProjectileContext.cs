/*
 * Turns a shot into a living projectile entity and keeps it listed until it is destroyed.
 * CreateProjectile looks up shooter and table row, takes a figure from the pool, then adds
 * components step by step, several of which read what an earlier step set. A root shot ends in
 * CreateFan, which calls CreateProjectile again for its companions. _projectiles and _budget go
 * together: a projectile enters both when created and must leave both through DestroyProjectile.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys projectiles.</summary>
public sealed partial class ProjectileContext(EcsContexts contexts) : SkillObjectContext(contexts)
{
    /// <summary>
    /// Used when the master's type is ACTOR_MONSTER; another master, or none, gets the wider list
    /// below.
    /// </summary>
    private static readonly FIXTURE_CATEGORY_TYPE[] monsterTargets = [FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC];

    private static readonly FIXTURE_CATEGORY_TYPE[] targets =
    [
        FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
        FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_DYNAMIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC,
    ];

    private readonly List<Entity> _projectiles = [];
    private readonly RenderBudget _budget = new(GameUtil.PROJECTILE_FULL_MAX, GameUtil.PROJECTILE_HALF_MAX);

    public void DestroyProjectile(uint guid)
    {
        if (GM.FindEntity(guid) is { } projectile)
            DestroyProjectile(projectile);
        else
            Log.Info($"NOT EXIST PROJECTILE : {guid}");
    }

    public void DestroyProjectile(Entity projectile)
    {
        // Must come before Destroy: the budget reads from the render whether it was shown, and
        // lowers its count only then.
        if (projectile.GetRender() is { } render)
            _budget.Remove(render);
        Destroy(projectile, _projectiles, GameObjectPoolIds.Projectile);
    }

    public override void Clear()
    {
        for (var i = _projectiles.Count - 1; i >= 0; i--)
            DestroyProjectile(_projectiles[i]);
    }

    private Entity? CreateProjectile(in Shot shot, float targetAngle, bool isRoot)
    {
        if (GM.FindEntity(shot.ParentGuid) is not { } shooter
            || TableManager.Instance.ProjectileTableData.FindData(shot.ProjectileId) is not { } row)
            return null;
        // The figure is fetched before the entity is made, so a failed spawn leaves no half-built
        // entity behind.
        if (GameObjectPoolManager.Instance.SpawnProjectilePrefab(row.prefab_name) is not { } figure)
        {
            Log.Warning($"CreateProjectile() Failed. {row.prefab_name}");
            return null;
        }
        var entity = NewSkillObject(
            ENTITY_TYPE.PROJECTILE, row.idx, row.prefab_name, shooter, shot.Level, shot.SkillGuid, row.is_import_atk == YES_NO_TYPE.YES);
        var master = GameUtil.FindMasterEntity(entity);
        // Starting from Ratio, this yields Ratio plus the bonus, which is a size factor. With a
        // bonus of half Ratio, a collider_radius of 40 becomes a radius of 60; fractions are cut
        // off.
        var range = AddBonus(GameUtil.Ratio, master, ABILITY_TYPE.ADD_RANGE_RATIO, row.idx);
        var radius = (int)(range * row.collider_radius / GameUtil.Ratio);
        var start = FindFirePoint(shooter, row);
        var transform = entity.AddTransform();
        if (row.prefab_scale == YES_NO_TYPE.YES)
            transform.Scale = new Vector2(radius >= 1 ? radius * GameUtil.PixelToUnit : range * GameUtil.RatioToValue);
        if (row.apply_direction == YES_NO_TYPE.YES)
            transform.Direction = shooter.GetTransform().Direction;
        // Aim comes first because the side offset lies across its angle. That offset moves only
        // the starting place, not the angle.
        var (end, angle) = Aim(shot, row, shooter, start, targetAngle);
        transform.Initialize(start + DrawSideOffset(row, angle));
        transform.Lift = StageBg.FlightHeight;
        transform.Angle = transform.Direction == DIRECTION_TYPE.LEFT ? Mirror(angle) : angle;

        var duration = AddBonus(row.duration_ratio, master, ABILITY_TYPE.ADD_DURATION_RATIO, row.idx);
        if (duration > 0)
            entity.AddLifeTime().SetDurationRatio((int)duration);
        var projectile = AddProjectile(entity, row, shot.TargetGuid);
        if (FliesToPoint(row.move_type))
            projectile.SetTargetPosition(start, end, radius < 1);
        AddBody(entity, radius, master?.GetInfo().EntityType == ENTITY_TYPE.ACTOR_MONSTER ? monsterTargets : targets);
        var skeleton = AddSpine(entity, figure);
        var render = AddRender(entity, figure);
        // Decides whether the projectile is seen. The landing mark below reads the result, so a
        // hidden projectile gets no mark.
        _budget.Add(render, true);
        render.IsApplyAngle = row.apply_angle != YES_NO_TYPE.NO;
        skeleton?.Flies = render.IsApplyAngle;
        SetState(entity, row.move_type);
        entity.AddAppear().SetScale(transform.Scale);
        _projectiles.Add(entity);
        // When the end is INVALID_POSITION, the effect is placed at the projectile itself, which
        // is its parent here.
        if (!render.IsHiddenEffect && row.target_visual_effect != 0
            && _contexts.VisualEffect.CreateEffectItemEntity(row.target_visual_effect, entity.Guid, end, GameUtil.Ratio) is { } mark)
            projectile.TargetVisualEffectGuid = mark.Guid;
        if (isRoot)
            CreateFan(shot, row, master, transform.Angle);
        return entity;
    }

    private static ProjectileComponent AddProjectile(Entity entity, ProjectileTable.ProjectileData row, uint targetGuid)
    {
        var projectile = entity.AddProjectile();
        projectile.MaxActionCount = row.action_count;
        projectile.ProjectileTableData = row;
        projectile.SetTargetGuid(targetGuid);
        return projectile;
    }

    private static void AddBody(Entity entity, int radius, FIXTURE_CATEGORY_TYPE[] targets)
    {
        var box = entity.AddBox2D();
        // Box2D lets resting bodies fall asleep and stops simulating them; this keeps a slow or
        // still projectile awake.
        box.IsAutoSleeping = false;
        box.AddCircleCollider(
            BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.PROJECTILE, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.HIT, false,
            targets, radius, 0, 0, false);
    }

    /// <summary>Shoots the others beside the first, by turns below and above it.</summary>
    private void CreateFan(in Shot shot, ProjectileTable.ProjectileData row, Entity? master, float angle)
    {
        // The first projectile counts too, hence the loop from 1: a count of 1 or less adds none.
        var count = row.multiple_count
            + GameUtil.GetAbilityParam(master?.GetAbility(), ABILITY_TARGET_TYPE.PROJECTILE, ABILITY_TYPE.ADD_COUNT, row.idx);
        for (var i = 1; i < count; i++)
        {
            // Integer division gives the steps -1, 1, -2, 2. With angle 90, multiple_angle 10 and
            // a count of 5, the others get 80, 100, 70 and 110.
            var step = (i + 1) / 2 * (i % 2 != 0 ? -1 : 1);
            // Passing false ends the recursion after one level. The angle handed down is already
            // mirrored where needed, so it is not mirrored again.
            if (CreateProjectile(shot, 0, false) is { } more)
                more.GetTransform().Angle = angle + row.multiple_angle * step;
        }
    }

    private static Point FindFirePoint(Entity shooter, ProjectileTable.ProjectileData row)
    {
        var transform = shooter.GetTransform();
        // A bone missing on the shooter falls back to its centre, one missing on the follower to
        // the follower's position. Without a follower the shooter's position serves.
        if (row.is_fire_bone == YES_NO_TYPE.YES)
            return FindBonePoint(shooter, row.bone_name) ?? transform.CenterPosition;
        if (row.is_fire_follower == YES_NO_TYPE.YES && shooter.GetFollowerSlot()?.FindFollower(row.follower_idx) is { } follower)
            return FindBonePoint(follower, row.bone_name) ?? follower.GetTransform().Position;
        return transform.Position;
    }

    /// <summary>Finds where it shall land, and the angle to there.</summary>
    private static (Point End, float Angle) Aim(
        in Shot shot, ProjectileTable.ProjectileData row, Entity shooter, Point start, float targetAngle)
    {
        var isSlanted = row.apply_isomatric == YES_NO_TYPE.YES;
        var target = GM.FindEntity(shot.TargetGuid);
        // The centre of a target that is found goes before the given position, which serves once
        // the target is gone. The slant bends only the angle, not the end.
        if (shot.TargetPosition != GameUtil.INVALID_POSITION)
        {
            var end = target?.GetTransform().CenterPosition ?? shot.TargetPosition;
            var way = end - start;
            return (end, GameUtil.VectorToAngle(isSlanted ? way with { Y = (int)(way.Y * GameUtil.IsomatricScale) } : way));
        }
        // It finds its target by itself.
        if (target is not null)
            return (GameUtil.INVALID_POSITION, 0);
        // The + 1 lets max_distance itself be drawn. The distance counts from the shooter's
        // position, not from the fire point.
        var distance = Dice.Rules.Next(row.min_distance, row.max_distance + 1);
        var direction = GameUtil.AngleToVector(targetAngle) * new Vector2(1, isSlanted ? GameUtil.IsomatricAngle : 1);
        return (shooter.GetTransform().Position + (direction * distance).ToInt(), targetAngle);
    }

    private static Point DrawSideOffset(ProjectileTable.ProjectileData row, float angle)
    {
        if (row.random_offset <= 0)
            return Point.Zero;
        var aside = Dice.Rules.Next(-row.random_offset, row.random_offset + 1);
        // (-sin, cos) stands at a right angle to the flight: at angle 0 an aside of 5 gives (0,
        // 5).
        return new Point(-(int)(CustomMath.Sin(angle) * aside), (int)(CustomMath.Cos(angle) * aside));
    }

    /// <summary>
    /// Swaps left and right and keeps angles from 0 to 360 in that range: 30 becomes 150, 200
    /// becomes 340.
    /// </summary>
    private static float Mirror(float angle) => angle > 180 ? 540 - angle : 180 - angle;

    private static bool FliesToPoint(PROJECTILE_MOVE_TYPE type) => type is PROJECTILE_MOVE_TYPE.HOMING or PROJECTILE_MOVE_TYPE.AMING
        or PROJECTILE_MOVE_TYPE.SPIRAL or PROJECTILE_MOVE_TYPE.PARABOLA or PROJECTILE_MOVE_TYPE.SPIRAL_2;

    private static void SetState(Entity entity, PROJECTILE_MOVE_TYPE moveType)
    {
        switch (moveType)
        {
            case PROJECTILE_MOVE_TYPE.AMING:
                SetStates(
                    entity, (int)PROJECTILE_STATE_TYPE.CREATE,
                    NewState<ProjectileCreateState>(), NewState<ProjectileAmingMoveState>(), NewState<ProjectileDeathState>());
                break;
            // The null holds the place of the create state, which these types skip by starting at
            // MOVE, as the default does.
            case PROJECTILE_MOVE_TYPE.HOMING or PROJECTILE_MOVE_TYPE.HOMING_TARGET or PROJECTILE_MOVE_TYPE.HOMING_SEARCH:
                SetStates(
                    entity, (int)PROJECTILE_STATE_TYPE.MOVE, null, NewState<ProjectileHomingMoveState>(), NewState<ProjectileDeathState>());
                break;
            default:
                SetStates(entity, (int)PROJECTILE_STATE_TYPE.MOVE, null, NewState<ProjectileMoveState>(), NewState<ProjectileDeathState>());
                break;
        }
    }

    /// <summary>Who shoots what at whom.</summary>
    private readonly record struct Shot(int ProjectileId, uint ParentGuid, uint TargetGuid, Point TargetPosition, int Level, uint SkillGuid);
}
