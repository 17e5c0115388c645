/*
 * Takes a snapshot of a component list in one pass; components added or removed later do not show
 * in it.
 */
namespace Quellmoor.Engine;

/// <summary>The components of an object that matter for drawing a canvas, found once.</summary>
internal sealed record CanvasParts(Graphic? Graphic, CanvasGroup? Group, Mask? Mask, Canvas? Canvas)
{
    public static CanvasParts? Of(List<Component> components)
    {
        Graphic? graphic = null;
        CanvasGroup? group = null;
        Mask? mask = null;
        Canvas? canvas = null;
        foreach (var component in components)
        {
            // The first of each kind wins, by list order, whether enabled or not.
            graphic ??= component as Graphic;
            group ??= component as CanvasGroup;
            mask ??= component as Mask;
            canvas ??= component as Canvas;
        }
        // An object with none of the four gives null, so a result holds at least one part.
        return graphic is null && group is null && mask is null && canvas is null ? null : new CanvasParts(graphic, group, mask, canvas);
    }
}
