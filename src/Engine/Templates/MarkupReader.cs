using System.Globalization;

namespace Quellmoor.Engine;

/// <summary>Turns what authors wrote into whole elements: repeats them, lays styles and templates under them, puts arguments in.</summary>
internal sealed class MarkupReader(Func<string, Markup?> findFile, StyleSheet styles, Action<MarkupPlace, string> fail)
{
    private const string Content = "Content";
    private const string Inserted = "(inserted)";

    /// <summary>Makes an element for each copy; none when an argument is missing.</summary>
    public IEnumerable<TemplateElement> Read(Markup markup, TemplateArguments arguments, bool isRoot = false)
    {
        // What a style took in from outside keeps the arguments of its own file.
        if (markup.Name == Inserted)
            (markup, arguments) = (markup.Children[0], markup.Bound!);
        var repeat = markup.Attributes.Find(static attribute => attribute.Name == "repeat");
        if (repeat.Name is null)
        {
            if (ReadOne(markup, arguments, isRoot) is { } only)
                yield return only;
            yield break;
        }
        if (arguments.Fill(repeat) is not { } items)
            yield break;
        var copies = int.TryParse(items.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var count)
            ? [.. Enumerable.Range(0, count).Select(static number => number.ToString(CultureInfo.InvariantCulture))]
            : TemplateValues.Items(items.Value);
        for (var i = 0; i < copies.Length; i++)
        {
            if (ReadOne(markup, arguments.With(items with { Value = copies[i] }, i), isRoot) is { } copy)
                yield return copy;
        }
    }

    private TemplateElement? ReadOne(Markup markup, TemplateArguments arguments, bool isRoot)
    {
        if (FillAttributes(markup, arguments, isRoot) is { } own)
            return Merge(markup, own, markup.Children.ConvertAll(child => (child, arguments)), isRoot);
        arguments.Use(markup);
        return null;
    }

    /// <summary>Puts the arguments in; none when one is missing: then the element is left out. On a root only the attribute is.</summary>
    private static List<MarkupAttribute>? FillAttributes(Markup markup, TemplateArguments arguments, bool isRoot)
    {
        var own = new List<MarkupAttribute>();
        foreach (var attribute in markup.Attributes)
        {
            if (attribute.Name == "repeat")
                continue;
            var filled = arguments.Fill(attribute);
            if (attribute.Name == "if")
            {
                if (string.IsNullOrEmpty(filled?.Value))
                    return null;
            }
            else if (filled is not null)
            {
                own.Add(filled.Value);
            }
            else if (!isRoot)
            {
                return null;
            }
        }
        return own;
    }

    /// <summary>Lays styles and the template of that name under an element's own attributes and round its own children.</summary>
    private TemplateElement Merge(Markup markup, List<MarkupAttribute> own, List<(Markup, TemplateArguments)> children, bool isRoot)
    {
        var component = markup.Name;
        var layers = new List<Markup>();
        // The root of a file names its class, not another template.
        if (!isRoot && findFile(markup.Name) is { } file)
        {
            component = file.Name;
            AddStyles(component, file.Attributes, layers);
            layers.Add(file);
            AddStyles(null, own, layers);
        }
        else
        {
            AddStyles(markup.Name, own, layers);
        }
        var all = new List<MarkupAttribute>();
        foreach (var layer in layers)
            Overlay(all, layer.Attributes);
        Overlay(all, own);
        var arguments = TemplateArguments.Of(all);
        var attributes = new List<MarkupAttribute>();
        foreach (var attribute in all)
        {
            if (arguments.Fill(attribute) is { } filled && attribute.Name != "style")
                attributes.Add(filled);
        }
        // What the root of a file says of itself stands for its arguments where nobody else gives them.
        if (isRoot)
            children = children.ConvertAll(child => (child.Item1, arguments));
        for (var i = layers.Count - 1; i >= 0; i--)
            children = Wrap(layers[i].Children, arguments, children);
        return new TemplateElement(markup.Name, component, markup.Place, attributes, children, arguments);
    }

    /// <summary>
    /// Adds what styles say: first the one of the element's name, then the named ones from left to right, each after those that it builds
    /// on.
    /// </summary>
    private void AddStyles(string? name, List<MarkupAttribute> attributes, List<Markup> layers)
    {
        if (name is not null && styles.Find(name) is { } general)
            AddStyle(general, layers);
        var words = attributes.Find(static attribute => attribute.Name == "style");
        foreach (var word in words.Value?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (styles.Find(word) is { } style)
                AddStyle(style, layers);
            else if (!word.Contains('$'))
                fail(words.Place, $"there is no style {word}");
        }
    }

    private void AddStyle(Markup style, List<Markup> layers)
    {
        if (layers.Contains(style))
            return;
        AddStyles(null, style.Attributes, layers);
        layers.Add(style);
    }

    /// <summary>Lays attributes over others. The upper value wins; fields and components of both are kept.</summary>
    private static void Overlay(List<MarkupAttribute> under, List<MarkupAttribute> over)
    {
        foreach (var attribute in over)
        {
            var value = attribute.Value;
            var place = under.FindIndex(known => known.Name == attribute.Name);
            if (place >= 0)
            {
                if (attribute.Name is "field" or "with")
                    value = $"{under[place].Value} {value}";
                under.RemoveAt(place);
            }
            under.Add(attribute with { Value = value });
        }
    }

    /// <summary>Puts an element's own children where the style says Content, else after the style's.</summary>
    private static List<(Markup, TemplateArguments)> Wrap(
        List<Markup> outer, TemplateArguments arguments, List<(Markup, TemplateArguments)> inner)
    {
        if (outer.Count == 0)
            return inner;
        var all = new List<(Markup, TemplateArguments)>();
        var isPlaced = false;
        foreach (var child in outer)
        {
            if (child.Name == Content)
                all.AddRange(inner);
            else
                all.Add((Contains(child) ? Insert(child, inner) : child, arguments));
            isPlaced |= child.Name == Content || Contains(child);
        }
        if (!isPlaced)
            all.AddRange(inner);
        return all;
    }

    private static bool Contains(Markup markup) => markup.Children.Exists(static child => child.Name == Content || Contains(child));

    private static Markup Insert(Markup markup, List<(Markup Child, TemplateArguments Arguments)> inner)
    {
        var children = new List<Markup>();
        foreach (var child in markup.Children)
        {
            if (child.Name == Content)
                children.AddRange(inner.Select(static item => new Markup(Inserted, item.Child.Place, [], [item.Child]) { Bound = item.Arguments }));
            else
                children.Add(Contains(child) ? Insert(child, inner) : child);
        }
        return markup with { Children = children };
    }
}
