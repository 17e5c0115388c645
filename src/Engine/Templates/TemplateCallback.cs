/*
 * Turns a text such as a method name with values in brackets into a link that subscribes the
 * method whenever the tree is made. Bind searches once, while the template is planned: outward
 * from the speaking node for a component with that method, then for the first overload that fits.
 * The link it leaves on the node finds both components in the given instance, makes the delegate
 * and hands it to Listen. A text that fits nothing ends in a FormatException.
 */
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Binds events to methods of the nearest component that has them, with fixed or passed-on values.</summary>
internal static class TemplateCallback
{
    public static bool IsCallback(Type type) => type.IsSubclassOf(typeof(Delegate)) || type.IsAssignableTo(typeof(IListenerList));

    /// <param name="text">A method, perhaps with values in brackets.</param>
    public static void Bind(string text, TemplateNode node, int component, MemberPath member, TemplateValues values)
    {
        var bracket = text.IndexOf('(');
        var name = bracket < 0 ? text : text[..bracket];
        // Null means no brackets, so the event's own values may be passed on; an empty array means
        // brackets with nothing in them. Open(3, red) gives the name Open and the words 3 and red.
        var words = bracket < 0 ? null : text[(bracket + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var type = ListenerOf(member.Type);
        if (FindMethods(name, node, component) is not var (owner, ownerComponent, methods))
            throw new FormatException($"nothing round {node.Name} has a method {name}");
        var make = methods.Select(method => Listener(method, type, words, values)).FirstOrDefault(static made => made is not null)
            ?? throw new FormatException(words is null
                ? $"{name} takes other values than the event gives"
                : $"{name} takes {methods[0].GetParameters().Length} values");
        // The link holds nodes and component numbers, not objects, so each made tree finds its
        // own. The owner may stand outside a copied branch; ComponentsOf then looks outward.
        node.Links.Add(instance => Listen(member, instance.ComponentsOf(node)[component], make(instance.ComponentsOf(owner)[ownerComponent])));
    }

    /// <summary>
    /// Climbs the base types, so a class derived from UiListeners gives that list's delegate type.
    /// </summary>
    private static Type ListenerOf(Type type)
    {
        for (var at = type; at is not null; at = at.BaseType)
        {
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(UiListeners<>))
                return at.GetGenericArguments()[0];
        }
        return type;
    }

    /// <summary>Makes the listener for a component; none when the method does not fit.</summary>
    private static Func<object, Delegate>? Listener(MethodInfo method, Type type, string[]? words, TemplateValues values)
    {
        var wanted = Array.ConvertAll(method.GetParameters(), static parameter => parameter.ParameterType);
        var passed = Array.ConvertAll(type.GetMethod("Invoke")!.GetParameters(), static parameter => parameter.ParameterType);
        if (words is null && wanted.Length == passed.Length && wanted.Zip(passed).All(static pair => pair.First == pair.Second)
            && method.ReturnType == typeof(void))
            return target => method.CreateDelegate(type, target);
        // Without brackets, a method that takes nothing still fits here, even when the event
        // passes one value.
        if (wanted.Length != (words?.Length ?? 0) || passed.Length > 1)
            return null;
        object?[]? fixedValues = words is null ? null : [.. words.Select((word, i) => values.Read(word, wanted[i]))];
        // Ignoring is closed over the type of the event's one value, so it matches the delegate
        // while the value is dropped.
        var ignoring = passed is [var only]
            ? typeof(Call).GetMethod(nameof(Call.Ignoring))!.MakeGenericMethod(only)
            : typeof(Call).GetMethod(nameof(Call.Run))!;
        return target => ignoring.CreateDelegate(type, new Call(method, target, fixedValues));
    }

    private static void Listen(MemberPath member, Component source, Delegate listener)
    {
        var present = member.Read(source);
        if (!member.Type.IsAssignableTo(typeof(IListenerList)))
        {
            // Combine keeps the listeners that are there already.
            member.Write(source, Delegate.Combine((Delegate?)present, listener));
            return;
        }
        if (present is null)
            member.Write(source, present = Activator.CreateInstance(member.Type)!);
        ((IListenerList)present).Add(listener);
    }

    /// <summary>
    /// Finds the nearest component with that method. Nobody listens to itself: a strip and its window may both have a method for presses.
    /// </summary>
    private static (TemplateNode Node, int Component, List<MethodInfo> Methods)? FindMethods(string name, TemplateNode from, int speaker)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                // Only the speaking component is skipped; others on the same node may still
                // answer.
                if ((node != from || i != speaker) && ComponentTypes.FindMethods(node.Components[i], name) is { Count: > 0 } methods)
                    return (node, i, methods);
            }
        }
        return null;
    }

    /// <summary>A call with values that the template fixed.</summary>
    private sealed class Call(MethodInfo method, object target, object?[]? values)
    {
        /// <summary>
        /// Without this flag an exception of the method would arrive wrapped in a
        /// TargetInvocationException.
        /// </summary>
        public void Run() => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null);

        public void Ignoring<T>(T passed) => Run();
    }
}
