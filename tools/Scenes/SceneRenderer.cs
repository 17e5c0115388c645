namespace Quellmoor.Scenes;

/// <summary>A scene in pictures, and what the game must know about them.</summary>
public sealed record RenderedScene(Scene Scene, (LayerFile File, SKBitmap Picture)[] Layers)
{
    public Markers Markers => new(Scene.Name, Scene.Width, Scene.Height, Scene.Above, Scene.Below, Scene.Light,
        Markers.Strip, Markers.Sides, Markers.PartySpots, Markers.EnemySpots, Markers.BossSpot, [.. Layers.Select(layer => layer.File)]);
}

/// <summary>Renders the layers of a scene and cuts empty rows away.</summary>
public static class SceneRenderer
{
    public static RenderedScene Render(Scene scene) =>
        new(scene, [.. scene.Layers.AsParallel().AsOrdered()
            .Select(layer => Render(layer, layer.Name == "sky" ? null : scene.Daylight)).OfType<(LayerFile, SKBitmap)>()]);

    private static (LayerFile, SKBitmap)? Render(SceneLayer layer, SKColorFilter? daylight)
    {
        // what sinks comes in again from above: a picture as high as the usual view fills any other
        bool sinks = layer.Drift.Y != 0;
        int above = sinks ? 0 : Scene.Above, below = sinks ? 0 : Scene.Below;
        using var paper = Pictures.Draw(Scene.Width / layer.Grain, (above + Scene.Height + below) / layer.Grain, canvas =>
        {
            canvas.Scale(1f / layer.Grain);
            canvas.Translate(0, above);
            // nobody ever sees what lies behind the ground
            if (layer.Name is "sky" or "clouds" or "far" or "middle" or "near")
                canvas.ClipRect(new(0, -Scene.Above, Scene.Width, Scene.Floor + (layer.Name == "near" ? 60 : 24)));
            using var light = new SKPaint { ColorFilter = daylight };
            canvas.SaveLayer(light);
            layer.Paint(new Brush(canvas, layer.Seed));
            canvas.Restore();
        });
        var drawn = paper.Drawn();
        if (drawn.IsEmpty)
            return null;
        int top = sinks ? 0 : drawn.Top, bottom = sinks ? paper.Height : drawn.Bottom;
        var picture = paper.Cut(new(0, top, paper.Width, bottom));
        return (new($"{layer.Name}.webp", top * layer.Grain - above, picture.Height * layer.Grain, layer.Grain, layer.Speed, layer.OverFigures,
            layer.Drift.X, layer.Drift.Y), picture);
    }
}
