using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A landscape as high as its box. Its picture stands in the middle; a wider box shows at both sides how it goes on.</summary>
public class Panorama : Image
{
    /// <summary>Follows the name of a picture in that of its rest, which joins it at both ends.</summary>
    private const string Rest = "_beside";

    /// <summary>Reads landscapes that will be seen soon, as much of them as the window shows.</summary>
    public static void Prepare(params ReadOnlySpan<string> names)
    {
        Sprites.Prepare(names);
        foreach (var name in Display.Drawn.Width > Display.Size.X ? names : [])
            Sprites.Prepare(name + Rest);
    }

    protected override void Fill(Mesh mesh)
    {
        if (Sprite is null || Sprites.Find(Sprite.Name + Rest) is not { } rest)
            return;
        var box = Owner.Ui.Rect;
        var zoom = mesh.Zoom = box.Height / Sprite.Size.Y;
        var (left, right) = (box.Center.X - Sprite.Size.X * zoom / 2, box.Center.X + Sprite.Size.X * zoom / 2);
        Add(mesh, Sprite, left, zoom);
        // A screen that nothing lies beside never reads it.
        if (left <= box.Min.X)
            return;
        Add(mesh, rest, left - rest.Size.X * zoom, zoom);
        Add(mesh, rest, right, zoom);
    }

    private void Add(Mesh mesh, Sprite part, float left, float zoom)
    {
        mesh.AddQuad(part.Texture, new Rect(new Vector2(left, Owner.Ui.Rect.Min.Y), part.Size * zoom), part.Uv, uint.MaxValue);
    }
}
