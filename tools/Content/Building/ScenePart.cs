/*
 * Renders scenes into layer pictures with a scene.json each, and paints the stills. Both methods
 * write WebP files and list them in a PictureIndex, which is filled from one thread, as it counts
 * pages and appends text without a lock.
 */
using Quellmoor.Scenes;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>The places of the game in layers, and the pictures of title and story.</summary>
public static class ScenePart
{
    public static void BuildScenes(string folder)
    {
        var index = new PictureIndex();
        var markers = new Dictionary<string, Markers>();
        // All scenes are rendered before any is described, because the descriptions below combine
        // markers of several scenes, looked up by name.
        foreach (var scene in Places.All.Concat(Hour.All.Select(static hour => new HourSky(hour))).Concat(DeepWater.All))
        {
            var rendered = SceneRenderer.Render(scene);
            markers[scene.Name] = rendered.Markers;
            var place = Path.Combine(folder, "scenes", scene.Name);
            // Must come before the parallel loop, which disposes the pictures whose sizes are read
            // here.
            foreach (var layer in rendered.Layers)
                index.Add($"{scene.Name}/{Path.GetFileNameWithoutExtension(layer.File.Picture)}",
                    $"scenes/{scene.Name}/{layer.File.Picture}", layer.Picture.Info.Size);
            Parallel.ForEach(rendered.Layers, layer =>
            {
                WebP.Write(layer.Picture, Path.Combine(place, layer.File.Picture));
                layer.Picture.Dispose();
            });
        }
        foreach (var place in Places.All)
            Describe(markers[place.Name]);
        // A return has no pictures rendered here: its description joins the markers of a place
        // with the first layer of the sky at that hour.
        foreach (var (place, hour) in Places.Returns)
            Describe(hour.Apply(markers[place], markers[hour.Name].Layers[0]));
        foreach (var place in DeepWater.All.SelectMany(water => water.Apply(markers)))
            Describe(place);
        index.Write(folder, "scenes");

        void Describe(Markers place)
        {
            var home = Directory.CreateDirectory(Path.Combine(folder, "scenes", place.Name)).FullName;
            File.WriteAllText(Path.Combine(home, "scene.json"), place.ToJson());
        }
    }

    public static void BuildStills(string folder)
    {
        // Each thread fills only its own slot, since the picture is gone after its turn; the index
        // is then built in the order of Stills.All.
        var sizes = new SKSizeI[Stills.All.Length];
        // Without a limit a busy computer gets more and more threads, each with a picture of its own.
        Parallel.For(0, sizes.Length, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
        {
            using var picture = Stills.All[i].Paint();
            WebP.Write(picture, Path.Combine(folder, PathOf(Stills.All[i])));
            sizes[i] = picture.Info.Size;
        });
        var index = new PictureIndex();
        foreach (var (still, size) in Stills.All.Zip(sizes))
            index.Add(still.Name, PathOf(still), size, still.Grain);
        index.Write(folder, "stills");

        static string PathOf(Still still) => $"pictures/{still.Name}.webp";
    }
}
