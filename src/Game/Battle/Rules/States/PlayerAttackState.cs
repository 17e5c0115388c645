namespace Quellmoor.Game;

/// <summary>A player character or hero attacks, some skills moving it to its target.</summary>
public sealed class PlayerAttackState : ActorAttackState;
