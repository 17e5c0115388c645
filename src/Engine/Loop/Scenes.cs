namespace Quellmoor.Engine;

/// <summary>A scene load that a routine can wait for.</summary>
public sealed class SceneLoad(string scene) : IOperation
{
    public string Scene { get; } = scene;

    public bool IsDone { get; internal set; }
}

/// <summary>Scenes by name. A switch happens between two frames and keeps the objects marked for it.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action> makers = [];
    private static readonly List<SceneObject> doomed = [];
    private static SceneLoad? next;

    /// <summary>Told after the new scene's objects stand and before their start hooks.</summary>
    public static event Action? ActiveSceneChanged;

    public static string ActiveName { get; private set; } = "";

    /// <summary>The objects without parent.</summary>
    internal static List<SceneObject> Roots { get; } = [];

    /// <summary>Says how the objects of a scene are made.</summary>
    public static void Register(string name, Action make) => makers[name] = make;

    /// <summary>Loads a scene. The switch comes at the end of the frame, also when asked for while a scene is being made.</summary>
    public static SceneLoad Load(string name)
    {
        if (!makers.ContainsKey(name))
            Log.Error($"No scene is named {name}");
        return next = new SceneLoad(name);
    }

    /// <summary>Finds all there are, hidden ones too: for rare changes that concern everything.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots)
            root.GetAllBelow(found);
        return found;
    }

    /// <summary>
    /// Finds the first active component of this class or interface in the scene, kept objects included, those on their way out not.
    /// </summary>
    public static T? Find<T>() where T : class
    {
        foreach (var root in Roots)
        {
            if (FindActive<T>(root) is { } found)
                return found;
        }
        return null;
    }

    internal static void DestroyLater(SceneObject sceneObject) => doomed.Add(sceneObject);

    internal static void FinishFrame()
    {
        DestroyDoomed();
        if (next is not { } load)
            return;
        next = null;
        if (makers.TryGetValue(load.Scene, out var make))
            Switch(load.Scene, make);
        load.IsDone = true;
    }

    /// <summary>Destroys everything, kept objects too: the end of the program, or of a test.</summary>
    internal static void Clear()
    {
        next = null;
        foreach (var root in Roots.ToArray())
            root.DestroyNow();
        doomed.Clear();
        ActiveName = "";
    }

    private static void Switch(string name, Action make)
    {
        foreach (var root in Roots.ToArray())
        {
            if (!root.SurvivesSceneLoads)
                root.DestroyNow();
        }
        ActiveName = name;
        Guard.Run(make);
        if (ActiveSceneChanged is { } changed)
            Guard.Run(changed);
    }

    /// <summary>Destroys what was doomed in this frame, also by the hooks that run meanwhile.</summary>
    private static void DestroyDoomed()
    {
        for (var i = 0; i < doomed.Count; i++)
            doomed[i].DestroyNow();
        doomed.Clear();
    }

    private static T? FindActive<T>(SceneObject at) where T : class
    {
        if (!at.ActiveInHierarchy || at.IsBeingDestroyed)
            return null;
        if (at.Get<T>() is { } own)
            return own;
        foreach (var child in at.Children)
        {
            if (FindActive<T>(child) is { } found)
                return found;
        }
        return null;
    }
}
