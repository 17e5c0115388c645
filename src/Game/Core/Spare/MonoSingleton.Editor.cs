/*
 * Creates managers for editor tools and places them. EditCreateInstance makes the object unless
 * one is alive, then EditSetInstanceObject marks its name and, for static managers, puts it under
 * the shared root.
 */
namespace Quellmoor.Game;

/// <summary>Managers for tools in which nothing is played: their names say whether scenes take them along.</summary>
public abstract partial class MonoSingleton<T>
{
    public const string StaticManagerOption = "(Static)";
    public const string DynamicManagerOption = "(Dynamic)";

    public static void EditCreateInstance()
    {
        if (_instance.IsAlive())
            return;
        // Must be assigned before the next call, which looks at _instance to choose between static
        // and dynamic.
        _instance = new SceneObject(typeof(T).FullName!).Add<T>();
        EditSetInstanceObject(_instance.Owner);
    }

    public static void EditSetInstanceObject(SceneObject manager)
    {
        manager.Name += _instance is IDestructible ? DynamicManagerOption : StaticManagerOption;
        if (_instance is IDestructible)
            return;
        manager.SurvivesSceneLoads = MainLoop.IsPlaying;
        manager.SetParent(SingletonRoot.EditGetRootInstance());
    }
}

public static partial class SingletonRoot
{
    /// <summary>
    /// Asks IsAlive so that a destroyed root is replaced as well as a missing one.
    /// </summary>
    public static SceneObject EditGetRootInstance() =>
        _singletonRootInstance.IsAlive() ? _singletonRootInstance : _singletonRootInstance = new SceneObject(SingletonRootName);
}
