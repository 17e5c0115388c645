namespace Quellmoor.Game;

/// <summary>The time until a dead actor comes back.</summary>
public sealed class ResurrectionComponent : EntityComponent
{
    /// <summary>How long it lies there, in ten-thousandths of a second.</summary>
    private const int Delay = 50000;

    public int RemainTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Resurrection;

    public override void OnAdd() => RemainTick = TickController.SecondRatioToTick(Delay) + 1;

    /// <summary>One tick less to wait.</summary>
    public void AddTick() => RemainTick--;

    /// <summary>Lets it come back at the next chance.</summary>
    public void SetNextTick() => RemainTick = Math.Min(RemainTick, 1);
}
