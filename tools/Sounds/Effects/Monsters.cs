using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>Monsters that give up: more funny than cruel.</summary>
public static class Monsters
{
    public static Effect[] Effects() =>
    [
        .. Effect.Twice("monster_slime", static f => Mix( // a drop that bursts
            (0, -3, Tone(200 * f, 520 * f, 0.09, attack: 0.01)),
            (0.08, 0, Tone(460 * f, 110 * f, 0.2, bite: 0.6, wobble: 26)),
            (0.08, -7, Noise(1300 * f, 400, 0.16, focus: 2)))),

        .. Effect.Twice("monster_beast", static f => Mix( // a yelp that runs out of breath
            (0, 0, Tone(330 * f, 105 * f, 0.42, attack: 0.02, bite: 2.4, ratio: 0.5, wobble: 17)),
            (0, -8, Noise(900 * f, 350, 0.35, attack: 0.02, focus: 1.5)),
            (0.3, -5, Tone(120 * f, 60 * f, 0.14))).Darker(3200)),

        .. Effect.Twice("monster_spirit", static f => Mix( // a sigh and a puff of smoke
            (0, 0, Tone(520 * f, 290 * f, 0.3, attack: 0.03, bite: 0.3, wobble: 7)),
            (0, -4, Tone(780 * f, 420 * f, 0.25, attack: 0.04, wobble: 6)),
            (0.1, -5, Noise(1100 * f, 450, 0.25, attack: 0.04)))),
    ];
}
