namespace Quellmoor.Game;

/// <summary>Whose side an entity is on.</summary>
public sealed class TeamComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Team;
}
