namespace Quellmoor.Game;

/// <summary>A turret fires.</summary>
public sealed class TurretAttackState : ActorAttackState;
