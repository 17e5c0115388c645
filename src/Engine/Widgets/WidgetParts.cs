using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Makes the pictures that widgets bring along: they stand outside of every layout and the pointer does not meet them.</summary>
internal static class WidgetParts
{
    /// <summary>Fills its parent; without the name of a sprite it is a plain area.</summary>
    public static Image AddPicture(SceneObject parent, string name, string sprite = "")
    {
        var picture = AddBox(parent, name).Add<Image>();
        if (sprite.Length > 0)
            picture.Sprite = Sprites.Find(sprite);
        picture.TakesHits = false;
        return picture;
    }

    public static SceneObject AddBox(SceneObject parent, string name)
    {
        var box = SceneObject.ForCanvas(name, parent);
        box.Add<LayoutElement>().IgnoreLayout = true;
        box.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        box.Ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        return box;
    }
}
