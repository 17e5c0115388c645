/*
 * Draws the three levels of tabs and the bar at the foot of the screen with its raised field. Each
 * piece is painted from back to front, ink first, and later shapes leave only a margin of it in
 * sight as the outline. Corner radii, slices and bleeds depend on each other, so a change of size
 * usually touches several numbers of the same piece.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>First level: folders on a well. Second: a switch in a groove. Third: words, the chosen one underlined.</summary>
    private static void AddTabs()
    {
        void Folder(string name, float lower, SKColor[] tones, float shine) => Add(name, 130, 84, 6, (36, 34, 36, 12), (12, 12, 12, 4),
            (c, r) =>
            {
                // Only the upper edge moves, so tab_off is 8 shorter than tab_on while both keep
                // the same foot.
                r.Top += lower;
                using var shape = new SKRoundRect();
                shape.SetRectRadii(r, [new(24, 24), new(24, 24), new(4, 4), new(4, 4)]);
                c.DrawRoundRect(shape, Solid(Palette.Ink));
                // The body runs down to the lower edge without an inset, so the folder has no ink
                // line at its foot.
                var b = new SKRect(r.Left + 4, r.Top + 4, r.Right - 4, r.Bottom);
                shape.SetRectRadii(b, [new(20, 20), new(20, 20), new(0, 0), new(0, 0)]);
                var body = Solid(Downwards(b.Top, b.Bottom, tones));
                body.BlendMode = SKBlendMode.Src;   // what lets light through shows the window, not the line
                c.DrawRoundRect(shape, body);
                c.DrawLine(b.Left + 20, b.Top + 4, b.Right - 20, b.Top + 4, Stroke(SKColors.White.A(shine), 3.5f));
            });
        Folder("tab_on", 0, Palette.Of("FFE98A FFC040 F39A2C"), .8f);
        Folder("tab_off", 8, [Palette.Ink.A(.3f), Palette.Ink.A(.5f)], .3f);

        // Radius 32 is half the height and makes the ends half circles. Slice 31 is the most that
        // Add keeps for this height, 64 / 2 - 1.
        Add("switch_groove", 120, 64, 2, (31, 31), 5, (c, r) =>
        {
            c.Fill(r, 32, Hex("95A2F4", 110));
            c.Fill(Relief.In(r, 2), 30, Palette.Well);
        });
        // The same rule as for the groove: radius 27 is half of 54, and slice 26 is one less.
        Add("switch_on", 100, 54, 4, (26, 26), (14, 4), (c, r) =>
        {
            c.Fill(r, 27, Palette.Ink);
            var b = Relief.In(r, 3);
            c.Fill(b, 24, Palette.Of("9CE4FF 4C96F6 3468D8"));
            c.EdgeLight(b, 24, 2.4f, .8f, .1f);
        });
        Add("word_on", 80, 48, 0, (30, 20), (8, 0, 8, 10), (c, r) => c.Fill(new(r.Left + 4, r.Bottom - 7, r.Right - 4, r.Bottom - 1), 3,
            Hex("FFD75A")));

        // the bar at the foot of the screen and the raised field of the open place
        Add("bottom_bar", 120, 160, 12, (40, 50, 40, 40), 0, (c, r) =>
        {
            c.DrawRect(r.Left - 12, r.Top - 10, r.Width + 24, 16, Solid(Downwards(r.Top - 10, r.Top + 4, Palette.Ink.A(0),
                Palette.Ink.A(.6f))));
            // This covers the lower part of the shadow, and the gold and the body then cover most
            // of this. Ink stays visible from 0 to 4 and from 11 to 14 below the top. The 12 on
            // either side equals the bleed, so the bar has no side edges.
            c.DrawRect(r.Left - 12, r.Top, r.Width + 24, r.Height + 12, Solid(Palette.Ink));
            c.DrawRect(r.Left - 12, r.Top + 4, r.Width + 24, 7, Solid(Downwards(r.Top + 4, r.Top + 11, Palette.Gold)));
            c.DrawRect(r.Left - 12, r.Top + 14, r.Width + 24, r.Height,
                Solid(Downwards(r.Top + 14, r.Bottom, Palette.Of("525EB6 3A438E 282D68"))));
            c.DrawRect(r.Left - 12, r.Top + 14, r.Width + 24, 3, Solid(SKColors.White.A(.25f)));
        });
        Add("bottom_on", 170, 180, 8, (48, 48, 48, 20), 0, (c, r) =>
        {
            using var shape = new SKRoundRect();
            shape.SetRectRadii(r, [new(34, 34), new(34, 34), new(0, 0), new(0, 0)]);
            c.DrawRoundRect(shape, Solid(Palette.Ink));
            // Reaches 8 below the box, as far as the bleed goes, so the field runs off the picture
            // with no line under it.
            var b = new SKRect(r.Left + 5, r.Top + 5, r.Right - 5, r.Bottom + 8);
            shape.SetRectRadii(b, [new(29, 29), new(29, 29), new(0, 0), new(0, 0)]);
            c.DrawRoundRect(shape, Solid(Downwards(b.Top, b.Bottom, Palette.Of("FFE98A FFBE3C E88420"))));
            c.Fill(new(b.Left + 24, b.Top + 5, b.Right - 24, b.Top + 10), 3, SKColors.White.A(.8f));
        });
    }
}
