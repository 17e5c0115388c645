namespace Quellmoor.Game;

/// <summary>A hero stands and looks for enemies.</summary>
public sealed class HeroIdleState : PlayerIdleState;
