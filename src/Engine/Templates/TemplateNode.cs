using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>An object of a planned template: its components, what is set on them, and where it stands.</summary>
internal sealed class TemplateNode(string name, int index, TemplateNode? parent)
{
    public string Name { get; } = name;

    /// <summary>Its place among all nodes of the plan; parents come first.</summary>
    public int Index { get; } = index;

    public TemplateNode? Parent { get; } = parent;

    public List<Type> Components { get; } = [];

    public bool IsActive { get; set; } = true;

    public Vector3 Scale { get; set; } = Vector3.One;

    public NodePlacement Placement { get; } = new();

    /// <summary>Run in this order when the object stands with all its components.</summary>
    public List<Action<TemplateInstance>> Steps { get; } = [];

    public MarkupPlace Place { get; init; }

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
}

/// <summary>A copy of a template under way: its objects and their components by number.</summary>
internal sealed class TemplateInstance(int nodes)
{
    public SceneObject[] Objects { get; } = new SceneObject[nodes];

    public Component[][] Components { get; } = new Component[nodes][];
}
