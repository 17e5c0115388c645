/*
 * Draws small things in the air at a place and size that the caller gives. Birds and bats are
 * scattered round that place inside one stamp, while balloon and kite are drawn in fixed local
 * units round 0,0 and scaled by At. The reach handed to Stamp or At has to cover whatever is
 * drawn, or a part beyond the edge would be missing on the other side.
 */
namespace Quellmoor.Scenes;

/// <summary>What crosses the sky.</summary>
public static class Flyers
{
    /// <summary>A loose flock; each bird holds its wings in another way.</summary>
    public static void Birds(this Brush b, float x, float y, int count, float size, string colour, float spread = 5) =>
        b.Stamp(x, size * spread * 2, () =>
        {
            for (int i = 0; i < count; i++)
            {
                // The scatter is wider than high: with spread 5 and size 10 a bird lies up to 50
                // sideways and 22.5 up or down. A larger lift raises the wings of this one bird.
                float px = x + b.Between(-spread, spread) * size, py = y + b.Between(-.45f, .45f) * spread * size, s = size * b.Between(.6f, 1.1f),
                    lift = b.Between(.1f, .6f) * s;
                b.Shape(Shapes.Lens(px, py, px - s * .45f, py - lift - s * .3f, px - s, py - lift * .4f, s * .16f), colour);
                b.Shape(Shapes.Lens(px, py, px + s * .45f, py - lift - s * .3f, px + s, py - lift * .4f, s * .16f), colour);
                b.Oval(px + s * .04f, py + s * .03f, s * .17f, s * .09f, colour);
            }
        });

    /// <summary>
    /// The outline is 64 wide, from -32 to 32, and the division by 30 makes half of that about one
    /// size. A bat thus ends at most 5 + 1.2 sizes from x, within the reach of 9.
    /// </summary>
    public static void Bats(this Brush b, float x, float y, int count, float size, string colour) => b.Stamp(x, size * 9, () =>
    {
        for (int i = 0; i < count; i++)
            b.Local(x + b.Between(-5, 5) * size, y + b.Between(-2.4f, 2.4f) * size, () =>
                b.Shape("0,2! 5,8! 12,0! 19,7! 26,-2! 32,1! 24,-15! 12,-9! 5,-5! 4,-11! 1,-7! -1,-7! -4,-11! -5,-5! -12,-9! -24,-15! -32,1! "
                    + "-26,-2! -19,7! -12,0! -5,8!", colour), size * b.Between(.6f, 1.1f) / 30, b.Between(-24, 24));
    });

    /// <summary>A balloon with stripes and a basket.</summary>
    public static void Balloon(this Brush b, float x, float y, float size, Tones cloth, string stripe = "fff8ec") => b.At(x, y, 90, () =>
    {
        using var bag = Shapes.Smooth("-16,62! -62,4 -66,-36 -40,-78 0,-92 40,-78 66,-36 62,4 16,62!");
        b.Shape(bag, Ink.Slant(-50, -80, 60, 40, cloth.Colours));
        b.Clip(bag, () =>
        {
            // The pairs are shares of the half width: 66 in the middle of the bag, 16 at its
            // mouth. The last stripe runs out to 1.1 * 66 = 72.6, past the cloth, and the clip
            // trims it to the rim.
            foreach (var (from, to) in new[] { (-.62f, -.28f), (.05f, .38f), (.7f, 1.1f) })
            {   // stripes that meet at the crown and the mouth
                using var band = Shapes.Smooth($"0,-92! {from * 66},-30 {from * 16},62! {to * 16},62! {to * 66},-30");
                b.Shape(band, Ink.Slant(-50, -80, 60, 40, Hex(stripe), Mix(Hex(stripe), cloth.Dark, .45f)));
            }
            b.Oval(-26, -46, 17, 30, SKColors.White.A(.3f), 6);
            b.Box(-70, 10, 70, 64, Ink.Down(10, 64, cloth.Dark.A(0), cloth.Dark.A(.5f)));
        });
        // The ropes come before the basket, whose rim from 88 to 94 then covers their ends at 92.
        foreach (float dx in new[] { -13f, 0, 13 })
            b.Line(dx, 62, dx * .8f, 92, Hex("6c4a44"), 2);
        b.Box(-14, 90, 14, 112, Ink.Across(-14, 14, Hex("d8a070"), Hex("84543c")), 4);
        b.Box(-16, 88, 16, 94, "6c4038", 3);
    }, size / 100);

    /// <summary>A kite whose tail plays in the wind; its line runs down to somebody.</summary>
    public static void Kite(this Brush b, float x, float y, float size, Tones cloth) => b.At(x, y, 260, () =>
    {
        // Drawn first, so that the cloth covers the point where the line is tied.
        b.Line(Shapes.Smooth("0,6 -30,110 -96,230", closed: false), SKColors.White.A(.55f), 1.6f);
        b.Line(Shapes.Smooth("16,44 44,78 30,112 62,140", closed: false), cloth.Dark, 3);
        // The corners are given crosswise, so the outline crosses itself and fills two triangles:
        // a bow on the tail.
        foreach (var (tx, ty) in new[] { (38f, 74f), (33, 104), (58, 136) })
            b.Facet(cloth.Light, new(tx - 11, ty - 6), new(tx + 11, ty + 6), new(tx + 9, ty - 8), new(tx - 9, ty + 8));
        b.Facet(cloth.Light, new(-4, -46), new(-34, -4), new(0, 0));
        b.Facet(cloth.Middle, new(-4, -46), new(32, -8), new(0, 0));
        b.Facet(cloth.Dark, new(32, -8), new(16, 46), new(0, 0));
        b.Facet(Mix(cloth.Light, cloth.Middle, .5f), new(-34, -4), new(16, 46), new(0, 0));
    }, size / 50, turn: 14);
}
