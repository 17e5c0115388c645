/*
 * Hands Add the pictures of health, boss and wave bars, each as a name, measures and a callback
 * that paints into the rectangle it is given. Troughs, frames and marks are drawn in place, while
 * the coloured fillings share Liquid. A bar is put together from such pieces. Names are built from
 * the table entries, so renaming an entry renames its picture.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    private static void AddBars()
    {
        Add("bar", 90, 34, 4, (17, 16), 4, (c, r) =>
        {
            c.Fill(r, 17, Palette.Ink);
            // The radius shrinks by the same 3.5 as the rectangle, 17 - 3.5 = 13.5; otherwise the
            // dark rim would change its thickness round the ends.
            c.Fill(Relief.In(r, 3.5f), 13.5f, Palette.Of("14163A 2A2F66"));
        });
        foreach (var (name, tones) in new[]
        {
            ("hp", "C4FF8A 5FD653 239A58"), ("enemy", "FFB09A F0465A A81E52"), ("experience", "FFF2A0 FFC23C E0852A"),
                ("wave", "A8F2FF 3EB6F6 2A6AD0"),
            ("shards", "F0C8FF B36BF2 6E35C4"), ("shield", "FFFFFF C8D8F4 8CA0D0"),
        })
            Add("bar_" + name, 60, 26, 0, (13, 12), 0, (c, r) => Liquid(c, r, Palette.Of(tones)));
        // what was lost a moment ago: it follows the bar down
        Add("bar_lost", 60, 26, 0, (13, 12), 0, (c, r) => c.Fill(r, 13, Palette.Of("FFFFFF FFE2C8")));

        // a boss has several lives: each colour lies on the next
        Add("boss_bar", 240, 66, 14, (60, 32), (40, 14, 16, 14), (c, r) =>
        {
            c.Shadow(r, 22, 4, 5, .5f);
            c.Frame(r, 22, Palette.Gold, 5, Palette.Of("14163A 2A2F66"), 4);
            c.Stud(r.Right + 1, r.MidY, 13, Hex("FFB8A0"), Hex("C02048"));
        });
        // above a fight on a stage: where it is, and how far
        Add("stage_plate", 160, 110, 14, 44, 0, (c, r) =>
        {
            c.Shadow(r, 26, 4, 5, .5f);
            c.Frame(r, 26, Palette.Gold, 5, Palette.Of("3A438E 22285E 171A44"), 4);
        });
        foreach (var (i, tones) in new[] { "FFB09A F0465A A81E52", "FFE08A F79A34 B8541E", "D8B0FF 9A5AEE 5A2CB4",
            "9CE8FF 3A9CF0 2258BC" }.Index())
            Add($"boss_life_{i + 1}", 60, 38, 0, (12, 18), 0, (c, r) => Liquid(c, r, Palette.Of(tones), 10));

        foreach (bool on in new[] { false, true })
            Add(on ? "wave_mark_on" : "wave_mark_off", 36, 36, 2, Whole, 0, (c, r) =>
                c.Stud(r.MidX, r.MidY, 12, on ? Hex("FFF6B0") : Hex("7A86C8"), on ? Hex("FFB428") : Hex("3E478C")));
        // lies over a skill and is cut like a cake while the skill recharges
        Add("cooldown", 128, 128, 0, Whole, 0, (c, r) => c.Fill(r, 18, Hex("0E0C2A", 140)));
        Add("ready", 150, 150, 14, 50, 0, (c, r) => c.Fill(r, 28, Stroke(Hex("FFF2A0"), 8).Blur(5)));
    }

    /// <summary>
    /// Without a radius the ends become half circles: a height of 26 gives 13. The light strip then
    /// stays .6 * 13 = 7.8 away from both ends and runs from 3.64 to 9.88 below the top. Its own
    /// radius of 3.12 is half its height, so it is round at the ends too.
    /// </summary>
    private static void Liquid(SKCanvas c, SKRect r, SKColor[] tones, float? radius = null)
    {
        float round = radius ?? r.Height / 2;
        c.Fill(r, round, tones);
        c.Fill(new(r.Left + round * .6f, r.Top + r.Height * .14f, r.Right - round * .6f, r.Top + r.Height * .38f), r.Height * .12f,
            SKColors.White.A(.58f));
    }
}
