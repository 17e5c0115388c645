namespace Quellmoor.Game;

/// <summary>The first two numbers of a bracket.</summary>
public readonly record struct PlayerParam(int Param0, int Param1);

/// <summary>The numbers of a bracket.</summary>
public readonly record struct PlayerParamList(List<int> Params);
