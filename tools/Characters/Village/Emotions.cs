/*
 * Builds one actor for each feeling out of a shared bubble and a sign of its own. The entries of
 * All hand Bubble a name, some extra motion and a drawing around 0,0; Bubble moves that drawing to
 * the middle of the balloon and adds the popping up and fading that all of them have in common. An
 * entry's motion may therefore only name the layers sign and, if it passes a second drawing,
 * light.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What somebody feels, in a bubble whose tail ends at 0,0: put it on the head. Each pops up, stays for a moment and goes by itself.</summary>
public static class Emotions
{
    /// <summary>
    /// X and Y are the middle of the balloon, whose outline spans -41 to 70 across. Keep them
    /// whole: they are written into coordinate strings with the current culture, where a fraction
    /// could get a comma. Seconds is the length of the animation, but the fading keys in Bubble are
    /// written out up to 2 and have to be changed with it.
    /// </summary>
    private const float X = 14, Y = -66, Seconds = 2;

    public static readonly Actor[] All =
    [
        Bubble("surprise", "sign.y 0:-26 .22:10 .32:0; sign.sy 0:1.3 .22:.8 .32:1; sign.x .32:0 .38:-3 .44:3 .5:-3 .56:0", static g =>
        {
            // Two marks that lean apart, by -8 and 8 degrees.
            foreach (var (x, turn) in new[] { (-11f, -8f), (13, 8) })
            {
                g.At(x, 4, () =>
                {
                    g.Body("-8,-34! 8,-34! 4,8! -4,8!", "#ff6a3a", 3, 3.4f);
                    g.Body(Ell(0, 19, 6), "#ff6a3a", 2, 3.4f);
                }, turn);
            }
        }),
        Bubble("question", "sign.r .3:0 .5:12 .8:12 1:-10 1.3:-10 1.5:0", static g =>
        {
            g.Cord("-14,-18 -8,-31 6,-32 14,-20 8,-8 0,-2 0,8", "#4a9af0", 10);
            g.Body(Ell(0, 24, 6.5f), "#4a9af0", 2, 3.2f);
        }),
        Bubble("heart", "sign.s .3:1 .42:1.22 .54:1 .7:1 .82:1.22 .94:1 1.1:1 1.22:1.22 1.34:1", static g =>
            g.Body("0,30! -30,4 -34,-20 -18,-32 0,-18! 18,-32 34,-20 30,4", "#ff5a8a", 6, () => g.Fill(Ell(-19, -17, 7, 5, -35), White.A(.9f)))),
        Bubble("anger", "sign.s .3:1 .4:1.2 .5:.94 .6:1.2 .7:1 1:1 1.1:1.2 1.2:1; sign.r .3:0 .4:8 .5:-8 .6:8 .7:0", static g =>
        {
            // One bent stroke in the upper right quarter, repeated at 0, 90, 180 and 270 degrees.
            // It keeps at least 8 away from both axes, which leaves the open cross in the middle.
            for (var turn = 0; turn < 360; turn += 90)
                g.At(0, 0, () => g.Cord("8,-31 10,-11 31,-8", "#f04a4a", 7), turn);
        }),
        Bubble("sweat", "sign.y .3:0 1:-5 1.7:-9; sign.sy .3:1 .6:1.08 .9:1 1.2:1.08 1.5:1", static g =>
        {
            g.Body("6,-36! 22,-8 22,16 6,27 -10,16 -10,-8", "#5ac4f4", 5, 3.4f);
            g.Fill(Ell(-1, 8, 3.6f, 7, 10), White.A(.9f));
            g.Body("-22,-14! -14,0 -16,10 -23,12 -30,8 -30,-1", "#8adcf8", 3, 3);
        }),
        Bubble("sleep", "sign.y 0:0 .5:4 1:0 1.5:4 2:0; sign.r 0:-5 1:5 2:-5", static g =>
        {
            // Each letter is further right, higher and larger than the one before, so the row
            // seems to drift away from the sleeper.
            foreach (var (x, y, k) in new[] { (-18f, 17f, .62f), (-1, 2, .84f), (19, -16, 1.1f) })
                g.At(x, y, () => g.Cord("-9,-10! 9,-10! -9,10! 9,10!", "#7a6ae0", 5), 0, k, k);
        }),
        Bubble("note", "sign.r .3:0 .55:14 .85:-12 1.15:14 1.45:-12 1.7:0; sign.y .3:0 .55:6 .85:0 1.15:6 1.45:0", static g =>
        {
            // One stroke makes both stems and the beam. The heads sit 7 to the left of the stems'
            // feet at -12 and 20, so each stem rises from the right side of its head.
            g.Cord("-12,18! -12,-24! 20,-31! 20,10!", "#2fae8a", 5.5f);
            g.Body(Ell(-19, 19, 10, 7.5f, -18), "#2fae8a", 3, 3.2f);
            g.Body(Ell(13, 12, 10, 7.5f, -18), "#2fae8a", 3, 3.2f);
        }),
        Bubble("idea", "sign.y 0:-14 .26:5 .36:0; light.s .36:.2 .5:1.15 .7:.95 1:1.1 1.3:.95 1.6:1.08; light.a 0:0 .36:0 .42:1 1.7:1 1.84:0", static g =>
        {
            g.Body("0,-32 18,-25 25,-8 18,8 10,16! -10,16! -18,8 -25,-8 -18,-25", "#ffd83a", 5, () => g.Fill(Ell(-12, -18, 6, 4, -40), White.A(.9f)));
            g.Line("-7,14 -8,-4 0,2 8,-4 7,14", Hex("#c87a1c"), 2.8f);
            g.Body(Box(-11, 15, 11, 29, 4), "#8a94c0", 3, 3.2f);
            g.Line("-10,22 10,22", Hex("#4a5080"), 2.2f);
        }, static g =>
        {
            // Five bars at -80, -40, 0, 40 and 80 degrees around the bulb's middle at 0,-8; the
            // lower side stays free for the socket. The script lights them from .36, when the sign
            // has come to rest.
            for (var turn = -80; turn <= 80; turn += 40)
                g.At(0, -8, () => g.Fill(Box(-2.6f, -46, 2.6f, -35, 2), Hex("#ffb82a")), turn);
        }),
    ];

    private static Actor Bubble(string name, string moves, Action<Pen> sign, Action<Pen>? light = null)
    {
        var parts = new Parts
        {
            ["bubble"] = static g => g.Body($"0,0! 1,-17 -12,-22 -36,-38 -41,-68 -28,-104 {X},-118 58,-104 70,-68 62,-34 36,-17 18,-15 10,-9", "#fffdf6", 6),
            ["sign"] = g => g.At(X, Y, () => sign(g)),
        };
        // The light needs both its drawing here and its entry in the layer list below, where it
        // stands before the sign and so shines from behind it.
        if (light is not null)
            parts["light"] = g => g.At(X, Y, () => light(g));
        // The root scales about 0,0, the tip of the tail, so the bubble grows out of the head: .1,
        // past its size to 1.14, back to .95, then 1. It shrinks from 1.82 on and is transparent
        // at 2.
        return Layers("emotion_" + name, $"bubble:0,0 {(light is null ? "" : $"light:{X},{Y} ")}sign:{X},{Y}", $"""
            idle0 {Seconds} once
            root.s 0:.1 .14:1.14 .22:.95 .3:1 1.82:1 2:.2; all.a 0:0 .05:1 1.86:1 2:0; {moves}
            """, parts);
    }
}
