/*
 * Decides which recurring hooks a component gets and calls them in order. HookTable inspects each
 * component class once by reflection and caches the overridden hooks as flags; Component hands
 * these flags to HookLists, which enters it in the HookList of each hook that is set. Components
 * not yet started wait in a queue that RunStarted empties. Joining is put off until a list's next
 * Run and leaving only blanks a slot, so hooks may switch components on and off during a walk.
 */
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>The hooks that the loop calls again and again; only components that override them are listed.</summary>
[Flags]
internal enum Hooks
{
    None = 0,
    FixedStep = 1,
    Frame = 2,
    LateFrame = 4,
    DrawOverlay = 8,
    AppPaused = 16,
    AppQuit = 32,
    SizeChanged = 64,
}

/// <summary>Components with a lower order get their frame hooks earlier.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>Knows for each component class which hooks it overrides and when its turn is.</summary>
internal static class HookTable
{
    private const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;

    /// <summary>
    /// Skips None, then finds each method as "On" plus the enum name, so a flag and its method on
    /// Component must be renamed together. The parameter types are kept to pick the right overload
    /// in Of.
    /// </summary>
    private static readonly (Hooks Hook, string Name, Type[] Parameters)[] all =
    [
        .. from hook in Enum.GetValues<Hooks>()[1..]
           let method = typeof(Component).GetMethod("On" + hook, AnyMethod)!
           select (hook, method.Name, method.GetParameters().Select(static parameter => parameter.ParameterType).ToArray()),
    ];

    private static readonly Dictionary<Type, Hooks> hooksOfType = [];
    private static readonly Dictionary<Type, int> orderOfType = [];

    public static Hooks Of(Type type)
    {
        if (hooksOfType.TryGetValue(type, out var hooks))
            return hooks;
        foreach (var (hook, name, parameters) in all)
        {
            // An override in any class between Component and this type changes the declaring type,
            // so inherited overrides count too.
            if (type.GetMethod(name, AnyMethod, parameters)!.DeclaringType != typeof(Component))
                hooks |= hook;
        }
        return hooksOfType[type] = hooks;
    }

    public static int OrderOf(Type type)
    {
        if (!orderOfType.TryGetValue(type, out var order))
            orderOfType[type] = order = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
        return order;
    }
}

/// <summary>Who gets which hook. What joins during a walk has its first turn in the next one.</summary>
internal static class HookLists
{
    private static readonly HookList fixedStep = new(static component => component.RunFixedStep());
    private static readonly HookList frame = new(static component => component.RunFrame());
    private static readonly HookList lateFrame = new(static component => component.RunLateFrame());
    private static readonly HookList drawOverlay = new(static component => component.RunDrawOverlay());
    private static readonly HookList paused = new(static component => component.RunAppPaused(true));
    private static readonly HookList resumed = new(static component => component.RunAppPaused(false));
    private static readonly HookList quit = new(static component => component.RunAppQuit());
    /// <summary>
    /// SizeChanged has no list because Component calls that hook directly. AppPaused has two, one
    /// for each value of its argument.
    /// </summary>
    private static readonly (Hooks Hook, HookList List)[] lists =
    [
        (Hooks.FixedStep, fixedStep), (Hooks.Frame, frame), (Hooks.LateFrame, lateFrame), (Hooks.DrawOverlay, drawOverlay),
        (Hooks.AppPaused, paused), (Hooks.AppPaused, resumed), (Hooks.AppQuit, quit),
    ];

    private static List<Component> toStart = [];
    private static List<Component> starting = [];

    public static void Add(Component component, Hooks hooks)
    {
        foreach (var (hook, list) in lists)
        {
            if ((hooks & hook) != 0)
                list.Add(component);
        }
    }

    /// <summary>
    /// Needs the same flags that were given to Add, or the component stays in a list.
    /// </summary>
    public static void Remove(Component component, Hooks hooks)
    {
        foreach (var (hook, list) in lists)
        {
            if ((hooks & hook) != 0)
                list.Remove(component);
        }
    }

    /// <summary>
    /// Nothing takes a component out of this queue when it is switched off. Component.Start checks
    /// for that, and also ignores a second entry of one that has already started.
    /// </summary>
    public static void AddToStart(Component component) => toStart.Add(component);

    /// <summary>Runs the start hooks. Components that one of them brings along start in the same frame.</summary>
    public static void RunStarted()
    {
        // Swapping the two lists lets a start hook queue more components without changing the list
        // being walked; the loop goes on until none are added.
        while (toStart.Count > 0)
        {
            (starting, toStart) = (toStart, starting);
            foreach (var component in starting)
                component.Start();
            starting.Clear();
        }
    }

    public static void RunFixedStep() => fixedStep.Run();

    public static void RunFrame() => frame.Run();

    public static void RunLateFrame() => lateFrame.Run();

    public static void RunDrawOverlay() => drawOverlay.Run();

    public static void RunAppPaused(bool isPaused) => (isPaused ? paused : resumed).Run();

    public static void RunAppQuit() => quit.Run();
}

/// <summary>Components in the order of their turn; it may change while it is walked.</summary>
internal sealed class HookList(Action<Component> hook)
{
    private readonly List<Component?> members = [];
    private readonly List<Component> joining = [];
    /// <summary>
    /// Maps each member to its index in members, so that Remove need not search.
    /// </summary>
    private readonly Dictionary<Component, int> places = new(ReferenceEqualityComparer.Instance);
    private bool hasGaps;

    public void Add(Component component) => joining.Add(component);

    public void Remove(Component component)
    {
        if (places.Remove(component, out var place))
        {
            // Keeps the slot, because removing it would shift the later members and make a running
            // walk skip one.
            members[place] = null;
            hasGaps = true;
        }
        else
        {
            // Has no place yet: it joined after the last TakeIn, so it is dropped before it ever
            // gets a turn.
            joining.Remove(component);
        }
    }

    public void Run()
    {
        // Members change position only here, before the walk, which keeps the indices steady
        // during it.
        if (joining.Count > 0 || hasGaps)
            TakeIn();
        for (var i = 0; i < members.Count; i++)
        {
            if (members[i] is { } component)
                Guard.Run(component, hook);
        }
    }

    private void TakeIn()
    {
        members.RemoveAll(static member => member is null);
        foreach (var component in joining)
        {
            var place = members.Count;
            var order = HookTable.OrderOf(component.GetType());
            // Steps back only past higher orders, so equal ones keep the order of joining: with 0,
            // 0, 5 present, a new 0 goes in at index 2.
            while (place > 0 && HookTable.OrderOf(members[place - 1]!.GetType()) > order)
                place--;
            members.Insert(place, component);
        }
        joining.Clear();
        hasGaps = false;
        // Gaps closed and insertions made have shifted the indices, so all places are numbered
        // again.
        places.Clear();
        for (var i = 0; i < members.Count; i++)
            places[members[i]!] = i;
    }
}
