namespace Quellmoor.Game;

/// <summary>Lets the figures move on once a frame, faster or slower with the battle.</summary>
public sealed class SpineAnimationSystem : ReactiveSystem
{
    /// <summary>Seconds: after a longer pause the figures go on from where they were.</summary>
    private const double LongestStep = 1;

    private double _prevTime;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.SpineAnimation;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Spine, EntityComponentIds.Render];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        _prevTime = Clock.SinceStart;
    }

    public override void UpdatePerFrame()
    {
        // A battle at twice the speed has twice as many ticks a second.
        var elapsed = (Clock.SinceStart - _prevTime) * TickController.FPS / TickController.BaseFPS;
        _prevTime = Clock.SinceStart;
        var step = elapsed > LongestStep ? 0 : (float)elapsed;
        var showsEffects = GameOptionUtil.EffectOnOff;
        foreach (var entity in _entities)
        {
            if (entity.GetSpine()!.Skeleton is { } skeleton)
                Move(skeleton, entity, step, showsEffects);
        }
    }

    private static void Move(SkeletonController skeleton, Entity entity, float step, bool showsEffects)
    {
        var render = entity.GetRender()!;
        if (render.IsEffect && !showsEffects)
        {
            skeleton.Hide();
            skeleton.RebuildMesh();
            return;
        }
        if (render.IsHiddenEffect || !skeleton.IsStartPlayAnimation)
            return;
        // Before somebody is placed his size is not known either: his pictures would be read too small.
        if (entity.GetTransform().IsInitialize)
            skeleton.Show();
        skeleton.OnFrameMove(step, true);
        skeleton.RebuildMesh();
    }
}
