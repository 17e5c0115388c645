namespace Quellmoor.Game;

/// <summary>Shows a costume.</summary>
public sealed class EntityCostumeWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
