using System.Xml;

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

    /// <summary>Reads a file; none, with the reason, when the text is no proper markup.</summary>
    public static Markup? Read(Stream stream, string file, out string? error)
    {
        try
        {
            using var reader = XmlReader.Create(
                stream, new XmlReaderSettings { IgnoreComments = true, IgnoreProcessingInstructions = true, CloseInput = true });
            reader.MoveToContent();
            error = null;
            var root = Take(reader, file);
            // What follows the root is a mistake too.
            while (reader.Read()) { }
            return root;
        }
        catch (XmlException exception)
        {
            error = $"{file}({exception.LineNumber}): error: {exception.Message}";
            return null;
        }
    }

    /// <summary>Takes the element on which the reader stands; afterwards it stands on its end.</summary>
    private static Markup Take(XmlReader reader, string file)
    {
        var place = PlaceOf(reader, file);
        var markup = new Markup(reader.LocalName, place, [], []);
        while (reader.MoveToNextAttribute())
            markup.Attributes.Add(new MarkupAttribute(reader.LocalName, reader.Value, PlaceOf(reader, file)));
        reader.MoveToElement();
        if (reader.IsEmptyElement)
            return markup;
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                markup.Children.Add(Take(reader, file));
        }
        return markup;
    }

    private static MarkupPlace PlaceOf(XmlReader reader, string file) => new(file, ((IXmlLineInfo)reader).LineNumber);
}

/// <summary>An attribute keeps its place, so that a mistake is named where it was written.</summary>
internal readonly record struct MarkupAttribute(string Name, string Value, MarkupPlace Place);
