using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The shape through which scrolled content is seen: a little more than its box, so that glows and crests are not cut.</summary>
internal sealed class ScrollWindow : Graphic
{
    private const float Beside = 12, Above = 20;

    protected override void Fill(Mesh mesh)
    {
        var box = Owner.Ui.Rect;
        mesh.AddQuad(Texture.White, new Rect(box.Min - new Vector2(Beside, 0), box.Size + new Vector2(2 * Beside, Above)), default, uint.MaxValue);
    }
}
