using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Finds component classes and their members by the names that templates write.</summary>
public static class ComponentTypes
{
    private const BindingFlags AllMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<string, Type> types = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    /// <summary>Makes the components of an assembly known; a later class of the same name wins.</summary>
    public static void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
                types[type.Name] = type;
        }
    }

    public static Type? Find(string name) => types.GetValueOrDefault(name);

    /// <summary>Finds a member by its exact name, private ones and those of base classes too; the engine's own may begin small.</summary>
    internal static MemberInfo? FindMember(Type type, string name)
    {
        var capital = char.ToUpperInvariant(name[0]) + name[1..];
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
        {
            var member = Property(at, name) ?? Property(at, capital) ?? (MemberInfo?)at.GetField(name, AllMembers);
            if (member is not null)
                return member;
        }
        return null;

        static PropertyInfo? Property(Type at, string name) => at.GetProperty(name, AllMembers) is { CanWrite: true } found ? found : null;
    }

    /// <summary>Finds the methods of the game's own classes, the most derived first; those of the engine are for the engine.</summary>
    internal static List<MethodInfo> FindMethods(Type type, string name)
    {
        var methods = new List<MethodInfo>();
        for (var at = type; at is not null && at.Assembly != typeof(Component).Assembly; at = at.BaseType)
            methods.AddRange(at.GetMethods(AllMembers).Where(method => method.Name == name));
        return methods;
    }
}
