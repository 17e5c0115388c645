namespace Quellmoor.Game;

/// <summary>A pet dies.</summary>
public sealed class PetDeathState : ActorDeathState;
