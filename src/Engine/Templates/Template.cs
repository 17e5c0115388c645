namespace Quellmoor.Engine;

/// <summary>A planned template: makes the same tree of objects again and again.</summary>
public sealed class Template
{
    private readonly TemplateNode[] nodes;

    internal Template(string name, TemplateNode[] nodes, List<string> errors)
    {
        Name = name;
        this.nodes = nodes;
        Errors = errors;
    }

    public string Name { get; }

    /// <summary>Mistakes in its text, as compilers print them. What they concern is left out.</summary>
    public IReadOnlyList<string> Errors { get; }

    internal IReadOnlyList<TemplateNode> Nodes => nodes;

    /// <summary>Makes the tree; the creation hooks run when all of it stands.</summary>
    public SceneObject Make(SceneObject? parent = null) =>
        SceneObject.Build(() => TemplateInstance.Make(nodes, nodes[0], parent).ObjectOf(nodes[0]));

    /// <summary>Makes the tree without the hooks of its components.</summary>
    internal TemplateInstance MakeForCheck(SceneObject parent)
    {
        TemplateInstance? instance = null;
        SceneObject.BuildWithoutHooks(() => instance = TemplateInstance.Make(nodes, nodes[0], parent));
        return instance!;
    }
}
