using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Takes the place of one of several prepared rectangles: that for the shape most like the screen's.</summary>
public sealed class UiAspectRatioPresetsCtrl : Component
{
    /// <summary>Its children are named after shapes, such as "9x16".</summary>
    private SceneObject rectPresetsParent;

    public void SetRectFromPreset()
    {
        var screen = Display.Size.X / Display.Size.Y;
        var (nearest, difference) = (default(SceneObject), float.MaxValue);
        foreach (var preset in rectPresetsParent.Children)
        {
            if (ShapeOf(preset.Name) is not { } shape || !(Math.Abs(shape - screen) < difference))
                continue;
            nearest = preset;
            difference = Math.Abs(shape - screen);
        }
        if (nearest is not null)
            Owner.Ui.SetRect(nearest.Ui);
    }

    protected override void OnStarted() => SetRectFromPreset();

    private static float? ShapeOf(string name)
    {
        var sides = name.Split('x');
        return sides.Length == 2 && float.TryParse(sides[0], CultureInfo.InvariantCulture, out var width) &&
            float.TryParse(sides[1], CultureInfo.InvariantCulture, out var height)
            ? width / height
            : null;
    }
}
