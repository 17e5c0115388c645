using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>A member of a component, one item of it, or a part of a record in it, as templates write it: <c>_menus[1]._tab</c>.</summary>
internal sealed class MemberPath
{
    private const int Whole = -1;

    private readonly MemberInfo member;
    private readonly int item;
    private readonly MemberPath? part;

    private MemberPath(MemberInfo member, int item, MemberPath? part)
    {
        this.member = member;
        this.item = item;
        this.part = part;
    }

    /// <summary>The type of what it leads to.</summary>
    public Type Type => part?.Type ?? OwnType;

    /// <summary>The kind of things that the array or list at its end holds; none when it leads to a single thing.</summary>
    public Type? ItemType => ItemOf(Type);

    private Type MemberType => member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;

    private Type OwnType => item == Whole ? MemberType : ItemOf(MemberType)!;

    /// <summary>
    /// Reads a path; none when the class has no such member. Names of attributes cannot hold brackets: there <c>_menus.1._tab</c> is the
    /// same.
    /// </summary>
    public static MemberPath? Find(Type type, string path) => Find(type, path.Replace('[', '.').Replace("]", "").Split('.'));

    /// <summary>Finds the kind of things that an array or list holds; none for anything else.</summary>
    public static Type? ItemOf(Type type) => type.IsArray
        ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>Goes on to one item of the array or list at its end.</summary>
    public MemberPath Item(int number) => part is null ? new(member, number, null) : new(member, item, part.Item(number));

    public object? Read(object target) => part is null ? ReadOwn(target) : ReadOwn(target) is { } record ? part.Read(record) : null;

    /// <summary>Sets what it leads to. Arrays, lists and records on the way are made or grow when they must.</summary>
    public void Write(object target, object? value)
    {
        if (part is not null)
        {
            var record = ReadOwn(target) ?? Activator.CreateInstance(OwnType, nonPublic: true)!;
            part.Write(record, value);
            value = record;
        }
        WriteMember(target, item == Whole ? value : Put(ReadMember(target) as IList, value));
    }

    public override string ToString() =>
        member.Name + (item == Whole ? "" : $"[{item}]") + (part is null ? "" : $".{part}");

    private static MemberPath? Find(Type type, ReadOnlySpan<string> words)
    {
        if (ComponentTypes.FindMember(type, words[0]) is not { } member)
            return null;
        var item = Whole;
        words = words[1..];
        if (words.Length > 0 && int.TryParse(words[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number))
        {
            item = number;
            words = words[1..];
        }
        var found = new MemberPath(member, item, null);
        if (item != Whole && ItemOf(found.MemberType) is null)
            return null;
        if (words.Length == 0)
            return found;
        return Find(found.OwnType, words) is { } part ? new MemberPath(member, item, part) : null;
    }

    private object? ReadOwn(object target)
    {
        var value = ReadMember(target);
        return item == Whole ? value : value is IList items && item < items.Count ? items[item] : null;
    }

    private object? ReadMember(object target) =>
        member is PropertyInfo property ? property.GetValue(target) : ((FieldInfo)member).GetValue(target);

    private void WriteMember(object target, object? value)
    {
        if (member is PropertyInfo property)
            property.SetValue(target, value);
        else
            ((FieldInfo)member).SetValue(target, value);
    }

    /// <summary>Puts an item in its place. Arrays declared with a length keep it; others grow.</summary>
    private IList Put(IList? items, object? value)
    {
        if (MemberType.IsArray)
        {
            if (items is null || items.Count <= item)
            {
                var longer = Array.CreateInstance(OwnType, item + 1);
                items?.CopyTo(longer, 0);
                items = longer;
            }
        }
        else
        {
            items ??= (IList)Activator.CreateInstance(MemberType)!;
            while (items.Count <= item)
                items.Add(OwnType.IsValueType ? Activator.CreateInstance(OwnType) : null);
        }
        items[item] = value;
        return items;
    }
}
