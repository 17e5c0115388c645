namespace Quellmoor.Game;

/// <summary>A projectile is over.</summary>
public sealed class ProjectileDeathState : ActorDeathState;
