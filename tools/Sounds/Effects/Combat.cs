using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>
/// Blades, bows and blows. Each has a transient that says when, a body that says how heavy, and a tail that says where.
/// They play many times a second, so they are short and keep out of the range where ears are sore, 2 to 5 kHz.
/// </summary>
public static class Combat
{
    /// <summary>Seconds from the cast to the blow of a plain attack: 7 ticks.</summary>
    private const double HitsAt = 0.233;

    public static Effect[] Effects(Band band) =>
    [
        .. Effect.Twice("sword_light", static f => Mix(
            (0, 0, Noise(700 * f, 2500 * f, 0.16, attack: 0.035, focus: 1.2)),
            (0.03, -16, Bell(1700 * f, 0.16, 1, 1.47, 2.09)),
            (HitsAt, -2, Noise(1700 * f, 700, 0.09)),
            (HitsAt, -3, Tone(480 * f, 150 * f, 0.11, bite: 1.2)))),

        .. Effect.Twice("sword_heavy", static f => Mix(
            (0, 0, Noise(350 * f, 1900 * f, 0.34, attack: 0.08, focus: 1.3)),
            (0.02, -6, Noise(160 * f, 500 * f, 0.3, attack: 0.07, focus: 1, seed: 2)),
            (0.08, -15, Bell(1150 * f, 0.3, 1, 1.47, 2.09)),
            (HitsAt, -1, Noise(1500 * f, 450, 0.14)),
            (HitsAt, -3, Tone(300 * f, 80 * f, 0.18, bite: 1.2)))),

        .. Effect.Twice("bow_shot", static f => Mix(
            (0, 0, Pluck(196 * f, 0.3)),
            (0, -8, Tone(420 * f, 140 * f, 0.05)),
            (0.012, -8, Noise(900 * f, 2300 * f, 0.17, attack: 0.02, focus: 1.3)))),

        .. Effect.Twice("great_blow", static f => Mix( // a hero's skill with blade, mace or shield: drawn far back, then all at once
            (0, -3, Noise(300 * f, 2200 * f, 0.26, attack: 0.1, focus: 1.2)),
            (0.2, 0, Noise(1500 * f, 400, 0.2)),
            (0.2, -1, Tone(240 * f, 60 * f, 0.4, bite: 1.3)),
            (0.2, -11, Bell(Hertz(f > 1 ? "g5" : "d5"), 0.6, 1, 1.5))).InRoom(0.8, -14), Rank.Spell),

        .. Effect.Twice("great_shot", static f => Mix( // the same with a bow
            (0, 0, Pluck(147 * f, 0.4)),
            (0, -6, Tone(300 * f, 100 * f, 0.08)),
            (0.02, -5, Noise(700 * f, 2600 * f, 0.35, attack: 0.03, focus: 1.3)),
            (0.02, -11, Bell(Hertz(f > 1 ? "d6" : "a5"), 0.5, 1, 1.5))).InRoom(0.8, -14), Rank.Spell),

        .. Effect.Twice("hit_light", static f => Mix(
            (0, 0, Noise(1700 * f, 700, 0.09)),
            (0, -1, Tone(480 * f, 150 * f, 0.11, bite: 1.2)))),

        .. Effect.Twice("hit_heavy", static f => Mix(
            (0, 0, Noise(1500 * f, 450, 0.16)),
            (0, -3, Tone(560 * f, 180 * f, 0.1, bite: 1.5)), // what a phone's speaker can give of the blow
            (0, -1, Tone(190 * f, 52 * f, 0.26, bite: 1)),
            (0.015, -9, Noise(300, 120, 0.28, seed: 2)))),

        .. Effect.Twice("explosion", static f => Mix(
            (0, 0, Noise(2200 * f, 500, 0.3)),
            (0, -2, Tone(120 * f, 40 * f, 0.7, bite: 1.2, ratio: 1.4)),
            (0.01, 0, Noise(1100 * f, 220, 1, focus: 0.6, seed: 2)),
            (0.15, -12, Crackle(300, 1400, 0.6, 45))).InRoom(1.1, -12), Rank.Spell),

        new("hero_down", Rank.Notable, () => Mix(
            (0, -4, Tone(170, 55, 0.24, bite: 0.8)),
            (0, -5, Noise(900, 350, 0.16)),
            (0.08, -2, band.Play("Oboe", "a4 f4 d4", 0.13, ring: 0.2, velocity: 70))).InRoom(1, -13)),

        new("ui_boss_warning", Rank.Grand, () => Mix(
            (0, 0, band.Play("French Horns", "d3+d4 . eb3+eb4 . d3+d4 . eb3+eb4 .", 0.2, ring: 0.36, velocity: 108)),
            (0, -3, band.Play("Taiko Drum", "c3 . c3 . c3 . c3 c3", 0.2, velocity: 105)),
            (0, -8, band.Play("Tremolo", "d3+a3+d4", 1.4, ring: 1.5, velocity: 80))).InRoom(1.6, -12)),

        new("boss_down", Rank.Notable, () => Roar(1, 1.3).InRoom(1.3, -12)),

        .. Effect.Twice("boss_roar", static f => Roar(1.2 * f, 0.6)),

        new("mine_dig", Rank.Common, () => Mix(
            (0, -2, Tone(420, 240, 0.05, bite: 2.5, ratio: 1.6)),
            (0, -7, Bell(980, 0.2, 1, 1.61, 2.32)),
            (0.03, -5, Crackle(350, 1500, 0.28, 60)))),

        .. Effect.Twice("footstep", static f => Mix(
            (0, 0, Tone(280 * f, 130 * f, 0.07, attack: 0.003)),
            (0.004, -2, Noise(900 * f, 500, 0.08, attack: 0.008)))),
    ];

    private static Sound Roar(double pitch, double seconds) => Mix(
        (0, 0, Tone(230 * pitch, 90 * pitch, seconds, attack: 0.12, bite: 4, ratio: 0.51, wobble: 23)),
        (0, -3, Noise(800 * pitch, 300, 0.92 * seconds, attack: 0.1, focus: 1.4)),
        (0.02, -9, Tone(310 * pitch, 110 * pitch, 0.77 * seconds, attack: 0.14, bite: 3, ratio: 0.73, wobble: 31))).Darker(2600);
}
