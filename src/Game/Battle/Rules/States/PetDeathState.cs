namespace Quellmoor.Game;

/// <summary>A pet lies down; it may come back.</summary>
public sealed class PetDeathState : ActorDeathState
{
    public override void BeginState()
    {
        base.BeginState();
        PlayOnce(GetAnimationName());
        LieDown();
    }
}
