namespace Quellmoor.Game;

/// <summary>Something to look at leaves prints one after the other.</summary>
public sealed class VisualEffectStampIdleState : EffectItemIdleState;
