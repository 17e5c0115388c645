/*
 * Builds the sounds of orbs, level buttons, awakenings, potions and the roulette, each with a rank
 * and a function that renders it when called. Most are written out as layers for Mix, from Synth's
 * sounds and the band's notes. Crush, Bubble, Click and Spin hold the parts that have a shape of
 * their own: Bubble serves the three potions, and Click serves both the start of the roulette and
 * the loop that Spin makes. No state is kept between renderings, apart from whatever the band
 * holds.
 */
using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>What the player does by hand again and again: crushing orbs, brewing tea, raising levels, waking heroes.</summary>
public static class Rituals
{
    /// <summary>
    /// Start times carry the gestures here. The clicks of ui_roulette_start come 0.12, 0.09, 0.07
    /// and 0.06 s apart, so the wheel gathers speed until it nearly has the pace of spin_loop,
    /// 0.0625 s; change one and look at the other. InRoom stands outside Mix, so that all layers
    /// share one echo, and it lengthens the sound, which is why spin_loop must do without it.
    /// </summary>
    public static Effect[] Effects(Band band) =>
    [
        new("orb_summon", Rank.Common, () => Mix( // heard for every orb: a drop that falls upwards
            (0, -9, Noise(700, 2600, 0.16, attack: 0.06)),
            (0.02, 0, Tone(Hertz("d5"), Hertz("a5"), 0.12, attack: 0.01)),
            (0.1, -8, Bell(Hertz("d6"), 0.3)))),

        new("orb_summon_s", Rank.Constant, () => Mix( // the orb that runs by itself: every other second
            (0, -10, Noise(700, 2000, 0.1, attack: 0.03)),
            (0.01, 0, Tone(Hertz("d5"), Hertz("g5"), 0.1, attack: 0.006)))),

        new("orb_crushing", Rank.Notable, () => Crush().InRoom(0.8, -14)),

        new("orb_crushing_s", Rank.Constant, () => Mix(
            (0, 0, Tone(300, 110, 0.1, bite: 1.2)),
            (0.01, -3, Crackle(900, 2800, 0.2, 70)))),

        new("orb_item_equip", Rank.Common, () => Mix(
            (0, -4, Noise(600, 1100, 0.08, attack: 0.012)),
            (0.05, 0, Tone(470, 290, 0.07, bite: 1)),
            (0.06, -7, Bell(Hertz("a5"), 0.4)),
            (0.12, -9, Bell(Hertz("d6"), 0.4)))),

        new("levelup_button", Rank.Common, () => Mix(
            (0, -15, Noise(1600, 3000, 0.04, attack: 0.008)),
            (0, -1, Tone(Hertz("a4"), Hertz("e5"), 0.1, bite: 0.5)),
            (0.05, -7, Bell(Hertz("a5"), 0.2, 1, 2.76)))),

        new("levelup_button_l", Rank.Notable, () => Mix(
            (0, -12, Noise(800, 3200, 0.24, attack: 0.1)),
            (0, 0, band.Play("Marimba", "g4 b4 d5 g5", 0.055)),
            (0.16, -6, Bell(Hertz("g5"), 0.5)),
            (0.2, -9, Bell(Hertz("d6"), 0.5))).InRoom(0.7, -15)),

        new("awake", Rank.Grand, () => Mix( // sleep falls off, then a name is called
            (0, -7, Noise(300, 2800, 0.7, attack: 0.4)),
            (0, -2, band.Play("Harp", "g4 a4 b4 d5 g5 a5 b5 d6", 0.08, ring: 1)),
            (0.62, 0, band.Play("French Horns", "g3+d4+b4", 0.1, ring: 0.9, velocity: 95)),
            (0.62, -5, band.Play("Ahh Choir", "b4+d5+g5", 0.1, ring: 1)),
            (0.66, -9, band.Play("Glockenspiel", "d6 g6", 0.08, ring: 1))).InRoom(1.8, -11)),

        new("awake_2", Rank.Common, () => Mix( // once a second while traits are rolled: only the harp's last notes
            (0, 0, band.Play("Harp", "d5 g5 b5 d6", 0.06, ring: 0.4, velocity: 70)),
            (0.18, -12, Bell(Hertz("d6"), 0.4, 1, 2)))),

        new("skill_cutscene_start", Rank.Constant, () => Mix( // once a second in a full team
            (0, 0, Noise(500, 2800, 0.28, attack: 0.08, focus: 1.3)),
            (0.1, -4, Tone(220, 90, 0.2, bite: 1)))),

        new("ui_boss_challenge_activate", Rank.Notable, () => Mix(
            (0, 0, band.Play("Taiko Drum", "c3 . c3 c3", 0.09, velocity: 100)),
            (0.18, -3, band.Play("French Horns", "d3+a3 . d4+a4", 0.1, ring: 0.4, velocity: 100))).InRoom(1.2, -13)),

        new("potion_enhance", Rank.Common, () => Mix( // the kettle thinks about it
            (0, -8, Noise(300, 900, 0.9, attack: 0.3)),
            (0.05, 0, Bubble(330)), (0.2, -2, Bubble(420)), (0.31, -1, Bubble(370)), (0.46, 0, Bubble(520)), (0.56, -2, Bubble(610)),
            (0.68, 0, Bubble(740)))),

        new("potion_success_l", Rank.Notable, () => Mix(
            (0, -3, Bubble(880)),
            (0.05, 0, band.Play("Kalimba", "d5 g5 b5 d6", 0.07, ring: 0.6)),
            (0.28, -8, band.Play("Celesta", "g6+d6", 0.1, ring: 0.7))).InRoom(1, -13)),

        new("potion_fail_l", Rank.Notable, () => Mix(
            (0, 0, Noise(1800, 220, 0.5, attack: 0.02)),
            (0.04, -2, Tone(300, 110, 0.34, bite: 1.2)),
            (0.3, -5, Bubble(190)), (0.44, -7, Bubble(160)))),

        new("flip_skip", Rank.Common, () => Mix(
            (0, 0, Noise(1200, 4200, 0.09, attack: 0.03)), (0.06, -4, Noise(3200, 1400, 0.07, attack: 0.01)))),

        new("ui_roulette_start", Rank.Notable, () => Mix(
            (0, -2, Tone(180, 320, 0.25, attack: 0.02, bite: 1)),
            (0.05, -6, Noise(400, 2400, 0.5, attack: 0.2)),
            (0.2, 0, Click()), (0.32, 0, Click()), (0.41, 0, Click()), (0.48, 0, Click()), (0.54, 0, Click()))),

        new("spin_loop", Rank.Common, Spin),
    ];

    /// <summary>
    /// Dry, as orb_crushing adds the room itself. The bell's own overtones replace Bell's usual
    /// three and lie closer together, at 1400, 1834, 2562 and 3458 Hz. The crackle outlasts the
    /// rest: it starts at 0.03 s and has 0.05 s of room after its 0.5 s, so the whole takes 0.58 s.
    /// </summary>
    private static Sound Crush() => Mix(
        (0, 0, Tone(240, 70, 0.16, bite: 1.5)),
        (0, -4, Noise(3200, 1200, 0.14)),
        (0.01, -5, Bell(1400, 0.4, 1, 1.31, 1.83, 2.47)),
        (0.03, -4, Crackle(1100, 3600, 0.5, 70)));

    /// <summary>
    /// The pitch rises to nearly twice its start, most of it early in the 70 ms: Bubble(330) heads
    /// for 627 Hz. Callers only choose the size, a higher pitch being a smaller bubble.
    /// </summary>
    private static Sound Bubble(double hertz) => Tone(hertz, hertz * 1.9, 0.07, attack: 0.008);

    /// <summary>
    /// The noise is gone after 12 ms and the tone after 35, well inside the gap between two pegs of
    /// Spin, so clicks never run into each other there.
    /// </summary>
    private static Sound Click() => Mix((0, -12, Noise(2400, 1600, 0.012)), (0, 0, Tone(880, 700, 0.035, attack: 0.001, bite: 1)));

    /// <summary>Eight pegs, and the wheel's breath between them, so that it ends just where the first comes round again.</summary>
    private static Sound Spin()
    {
        const int Pegs = 8;
        // In seconds: sixteen pegs a second, and 8 * 0.0625 = 0.5 s for the whole loop.
        const double Gap = 0.0625;
        var pegs = Enumerable.Range(0, Pegs).Select(static peg => (peg * Gap, 0.0, Click()));
        // Each breath starts halfway between two pegs and lasts a full gap, so it reaches under
        // the next click. The last starts at 0.46875 s and would run on to 0.53125.
        var breaths = Enumerable.Range(0, Pegs).Select(static peg => (peg * Gap + Gap / 2, -14.0, Noise(700, 600, Gap, attack: 0.01)));
        // Cutting at 0.5 s, where a ninth peg would fall, keeps the beat even when the sound
        // repeats; the last breath loses its second half. The fade of 2 ms brings the end down
        // close to zero, as a bare cut through the noise would tick at each turn.
        return Mix([.. pegs, .. breaths]).Until(Pegs * Gap, fade: 0.002);
    }
}
