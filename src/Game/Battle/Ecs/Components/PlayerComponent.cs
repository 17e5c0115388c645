namespace Quellmoor.Game;

/// <summary>Marks a player character, with its heroes and the kills of the stage.</summary>
public sealed class PlayerComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Player;
}
