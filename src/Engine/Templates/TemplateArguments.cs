using System.Text;

namespace Quellmoor.Engine;

/// <summary>What stands behind the names with a dollar sign in a style or template.</summary>
internal sealed class TemplateArguments
{
    public static readonly TemplateArguments None = new([], []);

    private readonly Dictionary<string, string> values;

    private TemplateArguments(Dictionary<string, string> values, HashSet<string> used)
    {
        this.values = values;
        Used = used;
    }

    /// <summary>Names that were asked for: an attribute nobody asks for is a mistake.</summary>
    public HashSet<string> Used { get; }

    public static TemplateArguments Of(IEnumerable<MarkupAttribute> attributes)
    {
        var values = new Dictionary<string, string>();
        foreach (var attribute in attributes)
            values[attribute.Name] = attribute.Value;
        return new TemplateArguments(values, []);
    }

    public TemplateArguments With(string item, int number) => new(new Dictionary<string, string>(values)
    {
        ["it"] = item,
        ["i"] = number.ToString(),
    }, Used);

    /// <summary>Puts the values in; none when one of them is missing.</summary>
    public string? Fill(string text)
    {
        if (!text.Contains('$'))
            return text;
        var result = new StringBuilder();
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
            if (!values.TryGetValue(name, out var value))
                return null;
            result.Append(value);
            i = end - 1;
        }
        return result.ToString();
    }
}
