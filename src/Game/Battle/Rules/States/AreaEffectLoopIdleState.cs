namespace Quellmoor.Game;

/// <summary>An area works as its animation repeats.</summary>
public sealed class AreaEffectLoopIdleState : AreaEffectIdleState;
