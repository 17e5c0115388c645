namespace Quellmoor.Game;

/// <summary>Where players meet.</summary>
public sealed class EntityTownWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
