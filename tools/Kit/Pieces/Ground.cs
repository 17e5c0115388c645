using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>The ground of the mine: a tile for each way in which its neighbours can be solid, whole and cracked.</summary>
public static partial class Pieces
{
    private const int Above = 1, Right = 2, Below = 4, Left = 8, Neighbours = 16;
    private const float TileSize = 120, Gap = 3, Corner = 30;

    private sealed record Soil(string Light, string Main, string Deep, string Speck);

    private static readonly Soil dirt = new("C98F5C", "A56B42", "7C4A30", "8A5636");
    private static readonly Soil sand = new("F2DCA4", "DDBB78", "B88F54", "C9A264");

    private static void AddGround()
    {
        for (var solid = 0; solid < Neighbours; solid++)
        {
            AddTile($"img_tile_dirt_{solid}", dirt, solid, hasRock: false);
            AddTile($"img_tile_rock_{solid}", dirt, solid, hasRock: true);
        }
        AddTile("img_tile_sand", sand, 0, hasRock: false);
        Add("mine_drill", TileSize, TileSize, 0, Whole, 0, static (c, r) => DrawDrill(c, r));
        Add("mine_bomb", TileSize, TileSize, 0, Whole, 0, static (c, r) => DrawBomb(c, r));
    }

    private static void AddTile(string name, Soil soil, int solid, bool hasRock)
    {
        Add(name, TileSize, TileSize, 0, Whole, 0, (c, r) => DrawTile(c, r, soil, solid, hasRock, isCracked: false));
        Add($"{name}_cracked", TileSize, TileSize, 0, Whole, 0, (c, r) => DrawTile(c, r, soil, solid, hasRock, isCracked: true));
    }

    private static void DrawTile(SKCanvas c, SKRect r, Soil soil, int solid, bool hasRock, bool isCracked)
    {
        bool IsOpen(int side) => (solid & side) == 0;
        // It runs on under solid neighbours and ends round where there is air.
        var body = new SKRect(r.Left + (IsOpen(Left) ? Gap : -4), r.Top + (IsOpen(Above) ? Gap : -4), r.Right - (IsOpen(Right) ? Gap : -4),
            r.Bottom - (IsOpen(Below) ? Gap : -4));
        SKPoint Round(int one, int other) => IsOpen(one) && IsOpen(other) ? new(Corner, Corner) : new(0, 0);
        using var shape = new SKRoundRect();
        shape.SetRectRadii(body, [Round(Left, Above), Round(Above, Right), Round(Right, Below), Round(Below, Left)]);
        c.Save();
        c.ClipRect(r);
        // Treasures lie in earth.
        if (soil == sand)
            c.DrawRect(r, Solid(Hex(dirt.Deep)));
        c.DrawRoundRect(shape, Solid(Downwards(r.Top, r.Bottom, Hex(soil.Main), Mix(Hex(soil.Main), Hex(soil.Deep), .35f))));
        c.Save();
        c.ClipRoundRect(shape, antialias: true);
        DrawGrains(c, r, soil);
        if (IsOpen(Above))
            c.DrawRect(body.Left, body.Top, body.Width, 13, Solid(Hex(soil.Light)));
        if (IsOpen(Below))
            c.DrawRect(body.Left, body.Bottom - 12, body.Width, 12, Solid(Hex(soil.Deep)));
        if (hasRock)
            DrawRock(c, r);
        if (isCracked)
            DrawCracks(c, r);
        c.Restore();
        c.DrawRoundRect(shape, Stroke(Palette.Ink, 5));
        c.Restore();
    }

    private static void DrawGrains(SKCanvas c, SKRect r, Soil soil)
    {
        (float X, float Y, float Size)[] grains = [(28, 42, 9), (76, 30, 6), (94, 66, 10), (46, 78, 7), (70, 96, 8), (22, 98, 5), (54, 52, 4)];
        foreach (var (x, y, size) in grains)
            c.DrawOval(r.Left + x, r.Top + y, size, size * .7f, Solid(Hex(soil.Speck)));
    }

    /// <summary>A boulder that fills the tile but for a rim of earth.</summary>
    private static void DrawRock(SKCanvas c, SKRect r)
    {
        SKPath Shape(params ReadOnlySpan<(float X, float Y)> corners)
        {
            var path = new SKPath();
            path.MoveTo(r.Left + corners[0].X, r.Top + corners[0].Y);
            foreach (var (x, y) in corners[1..])
                path.LineTo(r.Left + x, r.Top + y);
            path.Close();
            return path;
        }
        using var body = Shape((30, 18), (74, 12), (104, 34), (110, 74), (90, 106), (44, 110), (14, 88), (10, 48));
        using var top = Shape((30, 18), (74, 12), (104, 34), (66, 46), (10, 48));
        using var side = Shape((104, 34), (110, 74), (90, 106), (72, 82), (66, 46));
        using var rim = Stroke(Palette.Ink, 9);
        rim.StrokeJoin = SKStrokeJoin.Round;
        c.DrawPath(body, rim);
        c.DrawPath(body, Solid(Hex("8C98B8")));
        c.DrawPath(top, Solid(Hex("BCC6DC")));
        c.DrawPath(side, Solid(Hex("667194")));
    }

    private static void DrawCracks(SKCanvas c, SKRect r)
    {
        using var cracks = new SKPath();
        foreach (var line in (SKPoint[][])[[new(60, 58), new(44, 40), new(48, 22), new(34, 6)], [new(60, 58), new(82, 48), new(92, 28), new(114, 20)],
            [new(60, 58), new(52, 80), new(62, 98), new(54, 116)], [new(82, 48), new(100, 64), new(116, 66)], [new(52, 80), new(30, 84), new(8, 76)]])
        {
            cracks.MoveTo(r.Left + line[0].X, r.Top + line[0].Y);
            foreach (var point in line[1..])
                cracks.LineTo(r.Left + point.X, r.Top + point.Y);
        }
        c.DrawPath(cracks, Stroke(Palette.Ink, 6));
    }

    private static void DrawDrill(SKCanvas c, SKRect r)
    {
        var (x, steel) = (r.MidX, Palette.Of("F4F8FF B6C4DC 7484A8"));
        using var cone = new SKPath();
        cone.AddPoly([new(x - 28, r.Top + 58), new(x + 28, r.Top + 58), new(x, r.Bottom - 8)]);
        c.DrawPath(cone, Stroke(Palette.Ink, 12));
        c.DrawPath(cone, Solid(Lit(r.Left + 24, r.Top, r.Right - 24, r.Bottom, steel)));
        for (var turn = 0; turn < 3; turn++)
            c.DrawLine(x - 22 + turn * 7, r.Top + 70 + turn * 12, x + 20 - turn * 7, r.Top + 64 + turn * 12, Stroke(Hex("5A688C"), 5));
        var engine = SKRect.Create(x - 36, r.Top + 20, 72, 38);
        c.DrawRoundRect(engine, 12, 12, Stroke(Palette.Ink, 12));
        c.DrawRoundRect(engine, 12, 12, Solid(Downwards(engine.Top, engine.Bottom, Hex("FFC850"), Hex("E08A24"))));
        c.DrawLine(x - 22, r.Top + 13, x + 22, r.Top + 13, Stroke(Palette.Ink, 16));
        c.DrawLine(x - 22, r.Top + 13, x + 22, r.Top + 13, Stroke(Hex("B87848"), 8));
    }

    private static void DrawBomb(SKCanvas c, SKRect r)
    {
        var (x, y) = (r.MidX - 4, r.MidY + 12);
        using var fuse = new SKPath();
        fuse.MoveTo(x + 18, y - 28);
        fuse.QuadTo(x + 26, y - 52, x + 44, y - 46);
        c.DrawPath(fuse, Stroke(Palette.Ink, 12));
        c.DrawPath(fuse, Stroke(Hex("E8C890"), 6));
        c.DrawCircle(x, y, 38, Solid(Palette.Ink));
        c.DrawCircle(x, y, 33, Solid(Lit(x - 34, y - 34, x + 34, y + 34, Palette.Of("7C86C8 434A8A 262A5C"))));
        c.DrawOval(x - 13, y - 15, 9, 6, Solid(SKColors.White.WithAlpha(200)));
        using var spark = Star(x + 46, y - 46, 15);
        c.DrawPath(spark, Stroke(Palette.Ink, 6));
        c.DrawPath(spark, Solid(Hex("FFD84A")));
    }
}
