namespace Quellmoor.Engine;

/// <summary>The named looks and colours of all templates.</summary>
internal sealed class StyleSheet
{
    public const string File = "styles";

    private readonly Dictionary<string, Markup> styles = [];
    private readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase);

    public StyleSheet(Markup? sheet)
    {
        foreach (var style in sheet?.Children ?? [])
        {
            if (style.Name != "colors")
            {
                styles[style.Name] = style;
                continue;
            }
            foreach (var color in style.Attributes)
            {
                if (Color.TryParse(color.Value, out var value))
                    colors[color.Name] = value;
            }
        }
    }

    public Markup? Find(string name) => styles.GetValueOrDefault(name);

    public Color? FindColor(string name) => colors.TryGetValue(name, out var color) || Color.TryParse(name, out color) ? color : null;
}
