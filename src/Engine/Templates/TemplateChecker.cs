/*
 * Plans each template by name and collects what is wrong with it as lines of text. A plan without
 * errors is made under a screen of its own, without creation hooks, and laid out; then CheckFields
 * looks at the members of each component and CheckLook at hits, text and size of each object. All
 * of them add to one list, from which CheckAll drops repeated lines. The fields that a component
 * type needs are found once by reflection and kept for later templates.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Finds the mistakes of all templates before a player does, as lines like the compiler's.</summary>
public static class TemplateChecker
{
    private static readonly Vector2 artFrame = new(1080, 1920);
    private static readonly NullabilityInfoContext nullability = new();
    private static readonly Dictionary<Type, List<(FieldInfo Field, int Places)>> neededFields = [];

    /// <summary>Plans every template, then makes and lays it out. Needs fonts, not a window.</summary>
    /// <param name="look">Sees the screen with each of them.</param>
    public static List<string> CheckAll(Action<SceneObject>? look = null)
    {
        var findings = new List<string>(Templates.Twins);
        foreach (var name in Templates.Names)
        {
            if (Templates.Plan(name, findings) is { } template)
                Check(template, findings, look);
        }
        return [.. findings.Distinct()];
    }

    private static void Check(Template template, List<string> findings, Action<SceneObject>? look)
    {
        findings.AddRange(template.Errors);
        // What an error concerns is left out of the plan, so making it could add findings that
        // only follow from that error.
        if (template.Errors.Count > 0)
            return;
        var screen = SceneObject.ForCanvas("check");
        screen.Ui.SetSize(artFrame);
        try
        {
            var instance = template.MakeForCheck(screen);
            // CheckLook reads widths and heights, so the layout has to come before the loop.
            Layout.RebuildNow(screen.Ui);
            foreach (var node in template.Nodes)
            {
                foreach (var component in instance.ComponentsOf(node))
                    CheckFields(component, node, findings);
                CheckLook(node, instance.ObjectOf(node), findings);
            }
            look?.Invoke(screen);
        }
        catch (Exception exception)
        {
            // An exception from making, laying out or checking becomes a finding, so the screen is
            // still destroyed and the next template gets its turn.
            findings.Add($"{template.Nodes[0].Place}: error: it cannot be made: {exception.Message}");
        }
        screen.DestroyNow();
    }

    private static void CheckFields(Component component, TemplateNode node, List<string> findings)
    {
        foreach (var look in (component as SpawnPool)?.Looks ?? [])
        {
            // For UiHeroSlot=UiHeroDeckSlot this asks for UiHeroDeckSlot. Without an equals sign
            // IndexOf gives -1, so the whole text is tested.
            if (!Templates.Exists(look[(look.IndexOf('=') + 1)..]))
                findings.Add($"{node.Place}: error: there is no template for {look}");
        }
        var type = component.GetType();
        if (!neededFields.TryGetValue(type, out var needed))
            neededFields[type] = needed = [.. FindNeededFields(type)];
        foreach (var (field, places) in needed)
        {
            var value = field.GetValue(component);
            // A list with a null in it counts as empty too: of three places with two filled, the
            // third is reported here.
            if (value is null || (value is IList items && items.Contains(null)))
                findings.Add($"{node.Place}: error: {type.Name}.{field.Name} is empty");
            else if (places > 0 && ((Array)value).Length > places)
                findings.Add($"{node.Place}: error: {type.Name}.{field.Name} has room for {places}, not for {((Array)value).Length}");
        }
    }

    /// <summary>Finds the fields that may not be empty, with the length that an array was declared with.</summary>
    private static IEnumerable<(FieldInfo, int)> FindNeededFields(Type type)
    {
        Component? fresh = null;
        // Stops at the first type from the engine's own assembly, so engine components need
        // nothing. Climbing type by type also reaches the private fields of base classes, which
        // GetFields would not give for the derived type.
        for (var at = type; at!.Assembly != typeof(Component).Assembly; at = at.BaseType)
        {
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                var part = MemberPath.ItemOf(field.FieldType) ?? field.FieldType;
                var isPart = part == typeof(SceneObject) || part.IsSubclassOf(typeof(Component)) || part.IsAssignableTo(typeof(Transform));
                // Fields behind auto-properties have a '<' in their name and are passed over. A
                // field marked nullable, or a list of nullable items, may stay empty.
                if (!isPart || field.Name.Contains('<') || nullability.Create(field) is not { WriteState: NullabilityState.NotNull } state
                    || state.ElementType?.WriteState == NullabilityState.Nullable)
                    continue;
                fresh ??= (Component)Activator.CreateInstance(type, nonPublic: true)!;
                // The length is read from a component that no template touched: a field that
                // starts as an array of 3 gives 3, any other start gives 0, which sets no limit.
                yield return (field, (field.GetValue(fresh) as Array)?.Length ?? 0);
            }
        }
    }

    private static void CheckLook(TemplateNode node, SceneObject made, List<string> findings)
    {
        // What lies in another button may leave the press to it; what a pool will bring is not known yet.
        if (made.Get<IPointerClick>() is not null && made.Parent?.GetAbove<IPointerClick>() is null && made.GetBelow<SpawnPool>() is null
            && !CanBeHit(made))
            findings.Add($"{node.Place}: error: {node.Name} can never be pressed: nothing in it takes hits (HitArea)");
        // Hidden objects are tested for hits above, but not for text or size.
        if (!made.ActiveInHierarchy)
            return;
        if (made.Get<RichText>() is { Text.Length: > 0 } text && TextRoom.FindFault(text) is { } lack)
            findings.Add(lack);
        if ((made.Get<Button>() is not null || made.Get<Image>() is { Sprite: not null }) && (made.Ui.Width <= 0 || made.Ui.Height <= 0))
            findings.Add($"{node.Place}: warning: {node.Name} has no size");
    }

    /// <summary>Whether the pointer can hit it. Parts that are hidden at first, like a red dot, don't help.</summary>
    private static bool CanBeHit(SceneObject made) =>
        made.Get<Graphic>() is { TakesHits: true } || made.Children.Any(static child => child.ActiveSelf && CanBeHit(child));
}
