/*
 * Turns text into an object of a wanted type, trying the simple types first, then enums, arrays
 * and lists, and at last records by reflection. Arrays and records call Read again for each item,
 * so they can be nested. Text that doesn't fit ends in a FormatException, which TemplatePlanner
 * catches and reports with the attribute's name and place. Numbers are read in the invariant
 * culture, so a template means the same on every system.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Turns the words of an attribute into the value that a member wants.</summary>
internal sealed class TemplateValues(StyleSheet styles)
{
    /// <summary>Reads a value; throws <see cref="FormatException"/> with words that help the author.</summary>
    public object? Read(string text, Type wanted)
    {
        // A nullable member is read as its plain type; there is no word for null.
        wanted = Nullable.GetUnderlyingType(wanted) ?? wanted;
        if (wanted == typeof(string))
            return text;
        if (wanted == typeof(float))
            return Number(text);
        // Only a sign and digits pass: "-5" is fine, while "5.0", blanks around the number and
        // values beyond the range of int are refused.
        if (wanted == typeof(int))
            return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole : throw Bad(text, "a whole number");
        if (wanted == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => throw Bad(text, "true or false") };
        if (wanted == typeof(Color))
            return styles.FindColor(text) ?? throw Bad(text, "a colour");
        if (wanted == typeof(Sprite))
            return Sprites.Exists(text) ? Sprites.Find(text) : throw new FormatException($"there is no picture {text}");
        if (wanted == typeof(Edges))
            return ReadEdges(text);
        if (wanted == typeof(Vector2))
            return ReadPair(text);
        // Has its own words instead of member names, so it must be asked before the general enum
        // case.
        if (wanted == typeof(Align))
            return ReadAlign(text);
        if (wanted.IsEnum)
            return Enum.TryParse(wanted, text, ignoreCase: true, out var value) ? value : throw Bad(text, $"a {wanted.Name}");
        if (wanted.IsArray)
            return ReadArray(text, wanted.GetElementType()!);
        // ReadArray returns Array, not object[], so the whole array is passed as one argument to
        // the list's constructor. An object[] would be spread out into separate arguments.
        if (wanted.IsGenericType && wanted.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(wanted, ReadArray(text, wanted.GetGenericArguments()[0]));
        return ReadRecord(text, wanted);
    }

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw Bad(text, "a number");

    /// <summary>Reads one number for all sides, two for beside and above, or left, top, right and bottom.</summary>
    public static Edges ReadEdges(string text)
    {
        // "4 8" gives left 4, top 8, right 4 and bottom 8. Three numbers, or none, are refused.
        var n = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);
        return n.Length switch
        {
            1 => new Edges(n[0]),
            2 => new Edges(n[0], n[1], n[0], n[1]),
            4 => new Edges(n[0], n[1], n[2], n[3]),
            _ => throw Bad(text, "one, two or four numbers"),
        };
    }

    public static Vector2 ReadPair(string text)
    {
        var n = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);
        return n.Length switch { 1 => new Vector2(n[0]), 2 => new Vector2(n[0], n[1]), _ => throw Bad(text, "one or two numbers") };
    }

    /// <summary>
    /// Both directions share the same three values, so "left" and "top" are equal here. Case
    /// matters, unlike with enum names.
    /// </summary>
    public static Align ReadAlign(string text) => text switch
    {
        "left" or "top" => Align.Start,
        "center" or "middle" => Align.Center,
        "right" or "bottom" => Align.End,
        _ => throw Bad(text, "left, center, right, top, middle or bottom"),
    };

    /// <summary>Splits a text into items: by blanks, or by bars where items hold blanks.</summary>
    public static string[] Items(string text) => text.Contains('|')
        ? text.Split('|', StringSplitOptions.TrimEntries)
        : text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can use it in a throw
    /// expression.
    /// </summary>
    public static FormatException Bad(string text, string wanted) => new($"\"{text}\" is not {wanted}");

    private Array ReadArray(string text, Type element)
    {
        // "0 1|2 3" read as an array of Vector2 gives two pairs, because the bar takes over as
        // separator. Empty items between bars are kept, so "1||2" has three items and fails for
        // numbers; text of blanks alone gives an empty array.
        var items = Items(text);
        var array = Array.CreateInstance(element, items.Length);
        for (var i = 0; i < items.Length; i++)
            array.SetValue(Read(items[i], element), i);
        return array;
    }

    /// <summary>Reads a record. Some classes read themselves, some are found by name; for others the items are their fields, in order.</summary>
    private object ReadRecord(string text, Type wanted)
    {
        // Without DoNotWrapExceptions a FormatException from a Parse method would arrive inside a
        // TargetInvocationException, and the planner's catch would miss it.
        const BindingFlags shared = BindingFlags.Public | BindingFlags.Static | BindingFlags.DoNotWrapExceptions;
        // The overload with a format provider is preferred, so that the system's language has no
        // say.
        if (wanted.GetMethod("Parse", shared, [typeof(string), typeof(IFormatProvider)]) is { } parse)
            return parse.Invoke(null, shared, null, [text, CultureInfo.InvariantCulture], null)!;
        if (wanted.GetMethod("Parse", shared, [typeof(string)]) is { } simple)
            return simple.Invoke(null, shared, null, [text], null)!;
        // This is how a Font or a FontMaterial is read: the text is the name it was registered
        // under.
        if (wanted.GetMethod("Find", shared, [typeof(string)]) is { } find)
            return find.Invoke(null, shared, null, [text], null) ?? throw new FormatException($"there is no {wanted.Name} {text}");
        // Private fields count too, and with them the hidden fields behind automatic properties.
        var fields = wanted.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        var items = Items(text);
        // Fewer items than fields are allowed, and the remaining fields keep what the constructor
        // gave them; more items are refused.
        if (wanted.IsAbstract || wanted.IsSubclassOf(typeof(Component)) || fields.Length < items.Length)
            throw new FormatException($"a {wanted.Name} cannot be written as \"{text}\"");
        // Kept as object on purpose: a struct stays in one box that each SetValue writes into,
        // where a typed variable would be boxed anew and lose the change.
        var record = Activator.CreateInstance(wanted, nonPublic: true)!;
        for (var i = 0; i < items.Length; i++)
            fields[i].SetValue(record, Read(items[i], fields[i].FieldType));
        return record;
    }
}
