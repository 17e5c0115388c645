using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Puts its children on a circle, each with its part of an arc. Hidden ones keep their place.</summary>
public class RadialGroup : LayoutGroup
{
    private static readonly Vector2 middle = new(0.5f);

    private float distance;
    private float minAngle, maxAngle, startAngle;

    /// <summary>From the middle to each child.</summary>
    public float Distance { get => distance; set => Change(ref distance, value); }

    /// <summary>In degrees, as all angles here; the arc from this one to <see cref="MaxAngle"/> is shared out.</summary>
    public float MinAngle { get => minAngle; set => Change(ref minAngle, value); }

    public float MaxAngle { get => maxAngle; set => Change(ref maxAngle, value); }

    /// <summary>Where the first child stands, against the clock from the right.</summary>
    public float StartAngle { get => startAngle; set => Change(ref startAngle, value); }

    protected override void Measure(bool isVertical) => Answer(isVertical, 0, 0);

    protected override void Arrange(bool isVertical)
    {
        if (isVertical)
            return;
        var children = Owner.Children;
        var step = (maxAngle - minAngle) / children.Count;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Transform is not UiTransform place)
                continue;
            var (sin, cos) = MathF.SinCos((startAngle + step * i) * MathF.PI / 180);
            place.SetAnchors(middle, middle);
            place.Pivot = middle;
            place.LocalPosition = new Vector3(cos * distance, sin * distance, 0);
        }
    }
}
