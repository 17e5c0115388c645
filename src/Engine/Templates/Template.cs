namespace Quellmoor.Engine;

/// <summary>A planned template: makes the same tree of objects again and again.</summary>
public sealed class Template
{
    private readonly List<TemplateNode> nodes;

    internal Template(string name, List<TemplateNode> nodes, List<string> errors)
    {
        Name = name;
        this.nodes = nodes;
        Errors = errors;
    }

    public string Name { get; }

    /// <summary>Mistakes in its text, as compilers print them. What they concern is left out.</summary>
    public IReadOnlyList<string> Errors { get; }

    internal IReadOnlyList<TemplateNode> Nodes => nodes;

    /// <summary>The creation hooks run when the whole tree stands.</summary>
    public SceneObject Make(SceneObject? parent = null)
    {
        return SceneObject.Build(() =>
        {
            var instance = new TemplateInstance(nodes.Count);
            foreach (var node in nodes)
                MakeObject(node, instance, parent);
            foreach (var node in nodes)
            {
                foreach (var step in node.Steps)
                    step(instance);
            }
            foreach (var node in nodes)
                Finish(node, instance, node.Parent is null ? parent : instance.Objects[node.Parent.Index]);
            return instance.Objects[0];
        });
    }

    private void MakeObject(TemplateNode node, TemplateInstance instance, SceneObject? root)
    {
        var made = SceneObject.ForCanvas(node.Name, node.Parent is null ? root : instance.Objects[node.Parent.Index]);
        instance.Objects[node.Index] = made;
        var components = instance.Components[node.Index] = new Component[node.Components.Count];
        for (var i = 0; i < components.Length; i++)
            components[i] = made.Add(node.Components[i]);
        if (node.Parent is null)
            made.Template = this;
    }

    private static void Finish(TemplateNode node, TemplateInstance instance, SceneObject? parent)
    {
        var made = instance.Objects[node.Index];
        node.Placement.Apply(made, parent?.Get<LayoutGroup>());
        if (node.Scale != made.Transform.LocalScale)
            made.Transform.LocalScale = node.Scale;
        if (!node.IsActive)
            made.SetActive(false);
    }
}
