using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Finds the mistakes of all templates before a player does, as lines like the compiler's.</summary>
public static class TemplateChecker
{
    private const float SmallestShrinkage = 0.7f;

    private static readonly NullabilityInfoContext nullability = new();

    /// <summary>Plans every template, then makes and lays it out. Needs fonts, not a window.</summary>
    public static List<string> CheckAll()
    {
        var findings = new List<string>();
        foreach (var name in Templates.Names)
        {
            if (Templates.Find(name) is not { } template)
            {
                findings.Add($"ui/{name}.xml(1): error: it cannot be read");
                continue;
            }
            findings.AddRange(template.Errors);
            if (template.Errors.Count == 0)
                Check(template, findings);
        }
        return [.. findings.Distinct()];
    }

    private static void Check(Template template, List<string> findings)
    {
        var canvas = SceneObject.ForCanvas("check");
        canvas.Add<Canvas>();
        var instance = template.MakeForCheck(canvas);
        Layout.RebuildNow(canvas.Ui);
        foreach (var node in template.Nodes)
        {
            CheckFields(node, instance, findings);
            CheckLook(node, instance.Objects[node.Index], findings);
        }
        canvas.DestroyNow();
    }

    private static void CheckFields(TemplateNode node, TemplateInstance instance, List<string> findings)
    {
        foreach (var component in instance.Components[node.Index])
        {
            for (var type = component.GetType(); type!.Assembly != typeof(Component).Assembly; type = type.BaseType)
            {
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                {
                    if (IsForTemplates(field) && IsEmpty(field.GetValue(component)))
                        findings.Add($"{node.Place}: error: {component.GetType().Name}.{field.Name} is empty");
                }
            }
        }
    }

    /// <summary>Objects, places and components that may not be missing.</summary>
    private static bool IsForTemplates(FieldInfo field)
    {
        var type = TemplateFields.ElementOf(field.FieldType) ?? field.FieldType;
        var isPart = type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component)) || typeof(Transform).IsAssignableFrom(type);
        return isPart && !field.Name.Contains('<') && nullability.Create(field).WriteState == NullabilityState.NotNull;
    }

    private static bool IsEmpty(object? value) => value switch
    {
        null => true,
        Array array => Array.IndexOf(array, null) >= 0,
        _ => false,
    };

    private static void CheckLook(TemplateNode node, SceneObject made, List<string> findings)
    {
        if (!made.ActiveInHierarchy)
            return;
        if (made.Get<RichText>() is { Text.Length: > 0 } text && text.MeasureShrinkage() < SmallestShrinkage)
            findings.Add($"{node.Place}: warning: \"{text.Text}\" shrinks to {text.MeasureShrinkage():P0}");
        if ((made.Get<Button>() is not null || made.Get<Image>() is { Sprite: not null }) && (made.Ui.Width <= 0 || made.Ui.Height <= 0))
            findings.Add($"{node.Place}: warning: {node.Name} has no size");
    }
}
