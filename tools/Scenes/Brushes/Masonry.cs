/*
 * Draws stone walls, towers, gates, columns and floors on a Brush. Tower and Arch first build a
 * closed path and hand it to Wall, which shades it and scatters stones inside; Arched gives the
 * pointed outline for both Window and the gate in Arch. LongWall lays its own stones instead,
 * because it shades from top to bottom rather than from left to right. Light comes from the left
 * elsewhere, so tones run from light to dark across a shape. Sizes vary through Between and
 * Chance, and details are painted after the stones they lie on.
 */
namespace Quellmoor.Scenes;

/// <summary>Buildings of stone.</summary>
public static class Masonry
{
    /// <summary>Fills a shape with courses of stones. Not every stone is drawn: the eye adds the rest.</summary>
    public static void Wall(this Brush b, Outline shape, Tones stone, float course, float density = .58f)
    {
        // Stones are laid over the whole bounding box, and the clip below cuts them to the shape,
        // so any outline works. The course must be above 0, or the loops never end.
        var r = shape.Path.Bounds;
        b.Shape(shape, Ink.Across(r.Left, r.Right, Mix(stone.Middle, stone.Light, .35f), stone.Middle, stone.Dark));
        b.Clip(shape, () =>
        {
            int row = 0;
            // A stone is 1.8 courses long and odd rows start .9 course further left, half a stone,
            // so upright joints do not line up. With a course of 27, stones are 48.6 long and odd
            // rows begin 24.3 before the left edge.
            for (float y = r.Top; y < r.Bottom; y += course, row++)
                for (float x = r.Left - row % 2 * course * .9f; x < r.Right; x += course * 1.8f)
                {
                    if (!b.Chance(density))
                        continue;
                    // How far across the wall the stone starts, 0 at the left. Shifted rows begin
                    // left of the edge and give a value below 0, which is why it is clamped where
                    // it is used.
                    float t = (x - r.Left) / r.Width;
                    var colour = Mix(Mix(stone.Light, stone.Middle, .3f), stone.Dark, Math.Clamp(t * .8f + b.Between(-.2f, .25f), 0, 1));
                    b.Box(x + 1.5f, y + 1.5f, x + course * 1.8f - 1.5f, y + course - 1.5f, colour.A(.75f), 3);
                    // The lit upper edge fades away from the light: its alpha is .5 at the left
                    // side, .25 halfway and near 0 at the right.
                    b.Line(x + 4, y + 2.5f, x + course * 1.7f - 4, y + 2.5f, stone.Light.A(.5f * (1 - Math.Clamp(t, 0, 1))), 1.6f);
                    b.Line(x + 3, y + course - 1, x + course * 1.8f - 3, y + course - 1, stone.Dark.A(.6f), 2);
                }
            // Laid over the finished stones, this darkens the foot of the wall without changing
            // its top.
            b.Box(r.Left, r.Top, r.Right, r.Bottom, Ink.Down(r.Top, r.Bottom, stone.Dark.A(0), stone.Dark.A(.55f)));
        });
    }

    public static void Tower(this Brush b, float x, float y, float width, float height, Tones stone, Tones? roof, string? window,
        float course) =>
        b.Stamp(x, width * 2, () =>
        {
            // Here crown is a half width, .62 of the width against .5 for the shaft, so the head
            // of a tower 100 wide juts out 12 on each side.
            float left = x - width / 2, right = x + width / 2, top = y - height, crown = width * .62f;
            using var shape = new SKPath();
            shape.MoveTo(left, y);
            shape.LineTo(left, top + width * .35f);
            shape.LineTo(x - crown, top + width * .2f);
            shape.LineTo(x - crown, top - width * .1f);
            // With a roof the top edge stays straight, since the cone hides it. Without one, five
            // teeth are cut into it from left to right, in the order the path needs.
            if (roof is null)
            {   // broken battlements
                const int Teeth = 5;
                float step = 2 * crown / Teeth;
                for (int i = 0; i < Teeth; i++)
                {
                    // Each tooth takes .55 of its step and the gap the rest. For a width of 100, a
                    // step is 24.8 and tooth tops lie between 8 and 28 above top, so their heights
                    // differ.
                    float a = x - crown + i * step, tooth = top - width * .28f + b.Between(0, width * .2f);
                    shape.LineTo(a, tooth);
                    shape.LineTo(a + step * .55f, tooth);
                    shape.LineTo(a + step * .55f, top - width * .02f);
                    shape.LineTo(a + step, top);
                }
            }
            shape.LineTo(x + crown, top - width * .1f);
            shape.LineTo(x + crown, top + width * .2f);
            shape.LineTo(right, top + width * .35f);
            shape.LineTo(right, y);
            shape.Close();
            b.Wall(shape, stone, course);
            // The shadow cast by the jutting head, starting where the shaft begins; it must follow
            // Wall or the stones would cover it.
            b.Box(left, top + width * .35f, right, top + width * .51f, Ink.Down(top + width * .35f, top + width * .5f, stone.Dark.A(.75f),
                stone.Dark.A(0)));
            if (roof is { } tiles)
            {
                using var cone = new SKPath();
                cone.MoveTo(x - crown * 1.15f, top);
                cone.QuadTo(x - crown * .4f, top - width * .7f, x, top - width * 1.75f);
                cone.QuadTo(x + crown * .4f, top - width * .7f, x + crown * 1.15f, top);
                cone.Close();
                b.Shape(cone, Ink.Across(x - crown, x + crown, tiles.Colours));
                b.Clip(cone, () =>
                {
                    // These tile lines all have one width, and the clip trims each to the cone,
                    // which narrows upwards.
                    for (float ry = top - width * .2f; ry > top - width * 1.6f; ry -= width * .2f)
                        b.Line(Shapes.Ell(x, ry - width * .12f, crown * 1.4f, width * .16f), tiles.Dark.A(.35f), width * .02f + .6f);
                });
            }
            b.Window(x, top + height * .3f, width * .32f, width * .62f, window, stone);
        });

    /// <summary>An arched window; lit when it has a colour.</summary>
    public static void Window(this Brush b, float x, float y, float width, float height, string? light, Tones frame)
    {
        using var shape = Arched(x, y, width, height);
        if (light is not null)
            b.Glow(x, y + height * .4f, width * 2.8f, Hex(light).A(.5f));
        // The stroke straddles the outline and the pane painted next covers its inner half, so
        // only .1 of the width shows as a frame. The glow comes first to stay behind both.
        b.Line(shape, frame.At(.25f), width * .2f);
        b.Shape(shape, light is null ? Mix(frame.Dark, SKColors.Black, .35f)
            : Ink.Down(y, y + height, Mix(Hex(light), SKColors.White, .45f), Hex(light)));
        // Below a width of 16 the bars would be about a pixel thick, so small windows go without
        // them.
        if (width < 16)
            return;
        b.Line(x, y - height * .1f, x, y + height, frame.Dark, width * .07f);
        b.Line(x - width / 2, y + height * .45f, x + width / 2, y + height * .45f, frame.Dark, width * .07f);
    }

    /// <summary>A doorway or window with a pointed arch; y is where the arch springs from its sides.</summary>
    public static SKPath Arched(float x, float y, float width, float height)
    {
        // The tip is 1.5 half widths above y, so an arch 40 wide rises 30 over its sides, beyond
        // the height given. The caller owns the new path and should dispose of it.
        float w = width / 2;
        var path = new SKPath();
        path.MoveTo(x - w, y + height);
        path.LineTo(x - w, y);
        path.CubicTo(x - w, y - w * .9f, x - w * .3f, y - w * 1.3f, x, y - w * 1.5f);
        path.CubicTo(x + w * .3f, y - w * 1.3f, x + w, y - w * .9f, x + w, y);
        path.LineTo(x + w, y + height);
        path.Close();
        return path;
    }

    /// <summary>A piece of ruined wall with a gate.</summary>
    public static void Arch(this Brush b, float x, float y, float width, float height, Tones stone, bool ruined = true) =>
        b.Stamp(x, width, () =>
        {
            // Without ruin, rough is 0, so the Between calls below give 0 and the top is level.
            float left = x - width / 2, top = y - height, rough = ruined ? 55 : 0;
            using var block = new SKPath();
            block.MoveTo(left, y);
            block.LineTo(left, top + b.Between(0, rough));
            for (int i = 1; i <= 9; i++)
            {
                // Each point is joined to one width / 11 before it at the same height, which makes
                // flat steps with short slopes between. When ruined, the last three also sink by
                // .06, .12 and .18 of the height, so the right end looks fallen.
                float px = left + width * i / 9, py = top + b.Between(0, rough) + (ruined && i > 6 ? (i - 6) * height * .06f : 0);
                block.LineTo(px - width / 11, py);
                block.LineTo(px, py);
            }
            block.LineTo(left + width, y);
            block.Close();
            float gate = width * .48f, spring = y - height * .34f;
            // The opening goes 5 below the foot of the wall, so that the subtraction cuts right
            // through the bottom edge and leaves no sliver of stone across the gate.
            using var opening = Arched(x, spring, gate, height * .34f + 5);
            using var shape = block.Op(opening, SKPathOp.Difference);
            b.Wall(shape, stone, 27);
            b.Clip(shape, () =>
            {
                // The clip leaves out the opening, so only the outer half of each stroke shows: a
                // pale band 17 wide with a dark edge of 2.5.
                b.Line(opening, Mix(stone.Middle, stone.Light, .5f), 34);
                b.Line(opening, stone.Dark, 5);
                // Joints between the arch stones, at eight angles from 190 to 344 degrees. As y
                // grows downwards, these lie above the spring line. The vertical factors are
                // larger than the horizontal ones because the arch is taller than a half circle.
                for (float angle = 190; angle < 352; angle += 22)
                {
                    float a = angle * MathF.PI / 180, dx = MathF.Cos(a) * gate / 2, dy = MathF.Sin(a) * gate / 2;
                    b.Line(x + dx * .9f, spring + dy * 1.2f, x + dx * 1.4f, spring + dy * 1.8f, stone.Dark.A(.8f), 4);
                }
            });
            b.Line(shape, stone.Light.A(.28f), 2.5f);
        });

    /// <summary>A fluted column; broken at the top unless it carries something.</summary>
    public static void Column(this Brush b, float x, float y, float width, float height, Tones stone, bool broken = true) =>
        b.Stamp(x, width * 2, () =>
        {
            float top = y - height;
            using var shaft = new SKPath();
            // The points run from left to right, as they are placed between the two foot corners
            // in the polygon below. An unbroken shaft narrows from .5 to .42 of the width on each
            // side.
            SKPoint[] head = broken
                ? [new(x - width * .44f, top + 18), new(x - width * .2f, top - 14), new(x, top + 8), new(x + width * .2f, top + 2),
                    new(x + width * .44f, top + 44)]
                : [new(x - width * .42f, top), new(x + width * .42f, top)];
            shaft.AddPoly([new(x - width / 2, y), .. head, new(x + width / 2, y)]);
            b.Shape(shaft, Ink.Across(x - width / 2, x + width / 2, stone.Light, Mix(stone.Light, stone.Middle, .6f), stone.Middle,
                stone.Dark));
            b.Clip(shaft, () =>
            {
                // Five flutes, each a dark line with a light one just to its right. Their spacing
                // shrinks from .18 to .16 of the width towards the top, to follow the narrowing
                // shaft.
                for (int i = -2; i <= 2; i++)
                {
                    b.Line(x + i * width * .18f, y, x + i * width * .16f, top, stone.Dark.A(.45f), width * .045f);
                    b.Line(x + i * width * .18f + width * .045f, y, x + i * width * .16f + width * .045f, top, stone.Light.A(.35f),
                        width * .025f);
                }
            });
            // Draws one moulding upwards from bottom; half is a share of the column width, while
            // thick is in drawing units.
            void Ring(float bottom, float half, float thick)
            {
                b.Box(x - width * half, bottom - thick, x + width * half, bottom, Ink.Across(x - width * half, x + width * half, stone.Colours),
                    5);
                b.Line(x - width * half + 6, bottom - thick + 3, x + width * half * .4f, bottom - thick + 3,
                    Mix(stone.Light, SKColors.White, .4f), 3);
            }
            // The second ring starts 24 up while the first is 26 thick, so they overlap by 2 and
            // leave no gap. The pair at the head does the same.
            Ring(y, .72f, 26);
            Ring(y - 24, .62f, 18);
            if (broken)
                return;
            // The upper ring ends 16 above top, so whatever the column carries rests at y - height
            // - 16.
            Ring(top + 20, .58f, 16);
            Ring(top + 6, .72f, 22);
        });

    /// <summary>A paved floor seen from above at a slant: the rows grow towards the viewer.</summary>
    public static void Flagstones(this Brush b, Tones stone, float wear = .14f, int tiles = 26)
    {
        b.Box(0, Scene.Floor, b.Width, b.Foot, Ink.Down(Scene.Floor, b.Height, Mix(stone.Middle, stone.Dark, .4f), stone.Dark));
        // Both loops and Row share y and row. The second loop goes on where the first stopped, so
        // rows keep growing past b.Height down to b.Foot.
        float y = Scene.Floor + 3;
        int row = 0;
        for (; y < b.Height; row++)
            Row();
        b.Aside(() =>
        {
            for (; y < b.Foot; row++)
                Row();
        });

        void Row()
        {
            // Rows are 20, 29.5, 39 deep and so on. The random offset shifts the joints of each
            // row by up to one tile, and t passes 1 below b.Height, hence the clamp on the colour.
            float depth = 20 + row * 9.5f, offset = b.Between(0, 1), t = (y - Scene.Floor) / (b.Height - Scene.Floor), tilt = depth * .35f;
            // Two fewer tiles in each row make them wider towards the viewer: 26, 24, 22, but
            // never fewer than 8.
            int count = Math.Max(8, tiles - row * 2);
            float width = b.Width / (float)count;
            for (int i = 0; i < count; i++)
            {
                float x = (i + offset) * width;
                var colour = stone.At(Math.Clamp(.12f + t * .62f + b.Between(-wear, wear), 0, 1));
                b.Stamp(x + width / 2, width, () =>
                {
                    using var tile = new SKPath();
                    tile.AddPoly([new(x + 3 + tilt, y + 2), new(x + width - 2 + tilt, y + 2), new(x + width - 3, y + depth - 2),
                        new(x + 2, y + depth - 2)]);
                    b.Shape(tile, Ink.Slant(x, y, x + width, y + depth, Mix(colour, stone.Light, .16f), colour,
                        Mix(colour, stone.Dark, .2f)));
                    b.Line(x + 7 + tilt, y + 3.5f, x + width - 8 + tilt, y + 3.5f, stone.Light.A(.4f), 2);
                    if (b.Chance(wear * 1.4f))
                        Crack(x + b.Between(.3f, .7f) * width, y + 3, depth);
                });
            }
            // Moved on only after the whole row, since the callbacks above read this same y.
            y += depth;
        }

        void Crack(float x, float top, float depth)
        {
            using var path = new SKPath();
            path.AddPoly([new(x, top), new(x + depth * .2f, top + depth * .35f), new(x - depth * .1f, top + depth * .55f),
                new(x + depth * .05f, top + depth * .9f)],
                close: false);
            b.Line(path, stone.Dark.A(.6f), 2.2f);
        }
    }

    /// <summary>A wall that runs along the whole layer, with battlements if wanted.</summary>
    public static void LongWall(this Brush b, float top, float bottom, Tones stone, float course, float tooth = 0)
    {
        using var shape = new SKPath();
        shape.MoveTo(0, bottom);
        shape.LineTo(0, top);
        if (tooth > 0)
        {
            // A whole number of teeth is fitted to the layer, so the pattern meets both edges in
            // the same way. A width of 2000 with a tooth of 30 gives 33 teeth with a step of about
            // 60.6.
            int teeth = (int)MathF.Round(b.Width / tooth / 2);
            float step = b.Width / (float)teeth;
            for (int i = 0; i < teeth; i++)
            {
                float x = i * step;
                shape.LineTo(x + step / 2, top);
                shape.LineTo(x + step / 2, top - tooth * .8f);
                shape.LineTo(x + step, top - tooth * .8f);
                shape.LineTo(x + step, top);
            }
        }
        shape.LineTo(b.Width, top);
        shape.LineTo(b.Width, bottom);
        shape.Close();
        // no light from one side here: the wall must look the same at both edges
        b.Shape(shape, Ink.Down(top, bottom, Mix(stone.Light, stone.Middle, .5f), stone.Middle, stone.Dark));
        b.Clip(shape, () =>
        {
            int row = 0;
            // Starts one tooth above the wall so that the battlements get stones too; t would be
            // negative there and is clamped to 0.
            for (float y = top - tooth; y < bottom; y += course, row++)
            {
                int count = (int)(b.Width / course / 1.9f);
                float width = b.Width / (float)count, t = Math.Clamp((y - top) / (bottom - top), 0, 1);
                for (int i = 0; i < count; i++)
                {
                    if (!b.Chance(.6f))
                        continue;
                    // Odd rows move by half a stone. The callback captures py because a for
                    // variable such as y is shared by all closures made in its loop.
                    float x = (i + row % 2 * .5f) * width, py = y;
                    var colour = stone.At(Math.Clamp(.15f + t * .6f + b.Between(-.16f, .16f), 0, 1));
                    b.Stamp(x, width * 2, () =>
                    {
                        b.Box(x + 2, py + 2, x + width - 2, py + course - 2, colour.A(.85f), 3);
                        b.Line(x + 5, py + 3, x + width - 6, py + 3, stone.Light.A(.3f * (1 - t * .6f)), 1.8f);
                        b.Line(x + 4, py + course - 1, x + width - 4, py + course - 1, stone.Dark.A(.5f), 2);
                    });
                }
            }
        });
    }
}
