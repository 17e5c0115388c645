namespace Quellmoor.Game;

/// <summary>Something that lies on the ground to be taken.</summary>
public sealed class DropItemComponent : EntityComponent
{
    /// <summary>Once it spins, it spins faster with every update.</summary>
    public const float RotateAcceleration = 0.01f;

    public DROP_ITEM_TYPE DropItemType;

    /// <summary>The drop scenario to which it belongs; 0 is none.</summary>
    public int ScenarioIdx;

    /// <summary>What it leaves behind on its way.</summary>
    public uint TrailEffectGuid;

    /// <summary>How fast its picture spins; 0 is not at all.</summary>
    public float RotatePower;

    /// <summary>Where it hops after it was dropped; <see cref="GameUtil.INVALID_POSITION"/> is nowhere.</summary>
    public Point EffectTargetPosition;

    /// <summary>Ticks until it hops.</summary>
    public int EffectDelayTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.DropItem;

    public override void OnAdd()
    {
        RotatePower = 0;
        ScenarioIdx = 0;
        TrailEffectGuid = GameUtil.EmptyGuid;
        SetEffectParams(GameUtil.INVALID_POSITION, 0);
    }

    public void SetDropItemType(DROP_ITEM_TYPE type) => DropItemType = type;

    public void SetScenarioIdx(int scenarioIdx) => ScenarioIdx = scenarioIdx;

    public void SetEffectParams(Point targetPosition, int delayTick)
    {
        EffectTargetPosition = targetPosition;
        EffectDelayTick = delayTick;
    }
}
