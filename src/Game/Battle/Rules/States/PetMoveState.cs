namespace Quellmoor.Game;

/// <summary>A pet runs after its master.</summary>
public sealed class PetMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";
}
