/*
 * Holds the table of painters for the inn's floors and the parts a room can be built from. A
 * number in Rooms selects the painter, and Stills also takes it as the picture's name and the
 * brush's seed: 101 gives inn_101. Wall fills everything from the upper edge down to Floor, so it
 * has to run before Frame, whose beam and posts it would otherwise cover. Table and Lamp hang on
 * Floor and Ceiling, while Window, Curtains, Shelf and Books take their own heights; what is
 * painted later lies in front.
 */
namespace Quellmoor.Scenes;

/// <summary>
/// The seven floors of the inn, cut open: 1600 x 400, one on top of the other. People walk along the boards, their feet <see cref="Walk"/> below the
/// upper edge; nothing stands there. The upper left is calm, for the floor's name.
/// </summary>
public static partial class Inn
{
    /// <summary>
    /// Walk lies between Floor (306) and the end of the boards (384), so feet at 362 are on the
    /// boards and clear of the front edge.
    /// </summary>
    public const int Width = 1600, Height = 400, Walk = 362;

    /// <summary>
    /// Ceiling is the lower edge of the beam and Floor the line where wall and boards meet; 276
    /// units of wall remain between them.
    /// </summary>
    private const float Ceiling = 30, Floor = 306;

    private static readonly Tones wood = "e8b07c a46c48 54343c", oak = "c88c5c 845040 402434", stone = "e4dcec a89cb8 5c5070",
        iron = "d0cce0 7c78a0 3c385c", gold = "fff4b0 ffc84a b06c30", brass = "ffe0a0 e09850 8c4c34", leaves = "e0f488 9cd458 4ca054 2c7458",
        red = "f07868 b83048 641c44", blue = "6cb8f0 2c64b8 202c6c";

    /// <summary>
    /// Books picks from these with an index from 0 to 4, so a change in their number needs a new
    /// upper limit there.
    /// </summary>
    private static readonly string[] books = ["d8586c", "5c9cd8", "e8b85c", "7cb47c", "b07cc8"];

    /// <summary>By the number of the floor.</summary>
    public static readonly (int Floor, Action<Brush> Paint)[] Rooms =
        [(101, PaintHall), (102, PaintKitchen), (103, PaintForge), (104, PaintYard), (105, PaintStudy), (106, PaintGlimmerHouse), (107, PaintBelfry)];

    /// <summary>
    /// Paints from back to front: plaster over the full wall, smudges in turn light and dark, then
    /// the panels, which hide whatever smudge hangs below panelTop.
    /// </summary>
    private static void Wall(Brush b, Tones plaster, Tones panels, float panelTop = 212)
    {
        b.Box(0, 0, Width, Floor, Ink.Down(0, Floor, plaster.Colours));
        for (var i = 0; i < 46; i++)
            b.Oval(b.Between(0, Width), b.Between(40, panelTop), b.Between(20, 70), b.Between(4, 10), (i % 2 == 0 ? plaster.Light : plaster.Dark).A(.16f), 4);
        // 1600 / 80 gives exactly 20 panels; with another width the last one would run over the
        // edge.
        const float Panel = 80;
        for (float x = 0; x < Width; x += Panel)
        {
            b.Box(x, panelTop, x + Panel, Floor, Ink.Down(panelTop, Floor, panels.Colours));
            b.Box(x + 9, panelTop + 14, x + Panel - 9, Floor - 12, Ink.Down(panelTop, Floor, Mix(panels.Middle, panels.Light, .35f),
                Mix(panels.Middle, panels.Dark, .4f)), 4);
        }
        // Painted last, because it covers the seam between plaster and panels, 8 units above
        // panelTop and 4 below.
        b.Box(0, panelTop - 8, Width, panelTop + 4, Ink.Down(panelTop - 8, panelTop + 4, panels.Light, panels.Middle));
    }

    /// <summary>The beam above, the boards below and the posts at both ends: every floor has them, so they join to one house.</summary>
    private static void Frame(Brush b, Tones boards)
    {
        // This dark ground shows through as the gaps between the boards, 3 units wide at the wall
        // and 4 in front.
        b.Box(0, Floor, Width, Height, boards.Dark);
        const float Board = 58, Lean = 20;
        // Each board's upper end is shifted 20 to the right of its lower end. Starting at -40 puts
        // the first upper end at -18.5 to 36.5, so the corner at the wall is filled as well.
        for (float x = -Lean * 2; x < Width + Board; x += Board)
        {
            var colour = boards.At(b.Between(.16f, .46f));
            b.Facet(Ink.Down(Floor, 384, Mix(colour, boards.Light, .4f), colour), new(x + Lean + 1.5f, Floor), new(x + Lean + Board - 1.5f, Floor),
                new(x + Board - 2, 384), new(x + 2, 384));
            for (var i = 0; i < 2; i++)
            {
                var (gx, gy) = (x + b.Between(.25f, .75f) * Board, b.Between(Floor + 8, 350));
                b.Line(gx + Lean * .6f, gy, gx + Lean * .4f, gy + b.Between(10, 26), boards.Dark.A(.35f), 2);
            }
            var joint = b.Between(Floor + 14, 372);
            // How far the leaning board has moved to the right at the height of the joint: 0 at
            // 384, 20 at Floor, and 20 * 39 / 78 = 10 at 345. Without it the joint would stick out
            // of its board.
            var slip = Lean * (384 - joint) / (384 - Floor);
            b.Line(x + 2 + slip, joint, x + Board - 2 + slip, joint, boards.Dark.A(.8f), 2.6f);
        }
        // Hides the seam between wall and boards, which is why Frame follows Wall.
        b.Box(0, Floor - 8, Width, Floor + 3, Ink.Down(Floor - 8, Floor + 3, oak.Light, oak.Dark));
        b.Box(0, Floor + 3, Width, Floor + 20, Ink.Down(Floor, Floor + 20, Hex("2c1830").A(.4f), Hex("2c1830").A(0)));
        b.Box(0, 382, Width, Height, Ink.Down(382, Height, oak.Light, oak.Middle, oak.Dark));
        b.Box(0, 0, Width, Ceiling, Ink.Down(0, Ceiling, oak.Middle, oak.Light, oak.Dark));
        b.Box(0, Ceiling, Width, Ceiling + 22, Ink.Down(Ceiling, Ceiling + 22, Hex("2c1830").A(.4f), Hex("2c1830").A(0)));
        for (float x = 80; x < Width; x += 240)
            b.Facet(Ink.Across(x - 17, x + 17, oak.Colours), new(x - 17, 0), new(x + 17, 0), new(x + 13, Ceiling + 16), new(x - 13, Ceiling + 16));
        // The posts come last, over the ends of beam, boards and front edge. Their nails sit in
        // the middle of the beam (15) and of the front edge (391).
        foreach (var x in new[] { 13f, Width - 13 })
        {
            b.Box(x - 13, 0, x + 13, Height, Ink.Across(x - 13, x + 13, oak.Colours));
            foreach (var y in new[] { 15f, 391 })
                b.Oval(x, y, 4, 4, gold.Middle);
        }
    }

    /// <summary>
    /// x is the middle and y the upper edge of the glass; the frame reaches 10 further on all sides
    /// and the sill ends 18 below the glass.
    /// </summary>
    private static void Window(Brush b, float x, float y, float width, float height, string sky = "8cd0f8 d4f0fc")
    {
        b.Box(x - width / 2 - 10, y - 10, x + width / 2 + 10, y + height + 10, Ink.Slant(x - width, y, x + width, y + height, oak.Colours), 6);
        b.Box(x - width / 2, y, x + width / 2, y + height, Ink.Down(y, y + height, sky), 3);
        // The hills have their centres below the glass and the gleam leans out to the left; the
        // clip keeps both off the frame.
        b.Clip(Shapes.Box(x - width / 2, y, x + width / 2, y + height), () =>
        {
            b.Oval(x - width * .1f, y + height + 4, width * .5f, height * .3f, "8cd07c");
            b.Oval(x + width * .4f, y + height + 6, width * .5f, height * .42f, "6cb868");
            b.Facet(SKColors.White.A(.35f), new(x - width * .3f, y), new(x - width * .1f, y), new(x - width * .4f, y + height),
                new(x - width * .6f, y + height));
        });
        b.Line(x, y, x, y + height, oak.Middle, 6);
        b.Line(x - width / 2, y + height * .45f, x + width / 2, y + height * .45f, oak.Middle, 6);
        b.Box(x - width / 2 - 16, y + height + 8, x + width / 2 + 16, y + height + 18, Ink.Across(x - width / 2, x + width / 2, wood.Colours), 3);
    }

    /// <summary>
    /// x and y mean the same as in Window. One curtain is drawn around its own origin and flipped
    /// for the left side, so that both hang inwards alike.
    /// </summary>
    private static void Curtains(Brush b, float x, float y, float width, float height, Tones cloth)
    {
        b.Line(x - width / 2 - 34, y - 16, x + width / 2 + 34, y - 16, gold.Dark, 7);
        foreach (var side in new[] { -1, 1 })
            b.Local(x + side * (width / 2 + 6), y - 14, () =>
            {
                b.Shape("-26,0! 22,0! 16,44 4,84 -2,124! -28,124! -30,60", Ink.Across(-30, 22, cloth.Colours));
                foreach (var fold in new[] { -14f, 2 })
                    b.Line(fold, 6, fold - 6, height, cloth.Dark.A(.5f), 3);
                b.Box(-30, 74, 8, 84, gold.Middle, 4);
            }, flip: side < 0);
    }

    /// <summary>
    /// y is the surface of the board. The callback gets the middle of its share and its index, but
    /// no height, so it must know y itself. With x 200, width 300 and 3 things the middles are 100,
    /// 200 and 300.
    /// </summary>
    private static void Shelf(Brush b, float x, float y, float width, Action<float, int> thing, int things)
    {
        b.Box(x - width / 2, y, x + width / 2, y + 11, Ink.Down(y, y + 11, wood.Light, wood.Dark), 3);
        foreach (var side in new[] { -1, 1 })
            b.Facet(wood.Dark, new(x + side * (width / 2 - 18), y + 10), new(x + side * (width / 2 - 8), y + 10), new(x + side * (width / 2 - 8), y + 28));
        for (var i = 0; i < things; i++)
            thing(x - width / 2 + (i + .5f) * width / things, i);
    }

    /// <summary>
    /// Fills the row with books of random width, so their number varies. A book starts only while
    /// more than 8 units are left; the last may reach up to 7.5 past right, and a gap of 8 or less
    /// stays empty.
    /// </summary>
    private static void Books(Brush b, float left, float right, float bottom, float tallest)
    {
        for (var x = left; x < right - 8;)
        {
            float w = b.Between(9, 17), h = tallest * b.Between(.66f, 1);
            var colour = Hex(books[(int)b.Between(0, 4.99f)]);
            b.Box(x, bottom - h, x + w - 1.5f, bottom, Ink.Across(x, x + w, colour, Mix(colour, Hex("34182c"), .4f)), 1);
            b.Line(x + 2, bottom - h + 9, x + w - 4, bottom - h + 9, gold.Light, 2);
            x += w;
        }
    }

    private static void Lamp(Brush b, float x)
    {
        b.Line(x, Ceiling, x, Ceiling + 26, "2a1c3c", 4);
        b.Lantern(x, Ceiling + 22, 30, "ffd070");
    }

    /// <summary>
    /// The surface is at Floor - height - 10, so with height 70 things stand at 226. The legs are
    /// painted first and their upper ends vanish behind the top.
    /// </summary>
    private static void Table(Brush b, float x, float width, float height)
    {
        foreach (var side in new[] { -1, 1 })
            b.Box(x + side * width * .42f - 7, Floor - height, x + side * width * .42f + 7, Floor + 2,
                Ink.Across(x + side * width * .42f - 7, x + side * width * .42f + 7, wood.Colours), 2);
        b.Box(x - width / 2, Floor - height - 10, x + width / 2, Floor - height + 5, Ink.Down(Floor - height - 10, Floor - height + 5, wood.Colours), 5);
    }
}
