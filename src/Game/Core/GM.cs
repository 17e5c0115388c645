namespace Quellmoor.Game;

/// <summary>The way to the running battle for all other code.</summary>
public static class GM
{
    private static GameManager? _instance;

    /// <summary>Found in the scene, never made.</summary>
    public static GameManager? Instance => _instance.IsAlive() ? _instance : _instance = Scenes.Find<GameManager>();

    public static bool IsNull() => !_instance.IsAlive();

    public static void Clear() => _instance = null;

    public static EntityWorld? GetWorld() => Instance?.GetWorld();

    /// <summary>None while another kind of battle runs.</summary>
    public static T? GetWorld<T>() where T : EntityWorld => GetWorld() as T;

    public static bool IsWorld<T>() where T : EntityWorld => GetWorld() is T;

    /// <summary>There must be a battle.</summary>
    public static EcsContexts GetContexts() => GetWorld()!.Contexts;

    public static Entities GetEntities() => GetContexts().GetEntities();

    public static Entity? FindEntity(uint entityGuid) => GetEntities().FindEntity(entityGuid);

    /// <summary>The player at this computer.</summary>
    public static Entity? GetClient() => GetWorld()?.Contexts.Player.GetClient();
}
