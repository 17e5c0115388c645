namespace Quellmoor.Game;

/// <summary>Some players together against waves of enemies.</summary>
public sealed class EntityCoopWorld : EntityWorld
{
    public override bool KeepsDeadPlayers => true;

    public override void CreateActor() { }

    public override void CreateSystem() { }
}
