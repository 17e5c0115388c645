namespace Quellmoor.Game;

/// <summary>A pet stays near its master.</summary>
public sealed class PetIdleState : EntityState
{
    public PetIdleState() => _order = 5;

    public string GetAnimationName() => "idle0";
}
