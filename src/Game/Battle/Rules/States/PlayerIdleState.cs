namespace Quellmoor.Game;

/// <summary>A player character stands and looks for enemies.</summary>
public class PlayerIdleState : ActorIdleState;
