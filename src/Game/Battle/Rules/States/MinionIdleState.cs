namespace Quellmoor.Game;

/// <summary>A minion stands, then picks whom to chase.</summary>
public sealed class MinionIdleState : ActorIdleState;
