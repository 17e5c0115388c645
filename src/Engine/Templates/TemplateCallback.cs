using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Binds events to methods of the nearest component that has them, with fixed or passed-on values.</summary>
internal static class TemplateCallback
{
    public static bool IsCallback(Type type) => type.IsSubclassOf(typeof(Delegate)) || EventOf(type) is not null;

    public static Action<TemplateInstance> Bind(
        string text, TemplateNode node, int component, MemberInfo member, Type type, TemplateValues values)
    {
        var bracket = text.IndexOf('(');
        var name = bracket < 0 ? text : text[..bracket];
        if (FindMethod(name, node) is not var (owner, ownerComponent, method))
            throw new FormatException($"nothing round {node.Name} has a method {name}");
        var parameters = method.GetParameters();
        object?[]? fixedValues = null;
        if (bracket >= 0)
        {
            var words = text[(bracket + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            if (words.Length != parameters.Length)
                throw new FormatException($"{name} takes {parameters.Length} values");
            fixedValues = [.. words.Select((word, i) => values.Read(word, parameters[i].ParameterType))];
        }
        var passed = Passed(type);
        if (fixedValues is null && parameters.Length > 0 && (parameters.Length != 1 || passed is null || !parameters[0].ParameterType.IsAssignableFrom(passed)))
            throw new FormatException($"{name} takes other values than the event gives");
        return instance =>
        {
            var target = instance.Components[owner.Index][ownerComponent];
            var source = instance.Components[node.Index][component];
            void Call(object? value) => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, fixedValues ?? (parameters.Length == 0 ? null : [value]), null);
            Listen(member, source, type, passed, Call);
        };
    }

    /// <summary>The engine's event class that this one is or builds on.</summary>
    private static Type? EventOf(Type type)
    {
        for (var at = type; at is not null; at = at.BaseType)
        {
            if (at == typeof(UiEvent) || (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(UiEvent<>)))
                return at;
        }
        return null;
    }

    private static Type? Passed(Type type)
    {
        if (EventOf(type) is { } raised)
            return raised.IsGenericType ? raised.GetGenericArguments()[0] : null;
        return type.GetMethod("Invoke")!.GetParameters() is [var only, ..] ? only.ParameterType : null;
    }

    private static void Listen(MemberInfo member, object source, Type type, Type? passed, Action<object?> call)
    {
        var present = member is PropertyInfo property ? property.GetValue(source) : ((FieldInfo)member).GetValue(source);
        var wrap = typeof(TemplateCallback).GetMethod(nameof(Wrap), BindingFlags.NonPublic | BindingFlags.Static)!;
        var listener = passed is null ? () => call(null) : (Delegate)wrap.MakeGenericMethod(passed).Invoke(null, [call])!;
        if (EventOf(type) is { } raised)
        {
            present ??= Activator.CreateInstance(type)!;
            raised.GetMethod(nameof(UiEvent.Add))!.Invoke(present, [listener]);
        }
        else
        {
            present = Delegate.Combine((Delegate?)present, Delegate.CreateDelegate(type, listener.Target, listener.Method));
        }
        if (member is PropertyInfo settable)
            settable.SetValue(source, present);
        else
            ((FieldInfo)member).SetValue(source, present);
    }

    private static Action<T> Wrap<T>(Action<object?> call) => value => call(value);

    private static (TemplateNode Node, int Component, MethodInfo Method)? FindMethod(string name, TemplateNode from)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (ComponentTypes.FindMethod(node.Components[i], name) is { } method)
                    return (node, i, method);
            }
        }
        return null;
    }
}
