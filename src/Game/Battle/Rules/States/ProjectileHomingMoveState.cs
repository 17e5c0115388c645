namespace Quellmoor.Game;

/// <summary>A projectile finds its way by itself.</summary>
public sealed class ProjectileHomingMoveState : ProjectileMoveState;
