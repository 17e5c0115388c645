namespace Quellmoor.Game;

/// <summary>Lets every entity do what it was asked to since the last tick, before anything else happens.</summary>
public sealed class StateMachineSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.StateMachine;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.State];

    public override void Execute(List<Entity> entities)
    {
        // Who is created meanwhile begins with the next tick.
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            StateUpdate(entities[i]);
    }

    private static void StateUpdate(Entity entity)
    {
        var component = entity.GetState();
        if (component.CurrentState != component.NextState)
        {
            if (component.CurrentState != StateComponent.NoneState)
                component.States![component.CurrentState]!.EndState();
            component.PrevState = component.CurrentState;
            component.States![component.NextState]!.BeginState();
            // A state asked for by the one that begins takes its place at once.
            component.CurrentState = component.NextState;
        }
        component.States![component.CurrentState]!.UpdateState();
    }
}
