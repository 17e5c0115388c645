/*
 * Builds the short sounds of buttons, windows and notices, each as a name, a rank and a function
 * that renders it when called. Synth makes the noises, tones and bells, the band plays notes on
 * named instruments, and Mix lays these over each other, each at its start in seconds and its
 * level in decibels. The sounds share no state but the band, which the functions that play notes
 * hold on to.
 */
using static Quellmoor.Sounds.Synth;

namespace Quellmoor.Sounds;

/// <summary>
/// Taps and windows: small, wooden, round. Their notes are d, e, g, a and b, which sit well in the keys of all the music.
/// </summary>
public static class Interface
{
    /// <summary>
    /// Mix brings its result back to a peak of 1, so only differences between levels count: raising
    /// both layers of ui_click by 3 dB changes nothing, while its noise at -16 dB has about 0.16 of
    /// the tone's peak. A mix lasts until its latest layer ends, so ui_tab runs for 0.035 + 0.09 =
    /// 0.125 s.
    /// </summary>
    public static Effect[] Effects(Band band) =>
    [
        new("ui_click", Rank.Common, () => Mix(
            (0, -16, Noise(2600, 1800, 0.015)),
            (0, 0, Tone(620, 470, 0.07, bite: 0.5)))),

        new("ui_tab", Rank.Common, () => Mix(
            (0, -14, Noise(2200, 3000, 0.02)),
            (0, -3, Tone(Hertz("e5"), Hertz("e5"), 0.07, bite: 0.4)),
            (0.035, 0, Tone(Hertz("a5"), Hertz("a5"), 0.09, bite: 0.4)))),

        new("ui_open", Rank.Common, () => Mix(
            (0, -9, Noise(400, 2200, 0.3, attack: 0.09)),
            (0.02, 0, band.Play("Kalimba", "d5 a5", 0.06)))),

        new("ui_close", Rank.Common, () => Mix(
            (0, -9, Noise(2000, 350, 0.26, attack: 0.04)),
            (0, 0, band.Play("Kalimba", "a5 d5", 0.055, ring: 0.25)))),

        new("ui_toast", Rank.Common, () => Mix(
            (0, 0, band.Play("Marimba", "g5 d6", 0.08)),
            (0.08, -12, Bell(Hertz("d6"), 0.5)))),

        new("ui_error", Rank.Common, () => Mix(
            (0, 0, Tone(350, 330, 0.11, attack: 0.004, bite: 1.2, ratio: 1)),
            (0.11, 0, Tone(294, 262, 0.17, attack: 0.004, bite: 1.2, ratio: 1)))),

        new("ui_upgrade", Rank.Common, () => Mix( // pressed a thousand times a day: soft, and over at once
            (0, -14, Noise(1500, 3200, 0.05, attack: 0.01)),
            (0, -2, Tone(Hertz("g4"), Hertz("d5"), 0.12, bite: 0.6)),
            (0.045, -5, Bell(Hertz("b5"), 0.22, 1, 2.76)))),

        new("ui_equip", Rank.Common, () => Mix(
            (0, -4, Noise(500, 900, 0.09, attack: 0.015)),
            (0.06, 0, Tone(430, 250, 0.08, bite: 1)),
            (0.065, -10, Bell(1150, 0.25, 1, 1.51, 2.3)))),

        new("ui_mail", Rank.Notable, () => Mix(
            (0, -12, Noise(1800, 3600, 0.14, attack: 0.03)),
            (0.05, 0, band.Play("Music Box", "e5 a5 b5", 0.1, ring: 0.7))).InRoom(0.8, -14)),

        new("ui_chat", Rank.Common, () => Mix(
            (0, 0, Tone(430, 860, 0.08, attack: 0.005)),
            (0.07, -4, Tone(620, 980, 0.07, attack: 0.005)))),
    ];
}
