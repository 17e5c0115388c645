/*
 * Writes each rendered sound to an Ogg file and prints a line on its size and the time taken. With
 * check set, both Save methods go on to decode those files and measure the result, so that the
 * encoder's changes count too, and draw pictures into a folder of their own. FileOf places
 * everything below the one output folder.
 */
using System.Diagnostics;

namespace Quellmoor.Sounds;

/// <summary>Saves what was rendered and, when asked to, measures it as it will be heard: read back from its file.</summary>
public sealed class Report(string folder, bool check)
{
    public void Save(Song song, Sound loop, Stopwatch clock)
    {
        string path = FileOf("music", song.Name, "ogg");
        OggFile.Write(path, loop, OggFile.Quality, loop: true);
        Console.WriteLine($"{song.Name}: {song.Seconds:0.0} s, {Size(path)} KB, made in {clock.Elapsed.TotalSeconds:0.0} s");
        if (!check)
            return;

        // Only the seam and the lost samples need the loop itself, to compare with; the other
        // measures take what was decoded.
        Sound heard = OggFile.Read(path);
        Console.WriteLine($"  loudness {Loudness.Integrated(heard):0.0} LUFS, true peak {Measures.TruePeak(heard):0.0} dB, step at the seam {Measures.Seam(loop, heard):0} dB, {loop.Length - heard.Length} samples lost");
        Console.WriteLine($"  bars    {string.Join(' ', Loudness.Over(heard, song.BarSeconds).Select(x => $"{x:0}"))}");
        Console.WriteLine($"  balance {Numbers(Measures.Balance(heard))}");
        // Sections of the same name give the same text for the same clash, so it is printed once.
        foreach (string clash in Counterpoint.Clashes(song).Distinct())
            Console.WriteLine("  " + clash);
        Pictures.PianoRoll(song).Save(FileOf("checks", song.Name + "_score", "png"));
        Pictures.Spectrogram(heard, 1600).Save(FileOf("checks", song.Name + "_spectrum", "png"));
    }

    /// <summary>
    /// The two arrays run in step: sounds[i] must be the rendering of effects[i].
    /// </summary>
    public void Save(Effect[] effects, Sound[] sounds, Stopwatch clock)
    {
        if (effects.Length == 0)
            return;
        string[] paths = [.. effects.Select(effect => FileOf("effects", effect.Name, "ogg"))];
        for (int i = 0; i < effects.Length; i++)
            OggFile.Write(paths[i], sounds[i], OggFile.Quality, loop: false);
        Console.WriteLine($"{effects.Length} effects: {paths.Sum(Size)} KB, made in {clock.Elapsed.TotalSeconds:0.0} s");
        if (!check)
            return;

        Console.WriteLine("name              seconds  LUFS  peak  onset ms  lost on a phone  balance");
        for (int i = 0; i < effects.Length; i++)
        {
            Sound heard = OggFile.Read(paths[i]);
            Console.WriteLine($"{effects[i].Name,-18} {heard.Seconds,5:0.00} {Loudness.Loudest(heard),6:0.0} {Measures.TruePeak(heard),5:0.0} {Measures.Onset(heard),5:0} {Measures.LostOnPhone(heard),8:0.0}         {Numbers(Measures.Balance(heard))}");
        }
        // The sheet shows the sounds as rendered, not as decoded. It has no labels: effect i is in
        // column i % 8, row i / 8.
        Pictures.Sheet(sounds, columns: 8, seconds: 1.5).Save(FileOf("checks", "effects", "png"));
    }

    private string FileOf(string kind, string name, string extension) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(folder, kind)).FullName, $"{name}.{extension}");

    /// <summary>
    /// Rounds up, so 1025 bytes count as 2 KB.
    /// </summary>
    private static long Size(string path) => (new FileInfo(path).Length + 1023) / 1024;

    private static string Numbers(double[] values) => string.Join(' ', values.Select(x => $"{x,5:0}"));
}
