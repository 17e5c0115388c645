namespace Quellmoor.Game;

/// <summary>A hero walks.</summary>
public sealed class HeroMoveState : PlayerMoveState;
