namespace Quellmoor.Game;

/// <summary>The scenes of a story.</summary>
public sealed class EntityEventWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
