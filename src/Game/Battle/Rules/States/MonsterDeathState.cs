namespace Quellmoor.Game;

/// <summary>A monster dies and vanishes.</summary>
public class MonsterDeathState : ActorDeathState;
