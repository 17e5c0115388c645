/*
 * Draws built things as extension methods on the brush, with y as the ground line for those that
 * stand and lower values higher up. Each one layers its parts from back to front, so the order of
 * calls inside a method decides what hides joints and rough ends. House calls Masonry for its door
 * and Flowerbox for its windows by day; Fence and Palisade set out rows of Post, and Banner
 * borrows the drop outline from Water. Planks covers the ground in two parts, the second below the
 * usual view through Aside.
 */
namespace Quellmoor.Scenes;

/// <summary>Houses, carpentry and other things that people put up.</summary>
public static class Timber
{
    /// <summary>The colours of a house. Window: the light inside, or null by day.</summary>
    public sealed record HouseColours(Tones Plaster, Tones Beams, Tones Roof, string? Window)
    {
        /// <summary>Named after their roofs.</summary>
        public static readonly HouseColours Red = new("fff8e4 f4dcb8 d0a898", "a86c50 6c4040", "ff9070 d8505c 8c3058", null),
            Blue = new("fff0e0 ecc8b0 b88c94", "a86c50 6c4040", "74b8e8 3c78c0 2c4884", null),
            Gold = new("f8fff0 d4e4c4 98b09c", "a86c50 6c4040", "ffc45c e08c3c 98503c", null);
    }

    /// <summary>A timber-framed house with its gable to the viewer.</summary>
    public static void House(this Brush b, float x, float y, float width, float height, HouseColours c) => b.Stamp(x, width, () =>
    {
        // For width 200, height 300 and y 700, the eaves lie at 526, the ridge at 400 and a beam
        // is 9 thick; floor below comes to 610.
        float left = x - width / 2, right = x + width / 2, eaves = y - height * .58f, top = y - height, beam = width * .045f;
        float floor = y - height * .30f;
        // The chimney comes first so that the wall and the roof cover its lower part.
        b.Box(right - width * .3f, top + height * .04f, right - width * .17f, eaves, Ink.Across(right - width * .3f, right - width * .17f,
            c.Beams.Colours));
        b.Box(left, eaves, right, y, Ink.Across(left, right, c.Plaster.Colours));
        // The gable takes the same ink over the same span as the wall, so the joint at the eaves
        // does not show.
        b.Facet(Ink.Across(left, right, c.Plaster.Colours), new(left, eaves), new(x, top), new(right, eaves));
        // The stone foot is the plaster mixed towards grey, so it follows the house's own palette.
        b.Box(left, y - height * .08f, right, y, Ink.Across(left, right, Mix(c.Plaster.Middle, Hex("6a6478"), .7f),
            Mix(c.Plaster.Dark, Hex("3a3450"), .7f)));
        // A dark line with a narrower light one shifted up and left leaves a shaded edge at the
        // lower right.
        void Beam(float x0, float y0, float x1, float y1)
        {
            b.Line(x0, y0, x1, y1, c.Beams.Dark, beam);
            b.Line(x0 - 1, y0 - 1, x1 - 1, y1 - 1, c.Beams.Light, beam * .55f);
        }
        // The posts stand half a beam inside the wall, which puts their outer edge flush with it.
        Beam(left + beam / 2, y - beam, left + beam / 2, eaves);
        Beam(right - beam / 2, y - beam, right - beam / 2, eaves);
        Beam(left, floor, right, floor);
        Beam(left, eaves, right, eaves);
        Beam(left + beam, eaves, left + width * .22f, floor);
        Beam(right - beam, eaves, right - width * .22f, floor);
        Beam(x, top + height * .12f, x, eaves);
        // The side studs begin at .24 of the height because the roof's lower edge has come down to
        // about .23 there; the middle one can start higher.
        Beam(x - width * .2f, top + height * .24f, x - width * .2f, eaves);
        Beam(x + width * .2f, top + height * .24f, x + width * .2f, eaves);
        foreach (float wx in new[] { x - width * .13f, x + width * .13f })
            Pane(wx, eaves + height * .06f, width * .15f, height * .16f);
        Pane(x + width * .24f, floor + height * .06f, width * .2f, height * .13f);
        // door
        using var door = Masonry.Arched(x - width * .18f, y - height * .18f, width * .22f, height * .18f);
        // The outline goes first and the fill then covers its inner half, leaving a frame of half
        // a beam around the door.
        b.Line(door, c.Beams.Dark, beam);
        b.Shape(door, Ink.Across(x - width * .3f, x - width * .06f, c.Beams.Colours));
        b.Oval(x - width * .12f, y - height * .1f, 3, 3, Hex("ffd36a"));
        // roof: two slopes of shingles that overhang the wall
        float thick = height * .075f, over = width * .09f;
        // One pass for each slope; side mirrors x. Both take their ink from the wall's full span,
        // so the shades run on across the ridge.
        foreach (int side in new[] { -1, 1 })
        {
            // The eave ends .09 of the width outside the wall and .06 of the height below the
            // wall's top: at width 200 it is 118 from the middle, the wall 100.
            float ex = x + side * (width / 2 + over), ey = eaves + height * .06f;
            b.Facet(Ink.Across(left, right, c.Roof.Colours), new(x, top - thick), new(ex, ey - thick * .4f),
                new(ex - side * 2, ey + thick * .7f), new(x, top + thick));
            // Joins points at the same fraction t of the slope's upper and lower edges, which
            // gives 11 upright lines from .06 to .96.
            for (float t = .06f; t < 1; t += .09f)
                b.Line(x + (ex - x) * t, top - thick + (ey - thick * .4f - top + thick) * t, x + (ex - x) * t, top + thick
                    + (ey + thick * .7f - top - thick) * t,
                    c.Roof.Dark.A(.5f), 2.2f);
            // The left slope's edge is much brighter, as the light falls from that side.
            b.Line(x, top - thick + 1, ex, ey - thick * .4f + 1, Mix(c.Roof.Light, SKColors.White, .25f).A(side < 0 ? .8f : .25f), 2.6f);
        }

        // Here px is the middle of the window and py its top. The glow lies under the frame, the
        // frame stands out 4 around the glass, and the bars come over the glass.
        void Pane(float px, float py, float w, float h)
        {
            if (c.Window is { } light)
                b.Glow(px, py + h / 2, w * 1.9f, Hex(light).A(.45f));
            b.Box(px - w / 2 - 4, py - 4, px + w / 2 + 4, py + h + 4, c.Beams.Dark, 2);
            b.Box(px - w / 2, py, px + w / 2, py + h, c.Window is { } glow ? Ink.Down(py, py + h, Mix(Hex(glow), SKColors.White, .4f),
                Hex(glow))
                : Ink.Slant(px - w, py, px + w, py + h, Hex("9adcf0"), Hex("4a7ab0")));
            b.Line(px, py, px, py + h, c.Beams.Dark, 3);
            b.Line(px - w / 2, py + h / 2, px + w / 2, py + h / 2, c.Beams.Dark, 3);
            // A null Window means day: blue glass, no glow, and flowers below the sill.
            if (c.Window is null)
                b.Flowerbox(px, py + h + 5, w);
        }
    });

    /// <summary>A floor of boards that run away from the viewer.</summary>
    public static void Planks(this Brush b, Tones wood, int boards = 30)
    {
        // This dark ground shows through the narrow gaps left between the boards.
        b.Box(0, Scene.Floor, b.Width, b.Foot, wood.Dark);
        float width = b.Width / (float)boards, middle = b.Width / 2f;
        for (int i = 0; i < boards; i++)
        {
            float x = i * width, lean = 26;
            var colour = wood.At(b.Between(.18f, .55f));
            b.Stamp(x, width * 2, () =>
            {
                // The far end is shifted 26 to the right, so all boards slant the same way. The
                // last colour has to match far in GoOn, where the board is carried on.
                b.Facet(Ink.Down(Scene.Floor, b.Height, Mix(colour, wood.Light, .3f), colour, Mix(colour, wood.Dark, .55f)),
                    new(x + 2 + lean, Scene.Floor), new(x + width - 1 + lean, Scene.Floor), new(x + width - 2, b.Height),
                        new(x + 2, b.Height));
                b.Line(x + 4 + lean, Scene.Floor + 2, x + 5, b.Height, wood.Light.A(.35f), 2);
                for (int k = 0; k < 4; k++)
                {
                    float gx = x + b.Between(.2f, .8f) * width, gy = b.Between(Scene.Floor + 10, b.Height - 60),
                        length = b.Between(30, 110);
                    b.Line(gx + lean * .6f, gy, gx + lean * .6f - length * .08f, gy + length, wood.Dark.A(.3f), 2);
                }
                // Slip follows the slant at the height of the joint: 26 at Scene.Floor, 13 halfway
                // and 0 at Height. Without it the joint and its nails would stray off the board.
                float joint = b.Between(Scene.Floor + 40, b.Height - 30),
                    slip = lean * (1 - (joint - Scene.Floor) / (b.Height - Scene.Floor));
                b.Line(x + 3 + slip, joint, x + width - 3 + slip, joint, wood.Dark, 3);
                foreach (float dx in new[] { .25f, .75f })
                    b.Oval(x + dx * width + slip, joint - 8, 2.4f, 2, wood.Dark);
                b.Aside(() => GoOn(x, colour));
            });
        }

        void GoOn(float x, SKColor colour)
        {   // towards the viewer, beyond the usual view
            // Carries the slant on at the same slope, so the 26 must stay equal to lean above. If
            // the strip below is as deep as the floor above, the near end slides 26 to the left.
            float slide = 26f * (b.Foot - b.Height) / (b.Height - Scene.Floor);
            SKColor far = Mix(colour, wood.Dark, .55f), near = Mix(colour, wood.Dark, .82f);
            b.Facet(Ink.Down(b.Height, b.Foot, far, near), new(x + 2, b.Height), new(x + width - 2, b.Height), new(x + width - 2 - slide, b.Foot),
                new(x + 2 - slide, b.Foot));
            b.Line(x + 5, b.Height, x + 6 - slide, b.Foot, wood.Light.A(.16f), 2);
            // The two ranges keep the joints at least 40 apart. They need Foot to lie more than
            // 240 below Height.
            foreach (float y in new[] { b.Between(b.Height + 30, b.Height + 200), b.Between(b.Height + 240, b.Foot) })
            {
                float slip = slide * (y - b.Height) / (b.Foot - b.Height);
                b.Line(x + 3 - slip, y, x + width - 3 - slip, y, wood.Dark, 3);
                foreach (float dx in new[] { .25f, .75f })
                    b.Oval(x + dx * width - slip, y - 9, 2.8f, 2.4f, wood.Dark);
                b.Line(x + width * .5f - slip, y + 26, x + width * .46f - slip, y + 110, wood.Dark.A(.35f), 2.4f);
            }
        }
    }

    /// <summary>Posts with two rails along the whole layer.</summary>
    public static void Fence(this Brush b, float y, float height, float step, Tones wood)
    {
        int posts = (int)MathF.Round(b.Width / step);
        // The step is stretched or shrunk until a whole number fits: a layer of 1000 with step 130
        // gets 8 posts, 125 apart. A step over twice the layer's width gives 0 posts, and both
        // loops then draw nothing.
        step = b.Width / (float)posts;
        foreach (float rail in new[] { .45f, .8f })
            for (int i = 0; i < posts; i++)
            {
                // Only the right end of a piece sags, by up to 4 either way, and the next piece
                // starts level again; the posts painted afterwards cover these small jumps.
                float x = i * step, sag = b.Between(-4, 4);
                b.Stamp(x + step / 2, step, () =>
                {
                    b.Line(x, y - height * rail, x + step, y - height * rail + sag, wood.Dark, height * .12f);
                    b.Line(x, y - height * rail - 2, x + step, y - height * rail + sag - 2, wood.Light, height * .06f);
                });
            }
        for (int i = 0; i < posts; i++)
            b.Post(i * step, y, height * b.Between(.95f, 1.1f), height * .13f, wood);
    }

    public static void Post(this Brush b, float x, float y, float height, float width, Tones wood, bool pointed = false) =>
        b.Stamp(x, width * 2, () =>
        {
            // The shoulders of a pointed post lie one width below its tip: at height 100 and width
            // 20 they are 80 above the ground. Keep the height greater than the width.
            SKPoint[] head = pointed ? [new(x - width / 2, y - height + width), new(x, y - height), new(x + width / 2, y - height + width)]
                : [new(x - width / 2, y - height), new(x + width / 2, y - height)];
            b.Facet(Ink.Across(x - width / 2, x + width / 2, wood.Colours), [new(x - width / 2, y), .. head, new(x + width / 2, y)]);
            for (int i = 0; i < 3; i++)
            {
                float gx = x + b.Between(-.3f, .3f) * width, gy = y - b.Between(.1f, .8f) * height;
                b.Line(gx, gy, gx, gy + height * .12f, wood.Dark.A(.5f), MathF.Max(1, width * .06f));
            }
        });

    /// <summary>A wall of pointed stakes along the whole layer.</summary>
    public static void Palisade(this Brush b, float y, float height, float width, Tones wood)
    {
        int stakes = (int)(b.Width / width);
        // Rounding the count down can only widen the stakes: 1000 / 30 gives 33 stakes of about
        // 30.3. The 1.06 below makes neighbours overlap, so no light shows between them.
        width = b.Width / (float)stakes;
        for (int i = 0; i < stakes; i++)
            b.Post(i * width, y, height * b.Between(.92f, 1.06f), width * 1.06f, wood, pointed: true);
        // The rails come after the stakes and bind them, each .06 of the height thick.
        foreach (float rail in new[] { .3f, .72f })
            b.Box(0, y - height * rail - height * .03f, b.Width, y - height * rail + height * .03f,
                Ink.Down(y - height * (rail + .03f), y - height * (rail - .03f), wood.Colours));
    }

    public static void Crate(this Brush b, float x, float y, float size, Tones wood) => b.Stamp(x, size, () =>
    {
        float left = x - size / 2, top = y - size, edge = size * .13f;
        b.Box(left, top, left + size, y, Ink.Across(left, left + size, wood.Colours), 3);
        // Three lines split the face into four boards. They and the brace end at the inner edge of
        // the frame, which is painted over them to hide their ends.
        for (int i = 1; i < 4; i++)
            b.Line(left + edge, top + i * size / 4, left + size - edge, top + i * size / 4, wood.Dark.A(.6f), 2);
        b.Line(left + edge, top + edge, left + size - edge, y - edge, wood.Light, edge);
        foreach (var (x0, y0, x1, y1) in new[] { (left, top, left + size, top + edge), (left, y - edge, left + size, y),
            (left, top, left + edge, y),
            (left + size - edge, top, left + size, y) })
            b.Box(x0, y0, x1, y1, Ink.Slant(left, top, left + size, y, wood.Light, wood.Middle), 2);
        b.Line(left + edge, top + edge, left + size - edge, top + edge, wood.Dark, 2);
    });

    public static void Barrel(this Brush b, float x, float y, float size, Tones wood) => b.At(x, y, 60, () =>
    {
        // Drawn 100 high with its foot at the origin and scaled by size / 100, so size is the
        // barrel's height; the belly is then .8 of it wide.
        b.Shape("-32,0! -40,-50 -32,-100! 32,-100! 40,-50 32,0!", Ink.Across(-40, 40, wood.Colours));
        // The staves bulge by 1.25, the same ratio as the outline's 40 to 32, so they follow its
        // curve.
        foreach (float i in new[] { -18f, -2, 14 })
            b.Line(Shapes.Smooth($"{i},-2 {i * 1.25f},-50 {i},-98", closed: false), wood.Dark.A(.6f), 2);
        foreach (float hoop in new[] { -84f, -18 })
            b.Box(-38, hoop, 38, hoop + 9, Ink.Across(-38, 38, Hex("c8c4d8"), Hex("6a6484"), Hex("38324e")), 3);
        // The lid comes last and its ellipse covers the flat upper edge of the body.
        b.Oval(0, -100, 32, 7, Ink.Down(-107, -93, wood.Dark, wood.Middle));
    }, size / 100);

    /// <summary>A cloth that hangs from a pole or a wall.</summary>
    public static void Banner(this Brush b, float x, float y, float width, float length, Tones cloth, string emblem = "ffd08a") =>
        b.At(x, y, width, () =>
        {
            b.Line(-width * .6f, 0, width * .6f, 0, Hex("5a4054"), width * .09f);
            float w = width / 2;
            using var shape = Shapes.Smooth("-100,0! 100,0! 94,50 100,86! 0,100! -100,86! -94,50");
            // Stretches a pattern 200 wide and 100 long to the cloth's size. Scaling the path
            // instead of the brush keeps the border's thickness even. At length 220 the sides end
            // at about 189 and the tip at 220.
            shape.Transform(SKMatrix.CreateScale(w / 100, length / 100));
            b.Shape(shape, Ink.Slant(-w, 0, w, length, cloth.Colours));
            // The clip trims the folds and cuts away the outer half of the border, so .045 of the
            // width remains inside the cloth.
            b.Clip(shape, () =>
            {
                foreach (float f in new[] { -.55f, .1f, .6f })
                    b.Shape(Shapes.Lens(f * w, 0, f * w + w * .12f, length * .5f, f * w, length, w * .12f), cloth.Dark.A(.4f));
                b.Line(shape, emblem, width * .09f);
            });
            // The outline is 20 wide, so a scale of width / 48 makes the emblem about .42 of the
            // cloth's width.
            b.Local(0, length * .44f, () =>
            {
                using var drop = Water.DropShape();
                b.Line(drop, emblem, 3.4f);
            }, width / 48);
        });

    /// <summary>Little flags on a rope between two points.</summary>
    public static void Bunting(this Brush b, float x0, float y0, float x1, float y1, float sag, Tones colours) =>
        b.Stamp((x0 + x1) / 2, MathF.Abs(x1 - x0), () =>
        {
            // A straight line plus a parabola: the rope hangs by the full sag at t = .5, by three
            // quarters of it at .25, and meets both end points.
            SKPoint At(float t) => new(x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 4 * sag * t * (1 - t));
            // About one flag per 34 of distance. Ends closer than 34 give 0, and then no rope is
            // drawn either, since the loop draws both.
            int flags = (int)(MathF.Abs(x1 - x0) / 34);
            for (int i = 0; i < flags; i++)
            {
                SKPoint a = At((i + .12f) / flags), c = At((i + .88f) / flags);
                var colour = colours.Colours[i % colours.Colours.Length];
                b.Facet(Ink.Down(a.Y, a.Y + 34, colour, Mix(colour, Hex("40204a"), .25f)), a, c, new((a.X + c.X) / 2, (a.Y + c.Y) / 2 + 32));
                // The rope is made of straight pieces, one per flag, each drawn over the upper
                // edge of its flag.
                b.Line(At(i / (float)flags).X, At(i / (float)flags).Y, At((i + 1f) / flags).X, At((i + 1f) / flags).Y, Hex("5a4054"), 3);
            }
        });

    private static void Flowerbox(this Brush b, float x, float y, float width)
    {
        b.Box(x - width * .6f, y, x + width * .6f, y + 8, Hex("8a5238"), 2);
        // Dx is a fraction of the width while the plants keep their size, so a wider box spaces
        // them out instead of holding more.
        for (float dx = -.5f; dx <= .5f; dx += .2f)
        {
            b.Oval(x + dx * width, y - 1, 6, 5, Hex("4c9a4a"));
            b.Oval(x + dx * width + 2, y - 4, 3.6f, 3.6f, b.Chance(.5f) ? Hex("ff7a9a") : Hex("ffd84a"));
        }
    }
}
