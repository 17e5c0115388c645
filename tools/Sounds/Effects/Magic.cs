/*
 * Builds the sounds of spells as families of takes: Effect.InTakes gets a name and a function of
 * f, and f varies pitches, times and levels so that the takes differ. The function layers Synth's
 * sounds with Mix, and some then pass the result through Darker or InRoom. Only magic_heal needs
 * the band, so its function alone is not static. Buzz supplies the one sound that Synth's
 * generators do not give, the sputter inside magic_lightning.
 */
using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>Spells: each element is one gesture that can be told from the others with closed eyes.</summary>
public static class Magic
{
    /// <summary>
    /// Where f multiplies a pitch and divides a length, as in magic_fire, a larger f gives a higher
    /// and shorter sound; magic_lightning divides its pitches instead, so there it is a deeper one.
    /// Starts that must stay together carry the same factor, like the last bell and the crackle of
    /// magic_ice at 0.16 * f. Darker comes before InRoom there, so the echo is made from the
    /// darkened sound.
    /// </summary>
    public static Effect[] Effects(Band band) =>
    [
        .. Effect.InTakes("magic_bolt", static f => Mix( // the plain attack of every staff
            (0, 0, Tone(Hertz(f.Of("d5", "e5", "b4")), Hertz(f.Of("a5", "b5", "g5")), f.Of(0.12, 0.1, 0.16), attack: 0.008, bite: f.Of(0.5, 0.9, 0.2))),
            (0, f.Of(-9, -12, -7), Noise(f.Of(900, 1500, 600), f.Of(2200, 1200, 1700), 0.14, attack: 0.02)))),

        .. Effect.InTakes("magic_call", static f => Mix( // the ground hums, and somebody climbs out
            (0, 0, Tone(150 * f, 430 * f, 0.5, attack: 0.1, bite: 2)),
            (0.1, -3, Noise(300 * f, 1500, 0.45, attack: 0.15)),
            (0.2, -4, Crackle(300, 1300, 0.4, 60))).InRoom(0.8, -14)),

        .. Effect.InTakes("magic_fire", static f => Mix( // a breath that catches
            (0, 0, Noise(300 * f, 1300 * f, 0.75 / f, attack: 0.1, focus: 0.9)),
            (0.05, -5, Tone(130 * f, 60 * f, 0.5, attack: 0.05, bite: 1)),
            (0.08, -7, Crackle(600 * f, 2400 * f, 0.55 / f, 60))).InRoom(0.7, -16), Rank.Spell),

        .. Effect.InTakes("magic_ice", static f => Mix( // glass that falls and freezes
            (0, -12, Noise(4200, 2400, 0.25, attack: 0.02)),
            (0, -2, Bell(Hertz("b6"), 0.35, 1, 1.5)),
            (0.05, -2, Bell(Hertz("g6"), 0.4, 1, 1.5)),
            (0.1 * f, -1, Bell(Hertz(f.Of("e6", "d6", "d6")), 0.45, 1, 1.5)),
            (0.16 * f, 0, Bell(Hertz(f.Of("b5", "a5", "g5")), 0.6, 1, 1.5, 2.3)),
            (0.16 * f, -8, Crackle(1200, 3000, 0.2, 60))).Darker(7000).InRoom(1, -13), Rank.Spell),

        .. Effect.InTakes("magic_lightning", static f => Mix( // a crack, then the sky answers
            (0, 0, Noise(3200 / f, 900 / f, 0.09)),
            (0.02, 0, Buzz(0.36 / f)),
            (0.05, -5, Tone(140 / f, 55 / f, 0.5, bite: 1.5, ratio: 1.3)),
            (0.06, -5, Noise(800, 250, 0.7 * f, seed: 4))).InRoom(1, -14), Rank.Spell),

        .. Effect.InTakes("magic_heal", f => Mix( // warm, upwards
            (0, 0, band.Play("Harp", f.Of("g4 b4 d5 e5 g5 b5", "a4 d5 e5 g5 a5 d6", "e4 g4 b4 d5 e5 g5"), 0.06, ring: 0.8, velocity: 70)),
            (0.05, -6, band.Play("Ahh Choir", f.Of("g4+d5", "a4+d5", "e4+b4"), 0.1, ring: 0.5, velocity: 70)),
            (0.3, -10, Bell(Hertz("d6"), 0.7, 1, 2))).InRoom(1.2, -11), Rank.Spell),

        .. Effect.InTakes("buff", static f => Mix(
            (0, -7, Noise(500 * f, 2600, 0.35, attack: 0.15)),
            (0, -3, Tone(Hertz("d4"), Hertz(f.Of("a4", "g4", "b4")), 0.35, attack: 0.05, bite: 0.8)),
            (0.12, 0, Tone(Hertz(f.Of("a4", "g4", "b4")), Hertz(f.Of("d5", "d5", "e5")), 0.4, attack: 0.03, bite: 0.8)),
            (0.16, -9, Bell(Hertz("a5"), 0.5, 1, 2))), Rank.Spell),

        .. Effect.InTakes("debuff", static f => Mix(
            (0, -8, Noise(1600, 300, 0.35, attack: 0.05)),
            (0, -2, Tone(Hertz("d5"), Hertz("g4"), 0.3 * f, attack: 0.02, bite: 1.2, ratio: 1.5)),
            (0.12 * f, 0, Tone(Hertz(f.Of("a4", "g4", "b4")), Hertz(f.Of("d4", "d4", "e4")), 0.4, attack: 0.03, bite: 1.2, ratio: 1.5))), Rank.Spell),
    ];

    /// <summary>Noise chopped at an uneven rate: a spark that jumps.</summary>
    private static Sound Buzz(double seconds)
    {
        // Noise returns a new sound at each call, so it can be chopped in place below.
        Sound sound = Noise(2400, 1100, seconds, focus: 1.2, seed: 3);
        // A fixed seed, so the same length gives the same pattern of gaps at each rendering.
        var random = new Random(8);
        // As left starts at 0, the very first sample flips open to 0: the buzz begins in a quiet
        // stretch.
        for (int i = 0, left = 0, open = 1; i < sound.Length; i++)
        {
            if (left-- <= 0)
            {
                // Stretches last from 2 to 9 ms, 5.5 on average, so a buzz of 0.36 s switches
                // about 65 times.
                left = Sound.Samples(0.002 + 0.007 * random.NextDouble());
                open = 1 - open;
            }
            // Closed is about 16 dB down and not silent, which keeps the noise running through the
            // gaps.
            float gain = open == 1 ? 1 : 0.15f;
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
        return sound;
    }
}
