using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>An object of a planned template: its components, what is set on them, and where it stands.</summary>
internal sealed class TemplateNode(string name, int index, TemplateNode? parent, MarkupPlace place)
{
    public string Name { get; set; } = name;

    /// <summary>Its place among all nodes of the plan; parents come first, and a branch lies together.</summary>
    public int Index { get; } = index;

    /// <summary>The place after its last descendant.</summary>
    public int End { get; set; }

    public TemplateNode? Parent { get; } = parent;

    public MarkupPlace Place { get; } = place;

    public List<Type> Components { get; } = [];

    public bool IsActive { get; set; } = true;

    public Vector3 Scale { get; set; } = Vector3.One;

    public NodePlacement Placement { get; } = new();

    /// <summary>Run on its own components as soon as they are made.</summary>
    public List<Action<Component[]>> Settings { get; } = [];

    /// <summary>Point from its components to others; run when the whole tree stands.</summary>
    public List<Action<TemplateInstance>> Links { get; } = [];

    /// <summary>The number of the first component of this class, or -1.</summary>
    public int Find(Type type) => Components.FindIndex(type.IsAssignableFrom);

    public int FindOrAdd(Type type)
    {
        var place = Find(type);
        if (place >= 0)
            return place;
        Components.Add(type);
        return Components.Count - 1;
    }

    public void Set<T>(int component, Action<T> write) where T : Component =>
        Settings.Add(components => write((T)components[component]));
}
