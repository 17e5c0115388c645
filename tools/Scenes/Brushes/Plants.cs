/*
 * Draws trees, bushes, grasses, flowers and other plants on a Brush from many small shapes with
 * random variation. Clump is the base for leaves: Tree sets it around a Trunk, Bush groups five,
 * and Hedge repeats Bush along the layer, as Lawn repeats Grass. Palm and Vine share Curve for
 * their ribs and stems, as do the branches of Tree. BareTree differs in that it collects all its
 * limbs first and paints them afterwards. Plants are mostly placed by the point where they meet
 * the ground and grow towards smaller y.
 */
namespace Quellmoor.Scenes;

/// <summary>Everything that grows. Tones of leaves run from the lit tips to the dark inside.</summary>
public static class Plants
{
    /// <summary>A clump of leaves: dark dabs below, lighter and fewer ones towards the light at the upper left.</summary>
    public static void Clump(this Brush b, float x, float y, float r, Tones leaves, float dab, float squash = .82f)
    {
        int layers = leaves.Colours.Length;
        // A solid base, so that gaps between the dabs show dark leaves and not the background.
        b.Oval(x, y, r * .9f, r * .9f * squash, leaves.Dark);
        for (int layer = 0; layer < layers; layer++)
        {
            // Here k goes from 0 for the darkest layer to 1 for the lightest, while the reach
            // shrinks to .48 r and the centre moves up and left. The Max keeps a single colour
            // from dividing 0 by 0.
            float k = layer / (float)Math.Max(1, layers - 1), reach = r * (1 - .52f * k);
            float cx = x - r * .30f * k, cy = y - r * .42f * k;
            // The number follows the area covered in dabs, so halving dab costs about four times
            // the drawing. With three colours, r 100 and dab 10, the layers get 343, 82 and 26
            // dabs; the 3 added keeps tiny clumps from being empty.
            int dabs = (int)(reach * reach / (dab * dab) * (layer == 0 ? 3.4f : 1.9f - k * .9f)) + 3;
            for (int i = 0; i < dabs; i++)
            {
                // The square root spreads dabs evenly over the disc instead of crowding the
                // middle. The first layer starts at .5, about .71 of the reach, because the base
                // oval already fills the centre.
                float angle = b.Between(0, MathF.Tau), away = MathF.Sqrt(b.Between(layer == 0 ? .5f : 0, 1)) * reach;
                float size = dab * b.Between(.6f, 1.25f);
                // Colours are stored light first, so the index runs backwards to paint the dark
                // ones first.
                var colour = b.Vary(leaves.Colours[layers - 1 - layer], .05f);
                b.Local(cx + MathF.Cos(angle) * away, cy + MathF.Sin(angle) * away * squash, () => b.Oval(0, 0, size, size * .52f, colour),
                    turn: b.Between(-60, 30));
            }
        }
    }

    /// <summary>
    /// The two widths are measured differently: footWidth is roughly half the spread at the ground,
    /// topWidth the full width at the top. With 29 and 18, the foot is about 57 wide and the top
    /// 18. The top is shifted sideways by lean.
    /// </summary>
    public static void Trunk(this Brush b, float x, float foot, float top, float footWidth, float topWidth, float lean, Tones bark)
    {
        float middle = (foot + top) / 2;
        using var path = new SKPath();
        path.MoveTo(x - footWidth * .95f, foot);
        path.CubicTo(x - footWidth * .45f, foot - 40, x - topWidth * .6f + lean * .4f, middle, x - topWidth / 2 + lean, top);
        path.LineTo(x + topWidth / 2 + lean, top);
        path.CubicTo(x + topWidth * .7f + lean * .4f, middle, x + footWidth * .5f, foot - 40, x + footWidth, foot);
        path.QuadTo(x, foot + 12, x - footWidth * .95f, foot);
        path.Close();
        float centre = x + lean * .42f;
        b.Shape(path, Ink.Across(centre - footWidth * .55f, centre + footWidth * .6f, bark.Colours));
        b.Clip(path, () =>
        {
            for (int i = 0; i < 16; i++)
            {
                // Strokes may start up to 60 above the foot and be 80 long, so some run past the
                // ground; the clip cuts them off.
                float px = x + b.Between(-footWidth, footWidth) * .5f, py = b.Between(top, foot - 60), length = b.Between(24, 80);
                // The sideways shift at a height, 0 at the foot and the full lean at the top, so
                // the bark lines tilt with the trunk.
                float Lean(float y) => (foot - y) / (foot - top) * lean;
                b.Line(px + Lean(py), py, px + Lean(py + length), py + length, (i % 3 == 0 ? bark.Light : bark.Dark).A(.5f),
                    b.Between(1.5f, 4));
            }
        });
    }

    public static void Tree(this Brush b, float x, float y, float height, float spread, Tones leaves, Tones bark, float dab,
        int clumps = 13) =>
        b.Stamp(x, spread * 1.7f, () =>
        {
            // The trunk ends at the fork, .62 of the height up, while the crown is centred at .80,
            // so the leaves hide the end of the trunk.
            float lean = b.Between(-.06f, .06f) * height, forkX = x + lean, forkY = y - height * .62f, crownY = y - height * .80f;
            b.Trunk(x, y, forkY, height * .058f, height * .036f, lean, bark);
            var crown = new List<SKPoint3>();
            for (int i = 0; i < clumps; i++)
            {   // spread evenly like the seeds of a sunflower
                // A turn of 2.4 radians is close to the golden angle, and the root gives each
                // clump an equal share of area. With 13 clumps, away runs from about .15 to .97,
                // and outer clumps are made a little smaller.
                float angle = i * 2.4f + .5f, away = MathF.Sqrt((i + .3f) / clumps);
                crown.Add(new(forkX + MathF.Cos(angle) * away * spread * 1.12f, crownY + MathF.Sin(angle) * away * spread * .72f,
                    spread * b.Between(.27f, .42f) * (1.08f - away * .25f)));
            }
            // Two clumps in three get a branch. Branches are drawn before the leaves, so only
            // pieces of them show through.
            foreach (var c in crown.Where((_, i) => i % 3 != 1))
                b.Line(Curve(forkX, forkY + height * .05f, forkX + (c.X - forkX) * .25f, forkY - height * .05f, c.X, c.Y),
                    bark.At(c.X > forkX ? .75f : .45f), height * .014f);
            // The lowest clumps come first, so each higher one overlaps those beneath it.
            foreach (var c in crown.OrderByDescending(c => c.Y))
                b.Clump(c.X, c.Y, c.Z, leaves, dab);
        });

    public static void Bush(this Brush b, float x, float y, float r, Tones leaves, float dab) => b.Stamp(x, r * 2.2f, () =>
    {
        // The two sides come first, then the large middle, and last two low clumps in front that
        // cover its base.
        foreach (var (dx, dy, size) in new[] { (-.75f, .1f, .62f), (.8f, .12f, .6f), (.05f, -.25f, .85f), (-.4f, .3f, .55f),
            (.45f, .32f, .55f) })
            b.Clump(x + dx * r, y + dy * r, r * size, leaves, dab);
    });

    /// <summary>A row of bushes along the whole layer: hides where trees and hills meet the ground.</summary>
    public static void Hedge(this Brush b, float y, float step, float size, Tones leaves, float dab)
    {
        // Stops half a step before the right edge, so no bush is squeezed in there. The step must
        // be above 0, or the loop never ends.
        for (float x = 0; x < b.Width - step / 2; x += step)
            b.Bush(x, y + b.Between(-8, 10), size * b.Between(.75f, 1.25f), leaves, dab);
    }

    public static void Pine(this Brush b, float x, float y, float height, Tones needles, Tones? snow = null) =>
        b.Stamp(x, height * .4f, () =>
        {
            b.Box(x - height * .02f, y - height * .14f, x + height * .02f, y, Hex("4a3a4c"));
            const int Skirts = 6;
            for (int i = 0; i < Skirts; i++)
            {
                // Skirts are stacked from the ground up, each covering the top of the one below.
                // For a height of 100, the first spans 10 to 40 above y and the last 76 to 100, so
                // the tip lies exactly at the given height.
                float t = i / (Skirts - 1f), foot = y - height * (.10f + t * .66f), top = foot - height * (.30f - t * .06f);
                float half = height * (.23f - t * .155f) * b.Between(.92f, 1.08f);
                var hem = new List<SKPoint>();
                const int Tips = 9;
                for (int k = 0; k <= Tips; k++)
                {
                    float u = k / (float)Tips * 2 - 1;
                    // Across the hem u goes from -1 to 1: the squared term lets the middle hang
                    // lower, which makes the skirt look round, and every second point drops
                    // further to form the tips.
                    hem.Add(new(x + u * half, foot + (1 - u * u) * height * .03f + (k % 2 == 0 ? height * .022f : 0) + b.Between(-2, 2)));
                }
                b.Facet(Ink.Across(x - half, x + half, needles.Light, needles.Middle, needles.Dark), [new(x, top), .. hem]);
                // Snow is painted inside the loop, so the next skirt covers the upper part of this
                // one's snow.
                if (snow is not { } white)
                    continue;
                // snow lies on the upper side and thins out to the right, away from the light
                var drift = hem.Select((p, k) => new SKPoint(x + (p.X - x) * .93f, top + (p.Y - top) * (k % 2 == 0 ? .62f : .84f)));
                b.Facet(Ink.Across(x - half, x + half, white.Light, white.Middle, white.Dark), [new(x, top - 1), .. drift]);
            }
        });

    /// <summary>A bare, twisted tree. Its branches are drawn together, layer by layer, so that no joints show.</summary>
    public static void BareTree(this Brush b, float x, float y, float height, Tones bark, Tones? moss = null) => b.Stamp(x, height, () =>
    {
        // Branch fills these three lists, so it has to run before the painting loops below.
        var limbs = new List<SKPath>();
        var lights = new List<SKPath>();
        var tufts = new List<SKPoint>();
        // The roots are drawn for a tree 100 high at the origin, then scaled and moved to the foot
        // of this one.
        var roots = Shapes.Smooth("-12,0! -5,-5 -3,-14! 5,-14! 6,-5 14,0!");
        roots.Transform(SKMatrix.CreateScaleTranslation(height / 100, height / 100, x, y + 4));
        limbs.Add(roots);
        // An angle of -90 points straight up, as y grows downwards. Depth 4 gives 1, 3, 9, 18 and
        // 36 branches, 67 in all; one more level would add many more shapes.
        Branch(x, y - height * .02f, -90 + b.Between(-10, 10), height * .36f, height * .1f, 4);
        // All outlines come before any fill, so where limbs overlap the fills cover the lines
        // between them and only the outer edge of the tree stays dark.
        foreach (var limb in limbs)
            b.Line(limb, bark.Dark, height * .007f);
        foreach (var limb in limbs)
            b.Shape(limb, Mix(bark.Middle, bark.Dark, .25f));
        foreach (var light in lights)
            b.Shape(light, Mix(bark.Middle, bark.Light, .6f));
        if (moss is not { } tones)
            return;
        foreach (var p in tufts)
        {
            float drop = height * b.Between(.05f, .17f);
            b.Shape(Shapes.Lens(p.X, p.Y, p.X + 6, p.Y + drop * .5f, p.X + 2, p.Y + drop, 6), tones.At(b.Between(0, 1)).A(.9f));
        }

        void Branch(float px, float py, float angle, float length, float width, int depth)
        {
            float end = angle + b.Between(-26, 26), a = angle * MathF.PI / 180, e = end * MathF.PI / 180;
            SKPoint bend = new(px + MathF.Cos(a) * length * .55f, py + MathF.Sin(a) * length * .55f);
            SKPoint tip = new(bend.X + MathF.Cos(e) * length * .5f, bend.Y + MathF.Sin(e) * length * .5f);
            // The normal is half the width long. A tip narrows to .62, the same factor by which
            // the next branches are thinner, so parent and child fit together; the last ones
            // narrow to .15, nearly a point.
            float nx = -MathF.Sin(a) * width / 2, ny = MathF.Cos(a) * width / 2, taper = depth == 0 ? .15f : .62f;
            var shape = new SKPath();
            shape.MoveTo(px - nx, py - ny);
            shape.QuadTo(bend.X - nx * .8f, bend.Y - ny * .8f, tip.X - nx * taper, tip.Y - ny * taper);
            shape.LineTo(tip.X + nx * taper, tip.Y + ny * taper);
            shape.QuadTo(bend.X + nx * .8f, bend.Y + ny * .8f, px + nx, py + ny);
            shape.Close();
            limbs.Add(shape);
            float side = width * .22f;
            // Thin branches get no highlight. For a height of 300, the widths are 30, 18.6, 11.5,
            // 7.1 and 4.4, so only the last level goes without.
            if (width > 5)
                lights.Add(Shapes.Lens(px - side, py - side / 2, bend.X - side, bend.Y - side / 2, tip.X - side / 2, tip.Y, width * .3f));
            // Moss hangs from the outer three levels only, and not from the first fifth of a
            // branch.
            if (depth < 3)
                for (int i = 0; i < 3; i++)
                    tufts.Add(new(px + (tip.X - px) * b.Between(.2f, 1), py + (tip.Y - py) * b.Between(.2f, 1)));
            if (depth == 0)
                return;
            // The forks are centred on the parent's end direction: three take -1, 0 and 1 times
            // the spread, two take -.5 and .5.
            int forks = depth > 2 ? 3 : 2;
            for (int i = 0; i < forks; i++)
                Branch(tip.X, tip.Y, end + (i - (forks - 1) / 2f) * b.Between(44, 62), length * b.Between(.62f, .8f), width * .62f,
                    depth - 1);
        }
    });

    public static void Palm(this Brush b, float x, float y, float height, Tones leaves, Tones bark) => b.Stamp(x, height * .7f, () =>
    {
        float lean = b.Between(-.16f, .16f) * height, topX = x + lean, topY = y - height;
        for (int i = 0; i < 15; i++)
        {   // rings of the trunk, each a little above the last
            // Squaring t keeps the lower trunk upright and bends the upper part. Rings are .08 of
            // the height tall but only a fourteenth, about .071, apart, so they overlap without
            // gaps.
            float t = i / 14f, px = x + lean * t * t, py = y - height * t, w = height * (.04f - t * .014f);
            b.Facet(Ink.Across(px - w, px + w, bark.Colours), new(px - w, py), new(px + w, py), new(px + w * .8f, py - height * .08f),
                new(px - w * .8f, py - height * .08f));
        }
        for (int i = 0; i < 9; i++)
        {
            // Nine leaves fan out from 198 to 342 degrees, with 270 pointing straight up.
            float angle = 198 + i * 18 + b.Between(-6, 6), a = angle * MathF.PI / 180, length = height * b.Between(.4f, .5f);
            // The cosine term makes sideways leaves droop: at 198 degrees the tip ends about .17
            // of the length below the crown, while at 270 it stands half the length above it.
            float ex = topX + MathF.Cos(a) * length, ey = topY + MathF.Sin(a) * length * .5f + length * .34f * MathF.Abs(MathF.Cos(a));
            float mx = topX + MathF.Cos(a) * length * .6f, my = topY + MathF.Sin(a) * length * .75f - length * .08f;
            b.Shape(Shapes.Lens(topX, topY, mx, my, ex, ey, height * .07f), leaves.At(i % 3 / 2f));
            b.Line(Curve(topX, topY, mx, my, ex, ey), leaves.Light.A(.6f), 2.5f);
            for (float t = .3f; t < 1; t += .1f)
            {   // notches between the leaflets
                // The point at t on the same quadratic curve as the rib just drawn, so every notch
                // starts on the rib. If the control point changes, both must use the new one.
                float u = 1 - t, qx = u * u * topX + 2 * u * t * mx + t * t * ex, qy = u * u * topY + 2 * u * t * my + t * t * ey;
                b.Line(qx, qy, qx + MathF.Cos(a) * 8, qy + height * .05f * u + 8, leaves.Dark.A(.55f), 2.4f);
            }
        }
        // Painted last, to cover the place where all the leaves meet.
        foreach (var (dx, dy) in new[] { (-8f, 4f), (7, 6), (0, 12) })
            b.Oval(topX + dx, topY + dy, 9, 10, Ink.Down(topY, topY + 20, bark.Middle, bark.Dark));
    });

    public static void Grass(this Brush b, float x, float y, float height, int blades, Tones tones, float spread) =>
        b.Stamp(x, spread + height, () =>
        {
            for (int i = 0; i < blades; i++)
            {
                float px = x + b.Between(-spread, spread), h = height * b.Between(.5f, 1.1f), lean = b.Between(-.5f, .6f) * h;
                // Each blade is at least 2 wide on either side of its root, so that short grass
                // stays visible.
                float w = MathF.Max(2, h * .07f);
                using var path = new SKPath();
                path.MoveTo(px - w, y);
                path.QuadTo(px + lean * .2f - w * .5f, y - h * .6f, px + lean, y - h);
                path.QuadTo(px + lean * .2f + w, y - h * .55f, px + w, y);
                path.Close();
                b.Shape(path, Ink.Down(y - h, y, b.Vary(tones.At(b.Between(0, .5f)), .06f), tones.Dark));
            }
        });

    /// <summary>Grass along the whole layer.</summary>
    public static void Lawn(this Brush b, float y, float step, float height, Tones tones, float jitter = 6)
    {
        // The step is also passed as the spread, so each tuft reaches as far as its neighbours'
        // roots and the lawn has no bare gaps.
        for (float x = 0; x < b.Width; x += step)
            b.Grass(x, y + b.Between(-jitter, jitter), height * b.Between(.6f, 1.2f), 6, tones, step);
    }

    public static void Reeds(this Brush b, float x, float y, float height, Tones tones) => b.Stamp(x, height, () =>
    {
        b.Grass(x, y, height * .75f, 9, tones, height * .2f);
        for (int i = 0; i < 3; i++)
        {
            float px = x + (i - 1) * height * .12f + b.Between(-6, 6), h = height * b.Between(.75f, 1.1f), top = y - h, r = height * .026f
                + 1.5f;
            b.Line(px, y, px + h * .04f, top, tones.Dark, MathF.Max(2, height * .014f));
            // The head is centred on the leaning end of the stem, through the same h * .04, and
            // covers it from 2 r above to 5 r below.
            b.Box(px + h * .04f - r, top - r * 2, px + h * .04f + r, top + r * 5,
                Ink.Across(px - r, px + r + h * .04f, Hex("b07a50"), Hex("5a3838"), Hex("38243c")), r);
        }
    });

    public static void Flower(this Brush b, float x, float y, float size, SKColor petals, SKColor heart)
    {
        for (int i = 0; i < 5; i++)
        {
            float a = i * MathF.Tau / 5 - .3f;
            // Petals 1 and 2 point downwards at these angles, so they are the ones shaded.
            b.Oval(x + MathF.Cos(a) * size * .7f, y + MathF.Sin(a) * size * .6f, size * .52f, size * .46f,
                Mix(petals, Hex("50205a"), i is 1 or 2 ? .18f : 0));
        }
        b.Oval(x, y, size * .38f, size * .34f, heart);
    }

    /// <summary>Flowers strewn between two heights, larger towards the viewer.</summary>
    public static void Flowers(this Brush b, int count, float top, float bottom, float size, Tones petals)
    {
        var places = Enumerable.Range(0, count).Select(_ => new SKPoint(b.Between(0, b.Width), b.Between(top, bottom)));
        // Sorting by height lets nearer flowers cover farther ones. ToArray settles all the random
        // places before the first flower is drawn.
        foreach (var p in places.OrderBy(p => p.Y).ToArray())
        {
            // Grows from .55 of the size at the top to all of it at the bottom: size 20 gives 15.5
            // halfway, before the random factor. The Max avoids dividing by 0 when both heights
            // are equal.
            float s = size * (.55f + .45f * (p.Y - top) / MathF.Max(1, bottom - top)) * b.Between(.8f, 1.2f);
            // Taking .01 off the length keeps the index in range even at the upper end: with three
            // colours, 2.99 is cut to 2.
            var colour = petals.Colours[(int)b.Between(0, petals.Colours.Length - .01f)];
            b.Stamp(p.X, 40, () => b.Flower(p.X, p.Y, s, colour, Hex("f7a92b")));
        }
    }

    public static void Vine(this Brush b, float x, float y, float length, Tones leaves) => b.Stamp(x, 40, () =>
    {
        float sway = b.Between(-14, 14);
        b.Line(Curve(x, y, x + sway, y + length * .5f, x - sway * .4f, y + length), leaves.Dark, 3.5f);
        // A leaf every 12 units, on alternate sides: 8 counts as 0 and goes left, 20 as 1 and goes
        // right. A vine of 8 or less is only a stem.
        for (float d = 8; d < length; d += 12)
        {
            bool left = (int)(d / 12) % 2 == 0;
            // The sine bows the row of leaves out by about the same amount as the stem, so they
            // stay close to it.
            b.Local(x + sway * .9f * MathF.Sin(d / length * MathF.PI), y + d,
                () => b.Oval(8, 0, 9, 4.2f, left ? leaves.Light : leaves.Middle),
                turn: left ? 145 : 35);
        }
    });

    public static void Mushroom(this Brush b, float x, float y, float size, Tones cap, SKColor? glow = null) => b.At(x, y, size * 3, () =>
    {
        if (glow is { } light)
            b.Glow(0, -size * .7f, size * 2.4f, light.A(.6f));
        // Stem and cap have fixed coordinates, so size reaches them only through the factor size /
        // 60 given to At. The cap follows the stem to hide its upper end.
        b.Shape("-8,0 -6,-30 6,-30 9,0", Ink.Across(-8, 9, Hex("fff4e0"), Hex("b8a0b0")));
        b.Shape("-30,-26! -24,-50 0,-62 24,-50 30,-26! 0,-20", Ink.Slant(-20, -60, 24, -22, cap.Colours));
        foreach (var (dx, dy, r) in new[] { (-12f, -42f, 5f), (4, -50, 4), (14, -36, 4.5f) })
            b.Oval(dx, dy, r, r * .8f, SKColors.White.A(.8f));
    }, size / 60);

    /// <summary>
    /// A quadratic curve as a new path. It bends towards the control point without touching it,
    /// passing halfway between that point and the middle of the two ends.
    /// </summary>
    private static SKPath Curve(float x0, float y0, float cx, float cy, float x1, float y1)
    {
        var path = new SKPath();
        path.MoveTo(x0, y0);
        path.QuadTo(cx, cy, x1, y1);
        return path;
    }
}
