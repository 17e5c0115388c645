using System.Collections.Concurrent;

namespace Quellmoor.Scenes;

/// <summary>Places of the game without anybody in them, for pictures and windows that don't scroll.</summary>
public static class Backdrops
{
    private const int StripWidth = 1000, StripHeight = 240;

    private static readonly ConcurrentDictionary<string, Lazy<SKImage>> painted = [];

    /// <summary>A strip of each place for lists: "strip_moor".</summary>
    public static IEnumerable<Still> Stills => Places.All.Select(static place => new Still($"strip_{place.Name}", () =>
        Pictures.Draw(StripWidth, StripHeight, canvas => Draw(canvas, place, 60, .5f, -238))));

    /// <param name="from">What of the scene is at the picture's left edge.</param>
    /// <param name="top">Where the scene's usual view begins.</param>
    public static void Draw(SKCanvas canvas, Scene place, int from, float zoom, float top)
    {
        var picture = painted.GetOrAdd(place.Name, _ => new(() => Paint(place))).Value;
        foreach (var left in new[] { -from, Scene.Width - from })
            canvas.DrawImage(picture, SKRect.Create(left * zoom, top - Scene.Above * zoom, picture.Width * zoom, picture.Height * zoom),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private static SKImage Paint(Scene place)
    {
        using var whole = Pictures.Draw(Scene.Width, Scene.Above + Scene.Height, canvas =>
        {
            foreach (var (layer, picture) in SceneRenderer.Render(place).Layers)
            {
                if (!layer.OverFigures)
                    canvas.DrawBitmap(picture, 0, Scene.Above + layer.Top);
                picture.Dispose();
            }
        });
        return SKImage.FromBitmap(whole);
    }
}
