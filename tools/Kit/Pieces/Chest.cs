/*
 * Paints one picture, an open chest full of treasure, from the back to the front. Lid and lining
 * come first, then the glow, the heap of coins and the jewels, and last the box, whose front hides
 * the lower edge of the heap. The order of the calls is therefore what gives the chest its depth.
 * DrawTool moves the origin, so all coordinates count from a point near the middle.
 */
namespace Quellmoor.Kit;

/// <summary>The open chest above what somebody has won: as large as a figure, and drawn with the same lines.</summary>
public static partial class Pieces
{
    private static readonly SKColor White = SKColors.White;

    /// <summary>
    /// The drawing reaches from -184 at the lid to 138 at the foot, so its middle lies at -23;
    /// moving it down by 23 centres it in the height of 330.
    /// </summary>
    private static void AddChest() => Add("reward_chest", 400, 330, 8, Whole, 0, static (c, r) => DrawTool(c, r.MidX, r.MidY + 23, 1, static g =>
    {
        Mat wood = "#b8703c", gold = "#ffc43c", velvet = "#b82c54", pearl = "#fff4ec";
        // the lid, with its lining
        g.Body("-164,-20! -184,-96 -158,-156 -96,-178 0,-184 96,-178 158,-156 184,-96 164,-20!", wood, 10, () =>
        {
            // The straps run from -200 to 0, further than the lid's own -184 to -20, so that no
            // gap is left at its edge.
            foreach (var x in new[] { -116f, 92 })
                g.Fill(Shapes.Box(x, -200, x + 24, 0), gold.Base);
        });
        g.Body("-142,-18! -156,-86 -132,-130 -84,-146 0,-150 84,-146 132,-130 156,-86 142,-18!", velvet, 12);
        g.Glow(0, -50, 170, Hex("#fff0a8").A(.75f));
        // what lies in it
        g.Body("-150,10! -132,-28 -98,-40 -76,-72 -34,-88 6,-80 44,-96 82,-70 112,-40 140,-22 150,10!", gold, 8, () =>
        {
            foreach (var (x, y) in new[] { (-100f, -20f), (-58, -50), (-18, -28), (24, -56), (64, -26), (104, -14), (-64, -6), (20, -4) })
            {
                // The dark oval goes first and 3 lower, which gives the coin its thickness. Coins
                // later in the list lie on earlier ones.
                g.Fill(Shapes.Ell(x, y + 3, 21, 12), gold.Dark.A(.55f));
                g.Fill(Shapes.Ell(x, y, 20, 11), gold.Light.A(.8f));
            }
        });
        g.At(48, -92, () => g.Body("-36,26! -44,-22! -20,-4! 0,-38! 20,-4! 44,-22! 36,26!", gold, 6, () => g.Fill(Shapes.Ell(0, 10, 8, 8), Hex("#e8405c"))), 14);
        g.At(-56, -84, () => g.Body("-24,-16! 24,-16! 34,0! 0,36! -34,0!", "#48c4f8", 6, () =>
        {
            g.Fill("-24,-16! -10,0! 0,-16!", White.A(.7f));
            g.Fill("-10,0! 10,0! 0,36!", White.A(.3f));
        }), -16);
        g.At(-116, -30, () => g.Body("0,-20! 18,0! 0,24! -18,0!", "#62d884", 4, () => g.Fill("0,-20! 0,0! -18,0!", White.A(.6f))), 12);
        // the box
        g.Body(Shapes.Box(-168, 0, 168, 138, 16), wood, 12, () =>
        {
            foreach (var y in new[] { 52f, 94 })
                g.Line($"-170,{y}! 170,{y}!", wood.Dark.A(.7f), 3.4f);
            foreach (var x in new[] { -122f, 96 })
            {
                g.Fill(Shapes.Box(x, 0, x + 26, 140), gold.Base);
                g.Line($"{x},0! {x},140!", gold.Line, 3);
                g.Line($"{x + 26},0! {x + 26},140!", gold.Line, 3);
                foreach (var y in new[] { 46f, 112 })
                    g.Fill(Shapes.Ell(x + 13, y, 5, 5), gold.Dark);
            }
        });
        // The rim reaches from -10 to 24 and so covers the upper edge of the box at 0. It has to
        // follow the box and precede pearls and lock, which hang over it.
        g.Body(Shapes.Box(-178, -10, 178, 24, 10), gold, 7);
        // The sine runs through half a turn, so the string hangs from both ends: pearl 0 is at y
        // 22, pearl 4 at 48, and pearl 8 at 22 again.
        for (var i = 0; i < 9; i++)
            g.Body(Shapes.Ell(36 + i * 11.5f, 22 + MathF.Sin(i * MathF.PI / 8) * 26, 7.5f, 7.5f), pearl, 2);
        g.Body("-34,-14! 34,-14! 34,34 0,62 -34,34!", gold, 6);
        g.Body("0,-6! 15,18 15,32 0,42 -15,32 -15,18!", "#4cc8f8", 4, () => g.Fill(Shapes.Ell(-5, 25, 4, 7), White.A(.9f)));
        foreach (var (x, y, size) in new[] { (-132f, -112f, 17f), (128, -70, 22), (-24, -122, 13) })
            g.Fill(Shapes.Star(x, y, size, 4, .2f), White);
    }));
}
