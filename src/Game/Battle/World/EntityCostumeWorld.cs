namespace Quellmoor.Game;

/// <summary>An empty place in which dressed characters stand. Nobody fights here.</summary>
public sealed class EntityCostumeWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem()
    {
        Contexts.GetSystems().CreateSystem<Box2dCollisionSystem>();
        Contexts.GetSystems().CreateSystem<VisualCostumeEquipSystem>();
        Contexts.GetSystems().CreateSystem<SpineAnimationSystem>();
        Contexts.GetSystems().CreateSystem<RenderSystem>();
    }
}
