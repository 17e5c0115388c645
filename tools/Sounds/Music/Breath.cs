namespace Quellmoor.Sounds;

/// <summary>What winds and bows do within a note: a long one grows, and gives way before the next.</summary>
public static class Breath
{
    private const double Long = 0.4;                         // seconds; shorter notes are over before one could shape them
    private const double AtStart = -3, AtEnd = -5;           // dB against the note's fullest moment
    private const double Fullest = 0.4;                      // of its length
    private const double Glide = 0.02;                       // seconds, so that no change clicks

    /// <summary>Leaves chords as they are: a section never breathes together.</summary>
    public static Sound Apply(Sound line, IReadOnlyList<Press> presses)
    {
        if (presses.Zip(presses.Skip(1)).Any(pair => pair.Second.Down - pair.First.Down < Long / 10))
            return line;
        var goal = new float[line.Length];
        Array.Fill(goal, 1);
        foreach (Press press in presses.Where(press => press.Up - press.Down >= Long))
        {
            int start = Sound.Samples(press.Down), length = Math.Min(Sound.Samples(press.Up), line.Length) - start;
            for (int i = 0; i < length; i++)
            {
                double way = (double)i / length;
                double decibels = way < Fullest ? AtStart * (1 - way / Fullest) : AtEnd * Math.Pow((way - Fullest) / (1 - Fullest), 2);
                goal[start + i] = Sound.Gain(decibels);
            }
        }
        float gain = 1, share = (float)(1 / (Glide * Sound.Rate));
        for (int i = 0; i < line.Length; i++)
        {
            gain += (goal[i] - gain) * share;
            line.Left[i] *= gain;
            line.Right[i] *= gain;
        }
        return line;
    }
}
