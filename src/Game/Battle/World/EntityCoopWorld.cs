namespace Quellmoor.Game;

/// <summary>Some players together against waves of enemies.</summary>
public sealed class EntityCoopWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
