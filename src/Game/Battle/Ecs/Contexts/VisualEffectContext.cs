using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys what is only seen.</summary>
public sealed class VisualEffectContext(EcsContexts contexts) : BaseContext(contexts)
{
    private const string HeadSocket = "head";

    /// <summary>
    /// Names no bone, even where a figure has one that is called so, but the place above all that somebody wears on the head: signs there
    /// cover no face.
    /// </summary>
    private const string CrownSocket = "crown";

    /// <summary>In points: a boss carries a long bar there, and signs stand at its left end.</summary>
    private const int BesideBossBar = -345, BelowBossBar = -20;

    /// <summary>Strays stand close: a sign as large as a face would hide the next one.</summary>
    private const float SizeOnStray = 0.55f;

    /// <summary>Where many fight on a stage, what ails or helps somebody covers nobody beside him.</summary>
    private const float SizeInCrowd = 0.65f;

    /// <summary>In points. A blow on a crowd bursts on everybody in it: so near to a large burst the others are sparks round it.</summary>
    private const int SamePlace = 130;

    private const float SizeOfTwin = 0.45f, WayOfTwin = 75;

    private readonly List<Entity> _effects = [];
    private readonly RenderBudget _budget = new(GameUtil.VISUAL_EFFECT_FULL_MAX, GameUtil.VISUAL_EFFECT_HALF_MAX);

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Effects => _effects;

    /// <summary>Shows an effect there, or at its owner when no position is given. The speed is in ten-thousandths.</summary>
    public Entity? CreateEffectItemEntity(int idx, uint ownerGuid, Point position, int speedRatio)
    {
        if (TableManager.Instance.VisualEffectItemTableData.FindData(idx) is { } row)
            return CreateEffectItemEntity(row, ownerGuid, position, speedRatio, 1, true);
        Log.Warning($"There is no visual effect {idx}");
        return null;
    }

    /// <summary>Only a root of stamps plays other effects; those are shown by themselves.</summary>
    public Entity? CreateEffectItemEntity(
        VisualEffectItemTable.VisualEffectItemData row, uint parentGuid, Point position, int speedRatio, float scale, bool isRoot)
    {
        if (GM.FindEntity(parentGuid) is not { } parent)
        {
            Log.Error("Not Exist parentEntity From CreateEffect");
            return null;
        }
        var entity = NewEntity(row.file_name);
        _effects.Add(entity);
        var info = entity.AddInfo();
        info.SetEntityType(ENTITY_TYPE.VISUAL_EFFECT);
        info.SetVisualEffectItemData(row);
        info.SetOwnerGuid(parent.GetInfo().OwnerGuid);
        info.SetParentGuid(parentGuid);
        info.SetIsGhost(parent.GetInfo().IsGhost);
        Place(entity, row, parent, position, scale);
        SetEffectItem(entity, speedRatio, isRoot);
        // What has no figure cannot be sent anywhere: its parent carries it.
        if (entity.GetSpine() is null)
            entity.GetTransform().Initialize(parent.GetTransform().Position);
        if (entity.GetRender() is { } render)
        {
            render.IsText = row.is_direction == YES_NO_TYPE.NO;
            render.IsEffect = true;
            _budget.Add(render, GameOptionUtil.EffectOnOff);
            if (row.play_type == PLAY_TYPE.CLAMP && HasTwin(entity))
                StandAside(entity.GetTransform());
        }
        return entity;
    }

    /// <summary>Takes an effect away with the next tick; a number of something else does nothing.</summary>
    public void DestroyVisualEffect(uint guid)
    {
        if (GM.FindEntity(guid) is { } entity && entity.GetInfo().EntityType == ENTITY_TYPE.VISUAL_EFFECT)
            DestroyVisualEffect(entity);
    }

    public void DestroyVisualEffect(Entity entity) =>
        DelayActionManager.Instance.AddDelayAction(
            static effect => GM.GetContexts().VisualEffect.DestroyForcedVisualEffect(effect), 1, entity.Guid);

    /// <summary>Signs at the bar of a boss hang as many points lower as that does. Only who looks at them sees it.</summary>
    public void LowerSigns(uint boss, float way)
    {
        var offset = new Vector3(0, -way * GameUtil.PixelToUnit, 0);
        foreach (var effect in _effects)
        {
            if (effect.GetInfo() is { VisualEffectItemData.socket_to_attach: CrownSocket } info && info.ParentGuid == boss
                && effect.GetTransform() is var transform && transform.RenderOffset != offset)
                transform.RenderOffset = offset;
        }
    }

    public override void Clear()
    {
        for (var i = _effects.Count - 1; i >= 0; i--)
            DestroyForcedVisualEffect(_effects[i]);
    }

    /// <summary>Takes an effect away at once: never call it while a system walks its entities.</summary>
    public void DestroyForcedVisualEffect(Entity entity)
    {
        if (!_effects.Contains(entity))
            return;
        if (entity.GetRender() is { } render)
            _budget.Remove(render);
        Destroy(entity, _effects, GameObjectPoolIds.VisualEffect);
    }

    /// <summary>Whether the same plays there already.</summary>
    private bool HasTwin(Entity entity)
    {
        var row = entity.GetInfo().VisualEffectItemData;
        var place = entity.GetTransform().Position;
        foreach (var other in _effects)
        {
            if (other != entity && other.GetInfo().VisualEffectItemData == row
                && (other.GetTransform().Position - place).ToVector2().LengthSquared() < SamePlace * SamePlace)
                return true;
        }
        return false;
    }

    private static void StandAside(TransformComponent transform)
    {
        transform.Scale *= SizeOfTwin;
        transform.ViewOffset += new Vector2(Dice.Views.Next(-WayOfTwin, WayOfTwin), Dice.Views.Next(0, WayOfTwin));
    }

    private static void Place(
        Entity entity, VisualEffectItemTable.VisualEffectItemData row, Entity parent, Point position, float scale)
    {
        var (transform, parentTransform) = (entity.AddTransform(), parent.GetTransform());
        transform.Scale = new Vector2((row.is_scale == YES_NO_TYPE.YES ? scale : 1) * row.scale_ratio * GameUtil.RatioToValue);
        if (row.socket_to_attach == CrownSocket && !GameUtil.IsHero(parent) && !IsBoss(parent))
            transform.Scale *= SizeOnStray;
        if (row.is_surbordinate == YES_NO_TYPE.YES)
            transform.Direction = row.is_direction == YES_NO_TYPE.YES ? parentTransform.Direction : DIRECTION_TYPE.RIGHT;
        var skeleton = string.IsNullOrEmpty(row.socket_to_attach) ? null : parent.GetSpine()?.Skeleton;
        if (row.socket_to_attach != CrownSocket && skeleton?.FindBone(row.socket_to_attach) is { } bone)
            PlaceAtBone(transform, row, parent, bone);
        else if (skeleton is not null)
            PlaceAt(transform, row, parent, parentTransform.Position, FindSocket(parent, row.socket_to_attach));
        else
            PlaceAt(transform, row, parent, position == GameUtil.INVALID_POSITION ? parentTransform.Position : position, null);
        transform.Lift = skeleton is null && position != GameUtil.INVALID_POSITION ? StageBg.FlightHeight : parentTransform.LiftAt(transform.Position);
        if (row.play_type == PLAY_TYPE.STAMP)
            transform.Angle = parentTransform.Angle;
    }

    /// <summary>Puts an effect on a bone, where it stays if its row says so.</summary>
    private static void PlaceAtBone(TransformComponent transform, VisualEffectItemTable.VisualEffectItemData row, Entity parent, Bone bone)
    {
        var offset = new Point(row.offset_x, row.offset_y);
        transform.Initialize(SkeletonController.GetBonePoint(parent, bone) + offset + offset);
        if (row.coordinate_type == COORDINATE_TYPE.LOCAL)
            transform.GetEntity().AddBoneFollow().SetFollowTarget(parent.Guid, bone, row.is_direction == YES_NO_TYPE.YES);
        else
            transform.ViewOffset = parent.GetTransform().ViewOffset;
    }

    /// <param name="socket">Where it sits on a body without such a bone.</param>
    private static void PlaceAt(
        TransformComponent transform, VisualEffectItemTable.VisualEffectItemData row, Entity parent, Point start, Point? socket)
    {
        var offset = new Point(row.offset_x, row.offset_y);
        var parentTransform = parent.GetTransform();
        transform.Initialize(start + (socket ?? Point.Zero) + offset);
        if (start == parentTransform.Position)
            transform.ViewOffset = parentTransform.ViewOffset;
        if (row.coordinate_type != COORDINATE_TYPE.LOCAL)
            return;
        transform.GetEntity().AddEntityFollow().SetFollow(parent.Guid, socket ?? offset, true, row.is_direction == YES_NO_TYPE.YES);
        transform.IsInterpolate = parentTransform.IsInterpolate;
    }

    private static Point FindSocket(Entity parent, string name) => name switch
    {
        HeadSocket => parent.GetTransform().CenterOffset,
        CrownSocket => new Point(0, (int)GameUtil.GetHeadHeight(parent)) + (IsBoss(parent) ? new Point(BesideBossBar, BelowBossBar) : Point.Zero),
        _ => Point.Zero,
    };

    private static bool IsBoss(Entity entity) => entity.GetInfo().EntityType == ENTITY_TYPE.ACTOR_BOSS;

    private void SetEffectItem(Entity entity, int speedRatio, bool isRoot)
    {
        var row = entity.GetInfo().VisualEffectItemData!;
        if (row.play_type == PLAY_TYPE.STAMP && isRoot)
        {
            SetEffectItemState(entity, PLAY_TYPE.STAMP);
            return;
        }
        SetEffectItemState(entity, row.play_type == PLAY_TYPE.STAMP ? PLAY_TYPE.CLAMP : row.play_type);
        if (Spawn(GameObjectPoolIds.VisualEffect, row.file_name) is not { } figure)
        {
            entity.GetState().ChangeState((int)VISUAL_EFFECT_STATE_TYPE.END, false);
            Log.Warning($"SpawnVisualEffectPrefab Failed. {row.file_name}");
            return;
        }
        figure.Transform.Position = new Vector3(entity.GetTransform().Position.ToUnit(), 0);
        entity.SetName(figure.Name);
        var render = AddRender(entity, figure);
        render.SetRenderEnable(true);
        render.Order = row.order;
        if (figure.Get<LineController>() is { } line)
            AddLine(entity, line);
        else if (AddSpine(entity, figure) is { } skeleton)
        {
            skeleton.AnimationSpeed = speedRatio * GameUtil.RatioToValue;
            if (row is { play_type: PLAY_TYPE.LOOP, coordinate_type: COORDINATE_TYPE.LOCAL } && StagePlaces.IsCrowd(_contexts))
                skeleton.Look.Size = SizeInCrowd;
        }
        else
            figure.Get<TrailRenderer>()?.Clear();
    }

    /// <summary>Adds a line. It trails behind its parent until somebody says what it joins.</summary>
    private static void AddLine(Entity entity, LineController body)
    {
        entity.GetTransform().Static = true;
        var line = entity.AddLineDraw();
        body.Field = FindPlace();
        line.SetBody(body);
        line.SetTrace(entity.GetInfo().ParentGuid);
    }

    private static void SetEffectItemState(Entity entity, PLAY_TYPE playType) => SetStates(
        entity, (int)VISUAL_EFFECT_STATE_TYPE.IDLE,
        playType switch
        {
            PLAY_TYPE.STAMP => NewState<VisualEffectStampIdleState>(),
            PLAY_TYPE.LOOP => NewState<VisualEffectLoopIdleState>(),
            _ => NewState<VisualEffectClampIdleState>(),
        },
        NewState<VisualEffectEndState>());
}
