namespace Quellmoor.Game;

/// <summary>A projectile flies.</summary>
public class ProjectileMoveState : ActorMoveState;
