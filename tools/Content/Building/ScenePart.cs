using Quellmoor.Scenes;

namespace Quellmoor.Content;

/// <summary>The places of the game in layers, and the pictures of title and story.</summary>
public static class ScenePart
{
    public static void BuildScenes(string folder)
    {
        var index = new PictureIndex();
        var markers = new Dictionary<string, Markers>();
        foreach (var scene in Places.All.Concat(Hour.All.Select(static hour => new HourSky(hour))))
        {
            var rendered = SceneRenderer.Render(scene);
            markers[scene.Name] = rendered.Markers;
            var place = Path.Combine(folder, "scenes", scene.Name);
            foreach (var layer in rendered.Layers)
                index.Add($"{scene.Name}/{Path.GetFileNameWithoutExtension(layer.File.Picture)}", $"scenes/{scene.Name}/{layer.File.Picture}", layer.Picture);
            Parallel.ForEach(rendered.Layers, layer =>
            {
                WebP.Write(layer.Picture, Path.Combine(place, layer.File.Picture));
                layer.Picture.Dispose();
            });
        }
        foreach (var place in Places.All)
            Describe(markers[place.Name]);
        foreach (var (place, hour) in Places.Returns)
            Describe(hour.Apply(markers[place], markers[hour.Name].Layers[0]));
        index.Write(folder, "scenes");

        void Describe(Markers place)
        {
            var home = Directory.CreateDirectory(Path.Combine(folder, "scenes", place.Name)).FullName;
            File.WriteAllText(Path.Combine(home, "scene.json"), place.ToJson());
        }
    }

    public static void BuildStills(string folder)
    {
        var pictures = Stills.All.AsParallel().AsOrdered().Select(still => (still.Name, Picture: still.Paint())).ToArray();
        var index = new PictureIndex();
        foreach (var (name, picture) in pictures)
            index.Add(name, $"pictures/{name}.webp", picture);
        index.Write(folder, "stills");
        Parallel.ForEach(pictures, still =>
        {
            WebP.Write(still.Picture, Path.Combine(folder, "pictures", $"{still.Name}.webp"));
            still.Picture.Dispose();
        });
    }
}
