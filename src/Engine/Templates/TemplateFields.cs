namespace Quellmoor.Engine;

/// <summary>Fills members with objects of the tree. The member's type says what it gets: the object, its place, or a component on it.</summary>
internal sealed class TemplateFields(Action<MarkupPlace, string> fail)
{
    private readonly Dictionary<string, List<TemplateNode>> named = [];
    private readonly Dictionary<(TemplateNode, string), int> filled = [];
    private readonly List<(MarkupAttribute Attribute, TemplateNode Node, int Component, MemberPath Member)> references = [];

    /// <summary>Notes the name of an element. Each use of a style brings its names once more.</summary>
    public void Name(string name, TemplateNode node)
    {
        if (!named.TryGetValue(name, out var nodes))
            named[name] = nodes = [];
        nodes.Add(node);
    }

    /// <summary>Notes a member that points at named elements; they may still come.</summary>
    public void Refer(MarkupAttribute attribute, TemplateNode node, int component, MemberPath member) =>
        references.Add((attribute, node, component, member));

    /// <summary>Puts an object into members of the nearest components that have them: its own, then those round it.</summary>
    public void Fill(MarkupAttribute attribute, TemplateNode node)
    {
        foreach (var word in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (FindOwner(word, node) is not var (owner, component, member))
            {
                fail(attribute.Place, $"nothing round {node.Name} has a field {word}");
                continue;
            }
            var key = (owner, member.ToString());
            var count = filled[key] = filled.GetValueOrDefault(key) + 1;
            if (member.ItemType is not null)
                member = member.Item(count - 1);
            else if (count == 2)
                fail(attribute.Place, $"{word} is filled twice");
            Link(attribute, owner, component, member, node);
        }
    }

    /// <summary>Fills in what points at named elements, once all are known.</summary>
    public void FillReferences()
    {
        foreach (var (attribute, node, component, member) in references)
        {
            var names = attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < names.Length; i++)
            {
                if (FindNamed(names[i].TrimStart('@'), node) is { } target)
                    Link(attribute, node, component, member.ItemType is null ? member : member.Item(i), target);
                else
                    fail(attribute.Place, $"no element is named {names[i].TrimStart('@')}");
            }
        }
    }

    /// <summary>Finds the nearest element of that name: below this one, then below those round it.</summary>
    private TemplateNode? FindNamed(string name, TemplateNode from)
    {
        if (!named.TryGetValue(name, out var nodes))
            return null;
        for (var scope = from; scope is not null; scope = scope.Parent)
        {
            if (nodes.FindLast(node => node.Index >= scope.Index && node.Index < scope.End) is { } found)
                return found;
        }
        return null;
    }

    private static (TemplateNode Node, int Component, MemberPath Member)? FindOwner(string path, TemplateNode from)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (MemberPath.Find(node.Components[i], path) is { } member)
                    return (node, i, member);
            }
        }
        return null;
    }

    private void Link(MarkupAttribute attribute, TemplateNode owner, int component, MemberPath member, TemplateNode target)
    {
        if (member.Type == typeof(SceneObject))
            owner.Links.Add(instance => member.Write(instance.ComponentsOf(owner)[component], instance.ObjectOf(target)));
        else if (member.Type.IsAssignableTo(typeof(Transform)))
            owner.Links.Add(instance => member.Write(instance.ComponentsOf(owner)[component], instance.ObjectOf(target).Ui));
        else if (member.Type != typeof(object) && target.Find(member.Type) is >= 0 and var found)
            owner.Links.Add(instance => member.Write(instance.ComponentsOf(owner)[component], instance.ComponentsOf(target)[found]));
        else
            fail(attribute.Place, $"{member} wants a {member.Type.Name}, which this {target.Name} is not");
    }
}
