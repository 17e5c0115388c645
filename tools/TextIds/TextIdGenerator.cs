/*
 * Writes C# source during the build from two kinds of additional files: lists that say which
 * members to make, and tables that supply the text for their doc comments. Initialize gathers all
 * files of both kinds and hands them to Write, which goes through the lists section by section.
 * WriteSection reads a section's heading and passes its entries to WriteEntry and WriteNumbers,
 * and WriteMember writes the single member. All of them append to one StringBuilder, so the order
 * of calls is the order of the generated code.
 */
using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;

namespace Quellmoor.TextIds;

/// <summary>
/// Gives code a member for each numbered text of TextIds.txt: a property, or a method where the text takes values. TextId has the numbers of those
/// with names, for labels that follow the language, and FirstTextId the numbers from which code counts.
/// </summary>
[Generator]
public sealed class TextIdGenerator : IIncrementalGenerator
{
    private const string ListName = "TextIds.txt";
    private const string MemberPrefix = "STRING_ID_";
    private const string Numbers = "TextId", FirstNumbers = "FirstTextId";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var lists = context.AdditionalTextsProvider
            .Where(static file => Path.GetFileName(file.Path) == ListName)
            .Select(static (file, cancellation) => file.GetText(cancellation)?.ToString() ?? "");
        var tables = context.AdditionalTextsProvider
            .Where(static file => Path.GetFileName(file.Path) == "String.tsv")
            .Select(static (file, cancellation) => file.GetText(cancellation)?.ToString() ?? "");
        // Both inputs are collected first, so one source file comes out however many lists and
        // tables there are, and a change in either writes it anew.
        context.RegisterSourceOutput(lists.Collect().Combine(tables.Collect()), static (output, both) =>
        {
            // The first cell is the number and the third the text; shorter rows, such as an empty
            // last line, are passed over. A number that occurs twice makes ToDictionary throw.
            var english = both.Right.SelectMany(static table => table.Split('\n')).Select(static line => line.Split('\t'))
                .Where(static cells => cells.Length > 2).ToDictionary(static cells => cells[0], static cells => cells[2].Trim());
            output.AddSource("TextIds.g.cs", Write(both.Left, english));
        });
    }

    private static string Write(ImmutableArray<string> lists, Dictionary<string, string> english)
    {
        // Generated code has nullable annotations off unless it turns them on itself, and the
        // parameters are written as "object?".
        var code = new StringBuilder("#nullable enable\nnamespace Quellmoor.Game;\n");
        foreach (var list in lists)
        {
            // Whatever stands before the first '[' belongs to no section and is skipped.
            foreach (var section in list.Split('[').Skip(1))
                WriteSection(code, section, english);
        }
        return code.ToString();
    }

    /// <summary>"Class count]" and what stands below it.</summary>
    private static void WriteSection(StringBuilder code, string section, Dictionary<string, string> english)
    {
        var end = section.IndexOf(']');
        var heading = section.Substring(0, end).Split(' ');
        var entries = section.Substring(end + 1).Split(' ', '\r', '\n').Where(static entry => entry.Length > 0).ToArray();
        // This heading needs no count, and its entries become constants only, without properties
        // or methods.
        if (heading[0] == FirstNumbers)
        {
            WriteNumbers(code, FirstNumbers, entries);
            return;
        }
        code.Append($"\n/// <summary>Texts by name, in the language of the player.</summary>\npublic static partial class {heading[0]}\n{{\n");
        foreach (var entry in entries)
            WriteEntry(code, entry, int.Parse(heading[1]), english);
        code.Append("}\n");
        // Each section adds its own piece of TextId, which works because the class is partial.
        // Ranges have no names and are left out.
        WriteNumbers(code, Numbers, entries.Where(static entry => entry.Contains('=')));
    }

    private static void WriteNumbers(StringBuilder code, string name, IEnumerable<string> entries)
    {
        code.Append($"\n/// <summary>Numbers of texts by name.</summary>\npublic static partial class {name}\n{{\n");
        // "12=Start" becomes a constant Start with the value 12, so each entry that arrives here
        // needs its '='.
        foreach (var entry in entries.Select(static entry => entry.Split('=')))
            code.Append($"    public const int {entry[1]} = {entry[0]};\n");
        code.Append("}\n");
    }

    private static void WriteEntry(StringBuilder code, string entry, int valueCount, Dictionary<string, string> english)
    {
        var name = entry.Split('=');
        if (name.Length == 2)
        {
            WriteMember(code, int.Parse(name[0]), name[1], valueCount, english);
            return;
        }
        // "12-14" gives 12, 13 and 14, both ends included. A lone "12" gives an array of one,
        // whose first number is also its last, so it makes one member.
        var range = entry.Split('-').Select(int.Parse).ToArray();
        for (var id = range[0]; id <= range[range.Length - 1]; id++)
            WriteMember(code, id, MemberPrefix + id, valueCount, english);
    }

    private static void WriteMember(StringBuilder code, int id, string name, int valueCount, Dictionary<string, string> english)
    {
        // A number without an English text still gets its member, only without a summary. '&' must
        // be replaced before '<', or the "&lt;" just written would turn into "&amp;lt;".
        if (english.TryGetValue(id.ToString(), out var text))
            code.Append($"    /// <summary>{text.Replace("&", "&amp;").Replace("<", "&lt;")}</summary>\n");
        if (valueCount == 0)
        {
            code.Append($"    public static string {name} => LocalizeUtil.GetText({id});\n");
            return;
        }
        // With a count of 2 the method takes param_0 and param_1 and passes them to FormatOrId
        // after the number, in that order.
        var values = Enumerable.Range(0, valueCount).Select(static number => $"param_{number}").ToArray();
        var parameters = string.Join(", ", values.Select(static value => "object? " + value));
        code.Append($"    public static string {name}({parameters}) => LocalizeUtil.FormatOrId({id}, {string.Join(", ", values)});\n");
    }
}
