namespace Quellmoor.Game;

/// <summary>A manager that lives and dies with its scene; all others are kept across scenes.</summary>
public interface IDestructible;

/// <summary>A manager that exists once and is made when somebody first asks for it.</summary>
public abstract partial class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    private static T? _instance;

    /// <summary>Finds the manager in the scene or makes it. Nobody should ask while the program ends.</summary>
    public static T Instance
    {
        get
        {
            if (_instance.IsAlive())
                return _instance;
            _instance = Scenes.Find<T>();
            if (_instance is null)
                CreateInstance();
            else
                SetInstanceObject(_instance.Owner);
            return _instance!;
        }
    }

    /// <summary>Whether there is no such manager now; it is neither looked for nor made.</summary>
    public static bool IsNull() => !_instance.IsAlive();

    public static void CreateInstance()
    {
        if (_instance.IsAlive() || !MainLoop.IsPlaying)
            return;
        _instance = SceneObject.BuildApart(static () => new SceneObject(typeof(T).FullName!).Add<T>());
        SetInstanceObject(_instance.Owner);
    }

    public static void SetInstanceObject(SceneObject manager)
    {
        if (_instance is IDestructible)
            return;
        if (MainLoop.IsPlaying && manager.Parent is null)
            manager.SurvivesSceneLoads = true;
        if (SingletonRoot.GetRootInstance() is { } root)
            manager.SetParent(root);
    }

    public static void DestroyInstance()
    {
        if (_instance.IsAlive())
            _instance.Owner.Destroy();
        _instance = null;
    }

    protected override void OnDestroyed()
    {
        if (_instance is IDestructible || !MainLoop.IsPlaying)
            DestroyInstance();
    }
}

/// <summary>The object under which all kept managers stand.</summary>
public static partial class SingletonRoot
{
    public const string SingletonRootName = "ManagerRoot";

    private static SceneObject? _singletonRootInstance;

    /// <summary>Finds the object that holds all managers; none once the program is ending.</summary>
    public static SceneObject? GetRootInstance()
    {
        if (!_singletonRootInstance.IsAlive() && MainLoop.IsPlaying && !MainLoop.IsEnding)
            _singletonRootInstance = new SceneObject(SingletonRootName) { SurvivesSceneLoads = true };
        return _singletonRootInstance.IsAlive() ? _singletonRootInstance : null;
    }
}
