namespace Quellmoor.Game;

/// <summary>The stages of the story, which go on by themselves.</summary>
public sealed class EntityStageWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
