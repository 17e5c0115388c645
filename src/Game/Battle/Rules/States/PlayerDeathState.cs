namespace Quellmoor.Game;

/// <summary>A player character dies and waits for its return.</summary>
public sealed class PlayerDeathState : ActorDeathState;
