/*
 * Hands Add the pictures of what a player sets or fills in: switches, boxes, sliders, text fields,
 * lists and scroll bars. Pairs for on and off come from one callback that asks the loop variable,
 * so both states keep the same outline and can replace each other. Ball draws the round knobs,
 * Field the three text fields, and the slider's filling and the drop-down's face reuse Liquid and
 * Keys.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    static void AddControls()
    {
        foreach (bool on in new[] { false, true })
        {
            Add(on ? "toggle_on" : "toggle_off", 116, 60, 6, Whole, 0, (c, r) =>
            {
                c.Fill(r, 30, Palette.Ink);
                c.Fill(Relief.In(r, 4), 26, on ? Palette.Of("2E9A5A 6BDB62") : Palette.Of("20244F 3A4180"));
                // A distance of 30 from the end is also the radius of the trough, so the ball of
                // 25 sits in the middle of the round end with 5 left all round.
                Ball(c, on ? r.Right - 30 : r.Left + 30, r.MidY, 25, on ? "D8F5C8" : "B4BCE4");
            });
            Add(on ? "check_on" : "check_off", 56, 56, 6, Whole, 0, (c, r) =>
            {
                c.Fill(r, 17, Palette.Ink);
                var b = Relief.In(r, 4);
                c.Fill(b, 13, on ? Palette.Of("B8F06A 48C05C 2A9458") : Palette.Of("1B1E4C 2E3470"));
                c.EdgeLight(b, 13, 2.4f, on ? .7f : .1f, on ? .1f : .35f);
                if (on)
                    c.Mark("M-1 0 L-.3 .8 L1.1 -.8", r.MidX, r.MidY, 13, Hex("17593A"), 7);
            });
            Add(on ? "radio_on" : "radio_off", 56, 56, 6, Whole, 0, (c, r) =>
            {
                // The ring is what the second circle leaves of the first, 28 - 24 = 4 wide. The
                // ball is added only when chosen.
                c.DrawCircle(r.MidX, r.MidY, 28, Solid(Palette.Ink));
                c.DrawCircle(r.MidX, r.MidY, 24, Solid(Downwards(r.Top, r.Bottom, Palette.Of("1B1E4C 39407E"))));
                if (on)
                    Ball(c, r.MidX, r.MidY, 15, "FFC83C");
            });
        }
        Add("slider_track", 90, 30, 4, (15, 14), 4, (c, r) =>
        {
            c.Fill(r, 15, Palette.Ink);
            c.Fill(Relief.In(r, 3.5f), 11.5f, Palette.Of("14163A 2A2F66"));
        });
        Add("slider_fill", 60, 22, 0, (11, 10), 0, (c, r) => Liquid(c, r, Palette.Of("A8F2FF 3EB6F6 2A6AD0")));
        Add("slider_knob", 60, 60, 6, Whole, 0, (c, r) =>
        {
            c.DrawCircle(r.MidX, r.MidY + 4, 29, Solid(Palette.Ink.A(.4f)).Blur(3));
            c.DrawCircle(r.MidX, r.MidY, 29, Solid(Palette.Ink));
            c.DrawCircle(r.MidX, r.MidY, 25, Solid(Downwards(r.Top, r.Bottom, Palette.Gold)));
            // This gradient goes from dark above to light below, so the middle of the knob looks
            // pressed in.
            c.DrawCircle(r.MidX, r.MidY, 13, Solid(Downwards(r.MidY - 13, r.MidY + 13, Palette.Of("D07A20 FFE9A0"))));
            c.DrawOval(r.MidX - 6, r.MidY - 16, 10, 4, Solid(SKColors.White.A(.8f)));
        });

        // The rim colour is filled over the whole shape and then covered by the face, so the inset
        // is the rim's thickness: 5 when lit, 3.5 otherwise. Only lit fields get the halo, which
        // has to lie beneath both.
        void Field(string name, SKColor rim, bool lit) => Add(name, 120, 84, 8, 34, (28, 8), (c, r) =>
        {
            if (lit)
                c.Fill(r, 24, Stroke(rim.A(.7f), 9).Blur(5));
            c.Fill(r, 24, rim);
            var b = Relief.In(r, lit ? 5 : 3.5f);
            c.Fill(b, 20, Palette.Of("E2E5FA FFFFFF"));
            // A shade that fades out over 9 units makes the field look sunken. It is a plain
            // rectangle, so without the clip it would stick out at the round corners.
            c.Clipped(b, 20, () => c.DrawRect(b.Left, b.Top, b.Width, 9, Solid(Downwards(b.Top, b.Top + 9, Hex("8088C0", 150),
                Hex("8088C0", 0)))));
        });
        Field("field", Palette.Ink, false);
        Field("field_on", Hex("38C4FF"), true);
        Field("field_wrong", Hex("F0465A"), true);

        Add("drop_down", 200, 64, 8, (30, 30, 70, 30), (24, 4, 66, 8), (c, r) =>
        {
            c.Key(r, 21, Keys["plain"], 6);
            // The arrow is 12 to each side of a point 34 from the right edge, so it reaches 46
            // inwards. The larger numbers on the right, 70 and 66, leave room for it; move them
            // together.
            c.Mark("M-1 -.5 L0 .6 L1 -.5", r.Right - 34, r.MidY - 3, 12, Keys["plain"][2], 6);
        });
        Add("drop_list", 160, 130, 14, 34, 12, (c, r) =>
        {
            c.Shadow(r, 24, 7, 8, .55f);
            c.Frame(r, 24, Palette.Steel, 3, Palette.Of("434D9E 353D88"), 3.5f);
        });
        Add("drop_choice", 100, 60, 0, (20, 20), (16, 0), (c, r) => c.Fill(r, 16, Hex("8FA0FF", 110)));
        Add("scroll_track", 14, 60, 0, (6, 7), 0, (c, r) => c.Fill(r, 7, Hex("0E1030", 150)));
        // The shade runs across and not downwards, so it looks the same at any length of the
        // thumb.
        Add("scroll_thumb", 14, 60, 0, (6, 12), 0, (c, r) =>
            c.Fill(r, 7, Solid(Between(r.Left, 0, r.Right, 0, Palette.Of("D0D8FF 8A96E8")))));
    }

    /// <summary>
    /// Built from below: a shadow 3 lower, a dark disc, then the face, 3.5 smaller, which leaves
    /// the outline. The radius must therefore be well above 3.5. With 25 the face has 21.5 and its
    /// colour runs from white 20 above the middle to the lower tone 20 below it.
    /// </summary>
    static void Ball(SKCanvas c, float x, float y, float radius, string lower)
    {
        c.DrawCircle(x, y + 3, radius, Solid(Palette.Ink.A(.5f)));
        c.DrawCircle(x, y, radius, Solid(Palette.Ink));
        c.DrawCircle(x, y, radius - 3.5f, Solid(Downwards(y - radius * .8f, y + radius * .8f, SKColors.White, Hex(lower))));
        c.DrawOval(x - radius * .2f, y - radius * .36f, radius * .4f, radius * .2f, Solid(SKColors.White));
    }
}
