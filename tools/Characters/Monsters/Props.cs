/*
 * Builds field props as sets of named parts which a shared rig moves. The public methods start
 * from Creature.WithShadow and add drawing callbacks under slot names; such a callback paints only
 * when Baker runs it with its pen. Coordinates are in units with the feet at 0,0 and y growing
 * downwards, the same system as the joints of the rig. Baker throws on a key whose slot the rig
 * lacks, so Dummy and Portal, which fill back, need Rig, while Totem and Cannon, which get weapon
 * parts from AddGun, need TurretRig.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Things that stand on the field: wall, training dummy, turret, water gate.</summary>
public static class Props
{
    /// <summary>The turn of a gun that points to the viewer, in degrees.</summary>
    private const float Down = 180;

    /// <summary>
    /// A slot written as back:body hangs on the bone after the colon, so back moves with body; a
    /// plain name is slot and bone at once. The tracks of attack0 start and end at rest, 0 for
    /// shifts and turns and 1 for scales, so the prop returns to its standing pose. In dead, root
    /// and ground both close to 0 at .8; the shadow hangs on ground and so needs that track.
    /// TurretRig reads Bones and Animations from this field, and static fields are set in textual
    /// order, so this one must stay first.
    /// </summary>
    public static readonly Rig Rig = new("prop", """
        body root 0,0; center body 0,-70; head body 0,-110; face_center head 0,-130; orbit head 0,-150; fire_view head 0,-164
        """,
        "shadow:ground back:body body head orbit", Feet: "", """
        idle 2
        head.y 0~5; orbit.y 0~-4@.3; orbit.r -4~4@.2

        idle0 = idle

        run = idle

        attack0 .6 once
        body.r 0:0 .08:-7 .2:5 .32:-2.5 .46:0; head.y 0:0 .14:-8 .24:9 .6:0; head.sx 0:1 .14:1.1 .24:.92 .4:1;
        head.sy 0:1 .14:.88 .24:1.12 .4:1; orbit.r 0:0 .24:-30 .6:0

        attack1 = attack0

        appear .6 once
        root.sy 0:.1 .25:1.14 .4:.94 .6:1; root.sx 0:1.2 .25:.94 .4:1.04 .6:1; all.a 0:0 .06:1

        dead .8 once
        body.r 0:0 .12:6 .5:-74 .58:-68 .66:-74; root.sx 0:1 .64:1 .7:1.1 .8:0; root.sy 0:1 .64:1 .7:1.08 .8:0; ground.sx 0:1 .7:1 .8:0
        """);

    /// <summary>The same with a gun in place of the head.</summary>
    public static readonly Rig TurretRig = new("turret", Rig.Bones, "shadow:ground body weapon:head orbit", Feet: "", Rig.Animations);

    public static Parts Wall()
    {
        Mat stone = "#a8a0b4", moss = "#7cb85a", wood = "#9a6a44";
        var parts = Creature.WithShadow(70);
        parts["body"] = g =>
        {
            g.Body("-60,2! -64,-120! -44,-122! -44,-138! -16,-140! -16,-124! 8,-125! 8,-141! 36,-140! 36,-124! 60,-122! 62,2!",
                stone, 11, () =>
                {
                    // Six courses of stone, 20 units apart, with their upper joints at -112 to
                    // -12. The joints run from -70 to 70, past the outline on both sides, so that
                    // none stops short of the edge.
                    for (int row = 0; row < 6; row++)
                    {
                        float y = -112 + row * 20;
                        g.Line($"-70,{y} 70,{y + 1}", stone.Dark, 3);
                        // Upright joints stand 36 apart and odd rows shift by half of that, which
                        // gives the brick bond: row 0 has them at -60, -24, 12 and 48, row 1 at
                        // -42, -6 and 30.
                        for (float x = -60 + row % 2 * 18; x < 66; x += 36)
                            g.Line($"{x},{y} {x + 1},{y + 19}", stone.Dark, 3);
                    }
                    foreach (var (x, y) in new[] { (-38f, -106f), (16, -86), (-22, -46), (34, -26) })
                        g.Fill(Box(x, y, x + 28, y + 12, 2), stone.Light.A(.45f));
                    g.Fill("-70,6! -64,-26 -48,-14 -40,-22 -26,-4 -10,-10 0,6!", moss.Base);
                    g.Fill("20,-126! 62,-126! 64,-96 54,-108 44,-100 34,-116", moss.Base);
                });
            g.Body("-52,-92! 54,-100! 55,-84! -51,-76!", wood, 4, 3.4f);
            g.Body("-52,-46! 54,-54! 55,-38! -51,-30!", wood, 4, 3.4f);
            // The nails lie on the two planks just drawn, so they have to follow them; moving a
            // plank means moving its pair here.
            foreach (var (x, y) in new[] { (-42f, -85f), (44, -92), (-42, -39), (44, -46) })
                g.Body(Ell(x, y, 4), "#c8ccd8", 1, 2.4f);
            g.At(0, -66, () => g.Scaled(0, 0, 1.05f, () => Weapons.Draw(g, "shield", new Hero("") { Second = "#3b62b0" })));
        };
        return parts;
    }

    public static Parts Dummy()
    {
        Mat straw = "#ecc470", cloth = "#d8b088", wood = "#9a6a44", red = "#d84a4a";
        var parts = Creature.WithShadow(46);
        // The stand and the crossbeam fill the slot back, which hangs on the bone body, so they
        // tilt together with the sack when it is hit.
        parts["back"] = g =>
        {
            g.Body(Box(-7, -60, 7, 2, 3), wood, 4);
            g.Body("-34,3! -30,-8 30,-8 34,3!", wood, 4);
            g.Body("-66,-108! 68,-114! 68,-100! -66,-94!", wood, 4);
            // The tuft of straw is drawn pointing up and turned outwards, -90 at the left end of
            // the beam and 90 at the right, so one outline serves both.
            foreach (var (x, turn) in new[] { (-64f, -90f), (66, 90) })
                g.At(x, -104, () => g.Body("-12,2! -14,-18! -8,-12! -4,-24! 2,-13! 8,-22! 10,-10! 16,-14! 12,2!", straw, 3, 3), turn);
        };
        parts["body"] = g =>
        {
            g.Body("-34,-40! -24,-48! -20,-34! -8,-46! 0,-32! 10,-46! 20,-34! 26,-48! 36,-40! 34,-60 -32,-60", straw, 4, 3.4f);
            g.Body("-32,-52 -36,-86 -30,-122 0,-128 32,-122 38,-86 34,-52 0,-46", cloth, 9, () =>
            {
                g.Line("-40,-66 0,-60 40,-68", cloth.Dark, 3);
                foreach (var y in new[] { -116f, -108 })
                    g.Line($"-30,{y} -18,{y + 8}", cloth.Line.A(.6f), 2.2f);
            });
            // The target is painted from the outside in, with radii 23, 16, 9.5 and 4. A later
            // disc covers the middle of the one before, so the order makes the rings.
            g.Body(Ell(2, -88, 23), "#fff4e4", 4, 3);
            g.Fill(Ell(2, -88, 16), red.Base);
            g.Fill(Ell(2, -88, 9.5f), Hex("#fff4e4"));
            g.Fill(Ell(2, -88, 4), red.Base);
            g.Cord("-33,-56 0,-50 35,-57", "#b8844a", 5);
        };
        parts["head"] = g =>
        {
            g.Body("-28,-130 -34,-152 -22,-176 4,-182 28,-174 38,-150 30,-130 2,-122", cloth, 8, () =>
            {
                g.Fill("12,-184! 40,-176! 40,-150! 20,-156!", Hex("#c88a6a"));
                g.Line("14,-178 20,-156 38,-150", cloth.Line, 2.2f);
            });
            foreach (var x in new[] { -6f, 20 })
            {
                g.Line($"{x - 6},-160 {x + 6},-148", cloth.Line, 4);
                g.Line($"{x + 6},-160 {x - 6},-148", cloth.Line, 4);
            }
            g.Line("-4,-138 4,-134 12,-138 20,-134", cloth.Line, 3);
            g.Cord("-26,-128 2,-122 30,-128", red, 6);
            g.Body("-44,-166 -20,-178 4,-182 30,-178 52,-168 30,-172 2,-174 -22,-170", straw, 3, 3.2f);
            g.Body("-22,-174 -16,-196 6,-202 26,-194 30,-174 4,-178", straw, 6, () => g.Line("-26,-180 4,-185 34,-181", red.Base, 6));
        };
        return parts;
    }

    /// <summary>A totem whose crystal points to where it shoots.</summary>
    public static Parts Totem()
    {
        Mat stone = "#8a86a8", gold = "#f0b848", crystal = "#8a6af0", moss = "#7cb85a";
        var parts = Creature.WithShadow(56);
        parts["body"] = g =>
        {
            g.Body("-50,3! -46,-14! -34,-18! -26,-70! -36,-78! -34,-92! 36,-92! 38,-78! 28,-70! 36,-18! 48,-14! 52,3!", stone, 10, () =>
            {
                g.Line("-40,-18 38,-18", stone.Dark, 3);
                g.Line("-30,-50 30,-50", stone.Dark, 3);
                g.Fill("-24,-66! -10,-66! -14,-22! -30,-22!", stone.Light.A(.5f));
                g.Fill("-60,8! -52,-18 -38,-10 -28,-30 -16,-8 0,-12 10,8!", moss.Base);
                g.Fill("12,-100! 44,-100! 40,-62 30,-74 22,-64 14,-82", moss.Base);
            });
            g.Body("-38,-94! 40,-94! 40,-80! -38,-80!", gold, 4);
            g.Body("-52,-6! 54,-6! 54,4! -52,4!", gold, 3, 3.4f);
            g.Glow(2, -40, 26, crystal.Base.A(.7f));
            g.Body("2,-60! 12,-42! 2,-24! -8,-42!", crystal, 3, 3);
            // A scale of -1 mirrors the horn about x = 2, the middle of the totem: its point at 54
            // lands at 56 on one side and at -52 on the other.
            foreach (var flip in new[] { 1f, -1 })
                g.At(2, -92, () => g.Body("24,6! 40,-16 44,-46! 54,-24 50,4 38,14!", gold, 5), 0, flip, 1);
        };
        // The callback gets the turn from AddGun and runs once for each direction. The outer At
        // moves the origin to the middle of the crystal, so the turn happens round that point and
        // not round the feet.
        AddGun(parts, (g, turn) => g.At(2, -148, () =>
        {
            g.Glow(0, 0, 66, crystal.Base.A(.65f));
            // Only the crystal and its facets are inside the turned At. The glow and the eye are
            // drawn outside it, so the eye stays upright whichever way the crystal points.
            g.At(0, 0, () => g.Body("0,-62! 26,-12! 20,26! 0,44! -20,26! -26,-12!", crystal, 0, 3.7f, 0, () =>
            {
                g.Fill("0,-62! 26,-12! 6,-6!", crystal.Light);
                g.Fill("0,-62! -26,-12! -8,-6!", SKColors.White.A(.7f));
                g.Fill("6,-6! 26,-12! 20,26! 0,44!", crystal.Dark);
            }), turn);
            g.Eye(0, 2, 9, 11, "#3a1c7a", crystal, 0, true, "#f4ecff");
        }));
        parts["orbit"] = g =>
        {
            foreach (var (x, y, k) in new[] { (-60f, -140f, 1f), (66, -156, .9f), (46, -100, .7f) })
                g.At(x, y, () => g.Body("0,-16! 7,0! 0,14! -7,0!", crystal, 2, 3, inner: () =>
                    g.Fill("0,-16! -7,0! 0,4!", SKColors.White.A(.7f))), 8, k, k);
        };
        return parts;
    }

    /// <summary>A little cannon on a low tripod, with the key that winds it: its mouth is as high as its shots fly.</summary>
    public static Parts Cannon()
    {
        Mat steel = "#8a90a8", brass = "#e8843a", gold = "#f0b848";
        var parts = Creature.WithShadow(54);
        parts["body"] = g =>
        {
            // One side leg is drawn twice, the second time mirrored about x = 0, so the feet reach
            // 54 and -54. The middle leg follows and covers where the two meet.
            foreach (var flip in new[] { 1f, -1 })
                g.At(0, 0, () => g.Body("4,-50! 20,-50! 54,-4! 52,4! 34,4!", steel, 5), 0, flip, 1);
            g.Body("-8,-50! 8,-50! 9,4! -9,4!", steel, 4);
            g.Body(Box(-30, -62, 30, -42, 8), gold, 5);
            g.Body(Ell(0, -24, 17), gold, 5, () =>
            {
                g.Fill(Ell(0, -24, 6.5f), Hex("#7a4410"));
                // Eight spokes, 45 degrees apart, run from radius 10 to 18 round the middle of the
                // wheel at 0,-24. For i = 0 that is 10,-24 to 18,-24, and for i = 2 it is 0,-14 to
                // 0,-6.
                for (var i = 0; i < 8; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                    // Invariant formatting keeps the decimal point a point. In a culture that
                    // writes a decimal comma, the fraction would run into the comma between x and
                    // y.
                    g.Line(FormattableString.Invariant($"{10 * cos},{-24 + 10 * sin}! {18 * cos},{-24 + 18 * sin}!"), Hex("#a8641c"), 3);
                }
            });
        };
        AddGun(parts, (g, turn) => g.At(0, -88, () =>
        {
            // The exact comparison of floats holds because AddGun hands over the constant Down
            // itself, with no arithmetic in between. A barrel turned by 180 would only point down
            // the picture, so this direction gets its own front view, and the return skips the
            // turned barrel.
            if (turn == Down)
            {
                // it looks at us
                g.Body(Ell(0, 6, 40), brass, 8);
                g.Body(Ell(0, 10, 27), gold, 4);
                g.Fill(Ell(0, 11, 18), Hex("#2a1a34"));
                return;
            }
            // The barrel is drawn for turn 0, with its mouth up at -74 and the key behind it at 52
            // to 72. At turn 90 the mouth comes to lie 74 units to the right of the pivot at
            // 0,-88.
            g.At(0, 0, () =>
            {
                g.Body("-30,34! -34,4 -26,-24! -20,-58! 20,-58! 26,-24! 34,4 30,34! 0,42", brass, 8, () =>
                {
                    g.Line("-36,-20! 36,-20!", Hex("#ffd890"), 5);
                    g.Line("-36,16! 36,16!", Hex("#a8501c"), 4);
                });
                g.Body(Box(-27, -74, 27, -54, 7), gold, 4);
                g.Line("0,42! 0,54!", steel.Dark, 7);
                g.Body("-16,52! 0,58 16,52! 20,66 8,72 0,64 -8,72 -20,66", steel, 3);
            }, turn);
        }));
        return parts;
    }

    /// <summary>A ring of stone with water standing upright in it.</summary>
    public static Parts Portal()
    {
        Mat stone = "#8f96b8", water = "#3ec4e8", gold = "#f0b848";
        var parts = Creature.WithShadow(70);
        parts["back"] = g =>
        {
            g.Glow(0, -96, 104, water.Base.A(.55f));
            g.Body(Ell(0, -96, 74, 88), stone, 10, () =>
            {
                // Twelve joints, 30 degrees apart and shifted by .2 radians so that none lies
                // exactly level. They follow ellipses, 50 by 62 inside and 80 by 94 outside, to
                // suit the oval ring. Their inner ends reach under the water of the part body,
                // whose radii are 55 and 69.
                for (var i = 0; i < 12; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 + .2f);
                    g.Line($"{50 * cos},{-96 + 62 * sin} {80 * cos},{-96 + 94 * sin}", stone.Dark, 3.4f);
                }
            });
        };
        parts["body"] = g =>
        {
            g.Body(Ell(0, -96, 55, 69), water, 0, 3.6f, 0, () =>
            {
                g.Fill(Ell(0, -96, 44, 56), water.Light.A(.55f));
                g.Fill(Ell(3, -98, 27, 36), water.Base);
                g.Fill(Ell(5, -100, 13, 18), SKColors.White.A(.85f));
                g.Line("-44,-84 -30,-46 4,-36 34,-56", SKColors.White.A(.7f), 4);
                g.Line("42,-112 26,-146 -6,-154 -34,-134", SKColors.White.A(.7f), 4);
            });
            g.Body("-66,4! -58,-22! 58,-22! 66,4!", stone, 7, () => g.Line("-58,-12 58,-12", stone.Dark, 3));
            g.Body("0,-206! 15,-186! 0,-166! -15,-186!", gold, 3, 3.4f);
        };
        parts["orbit"] = g =>
        {
            foreach (var (x, y, k) in new[] { (-84f, -132f, 1f), (88, -150, .8f), (80, -70, .65f), (-90, -60, .7f) })
                g.At(x, y, () => g.Body("0,-15! 9,2 0,12 -9,2", water, 2, 3, inner: () => g.Fill(Ell(-3, 3, 2.6f, 4), SKColors.White.A(.8f))), 0, k, k);
        };
        return parts;
    }

    /// <summary>Guns are drawn in four directions, by the names under which the game asks for them.</summary>
    private static void AddGun(Parts parts, Action<Pen, float> draw)
    {
        // Baker takes what precedes the colon as the slot and what follows as the picture's name,
        // so weapon:top becomes top in the slot weapon. The bare key weapon serves as both and
        // shows the gun pointing right, like :right. The loop variables are new in each round, so
        // each stored callback keeps its own turn.
        foreach (var (name, turn) in new[] { ("", 90f), (":right", 90), (":top", 0), (":left", -90), (":bottom", Down) })
            parts["weapon" + name] = g => draw(g, turn);
    }
}
