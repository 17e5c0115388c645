/*
 * Paints the parts of a sky straight onto the brush's layer, through extension methods that keep
 * no state of their own. What is called later covers what was called earlier, so Backdrop, which
 * fills from -Scene.Above down to Foot, has to come first. Many effects pick places and sizes with
 * Between, then hand their drawing to Stamp with a centre x and a sideways reach that grows with
 * the shape; change the two together. Stars calls Sparkle for some of its points, while the other
 * effects stand alone. Y grows downwards throughout.
 */
namespace Quellmoor.Scenes;

/// <summary>Sky, weather and light.</summary>
public static class Sky
{
    /// <summary>The colours run from the top of the usual view to the bottom; higher up the sky grows deeper.</summary>
    public static void Backdrop(this Brush b, string colours, float bottom = Scene.Floor)
    {
        b.Box(0, -Scene.Above, b.Width, b.Foot, Ink.Down(0, bottom, colours));
        if (b.Foot == b.Height)
            return;
        // Only the first colour counts, without its stop: "221b52 4a2f82@.25" gives 221b52, which
        // is then drawn 45% of the way to a dark violet.
        var deep = Mix(Hex(colours.Split(' ', '@')[0]), Hex("140a3c"), .45f);
        // Alpha falls to 0 exactly at y = 0, where the gradient above begins, so no seam shows at
        // the top of the usual view.
        b.Box(0, -Scene.Above, b.Width, 0, Ink.Down(-Scene.Above, 0, deep, deep.A(.45f), deep.A(0)));
    }

    public static void Stars(this Brush b, int count, float bottom, float top = 0)
    {
        for (int i = 0; i < count; i++)
        {
            // The fade runs from 1 at y = 0 to 0 at bottom: with bottom 330, a star at 165 has
            // half its light. Above y = 0 the quotient turns negative and Min holds the fade at 1.
            // This needs a bottom greater than 0.
            float x = b.Between(0, b.Width), y = b.Between(top, bottom), r = b.Between(.8f, 2.6f), fade = Math.Min(1, 1 - y / bottom);
            b.Oval(x, y, r, r, SKColors.White.A(b.Between(.25f, .95f) * fade));
            // The first star and every 14th after it get a sparkle, so 130 stars carry 10.
            if (i % 14 == 0)
                b.Sparkle(x, y, r * 5, SKColors.White.A(.8f * fade));
        }
    }

    /// <summary>Feathers of ice high up: strands that fan out from a tail and thin out with the wind.</summary>
    public static void Feathers(this Brush b, int count, float top, float bottom, string colour, float strength)
    {
        var c = Hex(colour);
        for (int i = 0; i < count; i++)
        {
            // One feather per slot of Width / count, placed off the slot's edges, which spreads
            // them over the layer without clumps.
            float x = (i + b.Between(.1f, .9f)) * b.Width / count, y = b.Between(top, bottom), length = b.Between(300, 620);
            b.Stamp(x, length * 1.3f, () =>
            {
                for (int k = 0; k < 10; k++)
                {
                    // t runs from -.5 to .5 over the ten strands. The first starts 13 above y and
                    // climbs by .02 of its length; the last starts 13 below and climbs by .18.
                    float t = k / 9f - .5f, l = length * b.Between(.55f, 1), rise = l * (.1f + t * .16f), sag = b.Between(14, 40);
                    using var strand = Shapes.Lens(x - l * .4f, y + t * 26, x + l * .05f, y + t * 44 + sag - rise * .5f,
                        x + l * .6f, y + t * 70 - rise, b.Between(8, 22));
                    b.Shape(strand, c.A(strength * b.Between(.2f, .6f)), 9);
                }
            });
        }
    }

    /// <summary>A star with four long points.</summary>
    public static void Sparkle(this Brush b, float x, float y, float r, SKColor colour)
    {
        b.Shape(Shapes.Star(x, y, r, 4, .13f), colour);
        // Dividing by 510, twice the full alpha, halves the star's opacity for the soft core:
        // alpha 204 gives .4.
        b.Oval(x, y, r * .3f, r * .3f, colour.A(colour.Alpha / 510f), r * .15f);
    }

    public static void Sun(this Brush b, float x, float y, float r, string disc, string glow) => b.Stamp(x, r * 6, () =>
    {
        // The glow's radius equals the reach given to Stamp, and the disc goes over it so that its
        // edge stays crisp.
        b.Glow(x, y, r * 6, Hex(glow).A(.8f));
        b.Oval(x, y, r, r, disc, r * .03f);
    });

    public static void Moon(this Brush b, float x, float y, float r, string disc, string glow) => b.Stamp(x, r * 5, () =>
    {
        b.Glow(x, y, r * 5, Hex(glow).A(.6f));
        b.Oval(x, y, r, r, Ink.Down(y - r, y + r, SKColors.White, Hex(disc)));
        // Offsets and sizes are fractions of the radius. A crater stays on the disc while its
        // distance from the centre plus its size is below 1; the first has .46 + .2 = .66.
        foreach (var (dx, dy, s) in new[] { (-.35f, -.3f, .2f), (.3f, .12f, .27f), (-.2f, .42f, .15f), (.25f, -.5f, .1f) })
            b.Oval(x + dx * r, y + dy * r, s * r, s * r * .9f, Mix(Hex(disc), Hex("6a78b8"), .3f).A(.5f), r * .02f);
    });

    /// <summary>A heap of cloud on a flat base, lit from the upper left. Tones: lit, body, underside.</summary>
    public static void Cloud(this Brush b, float x, float y, float width, Tones tones, float height = .36f) => b.Stamp(x, width, () =>
    {
        // large billows in the middle, small ones along the rim
        var billows = new List<SKPoint3>();
        // Adds one row of billows to the shared list without drawing. Rise lifts the row and size
        // scales its billows.
        void Heap(int count, float rise, float size)
        {
            for (int i = 0; i < count; i++)
            {
                // t stays strictly between -1 and 1, so the power never gets a negative base.
                // Swell is 1 in the middle, about .79 at t = .5 and near 0 at the rim; it sets
                // both the lift and the radius.
                float t = (i + b.Between(.2f, .8f)) / count * 2 - 1, swell = MathF.Pow(1 - t * t, .8f);
                billows.Add(new(x + t * width * .44f, y - swell * width * height * rise * b.Between(.7f, 1.1f),
                    width * size * (.35f + .75f * swell) * b.Between(.8f, 1.2f)));
            }
        }
        Heap(9, .62f, .085f);
        Heap(13, .42f, .1f);
        Heap(11, .1f, .085f);
        float top = billows.Min(p => p.Y - p.Z);
        var area = SKRect.Create(x - width, y - width, width * 2, width * 1.1f);
        // The haze and the fade below work on the alpha of what is already drawn, so the cloud
        // needs a layer of its own; without it they would tint and erase the sky behind.
        b.Canvas.SaveLayer(area, null);
        var body = Ink.Down(top, y + width * .04f, tones.Light, Mix(tones.Light, tones.Middle, .6f), tones.Middle, tones.Dark);
        // A first pass in one shared gradient gives a closed silhouette. The second pass goes from
        // the highest centre to the lowest, so lower billows lie in front.
        foreach (var p in billows)
            b.Oval(p.X, p.Y, p.Z, p.Z * .94f, body);
        foreach (var p in billows.OrderBy(p => p.Y))
        {   // each billow shades what lies behind it and is bright at its own upper left
            b.Oval(p.X, p.Y + p.Z * .1f, p.Z * .96f, p.Z * .9f, Ink.Down(p.Y - p.Z * .3f, p.Y + p.Z, tones.Middle.A(0),
                Mix(tones.Middle, tones.Dark, .45f).A(.5f)), p.Z * .05f);
            b.Oval(p.X - p.Z * .08f, p.Y - p.Z * .08f, p.Z * .9f, p.Z * .84f, Ink.Slant(p.X - p.Z * .5f, p.Y - p.Z * .8f, p.X + p.Z * .2f,
                p.Y + p.Z * .45f, tones.Light, tones.Light.A(0)), p.Z * .03f);
        }
        // haze in the lower half: the billows melt together there
        using var haze = new SKPaint
        {
            BlendMode = SKBlendMode.SrcATop,
            Shader = Ink.Down(y - width * height * .42f, y - width * .02f, tones.Middle.A(0), tones.Middle.A(.92f))
        };
        // SrcATop tints only where the layer already holds cloud, so the rectangle itself does not
        // show.
        b.Canvas.DrawRect(area, haze);
        using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // DstIn multiplies the layer by this alpha. At width 400 the cloud is whole down to y - 20
        // and gone from y + 24, inside the area's lower edge at y + 40.
        fade.Shader = Ink.Down(y - width * .05f, y + width * .06f, SKColors.White, SKColors.White.A(0));
        b.Canvas.DrawRect(area, fade);
        b.Canvas.Restore();
    });

    /// <summary>Thin bands of cloud, as at dusk. They take their colour from light (low) to dark (high).</summary>
    public static void Bands(this Brush b, float top, float bottom, int count, Tones tones, float strength = .55f)
    {
        for (int i = 0; i < count; i++)
        {
            // Count has to be at least 2, as the step divides by count - 1. From 130 to 620, 18
            // bands lie about 29 apart, before a shift of up to 10.
            float t = i / (count - 1f), y = top + (bottom - top) * t + b.Between(-10, 10), x = b.Between(0, b.Width);
            float width = b.Between(240, 620);
            b.Stamp(x, width, () =>
            {
                for (int k = 0; k < 9; k++)
                {
                    float dx = b.Between(-.5f, .5f) * width, w = width * b.Between(.14f, .36f);
                    b.Oval(x + dx, y + b.Between(-9, 9), w, b.Between(6, 17), tones.At(1 - t).A(strength), 5);
                    // A thinner, lighter streak, moved down and to the left, gives the band a lit
                    // lower edge.
                    b.Oval(x + dx - 8, y + 8 + b.Between(-5, 5), w * .7f, b.Between(2, 4),
                        Mix(tones.At(1 - t), tones.Light, .6f).A(strength * .8f),
                        2.5f);
                }
            });
        }
    }

    public static void Mist(this Brush b, float y, float height, string colour, float strength, int wisps = 26)
    {
        var c = Hex(colour);
        for (int i = 0; i < wisps; i++)
        {
            float x = b.Between(0, b.Width), width = b.Between(180, 460), dy = b.Between(-height, height) * .5f;
            float thickness = height * b.Between(.22f, .45f), alpha = strength * b.Between(.3f, .8f);
            b.Stamp(x, width * 1.3f, () => b.Oval(x, y + dy, width, thickness, c.A(alpha), height * .16f));
        }
        // An even veil ties the wisps together. It peaks at y and ends at y - height and y +
        // height: for y 668, height 90 and strength .7 it is .49 at 668 and 0 at 578 and 758.
        b.Box(0, y - height, b.Width, y + height, Ink.Down(y - height, y + height, c.A(0), c.A(strength * .7f), c.A(0)));
    }

    /// <summary>Shafts of light that slant down from the upper left and fade towards the ground.</summary>
    public static void Rays(this Brush b, int count, string colour, float strength, float slant = .5f)
    {
        var c = Hex(colour);
        for (int i = 0; i < count; i++)
        {
            float x = (i + b.Between(.1f, .9f)) * b.Width / count, width = b.Between(40, 150), length = b.Between(700, 1050);
            float alpha = strength * b.Between(.5f, 1), end = x + length * slant;
            // Moves the upper end left by nearly what the slant gains on the way down to y = 0, so
            // the shaft enters the usual view close to x.
            float rise = (Scene.Above - 60) * slant;
            using var shaft = new SKPath();
            // The shaft widens to 2.1 times its width. With width 100, length 800 and slant .5 its
            // foot runs from x + 380 to x + 590, just inside the reach of 600 given to Stamp.
            shaft.AddPoly([new(x - rise, -Scene.Above), new(x - rise + width, -Scene.Above), new(end + width * 1.9f, length), new(end - width * .2f, length)]);
            b.Stamp(x, length * slant + width * 2, () => b.Shape(shaft, Ink.Down(0, length, c.A(alpha), c.A(alpha * .6f), c.A(0)), 12));
        }
    }

    /// <summary>Specks that glow: fireflies, embers, dust in the light, magic.</summary>
    public static void Motes(this Brush b, int count, float top, float bottom, string colour, float size)
    {
        for (int i = 0; i < count; i++)
        {
            float x = b.Between(0, b.Width), y = b.Between(top, bottom), r = b.Between(.4f, 1) * size;
            b.Stamp(x, size * 5, () =>
            {
                // Radius and blur add up to 4.8 r, and r is at most size, which is why Stamp gets
                // size * 5.
                b.Oval(x, y, r * 3.2f, r * 3.2f, Hex(colour).A(.35f), r * 1.6f);
                b.Oval(x, y, r, r, Mix(Hex(colour), SKColors.White, .7f));
            });
        }
    }

    /// <summary>Petals, leaves or flakes of ash in the air.</summary>
    public static void Petals(this Brush b, int count, float top, float bottom, Tones tones, float size)
    {
        for (int i = 0; i < count; i++)
        {
            float x = b.Between(0, b.Width), y = b.Between(top, bottom), r = b.Between(.5f, 1.1f) * size, turn = b.Between(0, 360);
            var colour = tones.At(b.Between(0, 1));
            // The petal is built around the origin so that turn spins it about its own middle.
            b.At(x, y, size * 3, () => b.Shape(Shapes.Lens(-r, 0, 0, -r * .3f, r, 0, r * .75f), colour.A(.85f)), turn: turn);
        }
    }

    /// <summary>Smoke or steam that rises and leans with the wind.</summary>
    public static void Plume(this Brush b, float x, float y, float height, float width, Tones tones, float lean = .3f) =>
        b.Stamp(x, height, () =>
        {
            for (int i = 0; i < 26; i++)
            {
                // Puffs grow from .3 to 1.4 of the width, before the random factor, and drift with
                // the square of t: at height 200 and lean .3 that is 15 halfway up and 60 at the
                // top.
                float t = i / 25f, r = width * (.3f + t * 1.1f) * b.Between(.8f, 1.15f), px = x + lean * height * t * t
                    + b.Between(-.3f, .3f) * r;
                float py = y - height * t;
                b.Oval(px, py, r, r * .85f, tones.Dark.A(.55f * (1 - t * .7f)), r * .12f);
                b.Oval(px - r * .2f, py - r * .2f, r * .7f, r * .6f, tones.At(t * .6f).A(.5f * (1 - t * .7f)), r * .2f);
            }
        });
}
