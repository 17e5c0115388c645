namespace Quellmoor.Game;

/// <summary>A pet runs to its master.</summary>
public sealed class PetMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";

    public override void EndState()
    {
        _entity.RemoveTargetMove();
        _entity.GetTransform().MovePhysics = Point.Zero;
    }
}
