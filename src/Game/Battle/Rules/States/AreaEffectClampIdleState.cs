namespace Quellmoor.Game;

/// <summary>An area works as its animation runs once.</summary>
public sealed class AreaEffectClampIdleState : AreaEffectIdleState;
