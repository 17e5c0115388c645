using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>The portal. All reveals begin with the same burst, so that the ear waits for what comes after it.</summary>
public static class Summoning
{
    public static IEnumerable<Effect> Effects(Band band) =>
    [
        new("summon_charge", Rank.Grand, () => Mix( // it breaks off, so that the reveal can answer
            (0, -4, Noise(250, 3200, 3.2, attack: 1.5, focus: 2)),
            (0, -6, Rising(1.6)),
            (0.05, -3, band.Play("Harp", "d4 g4 a4 b4 d5 g5 a5 b5 d6 g6 a6 b6", 0.12, ring: 0.6, velocity: 60))).Until(1.75, fade: 0.12).InRoom(1.4, -10)),
        .. Cards(band).Select(static card => new Effect($"reveal_{card.Grade}", card.Rank, card.Make)),
        .. Cards(band).Select(static card => new Effect($"spoil_{card.Grade}", Rank.Notable, card.Make)),
    ];

    /// <summary>What a card of the portal sounds like, and the same thing among the spoils of a battle.</summary>
    private static (string Grade, Rank Rank, Func<Sound> Make)[] Cards(Band band) =>
    [
        ("common", Rank.Notable, () => Mix(
            (0, -6, Burst()),
            (0.06, 0, band.Play("Kalimba", "g5+d5", 0.1, ring: 0.6)),
            (0.06, -4, band.Play("Celesta", "g5+d5", 0.1, ring: 0.7))).InRoom(1, -12)),

        ("rare", Rank.Grand, () => Mix(
            (0, -4, Burst()),
            (0.06, 0, band.Play("Celesta", "d5 g5 b5", 0.08, ring: 0.9)),
            (0.2, -12, Bell(Hertz("d6"), 0.9))).InRoom(1.3, -12)),

        ("epic", Rank.Rare, () => Mix(
            (0, -2, Burst()),
            (0.06, -2, band.Play("Harp", "g4 b4 d5 g5 b5 d6", 0.05, ring: 1)),
            (0.1, -4, band.Play("Ahh Choir", "g4+b4+d5", 0.1, ring: 0.9)),
            (0.3, -5, band.Play("Celesta", "g5 d6 b5 g6", 0.09, ring: 0.9))).InRoom(1.8, -10)),

        ("legendary", Rank.Unique, () => Mix(
            (0, -2, Burst()),
            (0, -4, Tone(95, 42, 1.1, bite: 0.6)),
            (0.08, -4, band.Play("Brass Section", "g3+d4+g4+b4 . . . a3+e4+a4+c#5", 0.11, ring: 0.5, velocity: 105)), // up by steps, each one brighter
            (0.1, -7, band.Play("Ahh Choir", "g4+b4+d5 . . . a4+c#5+e5 . . . b4+d#5+f#5", 0.11, ring: 0.7)),
            (0.48, -9, band.Play("Timpani", "f#2 f#2 f#2 f#2 f#2 f#2 f#2 f#2 b2", 0.06, ring: 0.5, velocity: 70)),
            (0.96, 0, band.Play("Brass Section", "b3+f#4+b4+d#5+f#5", 0.1, ring: 0.9, velocity: 118)), // and there he is
            (0.96, -1, band.Play("Strings", "b3+f#4+b4+d#5+b5", 0.1, ring: 0.9)),
            (0.96, -3, Tone(123, 61, 0.9, bite: 0.6)),
            (0.96, -8, band.Play("Celesta", "b5 d#6 f#6 b6 f#6 d#6 f#6 b6", 0.07, ring: 0.9)),
            (0.96, -8, band.Play("Orchestra Kit", "a3", 0.1, ring: 2))).InRoom(2.2, -9)),
    ];

    private static Sound Burst() => Mix(
        (0, 0, Noise(2600, 500, 0.4, attack: 0.004)),
        (0, -3, Tone(190, 60, 0.3, bite: 0.8)));

    /// <summary>A tone that climbs three octaves and trembles faster and faster.</summary>
    private static Sound Rising(double seconds)
    {
        var sound = new Sound(Sound.Samples(seconds));
        double phase = 0, tremble = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double way = (double)i / sound.Length;
            phase += 2 * Math.PI * 98 * Math.Pow(8, way) / Sound.Rate;
            tremble += 2 * Math.PI * (5 + 13 * way) / Sound.Rate;
            sound.Left[i] = sound.Right[i] = (float)(way * (0.75 + 0.25 * Math.Sin(tremble)) * Math.Sin(phase + 0.7 * Math.Sin(phase)));
        }
        return sound;
    }
}
