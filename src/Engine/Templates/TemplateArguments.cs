using System.Globalization;
using System.Text;

namespace Quellmoor.Engine;

/// <summary>What stands behind the names with a dollar sign in a style or template.</summary>
internal sealed class TemplateArguments
{
    public static readonly TemplateArguments None = new([], []);

    private readonly Dictionary<string, MarkupAttribute> values;

    private TemplateArguments(Dictionary<string, MarkupAttribute> values, HashSet<string> used)
    {
        this.values = values;
        Used = used;
    }

    /// <summary>Names that were asked for: an attribute nobody asks for is a mistake.</summary>
    public HashSet<string> Used { get; }

    public static TemplateArguments Of(IEnumerable<MarkupAttribute> attributes)
    {
        var values = new Dictionary<string, MarkupAttribute>();
        foreach (var attribute in attributes)
            values[attribute.Name] = attribute;
        return new TemplateArguments(values, []);
    }

    /// <summary>Makes the arguments of one of several copies: with its item and its number.</summary>
    public TemplateArguments With(MarkupAttribute item, int number) => new(new Dictionary<string, MarkupAttribute>(values)
    {
        ["it"] = item,
        ["i"] = item with { Value = number.ToString(CultureInfo.InvariantCulture) },
    }, Used);

    /// <summary>Puts the values in; none when one of them is missing. A mistake in a value belongs to whoever wrote the value.</summary>
    public MarkupAttribute? Fill(MarkupAttribute attribute)
    {
        var text = attribute.Value;
        if (!text.Contains('$'))
            return attribute;
        var place = attribute.Place;
        var result = new StringBuilder();
        var isMissing = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '$')
            {
                result.Append(text[i]);
                continue;
            }
            var end = i + 1;
            while (end < text.Length && char.IsLetter(text[end]))
                end++;
            var name = text[(i + 1)..end];
            Used.Add(name);
            if (values.TryGetValue(name, out var value))
            {
                place = value.Place;
                result.Append(value.Value);
            }
            else
            {
                isMissing = true;
            }
            i = end - 1;
        }
        return isMissing ? null : attribute with { Value = result.ToString(), Place = place };
    }

    /// <summary>Counts everything as used that an element left out would have asked for.</summary>
    public void Use(Markup markup)
    {
        foreach (var attribute in markup.Attributes)
            Fill(attribute);
        foreach (var child in markup.Children)
            Use(child);
    }
}
