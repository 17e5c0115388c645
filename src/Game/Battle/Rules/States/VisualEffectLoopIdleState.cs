namespace Quellmoor.Game;

/// <summary>Something to look at plays until it is ended.</summary>
public sealed class VisualEffectLoopIdleState : EffectItemIdleState;
