namespace Quellmoor.Sounds;

/// <summary>A key pressed and let go, in seconds.</summary>
public sealed record Press(int Key, double Down, double Up, int Velocity);

/// <summary>Plays written notes as a person would: never quite equal, never quite on the grid, but the same on every run.</summary>
public static class Performer
{
    private const double Normal = 84;
    private const double Scatter = 0.006; // seconds; more sounds careless, none sounds like a machine

    public static List<Press> Perform(Song song, Part part, IEnumerable<Note> notes)
    {
        Random random = Seeded(song.Name + part.Name);
        double beat = song.BeatSeconds, middle = notes.Select(note => (double)note.Key).DefaultIfEmpty().Average();
        var presses = new List<Press>();
        foreach (var chord in notes.GroupBy(note => note.Start))
        {
            double late = Scatter * (random.NextDouble() + random.NextDouble() - 1);
            int place = 0;
            foreach (Note note in chord.OrderBy(note => note.Key))
            {
                double down = Swung(note.Start, song.Swing) * beat + late + part.Roll * place++ - part.Early;
                double up = Swung(note.Start + note.Length * part.Hold, song.Swing) * beat;
                double lean = 1 + 0.006 * Math.Clamp(note.Key - middle, -12, 12); // a line grows as it rises
                double velocity = Normal * note.Strength * lean * (0.95 + 0.1 * random.NextDouble());
                double round = down < 0 ? song.Seconds : 0; // what begins before the loop begins at its end
                int key = note.Key + (part.IsDrum ? 0 : song.Key);
                presses.Add(new Press(key, down + round, Math.Max(up, down + 0.04) + round, (int)Math.Clamp(velocity, 1, 127)));
            }
        }
        return [.. presses.GroupBy(press => press.Key).SelectMany(LetGoInTime).OrderBy(press => press.Down)];
    }

    /// <summary>A name's own dice: string.GetHashCode differs between runs.</summary>
    public static Random Seeded(string name) => new(name.Aggregate(17, (hash, c) => unchecked(hash * 31 + c)));

    /// <summary>A key must be up before it can go down again.</summary>
    private static IEnumerable<Press> LetGoInTime(IEnumerable<Press> sameKey)
    {
        Press[] inOrder = [.. sameKey.OrderBy(press => press.Down)];
        for (int i = 0; i < inOrder.Length; i++)
            yield return i + 1 < inOrder.Length ? inOrder[i] with { Up = Math.Min(inOrder[i].Up, inOrder[i + 1].Down - 0.005) } : inOrder[i];
    }

    /// <summary>Swing makes the first half of each beat longer than the second.</summary>
    private static double Swung(double at, double swing)
    {
        double whole = Math.Floor(at), part = at - whole, middle = 0.5 + swing;
        return whole + (part < 0.5 ? part * middle / 0.5 : middle + (part - 0.5) * (1 - middle) / 0.5);
    }
}
