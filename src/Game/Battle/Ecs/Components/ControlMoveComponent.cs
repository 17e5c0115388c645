using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where the player steers an actor.</summary>
public sealed class ControlMoveComponent : EntityComponent
{
    /// <summary>A direction of length one; zero when the stick is let go.</summary>
    public Vector2 MoveVector;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.ControlMove;

    public override void OnAdd() => MoveVector = Vector2.Zero;
}
