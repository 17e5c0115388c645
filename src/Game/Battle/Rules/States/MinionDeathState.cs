namespace Quellmoor.Game;

/// <summary>A minion dies and vanishes.</summary>
public sealed class MinionDeathState : MonsterDeathState;
