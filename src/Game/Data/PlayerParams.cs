namespace Quellmoor.Game;

/// <summary>The numbers of a bracket.</summary>
public readonly record struct PlayerParamList(List<int> Params);
