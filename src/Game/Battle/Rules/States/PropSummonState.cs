namespace Quellmoor.Game;

/// <summary>A prop comes up.</summary>
public sealed class PropSummonState : EntityState
{
    public PropSummonState() => _order = 1;

    public string GetAnimationName() => "appear";
}
