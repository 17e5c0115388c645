namespace Quellmoor.Game;

/// <summary>What an entity can do, does and will do next.</summary>
public sealed class StateComponent : EntityComponent
{
    public const int NoneState = -1;

    public int PrevState;
    public int CurrentState = NoneState;

    /// <summary>The state of the next tick: the current one when no change is asked for.</summary>
    public int NextState;

    /// <summary>The states in the order of the family's enumeration; none for what this entity never does.</summary>
    public EntityState?[]? States;

    public int StateCount => States?.Length ?? 0;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.State;

    public override void OnAdd() => CurrentState = NoneState;

    public override void OnRemove() => SetStates(null);

    /// <summary>Gives it other states; those that it had go back to the pool.</summary>
    public void SetStates(EntityState?[]? states)
    {
        foreach (var state in States ?? [])
            InstancePoolManager.Instance.RemoveInstance(state);
        States = states;
        foreach (var state in states ?? [])
            state?.SetEntity(GetEntity());
    }

    /// <summary>
    /// Asks for another state from the next tick on. The lowest order wins, among equals the latest; an interrupting request
    /// always does, until a later one is strong enough. False when refused.
    /// </summary>
    public bool ChangeState(int state, bool interrupt)
    {
        if (state < 0 || state >= StateCount || States![state] is not { } requested)
            return false;
        if (state == CurrentState && state == NextState)
            return false;
        if (!interrupt && CurrentState != NoneState
            && (requested.GetOrder() > States[CurrentState]!.GetOrder() || requested.GetOrder() > States[NextState]!.GetOrder()))
            return false;
        NextState = state;
        return true;
    }
}
