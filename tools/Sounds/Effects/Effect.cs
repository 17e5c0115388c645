namespace Quellmoor.Sounds;

/// <summary>How loud an effect is beside the music, by how often it is heard. In LUFS over its loudest 0.4 s.</summary>
public enum Rank
{
    Constant = -23, // many times a second in a fight
    Common = -22,   // an answer to a tap
    Spell = -19,    // a hero's great moment among the blows
    Notable = -18,  // something was won or lost
    Grand = -15,    // a moment the player waited for
    Rare = -13,     // one that doesn't come every day
    Unique = -11,   // nothing is louder
}

/// <summary>An effect by its file name, and how to make it.</summary>
public sealed record Effect(string Name, Rank Rank, Func<Sound> Make)
{
    private const double Ceiling = -3;

    public static IEnumerable<Effect> All(Orchestra orchestra)
    {
        var band = new Band(orchestra);
        return
        [
            .. Rewards.Effects(band), .. Rituals.Effects(band), .. Summoning.Effects(band), .. Combat.Effects(band),
            .. Magic.Effects(band), .. Monsters.Effects(),
        ];
    }

    /// <summary>Heard again and again, a blow or a spell must not always be the same.</summary>
    public static Effect[] InTakes(string name, Func<Take, Sound> make, Rank rank = Rank.Constant) =>
        [.. Take.All.Select(take => new Effect(take.NameOf(name), rank, () => make(take)))];

    public Sound Render()
    {
        Sound sound = Trim(Filter.Apply(Make(), () => Filter.HighPass(45)));
        sound.Amplify((double)Rank - Loudness.Loudest(sound));
        return Limiter.Limit(sound, Ceiling, loop: false);
    }

    /// <summary>Begins the file where the first is heard, and ends it after the last on a short fade.</summary>
    private static Sound Trim(Sound sound)
    {
        float quiet = sound.Peak * Sound.Gain(-52);
        bool IsHeard(int i) => Math.Abs(sound.Left[i]) >= quiet || Math.Abs(sound.Right[i]) >= quiet;
        int start = 0, end = sound.Length;
        while (!IsHeard(start))
            start++;
        while (!IsHeard(end - 1))
            end--;
        return sound.Between(start, end).Until((double)(end - start) / Sound.Rate, fade: 0.02);
    }
}

/// <summary>One of the three ways in which a sound of the fight is made. As a number it is its pitch.</summary>
public sealed record Take(int Number, double Pitch)
{
    public static readonly Take[] All = [new(1, 1), new(2, 1.12), new(3, 0.89)];

    public static implicit operator double(Take take) => take.Pitch;

    public string NameOf(string sound) => Number == 1 ? sound : $"{sound}_{Number}";

    /// <summary>What differs by more than its pitch.</summary>
    public T Of<T>(T first, T second, T third) => Number switch { 1 => first, 2 => second, _ => third };
}

/// <summary>Short phrases on real instruments, for the effects that sing.</summary>
public sealed class Band(Orchestra orchestra)
{
    private const double Damping = 0.35;

    /// <param name="notes">Note names one after the other; + joins those struck together, a dot is a rest.</param>
    /// <param name="step">Seconds from one to the next.</param>
    /// <param name="ring">Seconds that each is held.</param>
    public Sound Play(string preset, string notes, double step, double ring = 0.4, int velocity = 90)
    {
        string[] steps = notes.Split(' ');
        Press[] presses = [.. steps.SelectMany((names, i) => names == "." ? [] : names.Split('+').Select(name =>
            new Press(Pitch.Key(name), i * step, i * step + ring, Math.Min(127, velocity + 3 * i))))];
        double end = (steps.Length - 1) * step + ring;
        return Synth.Normalise(orchestra.Play(preset, presses, end).Until(end + Damping, Damping)); // harps and bells would ring for seconds
    }
}
