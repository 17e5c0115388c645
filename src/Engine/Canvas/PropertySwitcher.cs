using System.Reflection;

namespace Quellmoor.Engine;

/// <summary>Switches all settings of a component that are open to everybody, or those named.</summary>
public abstract class PropertySwitcher<T> : OrientationSwitcher where T : class
{
    private readonly List<PropertyState> states = [];
    private readonly PropertyInfo[] properties;

    protected PropertySwitcher(params string[] names) => properties = Array.FindAll(
        typeof(T).GetProperties(),
        property => property is { CanRead: true, SetMethod.IsPublic: true } && property.DeclaringType != typeof(Component) &&
            (names.Length == 0 || names.Contains(property.Name)));

    public override IReadOnlyList<OrientationState> States => states;

    protected override object Switched => Target;

    private T Target => Owner.Transform as T ?? Owner.Get<T>() ?? throw new InvalidOperationException($"{Owner} has no {typeof(T).Name} to switch");

    public override void Write()
    {
        var state = states[IndexOf(CurrentId)];
        var target = Target;
        state.Values = Array.ConvertAll(properties, property => property.GetValue(target));
        state.IsClean = false;
    }

    public override void Use()
    {
        var state = states[IndexOf(CurrentId)];
        if (state.IsClean)
            return;
        var target = Target;
        for (var i = 0; i < properties.Length; i++)
            properties[i].SetValue(target, state.Values[i]);
    }

    public override void AddState(string id) => states.Add(new PropertyState { Id = id });

    public override void CopyStateData(string fromId, string toId)
    {
        var (from, to) = (states[IndexOf(fromId)], states[IndexOf(toId)]);
        to.Values = from.Values;
        to.IsClean = from.IsClean;
    }

    private sealed class PropertyState : OrientationState
    {
        public object?[] Values { get; set; } = [];
    }
}

/// <summary>Another place and size for each case of the screen.</summary>
public class RectangleSwitcher() : PropertySwitcher<UiTransform>(
    nameof(UiTransform.AnchorMin), nameof(UiTransform.AnchorMax), nameof(UiTransform.Pivot), nameof(UiTransform.SizeOffset),
    nameof(UiTransform.AnchoredPosition), nameof(UiTransform.LocalScale));

/// <summary>Other wishes for each case of the screen.</summary>
public class LayoutElementSwitcher : PropertySwitcher<LayoutElement>;

/// <summary>Another row or column for each case of the screen.</summary>
public class LinearGroupSwitcher : PropertySwitcher<LinearGroup>;

/// <summary>Another grid for each case of the screen.</summary>
public class GridGroupSwitcher : PropertySwitcher<GridGroup>;

/// <summary>Another way to fit for each case of the screen.</summary>
public class SizeFitterSwitcher : PropertySwitcher<SizeFitter>;

/// <summary>Another shape for each case of the screen.</summary>
public class AspectFitterSwitcher : PropertySwitcher<AspectFitter>;
