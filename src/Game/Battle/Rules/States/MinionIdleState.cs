/*
 * Waits a random number of ticks, drawn anew on each entry, then asks for MOVE. The counter then
 * rests at 0, so the request is made once per stay.
 */
namespace Quellmoor.Game;

/// <summary>A minion stands for a moment.</summary>
public sealed class MinionIdleState : ActorIdleState
{
    private const int LeastDelay = 10;
    private const int MostDelay = 30;

    private int _delayDelta;

    public override void BeginState()
    {
        base.BeginState();
        _delayDelta = Dice.Rules.Next(LeastDelay, MostDelay);
    }

    public override void UpdateState()
    {
        if (_delayDelta > 0 && --_delayDelta == 0)
            After(1, static entity => entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false));
    }
}
