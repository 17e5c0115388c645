/*
 * Paints a misty moor at dawn in layers, from the sky through standing stones and bare trees to
 * pools, reeds and dark grass in front. The Paint overrides share only the static palettes and
 * draw through the Brush. Distance comes from tinting those palettes with Through, strongly in
 * PaintFar, lightly in PaintMiddle and not at all in PaintNear, and from mist laid over finished
 * layers. Standing is the one helper and draws a single stone for PaintFar.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 1. A cold green dawn; the only warm things are the living springs and the sun behind the mist.</summary>
public sealed class Moor() : Scene("moor", "#e4f2ee")
{
    private static readonly Tones bark = "7f9a9c 4a5f72 24304e", Stone = "a9c8c4 5c7f8c 2c4460", reeds = "c3dc92 6aa37c 24586a";
    private static readonly Tones water = "b4fff0 3cc4cc 14607e", moss = "8fb48c 4f8478 2c5a64";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("6f9fb8 9cc7c4@.35 d8e6c8@.7 f6efce");
        b.Sun(620, 420, 62, "fffbe6", "fff0c0");
        b.Bands(90, 420, 14, "f2f4dc a8cccc 84b0c0", .4f);
        b.Mist(560, 150, "f4f4da", .5f);
        b.Stars(60, 60, -Above);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Bands(-330, 30, 9, "e8f2e4 b4d2d2 8cb4c4", .42f);
        foreach (var (x, y) in new[] { (330f, -60f), (1240, -170), (1900, 40) })
            b.Birds(x, y, 6, 26, "3c5a70");
    }

    protected override void PaintFar(Brush b)
    {
        // One haze colour for stones and trees keeps the far layer together. The trees take more
        // of it (.62 against .5), so they look paler than the stones although they are painted
        // later.
        const string Air = "cfe2cf";
        b.Hills(610, 60, 4, .2f, Ink.Down(540, 760, "9dc0bc c4dac6 e6ecd2"));
        // The lintels below are placed by these numbers. Stones 372 and 452 have their middle at
        // 412 and their tops at 688 - 205 = 483 and 688 - 186 = 502, which is where the rock at
        // 412, 496 lies. Move a stone and its lintel must move too.
        foreach (var (x, h) in new[] { (300f, 170f), (372, 205), (452, 186), (530, 150), (1480, 190), (1566, 214), (1650, 170) })
            Standing(b, x, 688, h, Stone.Through(Air, .5f));
        // two lintels make it a circle of stones
        b.Rock(412, 496, 62, Stone.Through(Air, .5f), .3f);
        b.Rock(1524, 484, 62, Stone.Through(Air, .5f), .3f);
        // Painted after the stones, whose feet at 688 sink behind this ridge.
        b.Hills(690, 16, 7, .6f, Ink.Down(670, 790, "86b0a4 b4cfb4"));
        // Each tree has a slot 309 wide and a random place within it. Offsets differ by at most
        // 180, so two neighbours are never closer than 129, which plain random positions could not
        // promise.
        for (int i = 0; i < 7; i++)
            b.BareTree(i * 309 + b.Between(60, 240), 700, b.Between(170, 250), bark.Through(Air, .62f));
        b.Mist(700, 80, "f1f3da", .75f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Hills(742, 10, 6, .4f, Ink.Down(720, 800, "5e978c 3c7478"));
        b.Spring(900, 752, 130, 430, "5cf0e0");
        b.Spring(1960, 752, 100, 340, "5cf0e0");
        foreach (var (x, h) in new[] { (240f, 470f), (1330, 540), (1730, 380) })
            b.BareTree(x, 752, h, bark.Through("a6c8c0", .2f), moss.Through("a6c8c0", .2f));
        // Comes after the trees, so the hedge hides where the trunks meet the ground at 752. The
        // mist then softens both.
        b.Hedge(756, 90, 34, moss.Through("a6c8c0", .2f), 8);
        b.Mist(744, 56, "e4f2da", .55f);
    }

    protected override void PaintNear(Brush b)
    {
        foreach (var (x, h) in new[] { (150f, 150f), (620, 120), (1130, 170), (1620, 130), (2010, 150) })
            b.Reeds(x, 788, h, reeds);
        b.Rocks(14, 776, 792, 18, 50, Stone);
        b.BareTree(1870, 786, 640, bark, moss);
        foreach (float x in new[] { 420f, 880, 1420 })
            b.Bush(x, 784, 44, "a8cf8a 5c9a78 2a6468 1c4a58", 10);
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("a6c48c 6c9c80@.2 42746e@.6 1f4656");
        // The road runs from 838 to 1000. The small rocks below end at 830 and the flowers start
        // at 1012, so neither is scattered on it.
        b.Road(838, 1000, "9cb890 74987c 4c7c74", "3c6c66");
        b.Streaks(60, 800, 1010, "cfe0a6 7aa684 3a6a6c", .3f);
        foreach (var (x, y, w) in new[] { (330f, 822f, 120f), (1010, 812, 90), (1530, 826, 140), (760, 1040, 230), (1840, 1044, 260) })
            b.Pool(x, y, w, water, "b7d69a 4d7f74 1d4a55", .12f);
        b.Lawn(782, 18, 26, reeds);
        b.Rocks(16, 800, 830, 6, 16, Stone);
        b.Lawn(1050, 24, 34, "9fc987 3f8070 1c4a58");
        b.Flowers(26, 1012, 1060, 7, "e8f8ff b8e4ff d8c8ff");
        b.Aside(() =>
        {
            b.Patches(46, "6ca08c 34686c 143a4c", .4f);
            foreach (var (x, y, w) in new[] { (420f, 1190f, 210f), (1180, 1250, 330), (1830, 1180, 190), (260, 1400, 360), (1660, 1440, 300) })
                b.Pool(x, y, w, water, "86b49a 33646c 123c4c", .13f);
            b.Tufts(90, 42, "a8cc8c 4c8c78 1c4c58", "14384c");
            b.Boulders(16, 44, Stone, "24485c");
            b.Flowers(44, 1110, 1480, 10, "e8f8ff b8e4ff d8c8ff");
            foreach (var (x, y) in new[] { (640f, 1230f), (1480, 1200), (2060, 1290), (760, 1420), (1340, 1470) })
                b.Reeds(x, y, 190, "a4cc88 5c9c7c 3c7c70");
            // Last in the block, so that it darkens the pools, boulders and reeds painted before
            // it.
            b.Dusk("0c2638");
        });
    }

    protected override void PaintAir(Brush b)
    {
        b.Motes(40, 420, 1000, "9cfff0", 3.4f);
    }

    protected override void PaintFront(Brush b)
    {
        foreach (float x in new[] { 60f, 700, 1240, 1900 })
            b.Reeds(x, 1092, b.Between(120, 190), "4a8a78 1f5a62 123a4c");
        b.Lawn(1096, 40, 50, "3c7c70 1f5560 123a4c");
        // Repeats the darkest tone of the lawn above so that the two run together; change both
        // colours as a pair.
        b.Footing(1092, "123a4c");
    }

    /// <summary>
    /// Draws one stone as a full outline in the middle tone with a light strip on the left and a
    /// dark one on the right. It uses the tones it is given, already tinted by the caller, and not
    /// the field Stone, whose name differs only in its capital letter.
    /// </summary>
    private static void Standing(Brush b, float x, float y, float height, Tones stone) => b.Stamp(x, 90, () =>
    {
        // The half width follows from the height: 200 gives 34. The lean is drawn once and added
        // to the upper points alone, so the foot stays in place while the top shifts by up to 10.
        float w = height * .17f, lean = b.Between(-10, 10);
        b.Facet(stone.Middle, new(x - w, y), new(x - w * .8f + lean, y - height * .92f), new(x + lean, y - height),
            new(x + w * .8f + lean, y - height * .94f), new(x + w, y));
        // Both strips reuse corners of the outline above. If a factor such as .92 or .94 changes
        // there, it must change here and in the dark strip, or the shading will leave the stone.
        b.Facet(stone.Light, new(x - w, y), new(x - w * .8f + lean, y - height * .92f), new(x - w * .1f + lean, y - height),
            new(x - w * .3f, y));
        b.Facet(stone.Dark, new(x + w * .5f, y), new(x + w * .45f + lean, y - height * .96f), new(x + w * .8f + lean, y - height * .94f),
            new(x + w, y));
    });
}
