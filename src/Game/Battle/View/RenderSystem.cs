using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Puts the scene objects where their entities stand. What did not change stays as it is.</summary>
public sealed class RenderSystem : ReactiveSystem
{
    /// <summary>In world units: nobody is cut off who stands round a boss.</summary>
    private const float WholeField = 100;

    private readonly FighterSpread _spread = new();
    private readonly CrowdRows _rows = new();
    private readonly StagePlaces _places = new();
    private bool _isOnStage = Display.Stage is not null;

    /// <summary>What happens once the window is wide.</summary>
    public Action? OnceOnStage { get; set; }

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Render;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Transform, EntityComponentIds.Render];

    /// <summary>Lets a party stand together on a stage when all is over, the first of the list in front.</summary>
    public void Gather(List<Entity> party)
    {
        if (party.Count == 0)
            return;
        _places.Gather(party);
        _contexts.GetSystems().GetSystem<StageCameraSystem>()?.ShowEnd(party, StagePlaces.WidthOf(party.Count));
    }

    /// <summary>Shows a boss who has won, with all who fought.</summary>
    /// <param name="withFallen">Whether the fallen are among them, so that he shall hide none.</param>
    public void ShowWinner(List<Entity> fighters, bool withFallen)
    {
        _spread.IsBossLeft = withFallen;
        _contexts.GetSystems().GetSystem<StageCameraSystem>()?.ShowEnd(fighters, WholeField);
    }

    /// <summary>Others fight on the same stage.</summary>
    public void Disperse() => _places.Disperse();

    public override void ExecuteOnce()
    {
        var isOnStage = Display.Stage is not null;
        if (isOnStage != _isOnStage)
            _entities.ForEach(BaseContext.ShowAnew);
        _isOnStage = isOnStage;
        if (isOnStage)
        {
            OnceOnStage?.Invoke();
            OnceOnStage = null;
        }
        _contexts.GetSystems().GetSystem<StageBgSystem>(EntitySystemIds.StageBg)?.GetStageBg?.Giant.Update(_contexts);
        _spread.Update(_contexts, _places.HasGathered);
        _rows.Update(_contexts);
        _places.Update(_contexts, _entities);
    }

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            var transform = entity.GetTransform();
            if (transform.IsTranslate && !(transform.Static && transform.IsInitialize))
                Place(transform, entity.GetRender()!);
        }
    }

    private static void Place(TransformComponent transform, RenderComponent render)
    {
        var pivot = new Vector3(transform.Position.ToUnit(), 0);
        var offset = transform.RenderOffset with { Z = 0 } + new Vector3(transform.ViewOffset * GameUtil.PixelToUnit, 0);
        render.SetPosition(pivot + offset);
        render.SetPivotPosition(pivot);
        if (render.Renderer is SkeletonController figure)
            figure.Lift = transform.Lift * GameUtil.PixelToUnit;
        transform.IsTranslate = false;
        if (transform.IsRotate)
            render.SetAngle(transform.Direction, transform.Angle);
        if (transform.IsScale)
            render.ThisTransform.LocalScale = new Vector3(transform.Scale, 1);
        transform.IsRotate = transform.IsScale = false;
        if (transform.IsInitialize)
            return;
        // Who has just come is drawn where he stands, and from the next time on beside it.
        transform.IsInitialize = true;
        render.SetPosition(pivot);
    }
}

/// <summary>Lets projectiles grow to their size in three ticks.</summary>
public sealed class AppearSystem : ReactiveSystem
{
    private const int Ticks = 3;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Appear;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Appear];

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            var appear = entity.GetAppear()!;
            if (appear.DeltaTick >= Ticks)
                continue;
            appear.AddTick();
            entity.GetTransform().Scale = appear.Scale * appear.DeltaTick / Ticks;
        }
    }
}

/// <summary>Keeps effects on a bone of somebody. They are drawn there with the next tick.</summary>
public sealed class BoneFollowSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.BoneFollow;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.BoneFollow];

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            var follow = entity.GetBoneFollow()!;
            if (follow.BoneInstance is not { } bone || GM.FindEntity(follow.FollowEntityGuid) is not { } followed)
                continue;
            var transform = entity.GetTransform();
            var unseen = followed.GetSpine()?.Skeleton?.Look.UnseenShake ?? Vector2.Zero;
            transform.SetPosition((SkeletonController.GetBonePosition(followed, bone) - unseen) / GameUtil.PixelToUnit);
            transform.Lift = followed.GetTransform().LiftAt(transform.Position);
            if (!follow.IsDirection)
                continue;
            transform.Direction = followed.GetTransform().Direction;
            transform.Angle = followed.GetTransform().Angle;
        }
    }
}
