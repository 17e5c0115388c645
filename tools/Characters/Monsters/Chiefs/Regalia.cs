using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What chiefs have won, taken or grown.</summary>
public static class Regalia
{
    public static readonly Mat Gold = "#f4b83c", Iron = "#7c7890", Bone = "#f2e2c0", Cloth = "#a82c48";

    /// <summary>A crown whose band lies round x,y and is about as wide as said.</summary>
    public static void Crown(this Pen g, float x, float y, float width, float turn, Mat metal, string gem = "#e83a5a") =>
        g.Scaled(x, y, width / 60, () => g.At(0, 0, () =>
        {
            g.Body(Ell(0, -10, 27, 8), metal.Dark, 0);
            g.Body("-29,-8! -37,-36! -21,-20! -17,-42! -7,-21! 0,-52! 7,-21! 17,-42! 21,-20! 37,-36! 29,-8! 18,1 0,5 -18,1", metal, 6, () =>
            {
                g.Line("-32,-14 -18,-7 0,-4 18,-7 32,-14", metal.Dark, 3);
                g.Fill("-26,-8! -32,-28! -22,-14! -18,-4!", metal.Light);
                g.Fill("-5,-8! -1,-42! 2,-8!", metal.Light.A(.8f));
            });
            foreach (var (tipX, tipY, r) in new[] { (-37f, -38f, 4f), (-17, -44, 4), (17, -44, 4), (37, -38, 4), (0, -54, 5) })
                g.Body(Ell(tipX, tipY, r), metal, 1);
            g.Body("0,-18! 7,-8! 0,3! -7,-8!", gem, 2, () => g.Fill("0,-18! -7,-8! 0,-6!", SKColors.White.A(.6f)));
        }, turn));

    /// <summary>Two ringed horns that grow out of the sides of a head and bend upwards, the right one on the far side.</summary>
    public static void Horns(this Pen g, float left, float right, float y, float length, Mat m)
    {
        Horn(g, right, y, -length, m.Far);
        Horn(g, left, y, length, m);
    }

    /// <summary>Thick brows, drawn together over two eyes that are looked at from the front.</summary>
    public static void Scowl(this Pen g, float left, float right, float y, float width, Mat m)
    {
        foreach (var (x, side) in new[] { (left, 1f), (right, -1) })
            g.At(x, y, () => g.Fill($"{-width},{-width * .5f} {width * .2f},{-width * .42f} {width * 1.1f},{width * .34f}! " +
                $"{width * .1f},{width * .12f}", m.Line), 0, side);
    }

    /// <summary>A heavy chain from point to point.</summary>
    public static void Chain(this Pen g, params (float X, float Y)[] links)
    {
        foreach (var (x, y) in links)
            g.Body(Ell(x, y, 7, 5.4f).Op(Ell(x, y, 3, 1.8f), SKPathOp.Difference), Iron, 2, 2.6f, 0);
    }

    /// <summary>A torn cloth; the points are its outline.</summary>
    public static void Cape(this Pen g, string outline, Mat cloth, string hem) => g.Body(outline, cloth, 9, () =>
        g.Line(hem, Gold.Base, 5));

    /// <summary>A plate of armour with its rivets.</summary>
    public static void Plate(this Pen g, string outline, Mat metal, params (float X, float Y)[] rivets)
    {
        g.Body(outline, metal, 6);
        foreach (var (x, y) in rivets)
            g.Body(Ell(x, y, 3.4f), Gold, 1, 2);
    }

    /// <summary>Thorny twigs along a line; every thorn has its place and turn.</summary>
    public static void Bramble(this Pen g, string twig, params (float X, float Y, float Turn)[] thorns)
    {
        Mat wood = "#7a4638";
        foreach (var (x, y, turn) in thorns)
            g.Spike(x, y, turn, 17, wood);
        g.Cord(twig, wood, 5);
    }

    private static void Horn(Pen g, float x, float y, float length, Mat m) =>
        g.Scaled(x, y, MathF.Abs(length) / 70, () => g.At(0, 0, () =>
            g.Body("14,14! -18,9 -43,-13 -53,-44 -46,-82! -36,-50 -23,-29 -4,-17 14,-16!", m, 6, () =>
            {
                foreach (var ring in new[] { "0,-22 -7,-4 -6,16", "-14,-28 -23,-12 -28,8", "-26,-38 -38,-26 -48,-20", "-34,-52 -44,-46 -56,-48" })
                    g.Line(ring, m.Dark, 3.4f);
            }), 0, MathF.Sign(length)));
}
