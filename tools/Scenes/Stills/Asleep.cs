/*
 * Builds one still: a figure whose sleeping face is drawn by a callback, then three letters that
 * grow as they rise to the right.
 */
namespace Quellmoor.Scenes;

/// <summary>A Dropling that has fallen asleep: it lies in every list that has nothing to show.</summary>
internal static class Asleep
{
    private const int Width = 360, Height = 280;
    private const string Line = "2a6a4a";

    public static readonly Still Picture = new("nothing", () => Pictures.Draw(Width, Height, canvas =>
    {
        Figures.Put(canvas, "slime", "idle", .8f, 160, 256, 1.5f, lines: .9f, face: Face);
        var brush = new Brush(canvas, 1, Width, Height, repeats: false);
        // The dark strokes come first and the thinner light ones over them, so an outline stays:
        // at size 20 they are 11 and 4.4 wide, which leaves 3.3 of dark on each side.
        foreach (var (x, y, size) in new[] { (262f, 118f, 15f), (298, 76, 20), (334, 28, 25) })
            foreach (var (ink, thickness) in new[] { ("343c78", size * .55f), ("d8deff", size * .22f) })
                for (var i = 0; i < 3; i++)   // a "z" in three strokes
                    brush.Line(x + (i == 1 ? size : -size) * .5f, y + (i == 2 ? size : -size) * .5f, x + size * (i == 1 ? -.5f : .5f),
                        y + (i == 0 ? -size : size) * .5f, ink, thickness);
    }));

    private static void Face(Pen pen)
    {
        pen.Line("-25,-45 -13,-37 -1,-45", Hex(Line), 5);
        pen.Line("25,-45 36,-37 47,-45", Hex(Line), 5);
        pen.Fill("6,-26 13,-30 20,-26 20,-18 13,-15 6,-18", Hex(Line));
    }
}
