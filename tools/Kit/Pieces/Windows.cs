using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>Colours of offers, events and headers: rim, body from top to bottom.</summary>
    private static readonly (string Name, SKColor[] Body)[] moods =
    [
        ("violet", Palette.Of("B77BFF 8448E2 5A2AB4")), ("blue", Palette.Of("7CC8FF 3A82EC 2450B4")),
            ("green", Palette.Of("A8EC7A 3FB264 1E7E58")),
        ("red", Palette.Of("FF9A8A E84458 A41E4C")), ("gold", Palette.Of("FFE48A F7A834 C2641C")),
    ];

    /// <summary>
    /// Every part of the game has its own ground, so that a player knows where they are before they read: heroes violet, bag blue, quests and
    /// mail green, fights with others red, calls and shop gold. Window, card and well, each from top to bottom.
    /// </summary>
    private static readonly (string Name, SKColor[] Window, SKColor[] Card, SKColor[] Well)[] grounds =
    [
        ("violet", Palette.Of("7A4CB8 5C3696 3E2468"), Palette.Of("724AA7 6A42A2 58368C"), Palette.Of("2E1650 381C60 42246C")),
        ("blue", Palette.Of("3284C4 205E9C 163F6C"), Palette.Of("2A6293 235B90 1E5187"), Palette.Of("0C2A50 103562 164072")),
        ("green", Palette.Of("2E8E7A 1F6C62 144846"), Palette.Of("25695C 1E6259 195650"), Palette.Of("0B3438 0F4044 154C4E")),
        ("red", Palette.Of("AC4862 843250 582038"), Palette.Of("974358 8E3A54 762F48"), Palette.Of("3E1228 4A1830 561F3A")),
        ("gold", Palette.Of("E8A040 BE6A24 7E3A18"), Palette.Of("B0642A A45822 8C481C"), Palette.Of("4E1E14 5C2618 6C3020")),
    ];

    private static void AddWindow(string name, SKColor[] body) => Add(name, 260, 260, 24, 64, (36, 70, 36, 36), (c, r) =>
    {
        c.Shadow(r, 40, 9, 9, .5f);
        c.Frame(r, 40, Palette.Gold, 8, body, 5);
        foreach (var (x, y) in Corners(Relief.In(r, 14)))
            c.Stud(x, y, 13, Hex("A8FFF4"), Hex("1C9AB4"));
    });

    private static void AddSheet(string name, SKColor[] body) => Add(name, 260, 220, 24, (56, 60, 56, 20), (28, 40, 28, 24), (c, r) =>
    {
        r.Bottom += 70;
        c.Shadow(r, 44, -6, 10, .5f);
        c.Frame(r, 44, Palette.Gold, 7, body, 5);
    });

    private static void AddWell(string name, SKColor[] body) => Add(name, 120, 120, 2, 34, 14, (c, r) =>
    {
        c.Fill(r, 24, body[2].A(0), Mix(body[2], SKColors.White, .5f).A(.5f));
        var b = Relief.In(r, 2);
        c.Fill(b, 22, body);
        c.Clipped(b, 22, () => c.Fill(new(b.Left - 6, b.Top - 6, b.Right + 6, b.Bottom + 30), 26,
            Stroke(Mix(body[0], SKColors.Black, .5f).A(.8f), 14).Blur(5)));
    });

    private static void AddWindows()
    {
        // the full window: gold, a stone in each corner
        AddWindow("window", Palette.Window);
        // a modal box lies on a window, so it is silver and lighter
        Add("modal", 220, 220, 24, 56, 36, (c, r) =>
        {
            c.Shadow(r, 36, 9, 10, .6f);
            c.Frame(r, 36, Palette.Silver, 6, Palette.Modal, 5);
        });
        // half a window: rises from the lower edge of the screen, its own lower edge lies outside
        AddSheet("sheet", Palette.Window);
        // over the battle
        Add("panel", 100, 100, 2, 32, (20, 14), (c, r) =>
        {
            c.Fill(r, 26, Hex("141838", 176));
            c.Fill(Relief.In(r, 1.5f), 24.5f, Stroke(Hex("B9C6FF", 96), 2.5f));
        });
        // what lists lie in
        AddWell("well", Palette.Well);
        foreach (var (name, window, _, well) in grounds)
        {
            AddWindow("window_" + name, window);
            AddSheet("sheet_" + name, window);
            AddWell("well_" + name, well);
        }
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
        // behind what stands at the top of a fight: words and bars can be read on any sky
        Add("top_shade", 16, 128, 0, Whole, 0, (c, r) => c.DrawRect(r, Solid(SKShader.CreateLinearGradient(new(0, r.Top), new(0, r.Bottom),
            [Hex("0E1030", 118), Hex("0E1030", 70), Hex("0E1030", 0)], [0, .5f, 1], SKShaderTileMode.Clamp))));
        Add("curtain", 108, 192, 0, Whole, 12, (c, r) =>
            c.DrawRect(r, Solid(Radial(r.MidX, r.MidY, 108, Palette.Of("4752AC 2B3274 14173C")))));
    }

    private static void AddCards()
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
        foreach (var (name, window, card, _) in grounds)
        {
            SKColor[] rim = [Mix(card[0], SKColors.White, .55f), card[0], window[1]];
            Card("card_" + name, rim, 3, card);
            Card("card_on_" + name, Palette.Gold, 5, [.. card.Select(tone => Mix(tone, SKColors.White, .08f))], Hex("FFD95A"));
            Card("card_off_" + name, [card[2], window[1], window[2]], 3, [.. card.Select(tone => Mix(tone, window[2], .7f))]);
        }
        foreach (var (mood, body) in moods)
            Card("offer_" + mood, Palette.Gold, 5, body);
    }

    private static (float X, float Y)[] Corners(SKRect r) => [(r.Left, r.Top), (r.Right, r.Top), (r.Left, r.Bottom), (r.Right, r.Bottom)];
}
