/*
 * Lets callers use ACTOR_STATE_TYPE where StateComponent works with plain numbers, by casting in
 * both the request and the comparison.
 */
namespace Quellmoor.Game;

/// <summary>Requests for the states of actors.</summary>
public static class StateExtensions
{
    public static bool ChangeState(this StateComponent stateComponent, ACTOR_STATE_TYPE state, bool interrupt) =>
        stateComponent.ChangeState((int)state, interrupt);

    /// <summary>
    /// Without a state component the left side is null, which equals no number, so the answer is
    /// false.
    /// </summary>
    public static bool IsInState(this Entity entity, ACTOR_STATE_TYPE state) => entity.GetState()?.CurrentState == (int)state;

    /// <summary>The dead do nothing new.</summary>
    public static void ChangeState(this Entity entity, ACTOR_STATE_TYPE state, bool interrupt)
    {
        if (entity.GetInfo().IsAlive)
            entity.GetState().ChangeState(state, interrupt);
    }
}
