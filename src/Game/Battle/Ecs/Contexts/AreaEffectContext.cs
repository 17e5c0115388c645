/*
 * Builds an area entity from its table row and keeps it until it is destroyed. CreateAreaEffect
 * takes a figure from the pool, then adds data, transform, collider, picture, movement and states
 * in an order in which later steps read what earlier ones set. The collider is left disabled, the
 * skeleton hidden and the state machine given WAIT, so it is for the states to bring the area to
 * life. A finished area is in _areaEffects and its render in _budget; DestroyAreaEffect takes it
 * out of both, and Clear does so for all.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys areas that work on whoever they touch.</summary>
public sealed partial class AreaEffectContext(EcsContexts contexts) : SkillObjectContext(contexts)
{
    private static readonly FIXTURE_CATEGORY_TYPE[] targets =
    [
        FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
        FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_DYNAMIC, FIXTURE_CATEGORY_TYPE.PROP_STATIC,
    ];

    /// <summary>In points. What strikes once comes out of the ground before its victim's feet; what stays lies under them.</summary>
    private const int BeforeFeet = -40;

    /// <summary>On a stage a dozen heroes cast at once: what they call up stands behind its target, which would not be seen for seconds.</summary>
    private const int BehindBody = 60;

    /// <summary>In a crowd it is behind all who stand in it, and pale: one looks at them. What lasts is paler than a blow.</summary>
    private const int BehindCrowd = 200;

    private const float AlphaOfBlow = 0.75f, AlphaOfGround = 0.5f;

    /// <summary>In points. Larger areas are for several: who steps out of one must be able to trust its rim.</summary>
    private const int WidestForOne = 110;

    private readonly List<Entity> _areaEffects = [];
    /// <summary>
    /// Show adds each render and DestroyAreaEffect removes it; an area destroyed in another way
    /// would stay counted here.
    /// </summary>
    private readonly RenderBudget _budget = new(GameUtil.AREA_EFFECT_FULL_MAX, GameUtil.AREA_EFFECT_HALF_MAX);

    public Entity? CreateAreaEffect(
        int areaEffectId, uint parentGuid, uint targetGuid, Point startPosition, Point targetPosition, Vector2 targetVector, int level,
        uint skillGuid)
    {
        // Both lookups come before Spawn, so an unknown row or a parent already gone takes no
        // figure from the pool.
        if (TableManager.Instance.AreaEffectTableData.FindData(areaEffectId) is not { } row || GM.FindEntity(parentGuid) is not { } parent)
            return null;
        if (Spawn(GameObjectPoolIds.AreaEffect, row.prefab_name) is not { } figure)
        {
            Log.Warning($"CreateAreaEffect() Failed. {row.prefab_name}");
            return null;
        }
        var entity = NewSkillObject(
            ENTITY_TYPE.AREA_EFFECT, row.idx, figure.Name, parent, level, skillGuid, row.is_import_atk == YES_NO_TYPE.YES);
        // The bonuses are those of the master found through the new entity, so this has to follow
        // NewSkillObject, which is given the parent.
        var master = GameUtil.FindMasterEntity(entity);
        // The bonus applies to both measures, which for an arc means its reach and its opening
        // angle.
        var width = (int)AddBonus(row.collider_x, master, ABILITY_TYPE.ADD_RANGE_RATIO, row.idx);
        var height = (int)AddBonus(row.collider_y, master, ABILITY_TYPE.ADD_RANGE_RATIO, row.idx);
        // The data goes first because an arc reads the target vector from it, and the transform
        // before the body because the arc sets its heading.
        AddArea(entity, row, master, targetGuid, targetVector);
        Place(entity, row, parent.GetTransform(), startPosition, width, height);
        // A width below 1 or a type from MAX upwards leaves the area without a collider.
        if (width >= 1 && row.collider_type < BOX_COLLIDER_TYPE.MAX)
            AddBody(entity, row, width, height, parent.GetTransform().Direction == DIRECTION_TYPE.RIGHT ? 1 : -1);
        Show(entity, row, figure);
        if (row.move_type == AREA_EFFECT_MOVE_TYPE.HOMING)
            entity.AddHomingMove();
        else if (row.move_type == AREA_EFFECT_MOVE_TYPE.FOLLOW)
            Follow(entity, parent, row.parent_bone);
        SetState(entity, row.action_type);
        if (row.duration_ratio > 0)
            entity.AddLifeTime().SetDurationRatio(row.duration_ratio);
        _areaEffects.Add(entity);
        return entity;
    }

    /// <summary>
    /// The lambda captures nothing: it is handed the entity and looks up the contexts when the
    /// delay is over.
    /// </summary>
    public static void DelayDestroyAreaEffect(Entity areaEffect, int delayTick) =>
        DelayActionManager.Instance.AddDelayAction(
            static entity => GM.GetContexts().AreaEffect.DestroyAreaEffect(entity), delayTick, areaEffect.Guid);

    public void DestroyAreaEffect(Entity areaEffect)
    {
        // The render is read before Destroy, while the entity still has it to give back to the
        // budget.
        if (areaEffect.GetRender() is { } render)
            _budget.Remove(render);
        Destroy(areaEffect, _areaEffects, GameObjectPoolIds.AreaEffect);
    }

    public override void Clear()
    {
        // Runs from the end because each call takes its entry out of the list, which would make a
        // forward loop skip the next one.
        for (var i = _areaEffects.Count - 1; i >= 0; i--)
            DestroyAreaEffect(_areaEffects[i]);
    }

    private static void AddArea(Entity entity, AreaEffectTable.AreaEffectData row, Entity? master, uint targetGuid, Vector2 targetVector)
    {
        var area = entity.AddAreaEffect();
        area.SetAreaEffectTableData(row);
        area.SetTargetGuid(targetGuid);
        area.SetTargetVector(targetVector);
        area.SetUpdateSkill(row.update_script.GetRootNode());
        area.SetActiveSkill(row.active_script.GetRootNode());
        area.SetDurationRatio((int)AddBonus(row.duration_ratio, master, ABILITY_TYPE.ADD_DURATION_RATIO, row.idx));
        area.SetUpdateCount((int)AddBonus(row.update_count, master, ABILITY_TYPE.ADD_DURATION_RATIO, row.idx));
    }

    private void Place(Entity entity, AreaEffectTable.AreaEffectData row, TransformComponent parent, Point position, int width, int height)
    {
        var transform = entity.AddTransform();
        transform.Initialize(position);
        // A width of 110 still gets the view offset, 111 does not; an area that follows its parent
        // gets none either.
        if (row.move_type != AREA_EFFECT_MOVE_TYPE.FOLLOW && width <= WidestForOne)
            transform.ViewOffset = FighterSpread.OffsetAt(_contexts, position);
        transform.IsInterpolate = parent.IsInterpolate;
        // The figure is scaled by the same measure as the collider, bonus included: by height for
        // a rectangle, by width for the other shapes.
        if (row.prefab_scale == YES_NO_TYPE.YES)
            transform.Scale = new Vector2((row.collider_type == BOX_COLLIDER_TYPE.RECT ? height : width) * GameUtil.PixelToUnit);
        if (row.apply_direction == YES_NO_TYPE.YES)
            transform.Direction = parent.Direction;
    }

    private void Show(Entity entity, AreaEffectTable.AreaEffectData row, SceneObject figure)
    {
        var render = AddRender(entity, figure);
        render.IsEffect = true;
        // CLAMP gets -40 without a stage and 60 on one, other types 0; for a figure with a
        // skeleton, a crowd replaces this with 200 below.
        render.Order = row.action_type != AREA_EFFECT_ACTION_TYPE.CLAMP ? 0 : Display.Stage is null ? BeforeFeet : BehindBody;
        _budget.Add(render, GameOptionUtil.EffectOnOff);
        // A figure without a skeleton is done here and keeps its order and alpha even in a crowd.
        if (AddSpine(entity, figure) is not { } skeleton)
            return;
        if (StagePlaces.IsCrowd(_contexts))
        {
            var isShort = row.action_type == AREA_EFFECT_ACTION_TYPE.CLAMP;
            render.Order = BehindCrowd;
            skeleton.SetRendererAlpha(isShort ? AlphaOfBlow : AlphaOfGround);
        }
        // It shows itself with its first animation.
        skeleton.Hide();
        entity.GetSpine()!.IsOptimize = false;
    }

    /// <summary>Lets an area go with its parent, at the distance of that bone or at none.</summary>
    private static void Follow(Entity entity, Entity parent, string bone)
    {
        var position = parent.GetTransform().Position;
        // The distance is bone minus position, so a bone that is not found gives position minus
        // position, which is zero.
        entity.AddEntityFollow().SetFollow(parent.Guid, (FindBonePoint(parent, bone) ?? position) - position, false, false);
    }

    /// <summary>Adds the collider, which stays closed until the area works.</summary>
    private static void AddBody(Entity entity, AreaEffectTable.AreaEffectData row, int width, int height, int ahead)
    {
        var box = entity.AddBox2D();
        box.IsAutoSleeping = false;
        switch (row.collider_type)
        {
            case BOX_COLLIDER_TYPE.CIRCLE:
                box.AddCircleCollider(
                    BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.AREA_EFFECT, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.DETECT,
                    false, targets, width, 0, 0, false);
                break;
            case BOX_COLLIDER_TYPE.RECT:
                // Twice the measures and offsets are passed, so a width of 50 goes in as 100;
                // ahead is -1 for a parent not facing right and mirrors the offset.
                box.AddRectCollider(
                    FIXTURE_CATEGORY_TYPE.AREA_EFFECT, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.DETECT, 2 * width,
                    2 * height, 2 * row.offset_x * ahead, 2 * row.offset_y, targets, false);
                break;
            case BOX_COLLIDER_TYPE.ARC:
                var transform = entity.GetTransform();
                // For an arc the height is an angle around the target vector: a middle of 90 and a
                // height of 60 give the edges 120 and 60.
                var middle = GameUtil.VectorToAngle(entity.GetAreaEffect()!.TargetVector);
                box.AddArcCollider(
                    FIXTURE_CATEGORY_TYPE.AREA_EFFECT, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.DETECT,
                    DIRECTION_TYPE.RIGHT, targets, width, middle + height / 2, middle - height / 2, 0, 0, false);
                transform.Heading = middle;
                break;
            case BOX_COLLIDER_TYPE.ECLIPSE:
                box.AddEllipseCollider(
                    FIXTURE_CATEGORY_TYPE.AREA_EFFECT, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.DETECT, false, targets,
                    width, height, false);
                // No offset goes into the call for the ellipse, so the body itself is moved, in
                // units instead of points.
                box.PhysicsBody?.Position += new Point(row.offset_x * ahead, row.offset_y).ToUnit();
                break;
        }
        box.SetEnable(false);
    }

    private static void SetState(Entity entity, AREA_EFFECT_ACTION_TYPE actionType)
    {
        // Action types not listed get no idle state, and only DETECT, FIRE and CHAIN get an active
        // one.
        EntityState? idle = actionType switch
        {
            AREA_EFFECT_ACTION_TYPE.NONE => NewState<AreaEffectIdleState>(),
            AREA_EFFECT_ACTION_TYPE.CLAMP => NewState<AreaEffectClampIdleState>(),
            AREA_EFFECT_ACTION_TYPE.LOOP => NewState<AreaEffectLoopIdleState>(),
            AREA_EFFECT_ACTION_TYPE.DETECT => NewState<AreaEffectDetectIdleState>(),
            AREA_EFFECT_ACTION_TYPE.FIRE => NewState<AreaEffectFireIdleState>(),
            AREA_EFFECT_ACTION_TYPE.CHAIN => NewState<AreaEffectChainIdleState>(),
            _ => null,
        };
        EntityState? active = actionType switch
        {
            AREA_EFFECT_ACTION_TYPE.DETECT => NewState<AreaEffectDetectActiveState>(),
            AREA_EFFECT_ACTION_TYPE.FIRE or AREA_EFFECT_ACTION_TYPE.CHAIN => NewState<AreaEffectFireActiveState>(),
            _ => null,
        };
        SetStates(
            entity, (int)AREA_EFFECT_STATE_TYPE.WAIT, idle, NewState<AreaEffectEndState>(), NewState<AreaEffectWaitState>(), active);
    }
}
