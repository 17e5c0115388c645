/*
 * Lists the sounds of the fight as recipes: each Effect holds a function that builds its sound,
 * and nothing is made until Render calls it. A recipe lays short layers over each other with Mix,
 * each with its start in seconds and its level, and some then go into a room. The levels matter
 * only against each other, because Render brings the whole to the loudness of its Rank afterwards.
 * Render also trims what is too quiet at the front, so the swing at 0 is what keeps a sword's blow
 * near HitsAt; without the early layers the file would begin at the blow.
 */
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

    /// <summary>
    /// InTakes turns one recipe into three effects, such as hit_light, hit_light_2 and hit_light_3,
    /// of rank Constant unless another is given. Inside a recipe, f in a product is the take's
    /// pitch, 1, 1.12 or 0.89, and f.Of picks a value by the take's number. So the tone of
    /// hit_light_2 gets 480 * 1.12 = 537.6 and 260, where the first take has 480 and 150. Names
    /// become file names, so two effects must not share one. The recipes that play instruments
    /// capture the band, which is why they alone are not static.
    /// </summary>
    public static Effect[] Effects(Band band) =>
    [
        .. Effect.InTakes("sword_light", static f => Mix(
            (0, 0, Noise(f.Of(700, 1500, 500), f.Of(2500, 1100, 1900), f.Of(0.16, 0.12, 0.2), attack: 0.035, focus: f.Of(1.2, 1.6, 1))),
            (0.03, f.Of(-16, -12, -22), Bell(1700 * f, f.Of(0.16, 0.24, 0.1), 1, 1.47, 2.09)),
            (HitsAt, f.Of(-2, -5, 0), Noise(f.Of(1700, 2100, 1200), 700, 0.09, seed: f.Number)),
            (HitsAt, -3, Tone(480 * f, f.Of(150, 210, 105), f.Of(0.11, 0.08, 0.15), bite: 1.2)))),

        .. Effect.InTakes("sword_heavy", static f => Mix(
            (0, 0, Noise(f.Of(350, 800, 260), f.Of(1900, 1300, 2300), 0.34, attack: f.Of(0.08, 0.05, 0.12), focus: 1.3)),
            (0.02, -6, Noise(160 * f, 500 * f, 0.3, attack: 0.07, focus: 1, seed: 2)),
            (0.08, f.Of(-15, -11, -20), Bell(1150 * f, f.Of(0.3, 0.42, 0.2), 1, 1.47, 2.09)),
            (HitsAt, f.Of(-1, -4, 0), Noise(1500 * f, f.Of(450, 700, 300), 0.14, seed: f.Number)),
            (HitsAt, -3, Tone(300 * f, 80 * f, f.Of(0.18, 0.13, 0.26), bite: f.Of(1.2, 1.8, 0.9))))),

        .. Effect.InTakes("bow_shot", static f => Mix(
            (0, 0, Pluck(196 * f, f.Of(0.3, 0.2, 0.4), softness: f.Of(0.5, 0.35, 0.6))),
            (0, f.Of(-8, -5, -10), Tone(420 * f, 140 * f, 0.05)),
            (0.012, f.Of(-8, -11, -6), Noise(f.Of(900, 1500, 700), f.Of(2300, 2600, 1500), f.Of(0.17, 0.12, 0.24), attack: 0.02, focus: 1.3)))),

        .. Effect.InTakes("great_blow", static f => Mix( // a hero's skill with blade, mace or shield: drawn far back, then all at once
            (0, -3, Noise(300 * f, 2200 * f, 0.26, attack: 0.1, focus: 1.2)),
            (0.2, 0, Noise(1500 * f, 400, 0.2)),
            (0.2, -1, Tone(240 * f, 60 * f, 0.4, bite: 1.3)),
            (0.2, -11, Bell(Hertz(f.Of("d5", "g5", "b4")), 0.6, 1, 1.5))).InRoom(0.8, -14), Rank.Spell),

        .. Effect.InTakes("great_shot", static f => Mix( // the same with a bow
            (0, 0, Pluck(147 * f, 0.4)),
            (0, -6, Tone(300 * f, 100 * f, 0.08)),
            (0.02, -5, Noise(700 * f, 2600 * f, 0.35, attack: 0.03, focus: 1.3)),
            (0.02, -11, Bell(Hertz(f.Of("a5", "d6", "e5")), 0.5, 1, 1.5))).InRoom(0.8, -14), Rank.Spell),

        .. Effect.InTakes("hit_light", static f => Mix(
            (0, f.Of(0, -4, 0), Noise(f.Of(1700, 2200, 1100), f.Of(700, 900, 500), f.Of(0.09, 0.06, 0.12), seed: f.Number)),
            (0, f.Of(-1, 0, -2), Tone(480 * f, f.Of(150, 260, 95), f.Of(0.11, 0.09, 0.16), bite: f.Of(1.2, 2, 0.7))))),

        .. Effect.InTakes("hit_heavy", static f => Mix(
            (0, f.Of(0, -3, -1), Noise(1500 * f, f.Of(450, 700, 320), f.Of(0.16, 0.11, 0.22), seed: f.Number)),
            (0, -3, Tone(560 * f, 180 * f, 0.1, bite: 1.5)), // what a phone's speaker can give of the blow
            (0, -1, Tone(190 * f, 52 * f, f.Of(0.26, 0.2, 0.34), bite: 1)),
            (f.Of(0.015, 0.04, 0.015), f.Of(-9, -7, -11), f.Of(Noise(300, 120, 0.28, seed: 2), Crackle(300, 1200, 0.2, 50), Noise(220, 90, 0.36, seed: 2))))),

        .. Effect.InTakes("explosion", static f => Mix(
            (0, 0, Noise(2200 * f, 500, 0.3)),
            (0, -2, Tone(120 * f, 40 * f, 0.7, bite: 1.2, ratio: 1.4)),
            (0.01, 0, Noise(1100 * f, 220, 1, focus: 0.6, seed: 2)),
            (0.15, -12, Crackle(300, 1400, 0.6, 45))).InRoom(1.1, -12), Rank.Spell),

        .. Effect.InTakes("hero_down", f => Mix(
            (0, -4, Tone(170 * f, 55, 0.24, bite: 0.8)),
            (0, -5, Noise(900 * f, 350, 0.16)),
            (0.08, -2, band.Play("Oboe", f.Of("a4 f4 d4", "b4 g4 e4", "g4 e4 d4"), f.Of(0.13, 0.12, 0.15), ring: 0.2, velocity: 70))).InRoom(1, -13),
            Rank.Notable),

        new("ui_boss_warning", Rank.Grand, () => Mix(
            (0, 0, band.Play("French Horns", "d3+d4 . eb3+eb4 . d3+d4 . eb3+eb4 .", 0.2, ring: 0.36, velocity: 108)),
            (0, -3, band.Play("Taiko Drum", "c3 . c3 . c3 . c3 c3", 0.2, velocity: 105)),
            (0, -8, band.Play("Tremolo", "d3+a3+d4", 1.4, ring: 1.5, velocity: 80))).InRoom(1.6, -12)),

        .. Effect.InTakes("boss_down", static f => Roar(f, f.Of(1.3, 1.05, 1.6)).InRoom(1.3, -12), Rank.Notable),

        .. Effect.InTakes("boss_roar", static f => Roar(1.2 * f, 0.6)),

        new("mine_dig", Rank.Common, () => Mix(
            (0, -2, Tone(420, 240, 0.05, bite: 2.5, ratio: 1.6)),
            (0, -7, Bell(980, 0.2, 1, 1.61, 2.32)),
            (0.03, -5, Crackle(350, 1500, 0.28, 60)))),

        .. Effect.InTakes("footstep", static f => Mix(
            (0, 0, Tone(280 * f, 130 * f, 0.07, attack: 0.003)),
            (0.004, -2, Noise(900 * f, 500, 0.08, attack: 0.008)))),
    ];

    /// <summary>
    /// Shared by boss_down, which is long and gets a room, and boss_roar, which is higher, shorter
    /// and dry. Pitch is a factor: the second boss_roar has 1.2 * 1.12 = 1.344, so its first tone
    /// gets about 309 and 121. The noise's 300 and the 2600 at the end stay put. Lengths are shares
    /// of the given seconds, but attacks are fixed, so at 0.6 s the first tone's 0.12 s is already
    /// a fifth of it; a much shorter roar would need shorter attacks.
    /// </summary>
    private static Sound Roar(double pitch, double seconds) => Mix(
        (0, 0, Tone(230 * pitch, 90 * pitch, seconds, attack: 0.12, bite: 4, ratio: 0.51, wobble: 23)),
        (0, -3, Noise(800 * pitch, 300, 0.92 * seconds, attack: 0.1, focus: 1.4)),
        (0.02, -9, Tone(310 * pitch, 110 * pitch, 0.77 * seconds, attack: 0.14, bite: 3, ratio: 0.73, wobble: 31))).Darker(2600);
}
