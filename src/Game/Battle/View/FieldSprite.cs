using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A picture that lies on the field, and is seen as far from others as fighters are.</summary>
public sealed class FieldSprite : SpriteRenderer
{
    public StageBg? Field { get; set; }

    protected override Matrix3x2 Place => Field is { } ground
        ? base.Place * Matrix3x2.CreateTranslation(ground.FindShift(new Vector2(Owner.Transform.Position.X, Owner.Transform.Position.Y)))
        : base.Place;
}
