namespace Quellmoor.Game;

/// <summary>A leader and those who keep their places around it.</summary>
public sealed class FormationMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.FormationMove;
}
