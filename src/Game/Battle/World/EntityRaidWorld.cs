namespace Quellmoor.Game;

/// <summary>A great enemy against many players.</summary>
public sealed class EntityRaidWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
