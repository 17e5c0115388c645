using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>Colours of offers, events and headers: rim, body from top to bottom.</summary>
    static readonly (string Name, SKColor[] Body)[] moods =
    [
        ("violet", Palette.Of("B77BFF 8448E2 5A2AB4")), ("blue", Palette.Of("7CC8FF 3A82EC 2450B4")),
            ("green", Palette.Of("A8EC7A 3FB264 1E7E58")),
        ("red", Palette.Of("FF9A8A E84458 A41E4C")), ("gold", Palette.Of("FFE48A F7A834 C2641C")),
    ];

    static void AddWindows()
    {
        // the full window: gold, a stone in each corner
        Add("window", 260, 260, 24, 64, (36, 70, 36, 36), (c, r) =>
        {
            c.Shadow(r, 40, 9, 9, .5f);
            c.Frame(r, 40, Palette.Gold, 8, Palette.Window, 5);
            foreach (var (x, y) in Corners(Relief.In(r, 14)))
                c.Stud(x, y, 13, Hex("A8FFF4"), Hex("1C9AB4"));
        });
        // a modal box lies on a window, so it is silver and lighter
        Add("modal", 220, 220, 24, 56, 36, (c, r) =>
        {
            c.Shadow(r, 36, 9, 10, .6f);
            c.Frame(r, 36, Palette.Silver, 6, Palette.Modal, 5);
        });
        // half a window: rises from the lower edge of the screen, its own lower edge lies outside
        Add("sheet", 260, 220, 24, (56, 60, 56, 20), (28, 40, 28, 24), (c, r) =>
        {
            r.Bottom += 70;
            c.Shadow(r, 44, -6, 10, .5f);
            c.Frame(r, 44, Palette.Gold, 7, Palette.Window, 5);
        });
        // over the battle
        Add("panel", 100, 100, 2, 32, (20, 14), (c, r) =>
        {
            c.Fill(r, 26, Hex("141838", 176));
            c.Fill(Relief.In(r, 1.5f), 24.5f, Stroke(Hex("B9C6FF", 96), 2.5f));
        });
        // what lists lie in
        Add("well", 120, 120, 2, 34, 14, (c, r) =>
        {
            c.Fill(r, 24, Hex("1A1D48", 0), Hex("95A2F4", 130));
            var b = Relief.In(r, 2);
            c.Fill(b, 22, Palette.Well);
            c.Clipped(b, 22, () => c.Fill(new(b.Left - 6, b.Top - 6, b.Right + 6, b.Bottom + 30), 26, Stroke(Hex("0C0E2C", 210),
                14).Blur(5)));
        });
        AddCards();
        Add("tooltip", 110, 110, 16, 32, (24, 20), (c, r) =>
        {
            c.Shadow(r, 22, 5, 7, .55f);
            c.Frame(r, 22, Palette.Silver, 2.5f, Palette.Night, 3);
        });
        // somebody speaks: the only light box, so that it cannot be taken for the game's own voice
        Add("bubble", 120, 110, 12, 40, (28, 22), (c, r) =>
        {
            c.Shadow(r, 34, 5, 5, .35f);
            c.Fill(r, 34, Palette.Ink);
            c.Fill(Relief.In(r, 4), 30, Palette.Of("FFFFFF F1F2FF D8DCF8"));
        });
        Add("bubble_own", 120, 110, 12, 40, (28, 22), (c, r) =>
        {
            c.Shadow(r, 34, 5, 5, .35f);
            c.Fill(r, 34, Palette.Ink);
            var b = Relief.In(r, 4);
            c.Fill(b, 30, Palette.Of("6AA8F8 4A80E8 3A66CC"));
            c.EdgeLight(b, 30, 2.5f, .6f, .05f);
        });
        Add("bubble_tail", 44, 34, 4, Whole, 0, (c, r) =>
        {
            c.Shape(Solid(Palette.Ink), new(r.Left, r.Top), new(r.Right, r.Top), new(r.Left + 12, r.Bottom));
            c.Shape(Solid(Hex("D8DCF8")), new(r.Left + 6, r.Top - 2), new(r.Right - 9, r.Top - 2), new(r.Left + 15, r.Bottom - 9));
        });
        // a tile for the bodies of full windows and the curtain, at a tenth of its strength
        Add("pattern", 120, 120, 0, Whole, 0, (c, r) =>
        {
            foreach (var (x, y, size) in new[] { (30f, 30f, 16f), (90, 90, 16), (90, 30, 5), (30, 90, 5) })
                c.Shape(Solid(SKColors.White), new(x, y - size), new(x + size * .62f, y), new(x, y + size), new(x - size * .62f, y));
        });
        // light behind treasures and heroes, white to be tinted
        Add("rays", 360, 360, 0, Whole, 0, (c, r) => Rays(c, r.MidX, r.MidY, 180, 18, SKColors.White, 1));
        Add("glow", 120, 120, 0, Whole, 0, (c, r) => c.DrawRect(r, Solid(Radial(r.MidX, r.MidY, 60, SKColors.White, SKColors.White.A(0)))));
        // behind a modal box; between two scenes
        Add("dim", 16, 16, 0, Whole, 0, (c, r) => c.DrawRect(r, Solid(Hex("0E1030", 176))));
        Add("curtain", 108, 192, 0, Whole, 12, (c, r) =>
            c.DrawRect(r, Solid(Radial(r.MidX, r.MidY, 108, Palette.Of("4752AC 2B3274 14173C")))));
    }

    static void AddCards()
    {
        void Card(string name, SKColor[] metal, float rim, SKColor[] body, SKColor? glow = null) => Add(name, 140, 140, 14, 34, (20, 14),
            (c, r) =>
        {
            if (glow is { } g)
                c.Fill(r, 24, Stroke(g.A(.8f), 12).Blur(6));
            else
                c.Shadow(r, 22, 4, 3, .38f);
            c.Frame(r, 22, metal, rim, body, 3.5f);
        });
        Card("card", Palette.Steel, 3, Palette.Card);
        Card("card_on", Palette.Gold, 5, Palette.Of("8A92F0 6570D0 4D58B4"), Hex("FFD95A"));
        Card("card_off", Palette.Of("6670B0 505898 3C4380"), 3, Palette.Of("3A4284 343B78 2E3468"));
        Card("card_done", Palette.Of("C8F2A0 6FC47A 2F7E62"), 3, Palette.Of("4A8F8A 3A7078 2E5468"));
        foreach (var (mood, body) in moods)
            Card("offer_" + mood, Palette.Gold, 5, body);
    }

    static (float X, float Y)[] Corners(SKRect r) => [(r.Left, r.Top), (r.Right, r.Top), (r.Left, r.Bottom), (r.Right, r.Bottom)];
}
