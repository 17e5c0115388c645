using System.Xml;
using System.Xml.Linq;

namespace Quellmoor.Engine;

/// <summary>Where something was written, as compilers print it.</summary>
public readonly record struct MarkupPlace(string File, int Line)
{
    public override string ToString() => $"{File}({Line})";
}

/// <summary>An element of a template or a style as its author wrote it.</summary>
internal sealed record Markup(string Name, MarkupPlace Place, List<MarkupAttribute> Attributes, List<Markup> Children)
{
    /// <summary>Set on children that a style took in from outside: they keep the arguments of their own file.</summary>
    public TemplateArguments? Bound { get; init; }

    /// <summary>None, with the reason, when the text is no proper markup.</summary>
    public static Markup? Read(Stream stream, string file, out string? error)
    {
        try
        {
            using (stream)
            {
                error = null;
                return Take(XDocument.Load(stream, LoadOptions.SetLineInfo).Root!, file);
            }
        }
        catch (XmlException exception)
        {
            error = $"{file}({exception.LineNumber}): error: {exception.Message}";
            return null;
        }
    }

    private static Markup Take(XElement element, string file)
    {
        var place = new MarkupPlace(file, ((IXmlLineInfo)element).LineNumber);
        var attributes = element.Attributes()
            .Select(attribute => new MarkupAttribute(attribute.Name.LocalName, attribute.Value, new MarkupPlace(file, ((IXmlLineInfo)attribute).LineNumber)));
        return new Markup(element.Name.LocalName, place, [.. attributes], [.. element.Elements().Select(child => Take(child, file))]);
    }
}

/// <summary>An attribute keeps its place, so that a mistake is named where it was written.</summary>
internal readonly record struct MarkupAttribute(string Name, string Value, MarkupPlace Place);
