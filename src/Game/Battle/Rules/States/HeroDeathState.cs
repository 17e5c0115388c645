namespace Quellmoor.Game;

/// <summary>A hero dies and waits for its return.</summary>
public sealed class HeroDeathState : ActorDeathState;
