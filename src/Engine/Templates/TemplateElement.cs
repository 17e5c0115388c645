namespace Quellmoor.Engine;

/// <summary>An element with everything that styles and other templates add to it.</summary>
/// <param name="Name">As it was written: the object is called so.</param>
/// <param name="Class">What it is: a widget, a component of the game or a plain object.</param>
/// <param name="Children">Each with the arguments of the file that wrote it.</param>
internal sealed record TemplateElement(
    string Name, string Class, MarkupPlace Place, List<MarkupAttribute> Attributes,
    List<(Markup Markup, TemplateArguments Arguments)> Children, TemplateArguments Arguments)
{
    public MarkupAttribute? Find(string name)
    {
        foreach (var attribute in Attributes)
        {
            if (attribute.Name == name)
                return attribute;
        }
        return null;
    }
}
