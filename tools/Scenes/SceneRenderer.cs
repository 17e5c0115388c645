namespace Quellmoor.Scenes;

/// <summary>A scene in pictures, and what the game must know about them.</summary>
public sealed record RenderedScene(Scene Scene, (LayerFile File, SKBitmap Picture)[] Layers)
{
    public Markers Markers => new(Scene.Name, Scene.Width, Scene.Height, Scene.Above, Scene.Light, Markers.Strip, Markers.Sides, Markers.PartySpots,
        Markers.EnemySpots, Markers.BossSpot, [.. Layers.Select(layer => layer.File)]);
}

/// <summary>Renders the layers of a scene and cuts empty rows away.</summary>
public static class SceneRenderer
{
    public static RenderedScene Render(Scene scene) =>
        new(scene, [.. scene.Layers.AsParallel().AsOrdered().Select(Render).OfType<(LayerFile, SKBitmap)>()]);

    private static (LayerFile, SKBitmap)? Render(SceneLayer layer)
    {
        using var paper = Pictures.Draw(Scene.Width, Scene.Above + Scene.Height, canvas =>
        {
            canvas.Translate(0, Scene.Above);
            // nobody ever sees what lies behind the ground
            if (layer.Name is "clouds" or "far" or "middle" or "near")
                canvas.ClipRect(new(0, -Scene.Above, Scene.Width, Scene.Floor + (layer.Name == "near" ? 60 : 24)));
            layer.Paint(new Brush(canvas, layer.Seed));
        });
        var drawn = paper.Drawn();
        if (drawn.IsEmpty)
            return null;
        // what sinks comes in again from above
        int top = layer.Drift.Y == 0 ? drawn.Top : 0, bottom = layer.Drift.Y == 0 ? drawn.Bottom : paper.Height;
        var picture = paper.Cut(new(0, top, Scene.Width, bottom));
        return (new($"{layer.Name}.webp", top - Scene.Above, picture.Height, layer.Speed, layer.OverFigures, layer.Drift.X, layer.Drift.Y), picture);
    }
}
