using System.Numerics;
using System.Xml.Linq;

namespace Quellmoor.Game;

public sealed partial class StageScenery
{
    /// <summary>
    /// The middles of copies side by side, in their own widths from the middle of the frame. Each sky has its sun or moon in its left half:
    /// that of the third copy is turned round, so that only the one of the second is seen, on the left.
    /// </summary>
    private static readonly float[] alone = [0], sideBySide = [-1.125f, -0.125f, 0.875f];

    /// <summary>In copies: a wider frame would show a second sun.</summary>
    private const float WidestFrame = 1.85f;

    /// <summary>Fills a frame of a window with the landscape of a stage, without any movement.</summary>
    /// <param name="place">As stages name it: a template, or a landscape without one.</param>
    public static void Paint(string place, SceneObject frame) =>
        Paint(place, frame, alone, static (markers, frame) => Math.Max(frame.X / markers.Width, frame.Y / markers.Height));

    /// <summary>The same with all of the sky and of the ground, as far as the frame is wide.</summary>
    public static void PaintWhole(string place, SceneObject frame) => Paint(place, frame, sideBySide, static (markers, frame) =>
        Math.Max(frame.X / (markers.Width * WidestFrame), frame.Y / (markers.Above + markers.Height + markers.Below)));

    /// <param name="fit">Says how large it is in a frame of that size.</param>
    private static void Paint(string place, SceneObject frame, float[] middles, Func<Markers, Vector2, float> fit)
    {
        foreach (var old in frame.Children.ToArray())
            old.Destroy();
        using var template = Templates.Open(place);
        var scene = (template is null ? null : XElement.Load(template).Attribute("scene")?.Value) ?? SceneOf(place);
        if (Read(scene) is not { } markers)
            return;
        var scale = fit(markers, frame.Ui.Size);
        foreach (var layer in markers.Layers.Where(static layer => layer.DriftY == 0))
        {
            var height = (layer.Top + layer.Height / 2 - markers.Height / 2) * scale;
            foreach (var middle in middles)
            {
                var image = SceneObject.ForCanvas(layer.Picture, frame).Add<Image>();
                image.Sprite = Find(scene, layer);
                image.Color = TintOf(layer);
                image.Owner.Ui.SetSize(new Vector2(markers.Width, layer.Height) * scale);
                image.Owner.Ui.AnchoredPosition = new(middle * markers.Width * scale, -height);
                image.Owner.Ui.LocalScale = new(layer.IsSky && middle > 0 ? -1 : 1, UpOf(layer), 1);
            }
        }
    }
}
