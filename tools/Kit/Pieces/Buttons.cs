/*
 * Keeps the tones of the button kinds and hands Add a picture of each button, raised and pressed.
 * Text buttons are made by a loop over Keys, square and round ones with a mark by the local
 * function Square, which looks its tones up in the same table. The glow and the focus ring are
 * separate pictures that only outline a button's shape.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>Face from light to dark, then the lip. One gold button to a window: the way on.</summary>
    public static readonly Dictionary<string, SKColor[]> Keys = new()
    {
        ["primary"] = Palette.Of("FFE56E FF9C28 BE5218"),
        ["secondary"] = Palette.Of("86D2FF 3E7DF2 2648AC"),
        ["green"] = Palette.Of("C6F26A 43BD5A 1F7C4C"),
        ["danger"] = Palette.Of("FF9C8A EC3B54 9E1844"),
        ["plain"] = Palette.Of("9AA6F4 6470CE 3D469A"),
        ["disabled"] = Palette.Of("B4BAD2 868CB0 5A6088"),
    };

    private static void AddButtons()
    {
        // A new kind in Keys gets four pictures here: "gold" would give button_gold,
        // button_small_gold and both again with _down. A kind must not be called "close", "back"
        // or the like, since Square already uses those names.
        foreach (var (kind, tones) in Keys)
            foreach (bool down in new[] { false, true })
            {
                string state = kind + (down ? "_down" : "");
                Add("button_" + state, 150, 100, 10, (42, 44), (24, 8, 24, 18), (c, r) => c.Key(r, 30, tones, 10, down));
                Add("button_small_" + state, 110, 64, 8, (30, 30), (14, 4, 14, 10), (c, r) => c.Key(r, 21, tones, 6, down));
            }
        // a halo behind a button that waits to be pressed; the ring for keyboard and controller
        Add("button_glow", 160, 110, 20, (48, 50), 0, (c, r) => c.Fill(r, 34, Stroke(Hex("FFF0A0"), 14).Blur(8)));
        Add("focus", 140, 100, 14, (44, 44), 0, (c, r) =>
        {
            // From wide to narrow: the soft light, then dark 10 and bright 5 on the same line, so
            // that 2.5 of dark stays visible on both sides of the bright ring.
            c.Fill(r, 34, Stroke(Hex("4AE4FF", 170), 14).Blur(6));
            c.Fill(r, 34, Stroke(Palette.Ink, 10));
            c.Fill(r, 34, Stroke(Hex("B8F8FF"), 5));
        });

        // The kind must be a key of Keys, and its third tone, the one of the lip, also colours the
        // mark. A null mark leaves the face bare, and the width then plays no part.
        void Square(string name, string kind, float size, float radius, string? mark, float width)
        {
            // For a size of 88 the lip is 7.48, so the mark sits 3.74 above the middle when raised
            // and 1.5 below it when pressed.
            float lip = size * .085f;
            foreach (bool down in new[] { false, true })
                Add(name + (down ? "_down" : ""), size, size, 10, Whole, size * .16f, (c, r) =>
                {
                    c.Key(r, radius, Keys[kind], lip, down);
                    // the mark sinks with the face
                    if (mark is not null)
                        c.Mark(mark, r.MidX, r.MidY + (down ? lip * .2f : -lip * .5f), size * .18f, Keys[kind][2], width);
                });
        }
        const string cross = "M-1 -1 L1 1 M1 -1 L-1 1", plus = "M-1 0 H1 M0 -1 V1", minus = "M-1 0 H1", back = "M.5 -1.1 L-.6 0 L.5 1.1",
            next = "M-.5 -1.1 L.6 0 L-.5 1.1";
        Square("button_close", "danger", 88, 30, cross, 10);
        Square("button_back", "plain", 88, 30, back, 11);
        Square("button_previous", "secondary", 72, 36, back, 9);
        Square("button_next", "secondary", 72, 36, next, 9);
        Square("button_plus", "green", 48, 16, plus, 6.5f);
        Square("button_minus", "danger", 48, 16, minus, 6.5f);
        // Three strokes of almost no length: only their thickness shows, which makes three dots.
        Square("button_more", "plain", 64, 22, "M-1.1 0 h.01 M0 0 h.01 M1.1 0 h.01", 9);
        Add("fold", 44, 30, 6, Whole, 0, (c, r) => c.Mark("M-1.1 -.5 L0 .6 L1.1 -.5", r.MidX, r.MidY, 15, Hex("1D2250"), 8));
        Square("button_round", "plain", 96, 48, null, 0);
        Square("button_square", "plain", 96, 30, null, 0);
    }
}
