namespace Quellmoor.Game;

/// <summary>The way to the running battle for all other code.</summary>
public static partial class GM
{
    private static GameManager? _instance;

    /// <summary>Found in the scene, never made.</summary>
    public static GameManager? Instance => _instance.IsAlive() ? _instance : _instance = Scenes.Find<GameManager>();

    public static void Clear() => _instance = null;

    public static EntityWorld? GetWorld() => Instance?.GetWorld();

    /// <summary>The running battle if it is of that kind.</summary>
    public static T? GetWorld<T>() where T : EntityWorld => GetWorld() as T;

    public static bool IsWorld<T>() where T : EntityWorld => GetWorld() is T;

    /// <summary>The entities and systems of the running battle: there must be one.</summary>
    public static EcsContexts GetContexts() => GetWorld()!.Contexts;

    public static Entities GetEntities() => GetContexts().GetEntities();

    public static Entity? FindEntity(uint entityGuid) => GetEntities().FindEntity(entityGuid);

    /// <summary>Whether a world is being built.</summary>
    public static bool IsLockedWorld() => Instance?.IsLockedEntityworld == true;

    /// <summary>Builds a world of that kind, over some frames.</summary>
    public static void CreateWorld(GAME_TYPE gameType)
    {
        if (Instance is { } manager)
            CoroutineManager.Instance.StartRoutine(manager.LoadGame(gameType));
    }

    public static void DestroyWorld() => Instance?.DestroyWorld();

    /// <summary>Tidies up after a world and its windows are gone.</summary>
    public static void DestroyAfter() => Instance?.DestroyAfter();

    /// <summary>The player at this computer.</summary>
    public static Entity? GetClient() => GetWorld()?.Contexts.Player.GetClient();
}
