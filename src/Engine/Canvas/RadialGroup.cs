using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Puts its children on a circle, each with its part of an arc. Hidden ones keep their place.</summary>
public class RadialGroup : LayoutGroup
{
    private static readonly Vector2 middle = new(0.5f);

    /// <summary>How far each child is from the middle.</summary>
    public float Distance { get; set => Change(ref field, value); }

    /// <summary>Where the arc begins that is shared out; it ends at <see cref="MaxAngle"/>. All angles are degrees.</summary>
    public float MinAngle { get; set => Change(ref field, value); }

    public float MaxAngle { get; set => Change(ref field, value); }

    /// <summary>Where the first child stands, against the clock from the right.</summary>
    public float StartAngle { get; set => Change(ref field, value); }

    protected override void Measure(bool isVertical) => Answer(isVertical, 0, 0);

    protected override void Arrange(bool isVertical)
    {
        if (isVertical)
            return;
        var children = Owner.Children;
        var step = (MaxAngle - MinAngle) / children.Count;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Transform is not UiTransform place)
                continue;
            var (sin, cos) = MathF.SinCos((StartAngle + step * i) * MathF.PI / 180);
            place.SetAnchors(middle, middle);
            place.Pivot = middle;
            place.LocalPosition = new Vector3(cos * Distance, sin * Distance, 0);
        }
    }
}
