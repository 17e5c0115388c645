/*
 * Holds the objects and components made from a run of template nodes, each in the slot of its
 * node's index less the start of the run. Make first creates the objects, parents before children,
 * and then runs the links that join them. Copy makes one branch again as an instance of its own,
 * with this one as its surroundings. ObjectOf and ComponentsOf search from the innermost instance
 * outward, so a link in a copied branch finds the copy's own parts first and shares what stands
 * round it.
 */
namespace Quellmoor.Engine;

/// <summary>What was made of a template, or of one branch of it: finds the object and the components of every node.</summary>
internal sealed class TemplateInstance
{
    private readonly TemplateNode[] nodes;
    private readonly int start;
    private readonly SceneObject[] objects;
    private readonly Component[][] components;

    // A copied branch points at what stood round the first one.
    private readonly TemplateInstance? around;

    private TemplateInstance(TemplateNode[] nodes, TemplateNode root, TemplateInstance? around)
    {
        this.nodes = nodes;
        this.around = around;
        start = root.Index;
        objects = new SceneObject[root.End - root.Index];
        components = new Component[objects.Length][];
    }

    /// <summary>Makes all objects of a branch; their creation hooks are the caller's business.</summary>
    public static TemplateInstance Make(TemplateNode[] nodes, TemplateNode root, SceneObject? parent, TemplateInstance? around = null)
    {
        var instance = new TemplateInstance(nodes, root, around);
        for (var i = root.Index; i < root.End; i++)
            instance.MakeObject(nodes[i], i == root.Index ? parent : instance.ObjectOf(nodes[i].Parent!));
        // Links wait for a second pass because they may point at nodes that come later in the
        // array.
        for (var i = root.Index; i < root.End; i++)
        {
            foreach (var link in nodes[i].Links)
                link(instance);
        }
        return instance;
    }

    public SceneObject ObjectOf(TemplateNode node)
    {
        var at = this;
        // The node must belong to this instance or to one round it; there is no result for others.
        while (!at.Holds(node))
            at = at.around!;
        return at.objects[node.Index - at.start];
    }

    public Component[] ComponentsOf(TemplateNode node)
    {
        var at = this;
        while (!at.Holds(node))
            at = at.around!;
        return at.components[node.Index - at.start];
    }

    public MarkupPlace PlaceOf(int index) => nodes[index].Place;

    /// <summary>
    /// Only the links of the branch's own nodes run again, so members outside it still point at the
    /// first branch.
    /// </summary>
    public SceneObject Copy(int index, SceneObject? parent) =>
        SceneObject.Build(() => Make(nodes, nodes[index], parent, this).objects[0]);

    /// <summary>
    /// A branch with Index 4 and End 7 has start 4 and three slots: node 5 is in slot 1, while node
    /// 2 is looked for in the instance around.
    /// </summary>
    private bool Holds(TemplateNode node) => node.Index >= start && node.Index < start + objects.Length;

    private void MakeObject(TemplateNode node, SceneObject? parent)
    {
        var made = SceneObject.ForCanvas(node.Name, parent);
        made.RememberTemplate(this, node.Index);
        var own = new Component[node.Components.Count];
        for (var i = 0; i < own.Length; i++)
            own[i] = made.Add(node.Components[i]);
        objects[node.Index - start] = made;
        components[node.Index - start] = own;
        // Settings get the whole array, so the components must all be added first, in the order of
        // the node's list that links count by.
        foreach (var set in node.Settings)
            set(own);
        node.Placement.Apply(made, parent?.Get<LayoutGroup>());
        made.Transform.LocalScale = node.Scale;
        if (!node.IsActive)
            made.SetActive(false);
    }
}
