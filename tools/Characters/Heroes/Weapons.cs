/*
 * Draws a hero's weapon or off-hand item, picked by name, with the grip at 0,0 and negative y
 * pointing up. The static Draw wraps the pen and the hero in a Weapons for a single drawing, and
 * the private Draw sends the name to the method for that item. Each method paints from back to
 * front, because later shapes cover earlier ones, so the order of calls decides which joints are
 * hidden. Grip, Blade, Shaft and Shine are the shared pieces. Most colours come from the hero, the
 * rest are fixed here.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Weapons and things for the other hand: the grip at 0,0, pointing up.</summary>
public sealed class Weapons(Pen g, Hero h)
{
    /// <summary>
    /// Fixed for all heroes, so a weapon's finish changes its metal, ribbon and stone but not its
    /// wood or leather.
    /// </summary>
    private static readonly Mat wood = "#8a5636", leather = "#6b3b3a";

    /// <summary>
    /// The stone takes the hero's eye colour. WeaponLooks.Holder sets EyeColour from the fourth
    /// colour of a finish, so changing that colour changes the stone too.
    /// </summary>
    private Mat Gem => h.EyeColour;

    public static void Draw(Pen g, string look, Hero h) => new Weapons(g, h).Draw(look);

    /// <summary>
    /// Names are matched exactly, case included, and an unknown or null name ends in the exception.
    /// A new entry in WeaponLooks.Kinds needs a case here as well.
    /// </summary>
    private void Draw(string look)
    {
        switch (look)
        {
            case "sword": Sword(); break;
            case "great": Great(); break;
            case "katana": Katana(); break;
            case "cutlass": Cutlass(); break;
            case "dagger": Dagger(); break;
            // Only the cord differs between the two bows. Its middle goes from x -16 at rest to x
            // -70 when drawn, while both ends stay at x -14, y -78 and 78, where they meet the
            // limbs.
            case "bow": Bow("-14,-78 -16,0 -14,78"); break;
            case "bow:drawn": Bow("-14,-78! -70,3! -14,78!"); break;
            case "arrow": Arrow(); break;
            case "staff": Staff(); break;
            case "ring": Ring(); break;
            case "branch": Branch(); break;
            case "flame": Flame(); break;
            case "icicle": Icicle(); break;
            case "lute": Lute(); break;
            case "mace": Mace(); break;
            case "axe": Axe(); break;
            case "hammer": Hammer(); break;
            case "wrench": Wrench(); break;
            case "scythe": Scythe(); break;
            case "club": Club(); break;
            case "shield": Shield(); break;
            case "buckler": Buckler(); break;
            case "book": Book(); break;
            case "bomb": Bomb(); break;
            default: throw new($"no weapon {look}");
        }
    }

    /// <summary>
    /// A leather box from top to bottom with slanted wraps, which span x -6 to 6 whatever the
    /// width. Grip(-10, 16) puts wraps at y -7, -1, 5 and 11; the next would be 17, past the
    /// bottom, so the loop stops.
    /// </summary>
    private void Grip(float top, float bottom, float width = 4.5f) => g.Body(Box(-width, top, width, bottom, 3), leather, 3, 3.4f, 1, () =>
    {
        for (float y = top + 3; y < bottom; y += 6)
            g.Line($"-6,{y} 6,{y + 3}", leather.Line, 1.8f);
    });

    /// <summary>
    /// The shading is placed from tip, not read from the shape, so a blade that changes length
    /// needs both arguments changed. The inner patches run wider than the blade and count on Body
    /// to keep them within its outline.
    /// </summary>
    private void Blade(string shape, float tip) => g.Body(shape, h.Steel, 0, 3.4f, 0, () =>
    {
        // Darkens the half right of the middle line, starting 6 above tip so that the point is
        // covered too.
        g.Fill($"0,{tip - 6}! 40,{tip - 6}! 40,10! 0,10!", Mix(h.Steel.Base, h.Steel.Dark, .75f));
        g.Fill($"-3,{tip + 12}! 0,{tip + 6}! 0,-8! -3,-8!", SKColors.White.A(.85f));
        // The heights are shares of tip, so the gleam moves with the blade's length: for a tip of
        // -118 its upper edge falls from about y -65 on the left to -50 on the right.
        g.Fill($"-40,{tip * .55f}! 40,{tip * .42f}! 40,{tip * .34f}! -40,{tip * .47f}!", SKColors.White.A(.35f));      // a gleam across it
    });

    /// <summary>
    /// Widest at the hand, 5 to each side at y 0 against 4 at both ends. The defaults suit the
    /// staffs; Scythe passes its own longer reach.
    /// </summary>
    private void Shaft(Mat m, float top = -70, float bottom = 62) => g.Body($"-4,{bottom}! -5,0 -4,{top}! 4,{top}! 5,0 4,{bottom}!", m, 3, 3.6f);

    /// <summary>
    /// Must come after the body it lies on, or that body would cover it.
    /// </summary>
    private void Shine(float x, float y, float r) => g.Fill(Ell(x, y, r, r * .7f, -32), SKColors.White.A(.92f));

    /// <summary>
    /// The pommel overlaps the lower end of the grip at y 16, and the guard comes after the blade
    /// because it hides both the blade's base at y -12 and the top of the grip at -10.
    /// </summary>
    private void Sword()
    {
        Grip(-10, 16);
        g.Body(Ell(0, 20, 6.5f), h.Trim, 3, 3.4f);
        Blade("-9,-12! -10,-92 0,-118! 10,-92 9,-12!", -118);
        g.Body("-24,-20! -12,-14 0,-18 12,-14 24,-20! 22,-8 8,-4 0,-2 -8,-4 -22,-8", h.Trim, 4, 3.6f);
        g.Body(Ell(0, -11, 5, 6), Gem, 3, 2.8f);
    }

    /// <summary>
    /// Built in the same order as Sword, for the same joints, with a longer grip and a blade that
    /// reaches y -148.
    /// </summary>
    private void Great()
    {
        Grip(-8, 26, 5);
        g.Body(Ell(0, 30, 8), h.Trim, 3, 3.6f);
        Blade("-15,-14! -17,-50! -22,-58! -16,-66! -14,-120! 0,-148! 18,-112! 17,-66! 23,-58! 17,-50! 15,-14!", -148);
        g.Body("-34,-26! -14,-16 0,-20 14,-16 34,-26! 28,-6 10,-2 0,2 -10,-2 -28,-6", h.Trim, 5, 3.6f);
        g.Body(Ell(0, -11, 7, 8), Gem, 3, 3);
    }

    private void Katana()
    {
        Grip(-8, 26, 4.2f);
        Blade("-5,-14! -9,-60 -4,-104 10,-132! 6,-100 4,-60 6,-14!", -128);
        g.Body(Ell(0, -11, 13, 5), h.Trim, 3, 3.2f);
        // The cord starts at y 26, just where the grip ends, so the two must move together.
        g.Line("0,26 -8,38 -4,52", h.Second.Base, 3.4f);
    }

    private void Cutlass()
    {
        Grip(-8, 14, 4);
        // The tip passed is -92 though the point lies at y -98. Blade starts its shade 6 above
        // tip, which is exactly -98, so the point is still shaded.
        Blade("-6,-12! -10,-50 -4,-80 14,-98! 12,-60 8,-12!", -92);
        // The same path is drawn twice, first 7 wide in the line colour and then 3.4 wide in the
        // base colour, which leaves an outline of 1.8 on either side. Swapping the two would hide
        // the lighter one.
        g.Line("0,-12 20,-8 17,12 2,18", h.Trim.Line, 7);
        g.Line("0,-12 20,-8 17,12 2,18", h.Trim.Base, 3.4f);
        g.Body("-16,-16 0,-10 16,-16 12,-4 0,-1 -12,-4", h.Trim, 3, 3.2f);
        g.Body(Ell(0, 18, 5), h.Trim, 2, 3);
    }

    private void Dagger()
    {
        Grip(-8, 12);
        g.Body(Ell(0, 15, 5), h.Trim, 2, 3);
        Blade("-8,-10! -10,-40 4,-70! 11,-40 8,-10!", -68);
        g.Body("-17,-14! 0,-12 17,-14! 14,-4 0,-3 -14,-4", h.Trim, 3, 3.4f);
    }

    private void Bow(string cord)
    {
        // The cord goes first so that the limbs cover its ends.
        g.Line(cord, Hex("#fff8e6"), 2.4f);
        g.Body("-18,-88! 2,-74 18,-44 10,-12 10,12 18,44 2,74 -18,88! -8,68 6,42 0,14 0,-14 6,-42 -8,-68", wood, 5, 3.6f, inner: () =>
            g.Line("-12,-80 8,-58 12,-40", wood.Light, 2.4f));
        g.Body(Box(-1, -13, 12, 13, 4), h.Trim, 4, 3.4f);
        // The sign mirrors the fittings above and below the hand: the first trim point is 10,-40
        // for -1 and 10,40 for 1.
        foreach (var s in new[] { -1f, 1 })
        {
            g.Body($"10,{s * 40} 24,{s * 54}! 16,{s * 32}", h.Trim, 2, 2.8f);
            g.Body($"-4,{s * 66} 12,{s * 62}! 4,{s * 78}", h.Second, 2, 2.8f);
        }
    }

    /// <summary>Held at its nock, unlike everything else.</summary>
    private void Arrow()
    {
        // A wide dark line under a narrow light one gives the shaft its outline, as on the
        // cutlass's hand guard. Head and feathers follow so that they cover it.
        g.Line("0,0 0,-84", wood.Line, 6);
        g.Line("0,0 0,-84", wood.Light, 2.4f);
        g.Body("-7,-80! 0,-102! 7,-80! 0,-84!", h.Steel, 2, 3);
        g.Body("0,-20! -8,-14! -8,0! 0,-6! 8,0! 8,-14!", h.Second, 2, 2.6f);
    }

    private void Staff()
    {
        Shaft(wood);
        g.Body(Box(-6, -10, 6, 10, 3), h.Second, 3, 3);
        g.Body("-6,-66! -24,-82 -26,-106 -8,-126! -14,-104 -8,-84 0,-80 10,-84 16,-102 10,-122! 27,-104 24,-82 6,-66!", h.Trim, 5, 3.6f);
        // The glow is laid before the stone and shares its middle, so it shows as a halo around
        // it; the shine comes last, on top.
        g.Glow(1, -102, 28, Gem.Light.A(.8f));
        g.Body(Ell(1, -102, 12.5f), Gem, 5, 3.4f);
        Shine(-3, -107, 4);
    }

    private void Ring()
    {
        Shaft("#f6f0e4");
        g.Body(Box(-6, -10, 6, 10, 3), h.Second, 3, 3);
        // One wing is drawn twice, mirrored by the sign of the horizontal scale. Its point 40,-26
        // lands at 24,-94.8 and at -24,-94.8.
        foreach (var flip in new[] { 1f, -1 })
            g.At(0, -74, () => g.Body("4,4! 20,-6 40,-26! 38,-8 32,-2! 30,6 22,8! 16,14 4,12!", "#ffffff", 3, 3.2f, inner: () =>
                g.Line("8,6 24,-4 36,-18", Hex("#a8b4d8"), 2)), 0, flip * .6f, .8f);
        // Three strokes build the hoop: 12 wide for the outline, 6 for the metal, which leaves an
        // edge of 3 on each side, and a thin highlight set 1 higher.
        g.Line(Ell(0, -98, 20), h.Trim.Line, 12);
        g.Line(Ell(0, -98, 20), h.Trim.Base, 6);
        g.Line(Ell(0, -99, 20.5f), h.Trim.Light, 1.8f);
        g.Body("0,-113! 9,-98! 0,-83! -9,-98!", Gem, 3, 3);
        g.Body(Box(-7, -78, 7, -68, 3), h.Trim, 3, 3.2f);
    }

    private void Branch()
    {
        g.Body("-5,62! -4,20 -7,-20 -4,-66 -20,-80 -28,-104 -18,-126 2,-132 12,-122! -4,-122 -14,-106 -8,-88 6,-74 6,-30 5,20 5,62!", wood,
            5, () =>
            {
                g.Line("-1,40 0,0 -1,-50", wood.Dark, 2);
                g.Line("-14,-84 -20,-104 -12,-120", wood.Light, 2);
            });
        g.Body("3,-40 18,-50 22,-64! 10,-58 2,-52!", h.Accent, 3, 3.2f);
        g.Glow(10, -102, 30, Gem.Light.A(.8f));
        // Two patches cut the stone into facets, a dark one along its right side and a pale one at
        // the upper left.
        g.Body("10,-126! 23,-104! 11,-78! -2,-102!", Gem, 0, 3.2f, 0, () =>
        {
            g.Fill("10,-126! 23,-104! 11,-78!", Gem.Dark.A(.7f));
            g.Fill("10,-126! -2,-102! 6,-104!", SKColors.White.A(.7f));
        });
    }

    private void Flame()
    {
        Shaft("#5a3a44");
        g.Body("-8,-62! -22,-80 -16,-92! 0,-84 16,-92! 22,-80 8,-62!", h.Trim, 4, 3.4f);
        g.Glow(0, -108, 38, Hex("#ffb040").A(.7f));
        // Drawn after the bowl, so the foot of the fire covers the bowl's rim.
        g.Body("-14,-84 -20,-104 -10,-118! -8,-128 0,-148! 6,-130 14,-124! 20,-106 14,-84 0,-78", "#ff7a2c", 5, 3.4f, inner: () =>
            g.Fill("-8,-80 -10,-100 0,-124! 10,-102 8,-80", Hex("#ffe88a")));
        g.Body(Box(-6, -10, 6, 10, 3), h.Second, 3, 3);
    }

    private void Icicle()
    {
        Shaft("#e4f2fc");
        g.Glow(0, -100, 34, Hex("#9ae4ff").A(.7f));
        // Six spikes at steps of 60 degrees fill the circle, so count and step must change
        // together. The stone of radius 9 comes afterwards and hides their inner ends, which start
        // 6 from the middle.
        for (int i = 0; i < 6; i++)
            g.At(0, -100, () =>
                g.Body("-5,-6! -6,-18! 0,-32! 6,-18! 5,-6!", "#a4e0fa", 2, 2.8f, inner: () =>
                    g.Fill("-6,-4! -6,-18! 0,-32! 0,-4!", SKColors.White.A(.6f))), i * 60);
        g.Body(Ell(0, -100, 9), Gem, 3, 3);
        g.Body(Box(-6, -10, 6, 10, 3), h.Second, 3, 3);
    }

    private void Lute()
    {
        g.Body(Box(-4, -66, 4, -8, 2), leather, 3, 3.4f);
        g.Body("-8,-80! 8,-80! 6,-62! -6,-62!", h.Trim, 3, 3.2f);
        g.Body("0,-20 18,-8 26,16 18,40 0,48 -18,40 -26,16 -18,-8", "#e39a4c", 8, () =>
        {
            g.Line(Ell(0, 10, 12), Hex("#b86a2c"), 2.4f);
            g.Fill(Lens(-14, 32, 0, 44, 14, 32, 2), Hex("#b86a2c"));
        });
        // The hole has to be painted before the strings that cross it, and the bridge after them,
        // since it covers their lower ends at y 34.
        g.Fill(Ell(0, 10, 8), Hex("#5a2c22"));
        foreach (var x in new[] { -3f, 0, 3 })
            g.Line($"{x},-64 {x},34", Hex("#fff6dc"), 1.1f);
        g.Body(Box(-9, 32, 9, 37, 2), leather, 2, 2.4f);
    }

    private void Mace()
    {
        Grip(-12, 18);
        g.Body(Ell(0, 21, 5.5f), h.Trim, 3, 3.2f);
        g.Body(Box(-4, -62, 4, -10, 2), h.Steel, 3, 3.4f);
        // Eight flanges at steps of 45 degrees make a full turn. Their feet lie 17 from the
        // middle, under the ball of radius 22, so only the outer 14 of their 36 show.
        for (int i = 0; i < 8; i++)
            g.At(0, -84, () => g.Body("-7,-17! 0,-36! 7,-17!", h.Trim, 3, 3.2f), i * 45);
        g.Body(Ell(0, -84, 22), h.Steel, 8);
        foreach (var (x, y) in new[] { (2f, -82f), (12, -92), (-10, -76), (10, -72) })
            g.Body(Ell(x, y, 4), h.Trim, 1.5f, 2.2f, 0);
        Shine(-8, -94, 6);
        g.Body(Box(-9, -62, 9, -54, 3), h.Trim, 3, 3.4f);
    }

    private void Axe()
    {
        g.Body(Box(-4.5f, -104, 4.5f, 40, 3), wood, 3, 3.6f);
        Grip(-10, 12, 5.5f);
        g.Body("4,-96! 20,-100 38,-114! 48,-84 40,-50! 22,-62 4,-66!", h.Steel, 6, () =>
        {
            g.Line("34,-116 44,-84 36,-48", SKColors.White.A(.9f), 6);
            g.Line("14,-88 24,-82 16,-74", h.Steel.Dark, 2.6f);
        });
        g.Body("-4,-94! -14,-96 -30,-106! -36,-84 -30,-60! -14,-68 -4,-70!", h.Steel, 6, () =>
            g.Line("-28,-108 -34,-84 -28,-58", SKColors.White.A(.9f), 5));
        // This sleeve comes after both blades because it covers the places where they meet the
        // haft.
        g.Body(Box(-8, -98, 8, -64, 3), h.Trim, 4, 3.4f);
        g.Fill(Ell(0, -81, 3.4f), h.Trim.Dark);
    }

    private void Hammer()
    {
        g.Body(Box(-5, -80, 5, 44, 3), wood, 3, 3.6f);
        Grip(-10, 14, 6);
        g.Body(Box(-42, -118, 42, -74, 7), h.Steel, 8, () =>
        {
            // Each band is 16 wide around x -36 or 36 and runs past the head's edge at 42.
            // Subtracting the sign times 8 puts the dark line on the inner edge, at -28 and 28.
            foreach (var x in new[] { -36f, 36 })
            {
                g.Fill(Box(x - 8, -120, x + 8, -70), h.Trim.Base);
                g.Line($"{x - MathF.Sign(x) * 8},-120 {x - MathF.Sign(x) * 8},-70", h.Trim.Line, 2.4f);
            }
            g.Fill("-24,-114! -10,-114! -18,-78! -26,-78!", SKColors.White.A(.4f));
        });
        g.Body(Ell(0, -96, 11), Gem, 4, 3.2f);
        Shine(-3, -100, 4);
    }

    private void Wrench()
    {
        g.Body(Box(-6, -76, 6, 26, 4), h.Steel, 4, 3.6f);
        // At 7 to each side the grip is wider than the shank's 6, so it wraps over it; it must
        // come second.
        Grip(-12, 20, 7);
        g.Body("-10,-70! -26,-84 -28,-108 -12,-124! -10,-102! 0,-96 10,-102! 12,-124! 28,-108 26,-84 10,-70!", h.Steel, 6, () =>
            g.Fill("-24,-88 -22,-108 -16,-114 -16,-90", SKColors.White.A(.7f)));
        g.Body(Ell(0, -82, 5), h.Trim, 2, 2.8f);
    }

    private void Scythe()
    {
        Shaft(wood, -120, 66);
        g.Body("-6,-124! 20,-136 60,-126 84,-92 88,-62! 68,-92 40,-104 4,-104!", h.Steel, 6, () =>
            g.Line("0,-110 40,-110 70,-96 90,-64", SKColors.White.A(.9f), 4));
        g.Body("-8,-128! 8,-128! 9,-100! -9,-100!", h.Trim, 3, 3.4f);
        g.Body(Ell(0, -114, 5), Gem, 2, 2.6f);
    }

    private void Club()
    {
        g.Body("-6,22! -7,-10 -16,-50 -14,-76 4,-84 18,-72 16,-46 7,-8 6,22!", "#a06a40", 7, () =>
        {
            g.Line("-6,-60 -4,-30", Hex("#7a4a2c"), 2.2f);
            g.Line("6,-66 6,-44", Hex("#7a4a2c"), 2.2f);
        });
        // The spikes at the sides are turned by -80 and 80 degrees to stick outwards, and the one
        // at the top stays upright.
        foreach (var (x, y, turn) in new[] { (-14f, -64f, -80f), (16, -58, 80), (2, -80, 0) })
            g.At(x, y, () => g.Body("-5,5! 0,-11! 5,5!", h.Steel, 2, 3), turn);
    }

    private void Shield()
    {
        g.Body("-26,-34! -10,-32 0,-40! 10,-32 26,-34! 28,0 16,26 0,42! -16,26 -28,0", h.Trim, 6);
        // The cross is drawn inside the field, with bars longer than the field itself, so its ends
        // follow the field's edge.
        g.Body("-18,-25! -6,-24 0,-29! 6,-24 18,-25! 20,0 11,19 0,31! -11,19 -20,0", h.Second, 6, 3, inner: () =>
        {
            g.Fill(Box(-4, -40, 4, 40), h.Main.Base);
            g.Fill(Box(-30, -9, 30, -1), h.Main.Base);
        });
        g.Body(Ell(0, -5, 6), h.Trim, 3, 2.8f);
    }

    private void Buckler()
    {
        g.Body(Ell(0, 0, 25), h.Trim, 6);
        g.Body(Ell(0, 0, 17), h.Second, 5, 3, inner: () => g.Fill(Star(0, 0, 16, 4, .3f), h.Second.Light));
        g.Body(Ell(0, 0, 6), h.Trim, 3, 3);
    }

    private void Book()
    {
        // The pages come first, so that the cover leaves only their lower edge in sight.
        g.Body("-12,26! 24,20! 24,27! -10,33!", "#fff4dc", 2, 3);
        g.Body("-20,-26! 18,-30! 24,20! -14,26!", h.Second, 5, () => g.Line("-15,-21! 14,-24! 19,15! -9,20! -15,-21!", h.Trim.Base, 2.4f));
        g.Fill(Star(2, -2, 11), h.Trim.Base);
    }

    private void Bomb()
    {
        g.Line("6,-16 14,-28 24,-26", Hex("#d8b48a"), 4);
        g.Fill(Star(26, -27, 12, 6), Hex("#ffd04a"));
        g.Body(Ell(0, 2, 20), "#4a4660", 7);
        // The cap is drawn late because it hides the start of the fuse at 6,-16 and the top of the
        // ball.
        g.Body(Box(-1, -24, 12, -14, 2), h.Trim, 2, 3);
        Shine(-7, -5, 6);
    }
}
