using System.Runtime.InteropServices;

namespace Quellmoor.Scenes;

/// <summary>A scene in pictures, and what the game must know about them.</summary>
public sealed record RenderedScene(Scene Scene, (LayerFile File, SKBitmap Picture)[] Layers)
{
    public Markers Markers => new(Scene.Name, Scene.Width, Scene.Height, Scene.Light, Markers.Strip, Markers.Sides, Markers.PartySpots,
        Markers.EnemySpots, Markers.BossSpot, [.. Layers.Select(layer => layer.File)]);
}

/// <summary>Renders the layers of a scene and cuts empty rows away.</summary>
public static class SceneRenderer
{
    public static RenderedScene Render(Scene scene) =>
        new(scene, [.. scene.Layers.AsParallel().AsOrdered().Select(Render).OfType<(LayerFile, SKBitmap)>()]);

    private static (LayerFile, SKBitmap)? Render(SceneLayer layer)
    {
        using var paper = new SKBitmap(new SKImageInfo(Scene.Width, Scene.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(paper);
        // nobody ever sees what lies behind the ground
        if (layer.Name is "clouds" or "far" or "middle" or "near")
            canvas.ClipRect(new(0, 0, Scene.Width, Scene.Floor + (layer.Name == "near" ? 60 : 24)));
        layer.Paint(new Brush(canvas, layer.Seed));
        canvas.Flush();
        var pixels = MemoryMarshal.Cast<byte, uint>(paper.GetPixelSpan());
        int first = pixels.IndexOfAnyExcept(0u), last = pixels.LastIndexOfAnyExcept(0u);
        if (first < 0)
            return null;
        int top = first / Scene.Width, height = last / Scene.Width - top + 1;
        if (layer.Drift.Y != 0)
            (top, height) = (0, Scene.Height);   // it comes in again from above
        var picture = new SKBitmap(new SKImageInfo(Scene.Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var target = new SKCanvas(picture))
            target.DrawBitmap(paper, 0, -top);
        return (new($"{layer.Name}.webp", top, height, layer.Speed, layer.OverFigures, layer.Drift.X, layer.Drift.Y), picture);
    }
}
