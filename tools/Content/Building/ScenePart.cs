using Quellmoor.Scenes;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>The places of the game in layers, and the pictures of title and story.</summary>
public static class ScenePart
{
    public static void BuildScenes(string folder)
    {
        foreach (var scene in Places.All)
        {
            var rendered = SceneRenderer.Render(scene);
            var place = Directory.CreateDirectory(Path.Combine(folder, "scenes", scene.Name)).FullName;
            File.WriteAllText(Path.Combine(place, "scene.json"), rendered.Markers.ToJson());
            Parallel.ForEach(rendered.Layers, layer =>
            {
                WebP.Write(layer.Picture, Path.Combine(place, layer.File.Picture));
                layer.Picture.Dispose();
            });
        }
    }

    public static void BuildStills(string folder) => Parallel.ForEach(Stills.All, still =>
    {
        using SKBitmap picture = still.Paint();
        WebP.Write(picture, Path.Combine(folder, "pictures", $"{still.Name}.webp"));
    });
}
