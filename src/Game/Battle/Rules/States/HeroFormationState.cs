namespace Quellmoor.Game;

/// <summary>A hero runs to its place in the formation.</summary>
public sealed class HeroFormationState : EntityState
{
    public HeroFormationState() => _order = 0;

    public string GetAnimationName() => "run";
}
