using System.Numerics;
using System.Xml.Linq;

namespace Quellmoor.Game;

public sealed partial class StageScenery
{
    /// <summary>Fills a frame of a window with the landscape of a stage, without any movement.</summary>
    /// <param name="place">As stages name it: a template, or a landscape without one.</param>
    public static void Paint(string place, SceneObject frame) =>
        Paint(place, frame, markers => (Math.Max(frame.Ui.Width / markers.Width, frame.Ui.Height / markers.Height), 1));

    /// <summary>The same with all of the sky and of the ground, as far as the frame is wide.</summary>
    public static void PaintWhole(string place, SceneObject frame) => Paint(place, frame, markers =>
    {
        var scale = frame.Ui.Height / (markers.Above + markers.Height + markers.Below);
        return (scale, (int)MathF.Ceiling(frame.Ui.Width / (markers.Width * scale)));
    });

    /// <param name="fit">Says how large it is, and how often it stands side by side.</param>
    private static void Paint(string place, SceneObject frame, Func<Markers, (float Scale, int Copies)> fit)
    {
        foreach (var old in frame.Children.ToArray())
            old.Destroy();
        using var template = Templates.Open(place);
        var scene = (template is null ? null : XElement.Load(template).Attribute("scene")?.Value) ?? SceneOf(place);
        if (Read(scene) is not { } markers)
            return;
        var (scale, copies) = fit(markers);
        foreach (var layer in markers.Layers.Where(static layer => layer.DriftY == 0))
        {
            var middle = (layer.Top + layer.Height / 2 - markers.Height / 2) * scale;
            for (var i = 0; i < copies; i++)
            {
                var image = SceneObject.ForCanvas(layer.Picture, frame).Add<Image>();
                image.Sprite = Find(scene, layer);
                image.Color = TintOf(layer);
                image.Owner.Ui.SetSize(new Vector2(markers.Width, layer.Height) * scale);
                image.Owner.Ui.AnchoredPosition = new((i - (copies - 1) / 2f) * markers.Width * scale, -middle);
                image.Owner.Ui.LocalScale = new(1, UpOf(layer), 1);
            }
        }
    }
}
