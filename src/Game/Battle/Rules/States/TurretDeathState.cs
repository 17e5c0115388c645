namespace Quellmoor.Game;

/// <summary>A turret breaks.</summary>
public sealed class TurretDeathState : ActorDeathState;
