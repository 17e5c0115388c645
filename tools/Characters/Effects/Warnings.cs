using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// Marks on the ground that are full after one second: red with teeth for harm, green with crosses for help. The ground is seen at a slant,
/// so a circle is half as high as wide. Each reaches 100 from its middle in the measure by which areas scale their figures.
/// </summary>
public static class Warnings
{
    private const float Reach = 100, Spread = 30;   // degrees of the fan to either side

    public static readonly Actor[] All =
    [
        .. Both("circle", Ell(0, 0, Reach, Reach / 2), 0), .. Both("ellipse", Ell(0, 0, Reach, Reach * .3f), 0),
        .. Both("rect", Box(-2 * Reach, -Reach, 2 * Reach, Reach, 12), -2 * Reach),
        .. Both("lane", Box(-4 * Reach, -Reach, 4 * Reach, Reach, 12), -4 * Reach), .. Both("arc", Fan(), 0),
        Make("falling_shadow", "soft:0,0 core:0,0", """
            1 once
            soft.s 0:.25 1:1; soft.a 0:0 .15:.6 1:1; core.s 0:.1 1:1; core.a 0:.3 1:1
            """, new()
            {
                ["soft"] = g => g.Fill(Ell(0, 0, Reach, Reach * .36f), Hex("#1b1030").A(.4f), 7),
                ["core"] = g => g.Fill(Ell(0, 0, Reach * .78f, Reach * .27f), Hex("#1b1030").A(.55f), 5),
            }),
    ];

    /// <param name="from">Where it begins to fill: its middle, or the side of whoever strikes.</param>
    private static IEnumerable<Actor> Both(string shape, SKPath rim, float from) =>
        [Mark("warn_" + shape, rim, from, "#ff3f34", true), Mark("help_" + shape, rim, from, "#4fdc74", false)];

    private static Actor Mark(string name, SKPath rim, float from, Mat colour, bool harms) =>
        Make(name, $"floor:0,0 fill:{from},0 rim:0,0 flash:0,0", $"""
            1 once
            floor.a 0:0 .1:1; rim.a 0:0 .08:1 .3:.75 .5:1 .68:.75 .84:1; fill.{(from < 0 ? "sx" : "s")} 0:.04 .94:1
            flash.a 0:0 .88:0 .95:1 1:.3
            """, new()
        {
            ["floor"] = g =>
            {
                g.Fill(rim, Hex("#1b1030").A(.2f));
                g.Fill(rim, colour.Base.A(.2f));
            },
            ["fill"] = g => g.Gradient(rim, colour.Base.A(.38f), Mix(colour.Base, colour.Light, .35f).A(.6f)),
            ["rim"] = g =>
            {
                g.Clip(rim, () => Along(rim, harms ? 24 : 46, (x, y, turn) => g.At(x, y, () =>
                {
                    if (harms)
                        g.Fill("-7,0! 7,0! 0,13!", colour.Base.A(.95f));
                    else
                        g.Fill(Box(-2.6f, 8, 2.6f, 24).Op(Box(-8, 13.4f, 8, 18.6f), SKPathOp.Union), colour.Light);
                }, turn)));
                g.Line(rim, colour.Base.A(.35f), 9);
                g.Line(rim, Mix(colour.Base, colour.Light, .25f), 4.4f);
                g.Line(rim, Mix(colour.Light, White, .6f), 1.6f);
            },
            ["flash"] = g => g.Fill(rim, Mix(colour.Light, White, .5f).A(.75f)),
        });

    /// <summary>Does something every few units of an outline; turned so that "down" leads inside.</summary>
    private static void Along(SKPath rim, float step, Action<float, float, float> draw)
    {
        using var measure = new SKPathMeasure(rim);
        var count = MathF.Round(measure.Length / step);
        for (var i = 0; i < count; i++)
        {
            measure.GetPositionAndTangent(measure.Length * i / count, out var at, out var way);
            draw(at.X, at.Y, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        }
    }

    private static SKPath Fan()
    {
        var path = new SKPath();
        path.MoveTo(0, 0);
        path.ArcTo(new(-Reach, -Reach, Reach, Reach), -Spread, 2 * Spread, false);
        path.Close();
        return path;
    }
}
