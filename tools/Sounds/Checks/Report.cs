namespace Quellmoor.Sounds;

/// <summary>Renders music and effects and measures them as they will be heard: read back from their files.</summary>
public sealed class Report(string folder)
{
    /// <summary>All music and effects, or those named.</summary>
    public static void Write(string folder, IReadOnlyCollection<string> names)
    {
        bool IsWanted(string name) => names.Count == 0 || names.Contains(name);
        var orchestra = new Orchestra();
        var report = new Report(folder);
        foreach (var song in SongReader.Names.Where(IsWanted).Select(SongReader.Read))
            report.Add(song, new Mixer(orchestra).Render(song));
        Effect[] effects = [.. Effect.All(orchestra).Where(effect => IsWanted(effect.Name))];
        if (effects.Length > 0)
            report.Add(effects, [.. effects.AsParallel().AsOrdered().Select(effect => effect.Render())]);
    }

    private void Add(Song song, Sound loop)
    {
        var path = FileOf("music", song.Name, "ogg");
        OggFile.Write(path, loop, OggFile.Quality, loop: true);
        var heard = OggFile.Read(path);
        Console.WriteLine($"{song.Name}: {song.Seconds:0.0} s, loudness {Loudness.Integrated(heard):0.0} LUFS, "
            + $"true peak {Measures.TruePeak(heard):0.0} dB, step at the seam {Measures.Seam(loop, heard):0} dB, "
            + $"{loop.Length - heard.Length} samples lost");
        Console.WriteLine($"  bars    {string.Join(' ', Loudness.Over(heard, song.BarSeconds).Select(x => $"{x:0}"))}");
        Console.WriteLine($"  balance {Numbers(Measures.Balance(heard))}");
        foreach (var clash in Counterpoint.Clashes(song).Distinct())
            Console.WriteLine("  " + clash);
        Pictures.PianoRoll(song).Save(FileOf("checks", song.Name + "_score", "png"));
        Pictures.Spectrogram(heard, 1600).Save(FileOf("checks", song.Name + "_spectrum", "png"));
    }

    private void Add(Effect[] effects, Sound[] sounds)
    {
        Console.WriteLine("name              seconds  LUFS  peak  onset ms  lost on a phone  balance");
        for (var i = 0; i < effects.Length; i++)
        {
            var path = FileOf("effects", effects[i].Name, "ogg");
            OggFile.Write(path, sounds[i], OggFile.Quality, loop: false);
            var heard = OggFile.Read(path);
            Console.WriteLine($"{effects[i].Name,-18} {heard.Seconds,5:0.00} {Loudness.Loudest(heard),6:0.0} {Measures.TruePeak(heard),5:0.0} "
                + $"{Measures.Onset(heard),5:0} {Measures.LostOnPhone(heard),8:0.0}         {Numbers(Measures.Balance(heard))}");
        }
        Pictures.Sheet(sounds, columns: 8, seconds: 1.5).Save(FileOf("checks", "effects", "png"));
    }

    private string FileOf(string kind, string name, string extension) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(folder, kind)).FullName, $"{name}.{extension}");

    private static string Numbers(double[] values) => string.Join(' ', values.Select(x => $"{x,5:0}"));
}
