using System.Xml.Linq;

namespace Quellmoor.Game;

public sealed partial class StageScenery
{
    /// <summary>Fills a frame of a window with the landscape of a stage, without any movement.</summary>
    /// <param name="place">As stages name it: a template, or a landscape without one.</param>
    public static void Paint(string place, SceneObject frame)
    {
        foreach (var old in frame.Children.ToArray())
            old.Destroy();
        using var template = Templates.Open(place);
        var scene = (template is null ? null : XElement.Load(template).Attribute("scene")?.Value) ?? SceneOf(place);
        if (Read(scene) is not { } markers)
            return;
        var scale = Math.Max(frame.Ui.Width / markers.Width, frame.Ui.Height / markers.Height);
        foreach (var layer in markers.Layers.Where(static layer => layer.DriftY == 0))
        {
            var image = SceneObject.ForCanvas(layer.Picture, frame).Add<Image>();
            image.Sprite = Find(scene, layer);
            image.Color = TintOf(layer);
            var middle = (layer.Top + layer.Height / 2 - markers.Height / 2) * scale;
            image.Owner.Ui.SetSize(new(markers.Width * scale, layer.Height * scale));
            image.Owner.Ui.AnchoredPosition = new(0, -middle);
            image.Owner.Ui.LocalScale = new(1, UpOf(layer), 1);
        }
    }
}
