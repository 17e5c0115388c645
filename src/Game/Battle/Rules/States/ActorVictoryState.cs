/*
 * Removes the actor's target move before showing the cheer, and has no EndState that would put it
 * back.
 */
namespace Quellmoor.Game;

/// <summary>An actor cheers.</summary>
public sealed class ActorVictoryState : EntityState
{
    public const string PLAYER_VICTORY_ANIMATION_NAME = "victory";

    public ActorVictoryState() => _order = 1;

    public override void BeginState()
    {
        _entity.RemoveTargetMove();
        Show(PLAYER_VICTORY_ANIMATION_NAME);
    }
}
