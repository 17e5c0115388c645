/*
 * Sorts the children of the style markup, in document order, into styles found by name, named
 * colours and text gradients; without markup all stay empty. Gradients go straight to
 * TextGradient.Register and are not kept here. Their colours are looked up at once, so a gradient
 * can use a named colour only when the list with that colour stands before it.
 */
namespace Quellmoor.Engine;

/// <summary>The named looks, colours and gradients of all templates.</summary>
internal sealed class StyleSheet
{
    public const string File = "styles";

    private readonly Dictionary<string, Markup> styles = [];
    private readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase);

    public StyleSheet(Markup? sheet)
    {
        foreach (var style in sheet?.Children ?? [])
        {
            if (style.Name == "colors")
                ReadColors(style);
            else if (style.Name == "gradients")
                ReadGradients(style);
            else
                styles[style.Name] = style;
        }
    }

    public Markup? Find(string name) => styles.GetValueOrDefault(name);

    /// <summary>
    /// A named colour wins over text that Color.TryParse can read; null when neither knows it.
    /// </summary>
    public Color? FindColor(string name) => colors.TryGetValue(name, out var color) || Color.TryParse(name, out color) ? color : null;

    private void ReadColors(Markup list)
    {
        foreach (var color in list.Attributes)
        {
            if (Color.TryParse(color.Value, out var value))
                colors[color.Name] = value;
        }
    }

    /// <summary>Reads gradients: the colour at the head of the letters, then that at their foot.</summary>
    private void ReadGradients(Markup list)
    {
        foreach (var gradient in list.Attributes)
        {
            var split = gradient.Value.IndexOf(' ');
            if (split > 0 && FindColor(gradient.Value[..split]) is { } top && FindColor(gradient.Value[(split + 1)..]) is { } bottom)
                TextGradient.Register(gradient.Name, new TextGradient(top, bottom));
        }
    }
}
