namespace Quellmoor.Game;

/// <summary>Something to look at plays once.</summary>
public sealed class VisualEffectClampIdleState : EffectItemIdleState;
