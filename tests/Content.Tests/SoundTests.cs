/*
 * Holds the built sound files to limits on loudness, peak and leading silence, and checks that
 * effects are named by a table or by the game's code. The static folder runs the content build
 * once, and Files lists one of its subfolders. The measuring tests decode in parallel and collect
 * into an array first, so assertions run over finished results.
 */
using Quellmoor.Sounds;

namespace Quellmoor.Content.Tests;

/// <summary>Measures the built sounds as the game will decode them.</summary>
public sealed class SoundTests
{
    private const double LoudestPeak = -1;   // decibels; above it, converters clip
    private const int LatestStart = 25;      // milliseconds; what swells is heard a little later than what strikes

    private static readonly string folder = Path.Combine(ContentCache.Build(), "Sounds");

    [Fact]
    public void All_music_is_equally_loud()
    {
        var songs = Files("BGM").AsParallel().Select(file => (file.Name, Sound: OggFile.Read(file.Path))).ToArray();
        Assert.All(songs, song => Assert.InRange(Loudness.Integrated(song.Sound), Mixer.Target - 1, Mixer.Target + 1));
        Assert.All(songs, song => Assert.InRange(Measures.TruePeak(song.Sound), -12, LoudestPeak));
    }

    [Fact]
    public void Effects_begin_at_once_and_those_of_fights_are_soft()
    {
        var cast = new Tables()["Skill"].Rows.SelectMany(skill => skill["cast_sound"].Split(',')).ToHashSet();
        Assert.All(Files("FX").AsParallel().Select(file => (file.Name, Sound: OggFile.Read(file.Path))).ToArray(), effect =>
        {
            Assert.InRange(Measures.TruePeak(effect.Sound), -24, LoudestPeak);
            Assert.InRange(Measures.Silence(effect.Sound), 0, LatestStart);
            // The loudness range binds just the effects that a skill's cast_sound names; the rest
            // are held to the peak and the silence alone.
            if (cast.Contains(effect.Name))
                Assert.InRange(Loudness.Loudest(effect.Sound), (double)Rank.Constant - 1, (double)Rank.Spell + 1);
        });
    }

    /// <summary>By the tables or by its name in the code; the soft form of one ends in "_s".</summary>
    [Fact]
    public void Every_effect_is_heard_somewhere()
    {
        var code = string.Concat(Directory.EnumerateFiles(Repository.PathOf("src/Game"), "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText));
        var tables = new Tables();
        var named = tables["Skill"].Rows.SelectMany(skill => skill["cast_sound"].Split(','))
            .Concat(tables["Actor"].Rows.SelectMany(actor => actor["death_auido"].Split(','))).ToHashSet();
        // A table must name a file exactly, but the code may name it in any case and without its
        // ending: for "hit_s" the search is for the quoted "hit".
        Assert.DoesNotContain(Files("FX").Select(static file => file.Name), name => !named.Contains(name)
            && !code.Contains($"\"{(name.EndsWith("_s") ? name[..^2] : name)}\"", StringComparison.OrdinalIgnoreCase));
    }

    private static IEnumerable<(string Name, string Path)> Files(string kind) =>
        Directory.GetFiles(Path.Combine(folder, kind)).Select(path => (Path.GetFileNameWithoutExtension(path), path));
}
