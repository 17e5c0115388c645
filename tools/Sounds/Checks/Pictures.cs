/*
 * Draws a song from its arranged notes, and rendered sound from its frequencies. Spectrum does the
 * analysis for one window; Spectrogram calls it once for each column of pixels, and Sheet pastes
 * many spectrograms into a grid. The powers it gives have no fixed unit, so they are only good for
 * comparison with others from the same window length, as Spectrogram does with its loudest one.
 */
using System.Numerics;

namespace Quellmoor.Sounds;

/// <summary>Music and effects made visible.</summary>
public static class Pictures
{
    private static readonly (int, int, int)[] colours =
    [
        (120, 170, 255), (70, 85, 120), (200, 120, 60), (255, 225, 90), (255, 120, 120), (120, 100, 170),
        (140, 240, 200), (230, 130, 230), (170, 230, 90), (255, 180, 120), (90, 200, 230), (200, 200, 200),
    ];

    /// <summary>Time to the right, pitch upwards, a colour for each part in the order of the score; brighter bars start sections.</summary>
    public static Picture PianoRoll(Song song)
    {
        const int beat = 12, row = 7, lowest = 24, highest = 104;
        var picture = new Picture(song.Bars * song.Beats * beat, (highest - lowest) * row);
        picture.Fill(0, 0, picture.Width, picture.Height, (24, 26, 38));
        for (int key = lowest; key < highest; key += 12)
            picture.Fill(0, (highest - key) * row - 1, picture.Width, (highest - key) * row, (60, 60, 80));
        for (int bar = 0; bar < song.Bars; bar++)
            picture.Fill(bar * song.Beats * beat, 0, bar * song.Beats * beat + 1, picture.Height, (48, 50, 68));
        int start = 0;
        foreach (Section section in song.Form)
        {
            picture.Fill(start, 0, start + 2, picture.Height, (150, 150, 170));
            start += section.Chords.Count * song.Beats * beat;
        }
        // Notes are drawn last, to lie over the grid. Key 60 fills rows 302 to 306 of its seven,
        // which leaves the line under each c in view, and the pixel left free at the start parts
        // repeated notes. Keys outside 24 to 103 fall off the picture.
        for (int i = 0; i < song.Parts.Count; i++)
            foreach (Note note in Arranger.Arrange(song, song.Parts[i]))
                picture.Fill(note.Start * beat + 1, (highest - note.Key) * row - row + 1, note.End * beat, (highest - note.Key) * row - 1, colours[i % colours.Length]);
        return picture;
    }

    /// <summary>Time to the right, pitch upwards from 40 Hz to 18 kHz in equal octaves; 80 dB from black to white.</summary>
    public static Picture Spectrogram(Sound sound, int width, int height = 360)
    {
        const int window = 4096;
        var picture = new Picture(width, height);
        var columns = new double[width][];
        // Each column writes only its own element, so no lock is needed. The window is centred on
        // the column's time and may reach past either end of the sound, where Spectrum takes
        // silence.
        Parallel.For(0, width, x => columns[x] = Spectrum(sound, (int)((x + 0.5) * sound.Length / width) - window / 2, window));
        double loudest = columns.Max(column => column.Max());
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
            {
                // 450 is 18000 / 40: the top row is 18 kHz, the middle one 40 * √450, about 849
                // Hz.
                double hertz = 40 * Math.Pow(450, 1 - (double)y / height);
                double power = columns[x][Math.Min(window / 2 - 1, (int)(hertz * window / Sound.Rate))];
                // 40 dB below the loudest gives a light of 0.5, and the colour (110, 55, 47).
                double light = Math.Clamp(1 + 10 * Math.Log10(Math.Max(power, 1e-20) / loudest) / 80, 0, 1);
                picture.Set(x, y, ((int)(255 * Math.Pow(light, 1.2)), (int)(255 * Math.Pow(light, 2.2)), (int)(90 * light + 165 * Math.Pow(light, 6))));
            }
        return picture;
    }

    /// <summary>Many small spectrograms in rows, all to the same scale of time.</summary>
    public static Picture Sheet(IReadOnlyList<Sound> sounds, int columns, double seconds)
    {
        const int width = 190, height = 110, gap = 6;
        var sheet = new Picture(columns * (width + gap), (sounds.Count + columns - 1) / columns * (height + gap));
        sheet.Fill(0, 0, sheet.Width, sheet.Height, (70, 75, 95));
        // Laying each sound over silence of the same length cuts or pads it to the common time.
        // Brightness is still relative to each sound's own loudest point.
        for (int i = 0; i < sounds.Count; i++)
            sheet.Paste(Spectrogram(new Sound(Sound.Samples(seconds)).Add(sounds[i]), width, height), i % columns * (width + gap), i / columns * (height + gap));
        return sheet;
    }

    /// <summary>The power at each frequency in one window.</summary>
    public static double[] Spectrum(Sound sound, int start, int window)
    {
        var data = new Complex[window];
        for (int i = 0; i < window; i++)
            if (start + i >= 0 && start + i < sound.Length)
                data[i] = (sound.Left[start + i] + sound.Right[start + i]) * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / window));
        Fourier.Forward(data);
        // Real input gives a mirrored second half, so the first half says it all; bin i lies at i
        // * Rate / window Hz.
        return [.. data.Take(window / 2).Select(c => c.Real * c.Real + c.Imaginary * c.Imaginary)];
    }
}
