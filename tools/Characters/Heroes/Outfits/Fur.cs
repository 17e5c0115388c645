/*
 * Draws an outfit of fur and bare skin by overriding Outfit's body pieces. Skin is painted first
 * and fur, straps and wraps over it, so the order within each piece matters. Hero.Slim alters the
 * chest and the width of the upper arm; the other pieces are the same for both builds. Collar
 * differs from the rest in being a property that returns its drawing as a function.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>A bare chest under a fur mantle, a kilt, wrapped arms and legs.</summary>
public sealed class Fur(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g)
    {
        var skin = Hero.Skin;
        g.Body(Hero.Slim ? Trunk : "-26,-121 4,-126 32,-119 36,-102 28,-84 25,-64 -24,-64 -25,-84 -34,-102", skin, 8, () =>
        {
            // A slim hero has a fur band across the chest in place of the muscle lines. The return
            // leaves only this inner action, so the strap after the body is drawn for both.
            if (Hero.Slim)
            {
                g.Fill("-30,-104! -6,-98 4,-102 16,-98 32,-104! 30,-84! -30,-84!", Main.Base);
                g.Line("-30,-104! -6,-98 4,-102 16,-98 32,-104!", Second.Base, 4);
                g.Line("4,-78 5,-70", skin.Dark, 2.4f);
                return;
            }
            g.Line("-16,-98 -4,-94 6,-100 18,-95 26,-99", skin.Dark, 2.8f);
            g.Line("6,-92 7,-72", skin.Dark, 2.4f);
            foreach (var y in new[] { -86f, -78 })
            {
                g.Line($"-7,{y} 0,{y + 1}", skin.Dark, 2);
                g.Line($"13,{y} 19,{y - 1}", skin.Dark, 2);
            }
        });
        g.Body("-28,-112! -20,-119! 29,-78! 24,-68!", Main, 3, 3);
    }

    protected override void Skirt(Pen g)
    {
        // Kilt, shorter pelt, belt and buckle go on in that order. The belt, from y -84 to -75,
        // hides the top edges of both furs, at -76 and -78.
        g.Body("-24,-76! 26,-76! 35,-46! 26,-42! 19,-50! 11,-37! 2,-47! -8,-37! -15,-47! -25,-39! -35,-47!", Main, 7, () =>
            Fold(g, Main, (11, -42, 8, -70), (-8, -42, -5, -70), (-25, -44, -16, -70), (26, -46, 19, -70)));
        g.Body("-26,-78! 28,-78! 31,-66! 24,-62! 17,-68! 9,-60! 1,-67! -7,-60! -15,-67! -23,-60! -30,-67!", Second, 4, 3.2f);
        g.Body(Box(-24, -84, 27, -75, 4), "#6a4430", 3, 3);
        g.Body("0,-88 14,-88 16,-76 7,-68 -2,-76", Trim, 3, 3);
        g.Fill(Ell(4, -80, 2), Trim.Line);
        g.Fill(Ell(10.5f, -80, 2), Trim.Line);
    }

    /// <summary>
    /// HeroRig has a slot "collar" on the torso bone, listed after the skirt, so the mantle moves
    /// with the chest but is a drawing of its own.
    /// </summary>
    protected override Action<Pen> Collar => g =>
    {
        g.Body("-40,-92! -45,-108 -34,-122 -12,-130 20,-130 40,-120 47,-106 43,-90! 36,-100 30,-87! 24,-102 14,-97 6,-105! -2,-97 " +
            "-12,-95! -16,-104 -22,-87! -28,-100 -35,-85!", Second, 7, () =>
            {
                // Each pair is the top of a tuft that ends 14 lower: (-34,-110) runs by (-31,-104)
                // to (-35,-96). They avoid the long notches of the hem.
                foreach (var (x, y) in new[] { (-34f, -110f), (-23, -118), (-14, -108), (4, -116), (16, -110), (24, -118), (36, -108) })
                    g.Fill(Lens(x, y, x + 3, y + 6, x - 1, y + 14, 2.4f), Second.Dark);
            });
        foreach (var (x, turn) in new[] { (-10f, 14f), (2, 2), (14, -12) })
            g.At(x, -100, () => g.Body("-4,0! 4,0! 0,15!", "#fff2d4", 2, 2.6f), turn);
    };

    protected override void Sleeve(Pen g)
    {
        // Only the shoulder end depends on the build. The elbow end is 8 for both, which matches
        // the start of the forearm.
        g.Body(Limb(0, -106, Hero.Slim ? 9 : 10.5f, 0, -84, 8), Hero.Skin, 4);
        g.Body(Box(-11, -97, 11, -90, 2), Trim, 2, 2.8f);
    }

    protected override void Forearm(Pen g)
    {
        g.Body(Limb(0, -85, 8, 0, -66, 7.5f), Hero.Skin, 4);
        Hand(g, Hero.Skin);
        // The wrap covers the wrist, so it follows the arm and the hand. Its two slanting lines
        // end at y -73 and -67, inside the box that ends at -65.
        g.Body(Box(-10, -80, 10, -65, 3), Main, 3, 3);
        foreach (var y in new[] { -76f, -70 })
            g.Line($"-9,{y} 9,{y + 3}", Main.Line.A(.7f), 2);
    }

    /// <summary>
    /// Runs from the hip joint at y -60 to the knee at -36, as HeroRig places them; other ends
    /// would part from the joints when the leg bends.
    /// </summary>
    protected override void Thigh(Pen g) => g.Body(Limb(0, -60, 10.5f, 0, -36, 9), Hero.Skin, 4);

    protected override void Boot(Pen g)
    {
        Shaft(g);
        foreach (var y in new[] { -28f, -20 })
            g.Line($"-10,{y} 10,{y + 4}", Trim.Base.A(.8f), 2.2f);
        // The fur comes last, over the top of the shaft and across the knee joint at y -36, and
        // may cover part of the upper wrap line.
        g.Body("-15,-44! 0,-48 15,-45! 16,-33! 9,-36! 5,-28! 0,-34! -6,-27! -10,-34! -16,-32!", Second, 4, 3.2f);
    }
}
