using Quellmoor.Sounds;

namespace Quellmoor.Content;

/// <summary>Music and sound effects, played on sampled instruments and mixed here.</summary>
public static class SoundPart
{
    private static readonly Lazy<Orchestra> orchestra = new(() => new Orchestra());

    public static void BuildMusic(string folder)
    {
        folder = Directory.CreateDirectory(Path.Combine(folder, "Sounds", "BGM")).FullName;
        // one after the other: each takes half a gigabyte, and its players play side by side anyway
        foreach (var name in SongReader.Names)
        {
            var loop = new Mixer(orchestra.Value).Render(SongReader.Read(name));
            OggFile.Write(Path.Combine(folder, $"{name}.ogg"), loop, OggFile.Quality, loop: true);
        }
    }

    public static void BuildEffects(string folder)
    {
        folder = Directory.CreateDirectory(Path.Combine(folder, "Sounds", "FX")).FullName;
        Parallel.ForEach(Effect.All(orchestra.Value), effect =>
            OggFile.Write(Path.Combine(folder, $"{effect.Name}.ogg"), effect.Render(), OggFile.Quality, loop: false));
    }
}
