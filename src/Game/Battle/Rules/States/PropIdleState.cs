namespace Quellmoor.Game;

/// <summary>A prop stands.</summary>
public sealed class PropIdleState : ActorIdleState
{
    public override string GetAnimationName() => "idle0";
}
