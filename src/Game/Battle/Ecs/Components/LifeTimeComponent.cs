namespace Quellmoor.Game;

/// <summary>Ends an entity after some ticks.</summary>
public sealed class LifeTimeComponent : EntityComponent
{
    public int LifeTick;
    public int DurationTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.LifeTime;

    public override void OnAdd() => LifeTick = DurationTick = 0;

    /// <summary>In ten-thousandths of a second.</summary>
    public void SetDurationRatio(int ratio) => DurationTick = TickController.SecondRatioToTick(ratio);
}
