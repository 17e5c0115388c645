namespace Quellmoor.Game;

/// <summary>A projectile that has aimed flies.</summary>
public sealed class ProjectileAmingMoveState : ProjectileMoveState;
