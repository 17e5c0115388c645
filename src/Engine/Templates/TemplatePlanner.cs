/*
 * Builds a Template by walking markup from the root down. AddAll has the reader turn a piece of
 * markup into elements, and Add makes one node of each, adds its components, takes its attributes
 * and then calls AddAll for the children. Attributes mostly become actions kept on the node, to be
 * run when objects are made from the plan. Mistakes go through Fail into one list, so one bad
 * attribute doesn't stop the rest. The list of nodes, the errors and the depth are shared by the
 * whole walk and not reset, so each planner serves a single call of Plan.
 */
namespace Quellmoor.Engine;

/// <summary>Turns a template's text into a plan: finds every component and member by reflection, once.</summary>
internal sealed class TemplatePlanner
{
    private const int DeepestNesting = 64;

    private readonly TemplateValues values;
    private readonly BuiltInAttributes builtIn;
    private readonly MarkupReader reader;
    private readonly TemplateFields fields;
    private readonly List<TemplateNode> nodes = [];
    private readonly List<string> errors = [];
    private string name = "";
    private int depth;
    private bool isEndless;

    public TemplatePlanner(Func<string, Markup?> findFile, StyleSheet styles)
    {
        values = new TemplateValues(styles);
        builtIn = new BuiltInAttributes(values);
        // The reader and the fields get Fail too, so their complaints land in the same list,
        // without doubles.
        reader = new MarkupReader(findFile, styles, Fail);
        fields = new TemplateFields(Fail);
    }

    public Template Plan(string templateName, Markup root)
    {
        name = templateName;
        AddAll(root, TemplateArguments.None, null);
        // Names are registered during the walk, so references can be filled only when the last
        // node is there.
        fields.FillReferences();
        return new Template(name, [.. nodes], errors);
    }

    private void Fail(MarkupPlace place, string message)
    {
        var error = $"{place}: error: {message}";
        // Copies repeat their mistakes.
        if (!errors.Contains(error))
            errors.Add(error);
    }

    private void AddAll(Markup markup, TemplateArguments arguments, TemplateNode? parent)
    {
        // Once the limit was hit, further children are skipped everywhere. Otherwise markup that
        // holds itself several times would still branch out at each level on the way back.
        if (isEndless)
            return;
        // Levels 0 to 63 are read and the next one is refused. This return comes before the count
        // goes up, so depth stays balanced.
        if (depth == DeepestNesting)
        {
            isEndless = true;
            Fail(markup.Place, $"{markup.Name} contains itself");
            return;
        }
        depth++;
        foreach (var element in reader.Read(markup, arguments, isRoot: parent is null))
            Add(element, parent);
        depth--;
    }

    private void Add(TemplateElement element, TemplateNode? parent)
    {
        // The object of a whole template is called like its file.
        var node = new TemplateNode(parent is null ? name : element.Name, nodes.Count, parent, element.Place);
        // The node joins the list before its children, which gives the order that Index and End
        // rely on. A root with children A and B, where A has one child, gets the indexes 0, 1, 3
        // and 2 for that child; the ends are 4 for the root, 3 for A and its child, and 4 for B.
        nodes.Add(node);
        AddComponents(element, node);
        // The filter does the work as well: TryTake applies each attribute, and what stays in the
        // list is what nobody took.
        var unknown = element.Attributes.FindAll(attribute => !TryTake(attribute, node, element));
        foreach (var (child, arguments) in element.Children)
            AddAll(child, arguments, node);
        node.End = nodes.Count;
        // Only now it is known which arguments somebody asked for.
        foreach (var attribute in unknown)
        {
            if (!element.Arguments.Used.Contains(attribute.Name))
                Fail(attribute.Place, $"{element.Class} has no {attribute.Name}");
        }
        // Take lets "field" pass without doing anything, because it is handled here, after the
        // node's branch is complete.
        if (element.Find("field") is { } filled)
            fields.Fill(filled, node);
    }

    /// <summary>Adds the element's own component and those that attributes bring along: all stand before anything is set.</summary>
    private void AddComponents(TemplateElement element, TemplateNode node)
    {
        if (ComponentTypes.Find(element.Class) is { } own)
            node.Components.Add(own);
        else if (element.Class is not ("Row" or "Column" or "Grid" or "Box"))
            Fail(element.Place, $"there is no component, template or style {element.Class}");
        if (BuiltInAttributes.LayoutOf(element) is { } layout)
            BuiltInAttributes.AddLayout(layout, node);
        // Attributes are walked in their written order, and "sprite" or "tint" brings an Image
        // only if no Graphic stands on the node by then.
        foreach (var attribute in element.Attributes)
        {
            if (attribute.Name == "with")
            {
                foreach (var name in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    AddComponent(name, attribute.Place, node);
            }
            else if (ClassOf(attribute.Name) is { } name)
            {
                AddComponent(name, attribute.Place, node);
            }
            else if (attribute.Name is "sprite" or "tint" && node.Find(typeof(Graphic)) < 0)
            {
                node.Components.Add(typeof(Image));
            }
        }
    }

    /// <summary>Finds the class that an attribute names before its dot; members begin small or with a line.</summary>
    private static string? ClassOf(string attribute) =>
        char.IsAsciiLetterUpper(attribute[0]) && attribute.IndexOf('.') is > 0 and var dot ? attribute[..dot] : null;

    private void AddComponent(string name, MarkupPlace place, TemplateNode node)
    {
        // A component that already fits the class is reused, also one of a derived class, so
        // naming a class twice adds it once.
        if (ComponentTypes.Find(name) is { } type)
            node.FindOrAdd(type);
        else
            Fail(place, $"there is no component {name}");
    }

    private bool TryTake(MarkupAttribute attribute, TemplateNode node, TemplateElement element)
    {
        try
        {
            return Take(attribute, node, element);
        }
        catch (FormatException exception)
        {
            // A value that can't be read counts as taken; otherwise the attribute would be
            // reported a second time as unknown.
            Fail(attribute.Place, $"{attribute.Name}: {exception.Message}");
            return true;
        }
    }

    private bool Take(MarkupAttribute attribute, TemplateNode node, TemplateElement element)
    {
        var (name, value) = (attribute.Name, attribute.Value);
        if (name is "field" or "with" or "layout")
            return true;
        if (name == "name")
        {
            node.Name = value;
            fields.Name(value, node);
            return true;
        }
        // For "Image.tint" the class is "Image" and the path handed on is "tint". An unknown class
        // returns true because AddComponents has already complained about it. For a known one
        // AddComponents made sure that Find doesn't give -1.
        if (ClassOf(name) is { } type)
        {
            return ComponentTypes.Find(type) is not { } component
                || SetMember(attribute, name[(type.Length + 1)..], node, node.Find(component));
        }
        if (builtIn.Take(name, value, node, BuiltInAttributes.LayoutOf(element) is not null))
            return true;
        // The first component that has the member wins, in the order they were added; a class
        // before a dot picks another one. Built-in attributes were asked earlier and so hide
        // members of the same name.
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (SetMember(attribute, name, node, i))
                return true;
        }
        return false;
    }

    private bool SetMember(MarkupAttribute attribute, string path, TemplateNode node, int component)
    {
        // Only the first dot splits, so the setting may itself be a path with dots. If the word is
        // no case, or the component switches nothing, the whole path is tried as an ordinary
        // member below.
        if (path.Split('.', 2) is [var word, var setting] && OrientationSwitcher.FindCase(word) is { } id &&
            OrientationSwitcher.FindSwitched(node.Components[component]) is { } switched)
            return PrepareCase(attribute.Value, id, MemberPath.Find(switched, setting), node, component);
        // False means only that this component lacks the member, and lets Take try the next. A bad
        // value throws instead and ends the search.
        if (MemberPath.Find(node.Components[component], path) is not { } member)
            return false;
        var text = attribute.Value;
        // The order of these tests matters: "@" makes a reference whatever the member's type, and
        // "#" means a numbered text only for the text of a RichText. Elsewhere it is part of the
        // value.
        if (text.StartsWith('@'))
            fields.Refer(attribute, node, component, member);
        else if (TemplateCallback.IsCallback(member.Type))
            TemplateCallback.Bind(text, node, component, member, values);
        else if (text.StartsWith('#') && path == "text" && node.Components[component].IsAssignableTo(typeof(RichText)))
            BindText(text, node, component);
        else
            SetValue(text, member, node, component);
        return true;
    }

    private bool PrepareCase(string text, string id, MemberPath? member, TemplateNode node, int component)
    {
        if (member is null)
            return false;
        // Read while planning, so that a bad value becomes an error of the template; the switcher
        // gets it when the object is made.
        var value = values.Read(text, member.Type);
        node.Set<OrientationSwitcher>(component, switcher => switcher.Prepare(id, member, value));
        return true;
    }

    private void BindText(string text, TemplateNode node, int component)
    {
        // "#12" gives the number 12. Its existence is checked now, but Templates.BindText is
        // looked up only when the action runs, so a delegate set after planning still counts.
        var id = (int)values.Read(text[1..], typeof(int))!;
        if (!Templates.HasText(id))
            throw new FormatException($"there is no text {id}");
        node.Set<RichText>(component, label => Templates.BindText(label, id));
    }

    private void SetValue(string text, MemberPath member, TemplateNode node, int component)
    {
        // This first reading also checks the text, so the later readings in the last branch repeat
        // one that has already succeeded.
        var value = values.Read(text, member.Type);
        // Arrays, lists and records belong to one object each.
        if (value is null or string or ValueType or Sprite)
            node.Settings.Add(components => member.Write(components[component], value));
        else
            node.Settings.Add(components => member.Write(components[component], values.Read(text, member.Type)));
    }
}
