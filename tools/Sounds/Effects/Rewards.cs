using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>What the player plays for. The greater the gain, the more of the band joins in.</summary>
public static class Rewards
{
    public static Effect[] Effects(Band band) =>
    [
        new("item_get", Rank.Constant, () => Mix( // on the road every four seconds, for hours
            (0, 0, band.Play("Harp", "g5 d6", 0.06, ring: 0.2, velocity: 70)),
            (0.06, -9, Bell(Hertz("d6"), 0.25)))),

        new("reward", Rank.Notable, () => Mix(
            (0, 0, band.Play("Celesta", "g5 b5 d6 g6+d6", 0.08, ring: 0.9)),
            (0, -7, band.Play("Strings", ". . . g4+d5+b5", 0.08, ring: 0.5)),
            (0.2, -16, Noise(3000, 5500, 0.6, attack: 0.1))).InRoom(1.2, -12)),

        .. Effect.InTakes("level_up", f => Mix( // the heroine's, in the middle of a fight
            (0, -12, Noise(500, 3000, 0.3, attack: 0.16)),
            (0.02, -2, band.Play("Marimba", f.Of("d5 g5 a5 d6", "g5 a5 d6 g6", "b4 d5 g5 b5"), 0.07)),
            (0.02, -9, band.Play("Glockenspiel", ". . a5 d6", 0.07, ring: 0.8)))),

        new("stage_clear", Rank.Grand, () => Mix( // the game's theme, from the title's first bar
            (0, 0, band.Play("Trumpet", "d4 b4 . a4 g4", 0.17, ring: 0.3, velocity: 98)),
            (0, -6, band.Play("French Horns", "b3 d4+g4 . d4+f#4 b3+d4", 0.17, ring: 0.32)),
            (0.68, -3, band.Play("Strings", "g3+d4+b4+g5", 0.1, ring: 0.8)),
            (0.68, -9, band.Play("Celesta", "d5 g5 b5 d6", 0.07, ring: 0.8))).InRoom(1.5, -12)),

        new("stage_fail", Rank.Notable, () => Mix(
            (0, 0, band.Play("Clarinet", "a4 g4 f4 . d4", 0.17, ring: 0.3, velocity: 75)),
            (0, -6, band.Play("Pizzicato Section", "d4 . a3 . d3", 0.17, ring: 0.5))).InRoom(1.2, -12)),
    ];
}
