using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>Monsters that give up: more funny than cruel.</summary>
public static class Monsters
{
    public static Effect[] Effects() =>
    [
        .. Effect.InTakes("monster_slime", static f => Mix( // a drop that bursts
            (0, -3, Tone(200 * f, 520 * f, 0.09, attack: 0.01)),
            (0.08, 0, Tone(460 * f, f.Of(110, 220, 75), f.Of(0.2, 0.14, 0.28), bite: 0.6, wobble: f.Of(26, 34, 15))),
            (f.Of(0.08, 0.17, 0.08), f.Of(-60, -3, -60), Tone(620, 260, 0.1, bite: 0.6)), // the second leaves a small one behind
            (0.08, f.Of(-7, -10, -5), Noise(1300 * f, 400, 0.16, focus: 2)))),

        .. Effect.InTakes("monster_beast", static f => Mix( // a yelp that runs out of breath
            (0, 0, Tone(f.Of(330, 430, 280), f.Of(105, 170, 130), f.Of(0.42, 0.3, 0.55), attack: f.Of(0.02, 0.01, 0.05), bite: 2.4, ratio: 0.5, wobble: f.Of(17, 24, 11))),
            (0, -8, Noise(900 * f, 350, 0.35, attack: 0.02, focus: 1.5)),
            (f.Of(0.3, 0.22, 0.42), -5, Tone(120 * f, 60 * f, 0.14))).Darker(3200)),

        .. Effect.InTakes("monster_rogue", static f => Mix( // "oh no", with a mouth full
            (0, -2, Tone(f.Of(250, 300, 215), f.Of(290, 330, 200), 0.14, attack: 0.015, bite: 1.8, ratio: 1)),
            (f.Of(0.12, 0.1, 0.15), 0, Tone(f.Of(235, 270, 190), f.Of(130, 180, 100), f.Of(0.3, 0.22, 0.4), attack: 0.02, bite: 2.2, ratio: 1, wobble: f.Of(6, 9, 5))),
            (f.Of(0.12, 0.1, 0.15), -11, Noise(700 * f, 400, 0.2, attack: 0.03, focus: 2))).Darker(2800)),

        .. Effect.InTakes("monster_shell", static f => Mix( // it comes apart, and the last piece rolls
            (0, 0, Knock(520 * f)),
            (f.Of(0.06, 0.05, 0.08), -2, Knock(f.Of(690, 610, 450))),
            (f.Of(0.13, 0.09, 0.19), -4, Knock(f.Of(430, 820, 560))),
            (f.Of(0.22, 0.16, 0.27), -7, Knock(f.Of(580, 700, 390))),
            (0.02, -8, Crackle(400 * f, 1300 * f, f.Of(0.25, 0.18, 0.3), 50)))),

        .. Effect.InTakes("monster_spirit", static f => Mix( // a sigh and a puff of smoke
            (0, 0, Tone(f.Of(520, 440, 620), f.Of(290, 390, 240), f.Of(0.3, 0.24, 0.4), attack: 0.03, bite: 0.3, wobble: f.Of(7, 11, 5))),
            (0, -4, Tone(f.Of(780, 660, 930), f.Of(420, 585, 310), 0.25, attack: 0.04, wobble: 6)),
            (f.Of(0.1, 0.02, 0.16), f.Of(-5, -8, 0), Noise(f.Of(1100, 1700, 800), 450, f.Of(0.25, 0.15, 0.4), attack: 0.04, seed: f.Number)))),
    ];

    /// <summary>Hollow: shell, bone or wood.</summary>
    private static Sound Knock(double hertz) => Tone(hertz, 0.85 * hertz, 0.07, bite: 1.4, ratio: 2.7);
}
