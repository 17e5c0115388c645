using System.Collections;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Finds the fields that elements fill. The field's type says what it gets: the object, its place, or a component on it.</summary>
internal static class TemplateFields
{
    /// <summary>On the element itself, then on those round it.</summary>
    public static (TemplateNode Node, int Component, FieldInfo Field)? Find(string name, TemplateNode from)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (ComponentTypes.FindMember(node.Components[i], name) is FieldInfo field)
                    return (node, i, field);
            }
        }
        return null;
    }

    /// <summary>The kind of things that an array or list holds; none for a single thing.</summary>
    public static Type? ElementOf(Type type) => type.IsArray
        ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>None when the element has nothing of that type.</summary>
    public static Func<TemplateInstance, object>? Getter(Type wanted, TemplateNode node)
    {
        if (wanted == typeof(SceneObject))
            return instance => instance.Objects[node.Index];
        if (wanted.IsAssignableFrom(typeof(UiTransform)) && wanted != typeof(object))
            return instance => instance.Objects[node.Index].Ui;
        var component = node.Find(wanted);
        return component < 0 ? null : instance => instance.Components[node.Index][component];
    }

    /// <summary>Arrays declared with a length keep it; others grow.</summary>
    public static void Put(FieldInfo field, object target, Type? element, int place, object value)
    {
        if (element is null)
        {
            field.SetValue(target, value);
            return;
        }
        var items = (IList?)field.GetValue(target);
        if (field.FieldType.IsArray)
        {
            if (items is null || items.Count <= place)
            {
                var longer = Array.CreateInstance(element, place + 1);
                items?.CopyTo(longer, 0);
                field.SetValue(target, items = longer);
            }
            items[place] = value;
            return;
        }
        if (items is null)
            field.SetValue(target, items = (IList)Activator.CreateInstance(field.FieldType)!);
        while (items.Count <= place)
            items.Add(null);
        items[place] = value;
    }
}
