/*
 * Checks how an actor's state machine chooses among several wished states and in which order it
 * leaves one and enters another. The constructor gives an actor four small states and ticks once,
 * so that tests begin in Idle. ChangeState only notes a wish, and the StateMachineSystem carries
 * it out in the next tick. Each state writes its calls into the shared list told, which the last
 * test reads.
 */
namespace Quellmoor.Game.Tests;

public sealed class StateTests : BattleTest
{
    /// <summary>
    /// Static because the nested states write to it without knowing the test. The constructor
    /// empties it, since xUnit makes a new instance for each test while the list remains.
    /// </summary>
    private static readonly List<string> told = [];

    private readonly Entity actor;

    public StateTests()
    {
        told.Clear();
        actor = NewActor();
        System<StateMachineSystem>();
        var component = actor.AddState();
        // One slot for each state below MAX. Only four are filled, and the empty ones stand for
        // states this actor doesn't have. The array must exist before Install writes to it.
        component.States = new EntityState?[(int)ACTOR_STATE_TYPE.MAX];
        Install<Idle>(ACTOR_STATE_TYPE.IDLE);
        Install<Move>(ACTOR_STATE_TYPE.MOVE);
        Install<Attack>(ACTOR_STATE_TYPE.ATTACK);
        Install<Death>(ACTOR_STATE_TYPE.DEATH);
        component.NextState = (int)ACTOR_STATE_TYPE.IDLE;
        Tick();
    }

    /// <summary>
    /// An exclamation mark means a forced wish. Otherwise the smaller _order wins: in MOVE IDLE,
    /// Move with 4 stands against Idle with 5, and in ATTACK MOVE ATTACK the 2 prevails. A forced
    /// wish replaces even Death. States without an entry, and MAX, which lies past the end of the
    /// array, are ignored.
    /// </summary>
    [Theory]
    [InlineData("MOVE", "MOVE")]
    [InlineData("MOVE IDLE", "MOVE")]          // weaker than what was asked for
    [InlineData("MOVE IDLE!", "IDLE")]
    [InlineData("MOVE DEATH ATTACK", "DEATH")]
    [InlineData("ATTACK MOVE ATTACK", "ATTACK")]
    [InlineData("DEATH MOVE!", "MOVE")]
    [InlineData("STUN VICTORY! MAX!", "IDLE")]   // it has no such states
    public void Of_several_wishes_the_strongest_comes_true(string wishes, string result)
    {
        foreach (var wish in wishes.Split(' '))
            actor.ChangeState(Enum.Parse<ACTOR_STATE_TYPE>(wish.TrimEnd('!')), wish.EndsWith('!'));
        Tick();
        Assert.Equal(Enum.Parse<ACTOR_STATE_TYPE>(result), (ACTOR_STATE_TYPE)actor.GetState().CurrentState);
    }

    [Fact]
    public void The_dead_wish_for_nothing_and_cannot_be_weakened()
    {
        // The actor is already in Idle, so even a forced wish for it is refused.
        Assert.False(actor.GetState().ChangeState(ACTOR_STATE_TYPE.IDLE, true));
        actor.ChangeState(ACTOR_STATE_TYPE.DEATH, false);
        Tick();
        Assert.False(actor.GetState().ChangeState(ACTOR_STATE_TYPE.IDLE, false));
        actor.GetInfo().SetAlive(false);
        // Two ways lead to a new state. The call on the actor does nothing once he is no longer
        // alive, even when forced, so Death remains. The call on the component, two lines on,
        // doesn't ask whether he lives and succeeds, which is how the dead can be raised.
        actor.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        Assert.Equal((int)ACTOR_STATE_TYPE.DEATH, actor.GetState().NextState);
        Assert.True(actor.GetState().ChangeState(ACTOR_STATE_TYPE.IDLE, true));
    }

    [Fact]
    public void A_state_ends_before_the_next_begins()
    {
        actor.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
        // The wish alone has changed nothing; the two entries come from the tick in the
        // constructor. The next tick ends the old state, then begins and updates the new one.
        Assert.Equal(["begin Idle", "update Idle"], told);
        Tick();
        Assert.Equal(["begin Idle", "update Idle", "end Idle", "begin Move", "update Move"], told);
    }

    /// <summary>
    /// Takes the state from the pool, as the game does with its instances, and binds it to the
    /// actor before it can be entered.
    /// </summary>
    private void Install<T>(ACTOR_STATE_TYPE type) where T : EntityState, new()
    {
        var state = InstancePoolManager.Instance.AddInstance<T>();
        state.SetEntity(actor);
        actor.GetState().States![(int)type] = state;
    }

    private abstract class Told : EntityState
    {
        public override void BeginState() => told.Add($"begin {GetType().Name}");

        public override void UpdateState() => told.Add($"update {GetType().Name}");

        public override void EndState() => told.Add($"end {GetType().Name}");
    }

    private sealed class Idle : Told
    {
        public Idle() => _order = 5;
    }

    private sealed class Move : Told
    {
        public Move() => _order = 4;
    }

    private sealed class Attack : Told
    {
        public Attack() => _order = 2;
    }

    /// <summary>
    /// Sets no _order and so keeps the inherited one, which is stronger than Attack's 2, as the
    /// wishes MOVE DEATH ATTACK show.
    /// </summary>
    private sealed class Death : Told;
}
