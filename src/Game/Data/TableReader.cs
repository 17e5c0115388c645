using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Quellmoor.Game;

/// <summary>
/// Reads rows from text: the names of their fields in the first line, then a line a row, cells separated by tabs.
/// Enumerations stand by name, records in bracket form, lists of plain values with commas. An empty cell leaves its field as it is.
/// </summary>
public static class TableReader
{
    private delegate object ReadCell(ReadOnlySpan<char> cell);

    private static readonly Dictionary<Type, ReadCell> plainReaders = new()
    {
        [typeof(int)] = static cell => int.Parse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture),
        [typeof(long)] = static cell => long.Parse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture),
        [typeof(float)] = static cell => float.Parse(cell, CultureInfo.InvariantCulture),
        [typeof(bool)] = static cell => bool.Parse(cell),
        [typeof(char)] = static cell => cell[0],
        [typeof(string)] = static cell => cell.Contains('\\') ? Unescape(cell.ToString()) : cell.ToString(),
    };

    /// <summary>Kept, because a reader that calls a constructor is slow to make.</summary>
    private static readonly Dictionary<Type, ReadCell> readers = new(plainReaders);

    private readonly record struct Column(FieldInfo Field, ReadCell Read);

    /// <summary>Appends the rows; what cannot be read is named with its line and column.</summary>
    public static void Read<TRow>(List<TRow> rows, ReadOnlySpan<char> text) where TRow : class, new()
    {
        var empty = EmptyValues(typeof(TRow));
        var columns = new List<Column>();
        var line = 0;
        foreach (var range in text.Split('\n'))
        {
            line++;
            var cells = text[range].TrimEnd('\r');
            if (cells.IsEmpty)
                continue;
            if (columns.Count == 0)
                ReadHeader(typeof(TRow), cells, columns);
            else
                rows.Add(ReadRow<TRow>(cells, columns, empty, line));
        }
    }

    private static void ReadHeader(Type row, ReadOnlySpan<char> cells, List<Column> columns)
    {
        foreach (var range in cells.Split('\t'))
        {
            var name = cells[range].ToString();
            var field = row.GetField(name) ?? throw new FormatException($"{row.Name} has no field {name}");
            columns.Add(new Column(field, ReaderOf(field.FieldType)));
        }
    }

    private static TRow ReadRow<TRow>(
        ReadOnlySpan<char> cells, List<Column> columns, List<(FieldInfo Field, Func<object> Make)> empty, int line)
        where TRow : class, new()
    {
        var row = new TRow();
        foreach (var (field, make) in empty)
            field.SetValue(row, make());
        var place = 0;
        foreach (var range in cells.Split('\t'))
        {
            var cell = cells[range];
            if (place == columns.Count)
                throw new FormatException($"line {line} has more cells than the first line has names");
            var column = columns[place++];
            if (cell.IsEmpty)
                continue;
            try
            {
                column.Field.SetValue(row, column.Read(cell));
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException or TargetInvocationException)
            {
                throw new FormatException($"line {line}, {column.Field.Name}: \"{cell}\" cannot be read", exception);
            }
        }
        return row;
    }

    /// <summary>Texts, lists and scripts are never missing, also where a row says nothing.</summary>
    private static List<(FieldInfo, Func<object>)> EmptyValues(Type row)
    {
        var values = new List<(FieldInfo, Func<object>)>();
        foreach (var field in row.GetFields())
        {
            if (field.FieldType == typeof(string))
                values.Add((field, static () => ""));
            else if (field.FieldType == typeof(SkillScript))
                values.Add((field, static () => new SkillScript("")));
            else if (ElementOf(field.FieldType) is not null)
                values.Add((field, () => Activator.CreateInstance(field.FieldType)!));
        }
        return values;
    }

    private static Type? ElementOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    private static ReadCell ReaderOf(Type type)
    {
        if (readers.TryGetValue(type, out var known))
            return known;
        return readers[type] = type.IsEnum ? EnumReader(type)
            : ElementOf(type) is { } element ? ListReader(type, element)
            : RecordReader(type);
    }

    /// <summary>Reads names by a map, because parsing them is slow.</summary>
    private static ReadCell EnumReader(Type type)
    {
        var values = new Dictionary<string, object>();
        foreach (var name in Enum.GetNames(type))
            values[name] = Enum.Parse(type, name);
        var byText = values.GetAlternateLookup<ReadOnlySpan<char>>();
        return cell => byText.TryGetValue(cell, out var value)
            ? value
            : throw new FormatException($"{type.Name} has no value {cell}");
    }

    private static ReadCell RecordReader(Type type)
    {
        var constructor = type.GetConstructor([typeof(string)]) ?? throw new FormatException($"{type.Name} cannot be read from text");
        var make = ConstructorInvoker.Create(constructor);
        return cell => make.Invoke(cell.ToString());
    }

    private static ReadCell ListReader(Type type, Type element)
    {
        var isPlain = element.IsEnum || plainReaders.ContainsKey(element);
        var readElement = ReaderOf(element);
        var make = ConstructorInvoker.Create(type.GetConstructor([typeof(int)])!);
        return cell =>
        {
            var text = cell.ToString();
            string[] items = isPlain ? text.Trim('[', ']').Split(',') : [.. BracketParser.ParseBracketList(text)];
            // With room for just these: most of the many thousand lists hold a single price or prize.
            var list = (IList)make.Invoke(items.Length);
            foreach (var item in items)
                list.Add(readElement(item.AsSpan().Trim()));
            return list;
        };
    }

    /// <summary>Reads signs that cannot stand in a cell: \n is a line break, \t a tab, two backslashes are one.</summary>
    private static string Unescape(string text)
    {
        var result = new System.Text.StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\' || i + 1 == text.Length)
                result.Append(text[i]);
            else
                result.Append(text[++i] switch { 'n' => '\n', 't' => '\t', var other => other });
        }
        return result.ToString();
    }
}
