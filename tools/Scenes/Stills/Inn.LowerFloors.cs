/*
 * Paints four places of the inn, namely the sleeping hall, the kitchen, the forge and the yard,
 * each as a fixed list of strokes on the Brush it is given. Order is depth: the wall or sky comes
 * first, then furniture, then what stands on it, and Frame near the end. Hall and forge add a glow
 * after Frame, and the yard adds grass and bunting there. Some heights are plain numbers and
 * others are measured from Floor, so a change of Floor moves only part of a room. Tones such as
 * wood, iron and brass are shared by the rooms.
 */
namespace Quellmoor.Scenes;

public static partial class Inn
{
    /// <summary>Where heroes sleep: bunks, a fire, everybody's cloak on its peg.</summary>
    private static void PaintHall(Brush b)
    {
        Wall(b, "f8e4cc e8c8a8 c89888", "b8705c 8c4c4c 5c3040");
        Window(b, 640, 76, 130, 96);
        Curtains(b, 640, 76, 130, 112, red);
        Window(b, 1290, 76, 130, 96);
        Curtains(b, 1290, 76, 130, 112, blue);
        // a hearth of round stones
        using (var chimney = new SKPath())
        {
            // The outline mirrors round x 970: 872 and 1068, 880 and 1060, 912 and 1028, 918 and
            // 1022. The shelf, the mouth, the fire and the last glow use the same middle, so the
            // hearth has to be moved as a whole.
            chimney.AddPoly([new(872, Floor), new(880, 158), new(912, 140), new(918, 0), new(1022, 0), new(1028, 140), new(1060, 158), new(1068, Floor)]);
            b.Wall(chimney, stone, 24, .8f);
        }
        // The shelf covers y 150 to 168 and so lies over the shoulders at 158, where the chimney
        // begins to narrow. The two gold pieces that follow end at 150 and stand on it.
        b.Box(860, 150, 1080, 168, Ink.Across(860, 1080, wood.Colours), 4);
        using (var mouth = Masonry.Arched(970, 232, 116, 74))
            b.Shape(mouth, "2c1428");
        b.Line(936, Floor - 8, 1004, Floor - 16, wood.Dark, 15);
        b.Line(938, Floor - 18, 1002, Floor - 8, wood.Middle, 13);
        b.Fire(970, Floor - 14, 32);
        foreach (var (x, cloth) in new[] { (884f, gold), (1040, gold) })
            b.Facet(Ink.Across(x - 9, x + 9, cloth.Colours), new(x - 9, 126), new(x + 9, 126), new(x + 4, 142), new(x + 6, 150), new(x - 6, 150),
                new(x - 4, 142));
        foreach (var (x, quilt) in new[] { (350f, blue), (1466, red) })
            Bunk(b, x, quilt);
        // Three cloaks, at 472, 508 and 544. The counter also picks the tones from an array of
        // three, so a fourth cloak needs a fourth entry there.
        for (var i = 0; i < 3; i++)
        {
            var x = 472 + i * 36f;
            b.Oval(x, 110, 4, 4, gold.Middle);
            // X is a whole number for each cloak. The text is formatted with the current culture,
            // where a fraction could bring in a decimal comma, and commas part the coordinates
            // here. Bunk keeps to whole numbers for the same reason.
            b.Shape(Shapes.Smooth($"{x - 4},112 {x + 5},112 {x + 12},132 {x + 16},192! {x + 5},199 {x - 5},193 {x - 16},198! {x - 12},132"),
                Ink.Across(x - 14, x + 16, new Tones[] { "8cd08c 44986c 2c5450", red, blue }[i].Colours));
            b.Line(x + 2, 130, x + 4, 192, Hex("1c1030").A(.35f), 3);
        }
        b.Banner(1160, 52, 54, 138, blue);
        b.Banner(774, 52, 54, 138, red);
        Lamp(b, 200);
        Frame(b, "f0bc88 b87850 7c4844 3c2034");
        // Painted after Frame, so the firelight also tints the frame and the things before the
        // hearth.
        b.Glow(970, 330, 240, Hex("ff9a4a").A(.45f), .3f);
    }

    /// <summary>
    /// X is the middle of the bunk. The boards reach 94 to either side, so the one at 350 covers
    /// 256 to 444 and stops short of the first cloak, whose edge is at 456.
    /// </summary>
    private static void Bunk(Brush b, float x, Tones quilt)
    {
        foreach (var side in new[] { -1, 1 })
            b.Post(x + side * 94, Floor + 2, 210, 14, wood);
        foreach (var y in new[] { 150f, 254 })
        {
            b.Box(x - 94, y, x + 94, y + 22, Ink.Down(y, y + 22, wood.Colours), 3);
            b.Box(x - 86, y - 15, x + 86, y + 3, "fff8ec", 6);
            b.Shape(Shapes.Smooth($"{x - 40},{y - 20}! {x + 20},{y - 28} {x + 86},{y - 20}! {x + 88},{y + 8}! {x - 44},{y + 8}!"),
                Ink.Across(x - 40, x + 88, quilt.Colours));
            b.Line(x - 40, y - 14, x - 42, y + 6, quilt.Light, 5);
            b.Oval(x - 64, y - 22, 24, 12, Ink.Down(y - 34, y - 10, "ffffff d8d0e4"));
        }
        // The ladder fills the space below the upper bed: its board begins at 150 and is 22 thick,
        // so the rail starts at 172. The rungs join that rail to the right post.
        foreach (var y in new[] { 190f, 220 })
            b.Line(x + 94, y, x + 66, y, wood.Middle, 6);
        b.Line(x + 66, 172, x + 66, Floor, wood.Middle, 6);
    }

    private static void PaintKitchen(Brush b)
    {
        Wall(b, "fff4dc f4dcb0 d8b08c", "ffffff dce8ec a8bcd0", 190);
        // Tiles of 36 by 34 on a grid of 40 by 36, which leaves narrow joints. Column plus row
        // decides the colour: column 1 in row 0 gives 1 and is blue, column 1 in row 1 gives 2 and
        // is white.
        for (float x = 0; x < Width; x += 40)
            for (var row = 0; row < 3; row++)
                b.Box(x + 2, 198 + row * 36, x + 38, 232 + row * 36, Mix(Hex((int)(x / 40 + row) % 2 == 0 ? "fdfcf8" : "9cccdc"), SKColors.White,
                    .2f).A(.85f), 2);
        Window(b, 480, 70, 120, 88);
        // the stove, with a pot that is never empty
        b.Box(720, 166, 960, Floor + 2, Ink.Across(720, 960, iron.Colours), 8);
        b.Box(708, 156, 972, 172, Ink.Down(156, 172, iron.Light, iron.Dark), 5);
        b.Box(808, 0, 868, 90, Ink.Across(808, 868, iron.Colours));
        // The hood starts at y 76 while the pipe runs down to 90, so the hood has to come second
        // to hide the pipe's end.
        b.Facet(Ink.Across(740, 940, brass.Colours), new(806, 76), new(870, 76), new(940, 118), new(736, 118));
        foreach (var x in new[] { 780f, 898 })
        {
            b.Box(x - 42, 196, x + 42, 266, iron.Dark, 8);
            b.Box(x - 34, 204, x + 34, 258, Ink.Down(204, 258, "ffb03a ff6a3a"), 6);
            for (var i = -2; i <= 2; i++)
                b.Line(x + i * 14, 204, x + i * 14, 258, iron.Dark, 4);
        }
        b.Glow(838, 236, 170, Hex("ff9a3a").A(.4f));
        b.Shape("752,114! 848,114! 842,148 826,158 774,158 758,148", Ink.Across(752, 848, brass.Colours));
        b.Box(746, 106, 854, 118, Ink.Across(746, 854, brass.Colours), 5);
        foreach (var (x, y, r) in new[] { (790f, 92f, 16f), (812, 74, 20), (786, 56, 15) })
            b.Oval(x, y, r * 1.2f, r, SKColors.White.A(.5f), 5);
        b.Shape("882,136! 936,136! 932,154 886,154", Ink.Across(882, 936, iron.Colours));
        b.Line(936, 140, 976, 134, iron.Dark, 7);
        // pans on their hooks
        b.Line(1020, 74, 1250, 74, iron.Dark, 7);
        for (var i = 0; i < 5; i++)
        {
            // The remainder gives radii of 17, 22, 27, 17 and 22. Since the middle lies at 116 +
            // r, the upper rims line up at 116 whatever the size.
            var (x, r) = (1040 + i * 46f, 17 + i % 3 * 5f);
            b.Line(x, 76, x, 110, iron.Dark, 5);
            b.Oval(x, 116 + r, r, r, Ink.Slant(x - r, 110, x + r, 116 + 2 * r, (i % 2 == 0 ? brass : iron).Colours));
            b.Oval(x, 116 + r, r * .66f, r * .66f, (i % 2 == 0 ? brass : iron).Middle);
        }
        Table(b, 1140, 300, 84);
        foreach (var (x, w) in new[] { (1050f, 34f), (1100, 28) })
        {
            b.Oval(x, Floor - 110, w, 17, Ink.Down(Floor - 128, Floor - 94, "ffd48c c07838"));
            for (var i = -1; i <= 1; i++)
                b.Line(x + i * 13 - 4, Floor - 120, x + i * 13 + 4, Floor - 108, Hex("fff0c0").A(.8f), 4);
        }
        // Three fruits below and two above: 1181 and 1203 lie halfway between their neighbours and
        // are raised by 14. The test compares x itself, so a fruit that is moved in the list must
        // be moved in the pattern too.
        foreach (var (x, c) in new[] { (1170f, "ff6a5c"), (1192, "ffb83c"), (1214, "a8dc5c"), (1181, "ffe06a"), (1203, "ff8a5c") })
            b.Oval(x, Floor - 104 - (x is 1181 or 1203 ? 14 : 0), 12, 12, Ink.Down(Floor - 124, Floor - 92, Mix(Hex(c), SKColors.White, .4f), Hex(c)));
        // The index picks one of five jar colours, so the count at the end of this call must not
        // exceed the array. The jars end at 108, the height given to the shelf.
        Shelf(b, 1400, 108, 220, (x, i) =>
        {
            var jar = new[] { "f08a6a", "f4c84a", "8cc46c", "c88ad8", "7cc0e8" }[i];
            b.Box(x - 15, 72, x + 15, 108, Ink.Across(x - 15, x + 15, Mix(Hex(jar), SKColors.White, .5f), Hex(jar), Mix(Hex(jar), Hex("402040"), .3f)), 5);
            b.Box(x - 12, 64, x + 12, 74, brass.Middle, 3);
        }, 5);
        b.Barrel(1360, Floor + 4, 88, wood);
        b.Crate(1450, Floor + 4, 72, wood);
        foreach (var x in new[] { 1430f, 1448, 1466 })
            b.Oval(x, Floor - 72, 13, 11, Ink.Down(Floor - 84, Floor - 60, "ffe8c0 d0985c"));
        // a cupboard of plates, onions and garlic from the beam
        b.Box(270, 96, 396, Floor + 2, Ink.Across(270, 396, wood.Colours), 5);
        foreach (var row in new[] { 108f, 166 })
        {
            b.Box(280, row, 386, row + 48, "5c3840", 3);
            // Plates are 28 wide but only 26 apart, so each one after the first overlaps its
            // neighbour by 2 and the row looks stacked.
            for (var i = 0; i < 4; i++)
            {
                b.Oval(294 + i * 26, row + 30, 14, 17, Ink.Slant(280 + i * 26, row, 308 + i * 26, row + 48, Hex("ffffff"), Hex("c8d4ec")));
                b.Line(Shapes.Ell(294 + i * 26, row + 30, 8, 10), Hex("5c9cd8"), 2.4f);
            }
        }
        b.Line(332, 230, 332, Floor - 8, wood.Dark, 4);
        foreach (var x in new[] { 600f, 632, 664 })
            for (var i = 0; i < 5; i++)
                b.Oval(x + (i % 2 == 0 ? -6 : 6), 50 + i * 14, 9, 9, Ink.Down(40 + i * 14, 60 + i * 14, x == 632 ? "ffffff d8cce0" : "f8c078 c0682c"));
        Lamp(b, 200);
        Frame(b, "f4cc98 c48c60 845448 442838");
    }

    private static void PaintForge(Brush b)
    {
        using (var wall = Shapes.Box(0, 0, Width, Floor))
            b.Wall(wall, "a890a8 6c5470 342440", 34, .7f);
        // Comes before the furnace, so the glow lies on the wall behind and the stones keep their
        // own dark tones.
        b.Glow(860, 200, 460, Hex("ff8a3a").A(.5f));
        // the furnace breathes through its bellows
        using (var oven = new SKPath())
        {
            oven.AddPoly([new(730, Floor), new(742, 120), new(800, 74), new(806, 0), new(914, 0), new(920, 74), new(978, 120), new(990, Floor)]);
            b.Wall(oven, "d0a498 8c5c60 44283c", 26, .85f);
        }
        using (var mouth = Masonry.Arched(860, 190, 150, 84))
        {
            // The stroke is centred on the outline, so 9 of its 18 lie inside and are covered by
            // the bright fill that follows. The other 9 remain as a rim.
            b.Line(mouth, "5c3c48", 18);
            b.Shape(mouth, Ink.Down(130, 276, "ff7a2a ffd84a fff8c0"));
        }
        b.Fire(830, 272, 40);
        b.Fire(890, 272, 46);
        for (var i = 0; i < 26; i++)
            b.Oval(860 + b.Between(-150, 150), b.Between(50, 250), b.Between(1.6f, 3.6f), b.Between(1.6f, 3.6f), Hex("ffd870").A(b.Between(.4f, 1)));
        b.Shape("1010,206! 1120,180 1150,214 1120,250 1010,228!", Ink.Down(180, 250, "c87c54 8c4840 4c2834"));
        // The ribs grow with the bellows: the upper end rises by 4 and the lower sinks by 3 each
        // time, giving lengths of 32, 39, 46 and 53.
        for (var i = 0; i < 4; i++)
            b.Line(1040 + i * 24, 200 - i * 4, 1040 + i * 24, 232 + i * 3, "4c2834", 4);
        b.Line(1146, 212, 1206, 186, wood.Dark, 9);
        b.Post(1090, Floor, 62, 16, wood);
        // anvil on its block
        b.Box(566, Floor - 46, 642, Floor + 4, Ink.Across(566, 642, wood.Colours), 5);
        b.Shape("536,212! 660,212! 656,228 634,234 626,246 642,260! 566,260! 582,246 574,234 548,230", Ink.Slant(540, 206, 650, 262, iron.Colours));
        b.Line(542, 214, 654, 214, SKColors.White.A(.7f), 4);
        b.Line(590, 206, 646, 206, "ff8a3a", 9);
        b.Line(592, 205, 640, 205, "fff0a0", 4);
        b.Glow(618, 206, 60, Hex("ffb04a").A(.7f));
        // what has been made and what makes it
        b.Box(300, 76, 500, 90, Ink.Down(76, 90, wood.Colours), 3);
        // The second number chooses the head: 0 is a block, 1 a blade, and anything else a ring.
        // The handle is drawn first, since the heads overlap its lower end at 176.
        foreach (var (x, kind) in new[] { (322f, 0), (362, 1), (402, 2), (442, 0), (480, 1) })
        {
            b.Line(x, 88, x, 176, wood.Dark, 8);
            b.Line(x - 1, 88, x - 1, 176, wood.Light, 3);
            if (kind == 0)
                b.Box(x - 21, 166, x + 21, 192, Ink.Down(166, 192, iron.Colours), 4);
            else if (kind == 1)
                b.Shape($"{x - 6},164! {x + 22},158 {x + 26},186 {x - 6},190!", Ink.Down(160, 190, iron.Colours));
            else
                b.Line(Shapes.Ell(x, 180, 14), iron.Middle, 8);
        }
        Shelf(b, 1330, 118, 230, (x, i) => b.Facet(Ink.Across(x - 24, x + 24, (i % 2 == 0 ? gold : iron).Colours), new(x - 16, 100), new(x + 18, 100),
            new(x + 24, 118), new(x - 24, 118)), 4);
        foreach (var (x, cloth) in new[] { (1270f, blue), (1348, red), (1426, gold) })
            b.Local(x, 206, () =>
            {
                b.Shape("-28,-38! 0,-46 28,-38! 27,10 0,44! -27,10", Ink.Slant(-28, -42, 28, 40, cloth.Colours));
                // Repeats the outline filled above, now as an iron rim, so both texts must change
                // together.
                b.Line("-28,-38! 0,-46 28,-38! 27,10 0,44! -27,10", iron.Light, 6);
                b.Oval(0, -2, 8, 8, iron.Light);
            });
        b.Barrel(1510, Floor + 4, 86, wood);
        // The blades start at Floor - 80, close to the barrel's upper edge at 4 - 86 = -82 from
        // Floor, and lean by their second number over a rise of 70.
        foreach (var (x, lean) in new[] { (1496f, -8f), (1512, 3), (1528, 10) })
            b.Line(x, Floor - 80, x + lean, Floor - 150, iron.Light, 6);
        Lamp(b, 200);
        Frame(b, "c8a0a0 8c6470 54384c 2c1c34");
        b.Glow(860, 330, 300, Hex("ff8a3a").A(.5f), .3f);
    }

    /// <summary>Behind the house: no wall, but the beam of the balcony above.</summary>
    private static void PaintYard(Brush b)
    {
        b.Box(0, 0, Width, Floor, Ink.Down(0, Floor, "64b0ec a8dcf8@.6 f4f8dc"));
        foreach (var (x, y, w) in new[] { (330f, 150f, 260f), (880, 120, 320), (1400, 146, 280) })
            b.Cloud(x, y, w, "ffffff e8f4ff b8d8f4", .3f);
        b.Shape($"0,{Floor}! 0,220! 200,196 460,214 760,190 1100,216 1400,196 1600,212! 1600,{Floor}!", Ink.Down(190, Floor, "b4e494 7cc468"));
        foreach (var (x, h) in new[] { (640f, 190f), (1130, 210), (1560, 200) })
            b.Tree(x, 252, h, h * .42f, leaves, wood, 8, 11);
        // Step and width are both 31, so the pales stand edge to edge. Their heights vary, and the
        // rails drawn next run across them.
        for (float x = 20; x < Width; x += 31)
            b.Post(x, Floor - 8, b.Between(84, 98), 31, wood, pointed: true);
        foreach (var y in new[] { 226f, 272 })
            b.Box(0, y, Width, y + 10, Ink.Down(y, y + 10, wood.Light, wood.Dark));
        // Target takes its scale as its own last argument, while the dummies, racks and bales
        // below are scaled by Local. Resize each in its own place.
        foreach (var x in new[] { 480f, 960, 1430 })
            b.Local(x, Floor - 2, () => Training.Target(b, 0, 0, .74f));
        foreach (var x in new[] { 350f, 790, 1260 })
            b.Local(x, Floor, () => Training.Dummy(b, 0, 0), .74f);
        foreach (var x in new[] { 640f, 1110 })
            b.Local(x, Floor - 2, () => Training.Rack(b, 0, 0), .66f);
        foreach (var x in new[] { 560f, 880, 1180, 1530 })
            b.Local(x, Floor, () => Training.Bale(b, 0, 0), .62f);
        Frame(b, "fce4b0 e0b880 b08458 6c4c44");
        // Follows Frame, so that the tufts overlap its lower edge instead of being cut off by it.
        for (var i = 0; i < 60; i++)
            b.Grass(b.Between(30, Width - 30), Floor + b.Between(0, 8), b.Between(8, 18), 4, "dcf08c 7cb454 3c7c48", 8);
        // Three spans of 500 that share their ends at 560 and 1060; move a shared end in both
        // calls or the line breaks.
        b.Bunting(60, 46, 560, 46, 26, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
        b.Bunting(560, 46, 1060, 46, 26, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
        b.Bunting(1060, 46, 1560, 46, 26, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
    }
}
