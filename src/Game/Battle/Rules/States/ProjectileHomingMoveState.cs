namespace Quellmoor.Game;

/// <summary>A projectile flies after its target.</summary>
public sealed class ProjectileHomingMoveState : ProjectileMoveState;
