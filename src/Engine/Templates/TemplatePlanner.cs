using System.Numerics;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Turns a template's text into a plan: puts in styles, arguments and other templates and finds every member by reflection.</summary>
internal sealed class TemplatePlanner(Func<string, Markup?> findFile, StyleSheet styles)
{
    private const int DeepestNesting = 64;

    private readonly TemplateValues values = new(styles);
    private readonly List<TemplateNode> nodes = [];
    private readonly List<string> errors = [];
    private readonly Dictionary<string, TemplateNode> named = [];
    private readonly Dictionary<(TemplateNode, FieldInfo), int> filled = [];
    private readonly List<(MarkupAttribute Attribute, TemplateNode Node)> references = [];
    private int depth;

    /// <summary>An element with everything that styles and templates add to it.</summary>
    private sealed record Whole(
        string Name, string Class, List<MarkupAttribute> Attributes, List<(Markup Child, TemplateArguments Arguments)> Children, HashSet<string> UsedArguments);

    public Template Plan(string name, Markup root)
    {
        Add(root, TemplateArguments.None, null, isRoot: true);
        foreach (var (attribute, node) in references)
            Refer(attribute, node);
        return new Template(name, nodes, errors);
    }

    private void Fail(MarkupPlace place, string message) => errors.Add($"{place}: error: {message}");

    private void Add(Markup markup, TemplateArguments arguments, TemplateNode? parent, bool isRoot = false)
    {
        var repeat = markup.Attributes.Find(attribute => attribute.Name == "repeat");
        if (repeat.Name is null)
        {
            AddOne(markup, arguments, parent, isRoot);
            return;
        }
        if (arguments.Fill(repeat.Value) is not { } items)
            return;
        var copies = int.TryParse(items, out var count) ? [.. Enumerable.Range(0, count).Select(number => number.ToString())] : TemplateValues.Items(items);
        for (var i = 0; i < copies.Length; i++)
            AddOne(markup, arguments.With(copies[i], i), parent, isRoot);
    }

    private void AddOne(Markup markup, TemplateArguments arguments, TemplateNode? parent, bool isRoot)
    {
        if (++depth > DeepestNesting)
        {
            Fail(markup.Place, $"{markup.Name} contains itself");
            depth--;
            return;
        }
        if (FillAttributes(markup, arguments, isRoot) is { } own)
            AddNode(Merge(markup.Name, own, markup.Children.ConvertAll(child => (child, arguments)), isRoot), markup.Place, parent);
        depth--;
    }

    /// <summary>None when an argument is missing: then the element is left out. On a root only the attribute is.</summary>
    private static List<MarkupAttribute>? FillAttributes(Markup markup, TemplateArguments arguments, bool isRoot)
    {
        var own = new List<MarkupAttribute>();
        foreach (var attribute in markup.Attributes)
        {
            if (attribute.Name == "repeat")
                continue;
            var value = arguments.Fill(attribute.Value);
            if (attribute.Name == "if")
            {
                if (string.IsNullOrEmpty(value))
                    return null;
                continue;
            }
            if (value is not null)
                own.Add(attribute with { Value = value });
            else if (!isRoot)
                return null;
        }
        return own;
    }

    /// <summary>Lays styles and the template of that name under an element's own attributes and round its own children.</summary>
    private Whole Merge(string name, List<MarkupAttribute> own, List<(Markup, TemplateArguments)> children, bool isRoot)
    {
        var (component, layers) = (name, new List<Markup>());
        // The root of a file names its class, not another template.
        if (!isRoot && findFile(name) is { } file)
        {
            component = file.Name;
            AddStyles(component, file.Attributes, layers);
            layers.Add(file);
            AddStyles(null, own, layers);
        }
        else
        {
            AddStyles(name, own, layers);
        }
        var all = new List<MarkupAttribute>();
        foreach (var layer in layers)
            Overlay(all, layer.Attributes);
        Overlay(all, own);
        var arguments = TemplateArguments.Of(all);
        var attributes = new List<MarkupAttribute>();
        foreach (var attribute in all)
        {
            if (arguments.Fill(attribute.Value) is { } value && attribute.Name != "style")
                attributes.Add(attribute with { Value = value });
        }
        // What the root of a file says of itself stands for its arguments where nobody else gives them.
        if (isRoot)
            children = children.ConvertAll(child => (child.Item1, arguments));
        for (var i = layers.Count - 1; i >= 0; i--)
            children = Wrap(layers[i].Children, arguments, children);
        return new Whole(name, component, attributes, children, arguments.Used);
    }

    /// <summary>The style of the element's name first, then the named ones from left to right, each after those that it builds on.</summary>
    private void AddStyles(string? name, List<MarkupAttribute> attributes, List<Markup> layers)
    {
        if (name is not null && styles.Find(name) is { } general)
            AddStyle(general, layers);
        var words = attributes.Find(attribute => attribute.Name == "style");
        foreach (var word in words.Value?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (styles.Find(word) is { } style)
                AddStyle(style, layers);
            else if (!word.Contains('$'))
                Fail(words.Place, $"there is no style {word}");
        }
    }

    private void AddStyle(Markup style, List<Markup> layers)
    {
        if (layers.Contains(style))
            return;
        AddStyles(null, style.Attributes, layers);
        layers.Add(style);
    }

    /// <summary>The upper value wins; fields and components of both are kept.</summary>
    private static void Overlay(List<MarkupAttribute> under, List<MarkupAttribute> over)
    {
        foreach (var attribute in over)
        {
            var (value, place) = (attribute.Value, under.FindIndex(known => known.Name == attribute.Name));
            if (place >= 0)
            {
                if (attribute.Name is "field" or "with")
                    value = $"{under[place].Value} {value}";
                under.RemoveAt(place);
            }
            under.Add(attribute with { Value = value });
        }
    }

    /// <summary>An element's own children go where the style says Content, else after the style's.</summary>
    private static List<(Markup, TemplateArguments)> Wrap(
        List<Markup> outer, TemplateArguments arguments, List<(Markup, TemplateArguments)> inner)
    {
        if (outer.Count == 0)
            return inner;
        var all = new List<(Markup, TemplateArguments)>();
        var isPlaced = false;
        foreach (var child in outer)
        {
            if (child.Name == "Content")
            {
                all.AddRange(inner);
                isPlaced = true;
            }
            else
            {
                all.Add((Place(child, inner, ref isPlaced), arguments));
            }
        }
        if (!isPlaced)
            all.AddRange(inner);
        return all;
    }

    /// <summary>Looks for Content deeper down. What it stands for keeps its own arguments.</summary>
    private static Markup Place(Markup child, List<(Markup, TemplateArguments)> inner, ref bool isPlaced)
    {
        if (isPlaced || !Contains(child))
            return child;
        isPlaced = true;
        return Replace(child, inner);
    }

    private static bool Contains(Markup markup) => markup.Children.Exists(child => child.Name == "Content" || Contains(child));

    private static Markup Replace(Markup markup, List<(Markup Child, TemplateArguments Arguments)> inner)
    {
        var children = new List<Markup>();
        foreach (var child in markup.Children)
        {
            if (child.Name == "Content")
                children.AddRange(inner.Select(item => new Markup(Inserted, item.Child.Place, [], [item.Child]) { Bound = item.Arguments }));
            else
                children.Add(Contains(child) ? Replace(child, inner) : child);
        }
        return markup with { Children = children };
    }

    private const string Inserted = "(inserted)";

    private void AddNode(Whole whole, MarkupPlace place, TemplateNode? parent)
    {
        var component = ComponentTypes.Find(whole.Class);
        var isPlain = whole.Class is "Row" or "Column" or "Grid" or "Box";
        if (component is null && !isPlain)
            Fail(place, $"there is no component, template or style {whole.Class}");
        var node = new TemplateNode(whole.Name, nodes.Count, parent) { Place = place };
        nodes.Add(node);
        if (component is not null)
            node.Components.Add(component);
        var layout = Layout(whole);
        if (layout is not null)
            AddLayout(layout, node);
        AddComponents(whole, node);
        var unknown = new List<MarkupAttribute>();
        foreach (var attribute in whole.Attributes)
        {
            try
            {
                if (!Take(attribute, node, layout))
                    unknown.Add(attribute);
            }
            catch (FormatException exception)
            {
                Fail(attribute.Place, $"{attribute.Name}: {exception.Message}");
            }
        }
        foreach (var (child, arguments) in whole.Children)
            AddChild(child, arguments, node);
        foreach (var attribute in unknown)
        {
            if (!whole.UsedArguments.Contains(attribute.Name))
                Fail(attribute.Place, $"{whole.Class} has no {attribute.Name}");
        }
        foreach (var attribute in whole.Attributes.Where(attribute => attribute.Name == "field"))
            FillFields(attribute, node);
    }

    private void AddChild(Markup child, TemplateArguments arguments, TemplateNode parent)
    {
        if (child.Name == Inserted)
            Add(child.Children[0], child.Bound!, parent);
        else
            Add(child, arguments, parent);
    }

    private static Type? Layout(Whole whole)
    {
        var word = whole.Attributes.Find(attribute => attribute.Name == "layout").Value ?? whole.Class.ToLowerInvariant();
        return word switch
        {
            "row" => typeof(HorizontalGroup),
            "column" => typeof(VerticalGroup),
            "grid" => typeof(GridGroup),
            _ => null,
        };
    }

    /// <summary>A column stretches its children; a row keeps their heights and centres them.</summary>
    private static void AddLayout(Type layout, TemplateNode node)
    {
        var group = node.Components.Count;
        node.Components.Add(layout);
        if (layout == typeof(VerticalGroup))
            node.Steps.Add(instance => ((VerticalGroup)instance.Components[node.Index][group]).ChildForceExpandWidth = true);
        else if (layout == typeof(HorizontalGroup))
            node.Steps.Add(instance => ((HorizontalGroup)instance.Components[node.Index][group]).ChildAlignment = new Vector2(0, 0.5f));
    }

    /// <summary>Components that attributes bring along: all stand before anything is set.</summary>
    private void AddComponents(Whole whole, TemplateNode node)
    {
        foreach (var attribute in whole.Attributes)
        {
            if (attribute.Name == "with")
            {
                foreach (var name in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    AddComponent(name, attribute.Place, node);
            }
            else if (attribute.Name.Contains('.'))
            {
                AddComponent(attribute.Name[..attribute.Name.IndexOf('.')], attribute.Place, node);
            }
            else if (attribute.Name is "sprite" or "tint" && node.Find(typeof(Graphic)) < 0)
            {
                node.Components.Add(typeof(Image));
            }
        }
    }

    private void AddComponent(string name, MarkupPlace place, TemplateNode node)
    {
        if (ComponentTypes.Find(name) is { } type)
            node.FindOrAdd(type);
        else
            Fail(place, $"there is no component {name}");
    }

    private bool Take(MarkupAttribute attribute, TemplateNode node, Type? layout)
    {
        var (name, value) = (attribute.Name, attribute.Value);
        if (name is "field" or "with" or "layout")
            return true;
        if (name == "name")
        {
            named[value] = node;
            return true;
        }
        if (name.Contains('.'))
        {
            var type = ComponentTypes.Find(name[..name.IndexOf('.')]);
            return type is null || SetMember(attribute with { Name = name[(name.IndexOf('.') + 1)..] }, node, node.Find(type));
        }
        if (TakePlacement(name, value, node.Placement) || TakeLook(name, value, node))
            return true;
        if (layout is not null && TakeLayout(name, value, node, node.Find(typeof(LayoutGroup))))
            return true;
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (SetMember(attribute, node, i))
                return true;
        }
        return false;
    }

    private static bool TakePlacement(string name, string value, NodePlacement placement)
    {
        switch (name)
        {
            case "left": placement.Left = TemplateValues.Number(value); return true;
            case "top": placement.Top = TemplateValues.Number(value); return true;
            case "right": placement.Right = TemplateValues.Number(value); return true;
            case "bottom": placement.Bottom = TemplateValues.Number(value); return true;
            case "width": placement.Width = TemplateValues.Number(value); return true;
            case "height": placement.Height = TemplateValues.Number(value); return true;
            case "minWidth": placement.MinWidth = TemplateValues.Number(value); return true;
            case "maxWidth": placement.MaxWidth = TemplateValues.Number(value); return true;
            case "grow": placement.Grow = TemplateValues.Number(value); return true;
            case "size": placement.Width = placement.Height = TemplateValues.Number(value); return true;
            case "inset":
                var edges = TemplateValues.ReadEdges(value);
                (placement.Left, placement.Top, placement.Right, placement.Bottom) = (edges.Left, edges.Top, edges.Right, edges.Bottom);
                return true;
            default: return false;
        }
    }

    private bool TakeLook(string name, string value, TemplateNode node)
    {
        switch (name)
        {
            case "active":
                node.IsActive = (bool)values.Read(value, typeof(bool))!;
                return true;
            case "scale":
                var scale = TemplateValues.ReadPair(value);
                node.Scale = new Vector3(scale, 1);
                return true;
            case "sprite" when node.Find(typeof(Image)) is >= 0 and var image:
                var sprite = (Sprite)values.Read(value, typeof(Sprite))!;
                node.Steps.Add(instance => ((Image)instance.Components[node.Index][image]).Sprite = sprite);
                return true;
            case "tint" when node.Find(typeof(Graphic)) is >= 0 and var graphic:
                var color = (Color)values.Read(value, typeof(Color))!;
                node.Steps.Add(instance => ((Graphic)instance.Components[node.Index][graphic]).Color = color);
                return true;
            case "alpha":
                var group = node.FindOrAdd(typeof(CanvasGroup));
                var alpha = TemplateValues.Number(value);
                node.Steps.Add(instance => ((CanvasGroup)instance.Components[node.Index][group]).Alpha = alpha);
                return true;
            default:
                return false;
        }
    }

    private static bool TakeLayout(string name, string value, TemplateNode node, int group)
    {
        Action<LayoutGroup>? set = null;
        switch (name)
        {
            case "pad":
                var padding = TemplateValues.ReadEdges(value);
                set = layout => layout.Padding = padding;
                break;
            case "gap":
                var gap = TemplateValues.ReadPair(value);
                set = layout =>
                {
                    if (layout is GridGroup grid)
                        grid.Spacing = gap;
                    else
                        ((LinearGroup)layout).Spacing = gap.X;
                };
                break;
            case "columns":
                var columns = (int)TemplateValues.Number(value);
                set = layout => ((GridGroup)layout).Columns = columns;
                break;
            case "cell":
                // One number is the height; the columns share the width.
                var cell = value.Contains(' ') ? TemplateValues.ReadPair(value) : new Vector2(0, TemplateValues.Number(value));
                set = layout => ((GridGroup)layout).CellSize = cell;
                break;
            case "align":
                set = layout => AlignChildren(layout, value);
                break;
        }
        if (set is null)
            return false;
        node.Steps.Add(instance => set((LayoutGroup)instance.Components[node.Index][group]));
        return true;
    }

    private static void AlignChildren(LayoutGroup layout, string words)
    {
        var alignment = layout.ChildAlignment;
        foreach (var word in words.Split(' '))
        {
            if (layout is LinearGroup linear)
            {
                // An alignment across ends the stretching there.
                if (linear is VerticalGroup && word is "left" or "center" or "right" or "stretch")
                    linear.ChildForceExpandWidth = word == "stretch";
                else if (linear is HorizontalGroup && word is "top" or "middle" or "bottom" or "stretch")
                    linear.ChildForceExpandHeight = word == "stretch";
            }
            alignment = word switch
            {
                "left" => alignment with { X = 0 },
                "center" => alignment with { X = 0.5f },
                "right" => alignment with { X = 1 },
                "top" => alignment with { Y = 1 },
                "middle" => alignment with { Y = 0.5f },
                "bottom" => alignment with { Y = 0 },
                _ => alignment,
            };
        }
        layout.ChildAlignment = alignment;
    }

    private bool SetMember(MarkupAttribute attribute, TemplateNode node, int component)
    {
        if (ComponentTypes.FindMember(node.Components[component], attribute.Name) is not { } member)
            return false;
        var type = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
        if (attribute.Value.StartsWith('@'))
        {
            references.Add((attribute, node));
            return true;
        }
        if (TemplateCallback.IsCallback(type))
        {
            node.Steps.Add(TemplateCallback.Bind(attribute.Value, node, component, member, type, values));
            return true;
        }
        if (node.Components[component] == typeof(RichText) && member.Name == nameof(RichText.Text) && attribute.Value.StartsWith('#'))
        {
            var id = (int)values.Read(attribute.Value[1..], typeof(int))!;
            if (!Templates.HasText(id))
                throw new FormatException($"there is no text {id}");
            node.Steps.Add(instance => Templates.BindText((RichText)instance.Components[node.Index][component], id));
            return true;
        }
        var value = values.Read(attribute.Value, type);
        // Arrays and lists belong to one object each.
        var isShared = value is not (Array or System.Collections.IList);
        node.Steps.Add(instance => Write(member, instance.Components[node.Index][component], isShared ? value : values.Read(attribute.Value, type)));
        return true;
    }

    private static void Write(MemberInfo member, object target, object? value)
    {
        if (member is PropertyInfo property)
            property.SetValue(target, value);
        else
            ((FieldInfo)member).SetValue(target, value);
    }

    /// <summary>An attribute that points at another element of the file.</summary>
    private void Refer(MarkupAttribute attribute, TemplateNode node)
    {
        if (!named.TryGetValue(attribute.Value[1..], out var target))
        {
            Fail(attribute.Place, $"no element is named {attribute.Value[1..]}");
            return;
        }
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (ComponentTypes.FindMember(node.Components[i], attribute.Name) is not { } member)
                continue;
            var type = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
            var component = i;
            if (TemplateFields.Getter(type, target) is { } get)
                node.Steps.Add(instance => Write(member, instance.Components[node.Index][component], get(instance)));
            else
                Fail(attribute.Place, $"{attribute.Value} has no {type.Name}");
            return;
        }
    }

    /// <summary>Puts the object into fields of the nearest component that has them.</summary>
    private void FillFields(MarkupAttribute attribute, TemplateNode node)
    {
        foreach (var word in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var bracket = word.IndexOf('[');
            var name = bracket < 0 ? word : word[..bracket];
            if (TemplateFields.Find(name, node) is not var (owner, component, field))
            {
                Fail(attribute.Place, $"nothing round {node.Name} has a field {name}");
                continue;
            }
            var element = TemplateFields.ElementOf(field.FieldType);
            if (TemplateFields.Getter(element ?? field.FieldType, node) is not { } get)
            {
                Fail(attribute.Place, $"{name} wants a {(element ?? field.FieldType).Name}, which this {node.Name} is not");
                continue;
            }
            var key = (owner, field);
            var place = filled.GetValueOrDefault(key);
            if (element is null && place > 0)
                Fail(attribute.Place, $"{name} is filled twice");
            filled[key] = place + 1;
            if (bracket >= 0)
                place = int.Parse(word[(bracket + 1)..^1]);
            node.Steps.Add(instance => TemplateFields.Put(field, instance.Components[owner.Index][component], element, place, get(instance)));
        }
    }
}
