using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>
/// The shape through which scrolled content is seen: a little more than its box, so that glows and crests are not cut. What is scrolled away
/// goes below whatever stands above the list.
/// </summary>
internal sealed class ScrollWindow : Graphic
{
    private const float Beside = 12, Above = 20;

    private Rect Window
    {
        get
        {
            var box = Owner.Ui.Rect;
            var above = Math.Clamp(Above - Owner.Get<ScrollView>()!.ContentPlace.Y, 0, Above);
            return new Rect(box.Min - new Vector2(Beside, 0), box.Size + new Vector2(Beside + ScrollBar.Room, above));
        }
    }

    /// <summary>The bar beside the content can be grabbed too.</summary>
    public override bool IsHit(Vector2 point) =>
        Matrix3x2.Invert(Owner.Ui.WorldMatrix, out var back) && Window.Contains(Vector2.Transform(point, back));

    protected override void Fill(Mesh mesh) => mesh.AddQuad(Texture.White, Window, default, uint.MaxValue);
}
