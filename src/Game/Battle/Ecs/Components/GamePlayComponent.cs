namespace Quellmoor.Game;

/// <summary>Marks a fighter that keeps its side in the game.</summary>
public sealed class GamePlayComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.GamePlay;
}
