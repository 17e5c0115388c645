/*
 * Draws the tiles of the mine, the tools and the chips that fly off. A tile's number is a sum of
 * the sides on which a solid neighbour lies, so earth and rock each come in 16 shapes, whole and
 * cracked. DrawTile builds all of them in layers: ground, bands, pebbles, edges towards the air,
 * then rock and cracks if asked for. What crosses a border must come out alike in each tile, while
 * pebbles may differ. DrawTool gives the tools an origin and a scale of their own.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>The ground of the mine: a tile for each way in which its neighbours can be solid, whole and cracked.</summary>
public static partial class Pieces
{
    /// <summary>
    /// One bit for each side, and Neighbours is the number of their sums. The tile 5 = 1 + 4 has
    /// solid ground above and below and air to the left and right. Whoever picks a tile by its
    /// number must add the same values.
    /// </summary>
    private const int Above = 1, Right = 2, Below = 4, Left = 8, Neighbours = 16;
    private const float TileSize = 120, Gap = 3, Corner = 30;

    /// <summary>
    /// As a record it is compared by its four colours, not by identity, which matters where
    /// DrawTile asks for sand.
    /// </summary>
    private sealed record Soil(string Light, string Main, string Deep, string Speck);

    private static readonly Soil dirt = new("C98F5C", "A56B42", "7C4A30", "8A5636");
    private static readonly Soil sand = new("F2DCA4", "DDBB78", "B88F54", "C9A264");

    private static void AddGround()
    {
        // Makes 16 shapes, for two materials, whole and cracked: 64 pictures. Sand has just the
        // shape 0, with air on all sides, and its two pictures come after.
        for (var solid = 0; solid < Neighbours; solid++)
        {
            AddTile($"img_tile_dirt_{solid}", dirt, solid, hasRock: false);
            AddTile($"img_tile_rock_{solid}", dirt, solid, hasRock: true);
        }
        AddTile("img_tile_sand", sand, 0, hasRock: false);
        Add("mine_drill", TileSize, TileSize, 0, Whole, 0, static (c, r) => DrawTool(c, r.MidX, r.MidY + 1, .79f, static g =>
        {
            g.At(0, 8, () => DigTools.DrillCone(g, 0));
            DigTools.DrillBody(g);
        }));
        Add("mine_bomb", TileSize, TileSize, 0, Whole, 0, static (c, r) => DrawTool(c, r.MidX - 8, r.MidY + 9, 1, DigTools.Bomb));
        // what flies off when one digs
        Add("mine_chip_dirt", 28, 28, 0, Whole, 0, static (c, r) => DrawTool(c, r.MidX, r.MidY, 1, static g =>
            g.Body("-11,-4! 0,-12! 11,-5! 8,9! -6,11!", "#b0744a", 3)));
        Add("mine_chip_rock", 28, 28, 0, Whole, 0, static (c, r) => DrawTool(c, r.MidX, r.MidY, 1, static g =>
            g.Body("-11,-4! 0,-12! 11,-5! 8,9! -6,11!", "#98a6cc", 3)));
    }

    private static void AddTile(string name, Soil soil, int solid, bool hasRock)
    {
        Add(name, TileSize, TileSize, 0, Whole, 0, (c, r) => DrawTile(c, r, soil, solid, hasRock, isCracked: false));
        Add($"{name}_cracked", TileSize, TileSize, 0, Whole, 0, (c, r) => DrawTile(c, r, soil, solid, hasRock, isCracked: true));
    }

    /// <summary>
    /// Two clips are nested: the outer one holds everything within the tile, the inner one within
    /// the body. The inner clip ends before the outline is drawn, or the outer half of that line
    /// would be lost. The light upper edge follows the other edges, so that it lies over them in
    /// the corners.
    /// </summary>
    private static void DrawTile(SKCanvas c, SKRect r, Soil soil, int solid, bool hasRock, bool isCracked)
    {
        // A cleared bit means air on that side.
        bool IsOpen(int side) => (solid & side) == 0;
        // It runs on under solid neighbours and ends round where there is air.
        var body = new SKRect(r.Left + (IsOpen(Left) ? Gap : -4), r.Top + (IsOpen(Above) ? Gap : -4), r.Right - (IsOpen(Right) ? Gap : -4),
            r.Bottom - (IsOpen(Below) ? Gap : -4));
        // A corner is round only if both sides that meet there are open. With one solid side the
        // edge has to run straight on into the neighbour.
        SKPoint Round(int one, int other) => IsOpen(one) && IsOpen(other) ? new(Corner, Corner) : new(0, 0);
        using var shape = new SKRoundRect();
        // On a solid side the body goes 4 beyond the tile, more than the 2.25 that half the
        // outline takes, so the clip removes the line between two tiles. On an open side it stays
        // 3 inside, and the whole line is seen. The radii go clockwise from the upper left, as
        // Skia expects them.
        shape.SetRectRadii(body, [Round(Left, Above), Round(Above, Right), Round(Right, Below), Round(Below, Left)]);
        c.Save();
        c.ClipRect(r);
        // Treasures lie in earth.
        if (soil == sand)
            c.DrawRect(r, Solid(Hex(dirt.Deep)));
        c.DrawRoundRect(shape, Solid(Hex(soil.Main)));
        c.Save();
        c.ClipRoundRect(shape, antialias: true);
        DrawLayers(c, r, soil);
        DrawPebbles(c, r, soil, solid);
        if (IsOpen(Right))
            c.DrawRect(body.Right - 9, body.Top, 9, body.Height, Solid(Hex(soil.Deep).A(.45f)));
        if (IsOpen(Left))
            c.DrawRect(body.Left, body.Top, 7, body.Height, Solid(Hex(soil.Light).A(.5f)));
        if (IsOpen(Below))
            DrawEdge(c, r, body.Bottom, -13, Hex(soil.Deep));
        if (IsOpen(Above))
        {
            DrawEdge(c, r, body.Top, 15, Hex(soil.Light));
            c.DrawRect(body.Left, body.Top, body.Width, 6, Solid(Mix(Hex(soil.Light), SKColors.White, .4f)));
        }
        if (hasRock)
            DrawRock(c, r);
        if (isCracked)
            DrawCracks(c, r);
        c.Restore();
        c.DrawRoundRect(shape, Stroke(Palette.Ink, 4.5f));
        c.Restore();
    }

    /// <summary>Bands of darker earth that go on in the next tile.</summary>
    private static void DrawLayers(SKCanvas c, SKRect r, Soil soil)
    {
        // The height also serves as the start of the wave, so the bands do not run in parallel.
        foreach (var (y, thick, strength) in new[] { (30f, 13f, .26f), (66, 18, .2f), (103, 11, .3f) })
        {
            using var band = new SKPath();
            for (var x = 0; x <= TileSize; x += 6)
            {
                // Over the width of 120 the sine makes just one full turn, so a band leaves the
                // tile at the height at which it enters the next. Anything here that depended on
                // the shape of the tile would break the bands at the borders.
                var at = new SKPoint(r.Left + x, r.Top + y + MathF.Sin(x / TileSize * MathF.Tau + y) * 5);
                if (x == 0)
                    band.MoveTo(at);
                else
                    band.LineTo(at);
            }
            c.DrawPath(band, Stroke(Hex(soil.Deep).A(strength), thick));
        }
    }

    /// <summary>Small stones, lit from the upper left; other ones in each kind of tile.</summary>
    private static void DrawPebbles(SKCanvas c, SKRect r, Soil soil, int kind)
    {
        // The seed depends only on shape and soil: for earth with shape 5 it is 35 + 65, the code
        // of the letter A. Whole, cracked and rocky tiles of one shape thus have the same pebbles,
        // and none jumps when a tile cracks.
        var chance = new Random(kind * 7 + soil.Main[0]);
        for (var i = 0; i < 9; i++)
        {
            // one in each field of three by three, so that they never crowd
            float x = r.Left + 20 + i % 3 * 40 + chance.Next(-11, 12), y = r.Top + 26 + i / 3 * 36 + chance.Next(-9, 10), size = 4 + chance.NextSingle() * 6;
            // A darker oval, a little larger and lower, then the stone, then a light spot to its
            // upper left.
            c.DrawOval(x + 1, y + 2.5f, size + 1, size * .74f + 1, Solid(Hex(soil.Deep)));
            c.DrawOval(x, y, size, size * .74f, Solid(Hex(soil.Speck)));
            c.DrawOval(x - size * .25f, y - size * .25f, size * .5f, size * .26f, Solid(Hex(soil.Light).A(.8f)));
        }
    }

    /// <summary>A crust with an uneven inner side.</summary>
    private static void DrawEdge(SKCanvas c, SKRect r, float y, float depth, SKColor colour)
    {
        // Depth is signed: positive hangs down from y, negative stands up from it. Six arcs of 22
        // make 132, enough for the tile and 4 more on both sides.
        using var crust = new SKPath();
        crust.MoveTo(r.Left - 4, y);
        // An arc reaches half as far as its control point: with a depth of 15 the arcs go 15.75
        // and 9 deep in turn.
        for (var i = 0; i < 6; i++)
            crust.RQuadTo(11, depth * (i % 2 == 0 ? 2.1f : 1.2f), 22, 0);
        crust.Close();
        c.DrawPath(crust, Solid(colour));
        // Fills the notches between the arcs to half the depth. The smaller of the two heights is
        // taken as the top because the depth may be negative: -13 gives a strip from y - 6.5 to y.
        c.DrawRect(r.Left - 4, MathF.Min(y, y + depth * .5f), r.Width + 8, MathF.Abs(depth) * .5f, Solid(colour));
    }

    /// <summary>A boulder that fills the tile but for a rim of earth.</summary>
    private static void DrawRock(SKCanvas c, SKRect r)
    {
        // Corners are given from 0 to 120 within the tile and need at least one entry, as the
        // first is read without a check. The caller disposes of the path.
        SKPath Shape(params ReadOnlySpan<(float X, float Y)> corners)
        {
            var path = new SKPath();
            path.MoveTo(r.Left + corners[0].X, r.Top + corners[0].Y);
            foreach (var (x, y) in corners[1..])
                path.LineTo(r.Left + x, r.Top + y);
            path.Close();
            return path;
        }
        void Facet(string colour, params ReadOnlySpan<(float X, float Y)> corners)
        {
            using var facet = Shape(corners);
            c.DrawPath(facet, Solid(Hex(colour)));
        }
        using var body = Shape((30, 18), (74, 12), (104, 34), (110, 74), (90, 106), (44, 110), (14, 88), (10, 48));
        c.DrawOval(r.Left + 62, r.Top + 104, 50, 12, Solid(Hex("3C1C28").A(.4f)));
        c.DrawPath(body, Stroke(Palette.Ink, 8));
        c.DrawPath(body, Solid(Downwards(r.Top, r.Bottom, Hex("98A6CC"), Hex("7482AE"))));
        // Facets share their corners with each other and with the body, so a corner has to be
        // moved in each of them or a gap opens. Where no facet lies, the body's own gradient shows
        // as one more face.
        Facet("D6DEF2", (30, 18), (74, 12), (66, 46), (38, 42));
        Facet("B4C0E0", (30, 18), (38, 42), (24, 62), (10, 48));
        Facet("A8B4D8", (74, 12), (104, 34), (66, 46));
        Facet("66739E", (104, 34), (110, 74), (84, 78), (66, 46));
        Facet("525E8A", (110, 74), (90, 106), (72, 92), (84, 78));
        Facet("626E98", (44, 110), (90, 106), (72, 92), (40, 90));
        c.DrawPath(Lines(r, [new(33, 22), new(72, 16)], [new(41, 44), new(65, 48), new(83, 77)]), Stroke(SKColors.White.A(.6f), 2.6f));
        c.DrawPath(Lines(r, [new(30, 66), new(42, 74), new(40, 86)], [new(56, 62), new(64, 70)]), Stroke(Hex("4A5480"), 3));
    }

    /// <summary>
    /// Puts several open lines into one path; each begins with its own MoveTo, so they are not
    /// joined. A line needs at least one point. The caller owns the result.
    /// </summary>
    private static SKPath Lines(SKRect r, params ReadOnlySpan<SKPoint[]> lines)
    {
        var path = new SKPath();
        foreach (var line in lines)
        {
            path.MoveTo(r.Left + line[0].X, r.Top + line[0].Y);
            foreach (var point in line[1..])
                path.LineTo(r.Left + point.X, r.Top + point.Y);
        }
        return path;
    }

    private static void DrawCracks(SKCanvas c, SKRect r)
    {
        // Three arms start at the same point, 60, 58. The fine cracks begin at bends or ends of
        // these arms, so both lists must be changed together. Within one path the half-clear light
        // does not add up where lines meet.
        using var wide = Lines(r, [new(60, 58), new(44, 40), new(48, 22)], [new(60, 58), new(82, 48), new(92, 28)], [new(60, 58), new(52, 80), new(62, 98)]);
        using var fine = Lines(r, [new(48, 22), new(34, 6)], [new(92, 28), new(114, 20)], [new(62, 98), new(54, 116)],
            [new(82, 48), new(100, 64), new(116, 66)],
            [new(52, 80), new(30, 84), new(8, 76)], [new(44, 40), new(26, 38)]);
        // light on the lower lip of each crack
        c.Save();
        // The light is the same cracks, moved a little to the lower right and drawn first, so that
        // only a thin lip shows beside the dark ones.
        c.Translate(1.5f, 2.5f);
        c.DrawPath(wide, Stroke(SKColors.White.A(.4f), 6));
        c.DrawPath(fine, Stroke(SKColors.White.A(.4f), 3.4f));
        c.Restore();
        c.DrawPath(wide, Stroke(Palette.Ink, 6));
        c.DrawPath(fine, Stroke(Palette.Ink, 3.4f));
    }

    /// <summary>
    /// Moves first and scales afterwards, so x and y count in units of the tile and only the
    /// drawing itself is resized. Restore gives the canvas back as it was.
    /// </summary>
    private static void DrawTool(SKCanvas c, float x, float y, float size, Action<Pen> draw)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(size);
        draw(new Pen(c));
        c.Restore();
    }
}
