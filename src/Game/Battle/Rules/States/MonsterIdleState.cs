namespace Quellmoor.Game;

/// <summary>A monster stands, then picks whom to chase.</summary>
public sealed class MonsterIdleState : ActorIdleState;
