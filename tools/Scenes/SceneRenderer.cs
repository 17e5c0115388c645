using System.Runtime.InteropServices;

namespace Quellmoor.Scenes;

/// <summary>Renders the layers of a scene and cuts empty rows away.</summary>
public static class SceneRenderer
{
    public sealed record Rendered(Scene Scene, (LayerFile File, SKBitmap Picture)[] Layers)
    {
        public Markers Markers => new(Scene.Name, Scene.Width, Scene.Height, Scene.Light, Markers.Strip, Markers.Sides,
            Markers.PartySpots, Markers.EnemySpots, Markers.BossSpot, [.. Layers.Select(l => l.File)]);

        /// <summary>The scene scrolled by this much, as the game shows it: the callback draws the figures.</summary>
        public void Draw(SKCanvas canvas, float scroll, Action? figures = null)
        {
            foreach (var (file, picture) in Layers.Where(l => !l.File.OverFigures)) DrawLayer(file, picture);
            figures?.Invoke();
            foreach (var (file, picture) in Layers.Where(l => l.File.OverFigures)) DrawLayer(file, picture);

            void DrawLayer(LayerFile file, SKBitmap picture)
            {
                float x = -(scroll * file.Speed % Scene.Width);
                for (; x < Scene.Width; x += Scene.Width) canvas.DrawBitmap(picture, x, file.Top);
            }
        }
    }

    public static Rendered Render(Scene scene) => new(scene, [.. scene.Layers.Select((l, i) => (l, i)).AsParallel().AsOrdered()
        .Select(x => RenderLayer(scene, x.l.Name, x.l.Speed, x.l.OverFigures, x.l.Paint, seed: x.i + 1)).OfType<(LayerFile, SKBitmap)>()]);

    static (LayerFile, SKBitmap)? RenderLayer(Scene scene, string name, float speed, bool overFigures, Action<Brush> paint, int seed)
    {
        using var paper = new SKBitmap(new SKImageInfo(Scene.Width, Scene.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(paper);
        // nobody ever sees what lies behind the ground
        if (name is "far" or "middle" or "near") canvas.ClipRect(new(0, 0, Scene.Width, Scene.Floor + (name == "near" ? 60 : 24)));
        paint(new Brush(canvas, seed));
        canvas.Flush();
        var pixels = MemoryMarshal.Cast<byte, uint>(paper.GetPixelSpan());
        int first = pixels.IndexOfAnyExcept(0u), last = pixels.LastIndexOfAnyExcept(0u);
        if (first < 0) return null;
        int top = first / Scene.Width, height = last / Scene.Width - top + 1;
        var picture = new SKBitmap(new SKImageInfo(Scene.Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var target = new SKCanvas(picture)) target.DrawBitmap(paper, 0, -top);
        return (new($"{name}.webp", top, height, speed, overFigures), picture);
    }
}
