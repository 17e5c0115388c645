namespace Quellmoor.Game;

/// <summary>Moves only the player's own character: the last one that joined.</summary>
public abstract class ClientMoveSystem : ReactiveSystem
{
    protected Entity? _clientEntity;

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        _clientEntity = entity;
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        if (_clientEntity == entity)
            _clientEntity = null;
    }
}
