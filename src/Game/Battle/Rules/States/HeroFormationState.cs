namespace Quellmoor.Game;

/// <summary>A hero runs to its place beside the leader.</summary>
public sealed class HeroFormationState : EntityState
{
    public HeroFormationState() => _order = 0;

    public override void BeginState() => ShowOnTheWay("run");
}
