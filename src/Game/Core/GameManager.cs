/*
 * Holds the present battle world: PlayWorld makes it and has it fill itself, GetWorld hands it
 * out, and it is null before the first PlayWorld and after DestroyWorld.
 */
namespace Quellmoor.Game;

/// <summary>Owns the running battle and drives it.</summary>
public sealed class GameManager : Component
{
    private EntityWorld? _entityWorld;

    public EntityWorld? GetWorld() => _entityWorld;

    public void PlayWorld<T>(bool sendFinishPrepare) where T : EntityWorld, new()
    {
        DelayActionManager.Instance.Initialize();
        _entityWorld = new T();
        // The field is set before these calls, so code that they run already finds the new world
        // through GetWorld.
        _entityWorld.Initialize();
        _entityWorld.Create();
        _entityWorld.CreateActor();
    }

    public void DestroyWorld()
    {
        DelayActionManager.Instance.Clear();
        _entityWorld?.Destroy();
        _entityWorld = null;
    }
}
