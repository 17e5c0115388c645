/*
 * Draws fires and the lamps that carry light, as extension methods on Brush that each hand their
 * drawing to Stamp as a callback. Fire is the shared flame: Brazier and Torch paint their bowl or
 * handle first, then call it with the same outer and inner hex colours. Lantern has its own glow
 * and lit pane, and LampPost hangs one from its arm. Nothing is kept between calls, and later
 * shapes cover earlier ones, so statement order is stacking order.
 */
namespace Quellmoor.Scenes;

/// <summary>Fire and lamps.</summary>
public static class Lights
{
    /// <summary>
    /// The flame stands on y: its lowest point is .1 size below it and the tip of the largest layer
    /// 2 sizes above, so a size of 10 reaches from y + 1 to y - 20.
    /// </summary>
    public static void Fire(this Brush b, float x, float y, float size, string outer = "ff5a2e", string inner = "ffe26a") =>
        b.Stamp(x, size * 5, () =>
        {
            b.Glow(x, y - size * .6f, size * 4.4f, Hex(outer).A(.55f));
            foreach (var (scale, heat) in new[] { (1f, 0f), (.72f, .45f), (.44f, 1f), (.2f, 1.6f) })
            {
                float s = size * scale;
                using var flame = new SKPath();
                flame.MoveTo(x, y + s * .1f);
                flame.CubicTo(x - s * .9f, y, x - s * .7f, y - s * .8f, x - s * .25f, y - s * 1.1f);
                flame.CubicTo(x - s * .2f, y - s * .8f, x, y - s * 1.3f, x + s * .05f, y - s * 2);
                flame.CubicTo(x + s * .6f, y - s * 1.3f, x + s * .9f, y - s * .3f, x, y + s * .1f);
                flame.Close();
                // Heat up to 1 is the share of inner mixed into outer: 0, .45, then 1. The
                // smallest flame has 1.6, past that range, so it takes the other branch: inner
                // turned .8 towards white.
                b.Shape(flame, heat <= 1 ? Mix(Hex(outer), Hex(inner), heat) : Mix(Hex(inner), SKColors.White, .8f));
            }
        });

    /// <summary>A fire bowl on three legs.</summary>
    public static void Brazier(this Brush b, float x, float y, float size, Tones iron, string outer = "ff5a2e", string inner = "ffe26a") =>
        b.Stamp(x, size * 6, () =>
        {
            float bowl = y - size * 2.8f;
            // The legs end .3 size below the rim, within the bowl drawn next, which hides the
            // place where they meet.
            foreach (int side in new[] { -1, 1 })
                b.Line(x + side * size * .6f, y, x, bowl + size * .3f, iron.Dark, size * .2f);
            b.Facet(Ink.Across(x - size, x + size, iron.Colours), new(x - size, bowl), new(x + size, bowl),
                new(x + size * .62f, bowl + size * .78f),
                new(x - size * .62f, bowl + size * .78f));
            b.Line(x - size, bowl, x + size, bowl, iron.Light, size * .14f);
            b.Fire(x, bowl + size * .06f, size, outer, inner);
        });

    /// <summary>A torch held out from a wall.</summary>
    public static void Torch(this Brush b, float x, float y, float size, string outer = "ff7a2e", string inner = "ffe26a") =>
        b.Stamp(x, size * 5, () =>
        {
            b.Facet(Ink.Across(x - size * .3f, x + size * .3f, Hex("9a6a4a"), Hex("3a2438")), new(x - size * .3f, y), new(x + size * .3f, y),
                new(x + size * .12f, y + size * 2.4f), new(x - size * .12f, y + size * 2.4f));
            b.Box(x - size * .4f, y - 2, x + size * .4f, y + size * .36f, Ink.Across(x - size * .4f, x + size * .4f, Hex("c0a890"),
                Hex("4a3450")), 3);
            b.Fire(x, y, size, outer, inner);
        });

    /// <summary>A lantern that hangs from a point.</summary>
    public static void Lantern(this Brush b, float x, float y, float size, string light = "ffc45a") => b.Stamp(x, size * 5, () =>
    {
        b.Glow(x, y + size * 1.2f, size * 4.6f, Hex(light).A(.6f));
        // The cord runs .1 size past the peak of the roof, which is painted next and covers its
        // end.
        b.Line(x, y, x, y + size * .5f, Hex("2a1c3c"), size * .1f);
        b.Facet(Hex("3a2a48"), new(x - size * .55f, y + size * .75f), new(x, y + size * .4f), new(x + size * .55f, y + size * .75f));
        b.Box(x - size * .42f, y + size * .75f, x + size * .42f, y + size * 1.7f,
            Ink.Down(y + size * .7f, y + size * 1.7f, Mix(Hex(light), SKColors.White, .7f), Hex(light)), size * .1f);
        foreach (float dx in new[] { -.42f, 0, .42f })
            b.Line(x + dx * size, y + size * .75f, x + dx * size, y + size * 1.7f, Hex("3a2a48"), size * .09f);
        b.Box(x - size * .52f, y + size * 1.68f, x + size * .52f, y + size * 1.86f, Hex("3a2a48"), 2);
    });

    /// <summary>A street lamp.</summary>
    public static void LampPost(this Brush b, float x, float y, float height, string light = "ffc45a") => b.Stamp(x, height, () =>
    {
        b.Box(x - 5, y - height, x + 5, y, Ink.Across(x - 5, x + 5, Hex("6a6488"), Hex("241c3c")), 3);
        b.Box(x - 13, y - 18, x + 13, y, Ink.Across(x - 13, x + 13, Hex("6a6488"), Hex("241c3c")), 4);
        b.Line(Shapes.Smooth($"{x},{y - height + 8} {x + 12},{y - height - 12} {x + 34},{y - height - 10}",
            closed: false), Hex("3a3254"), 6);
        // The arm above ends at this same point; move both together or the lantern comes loose.
        // Its size stays 26 whatever the height of the post.
        b.Lantern(x + 34, y - height - 10, 26, light);
    });
}
