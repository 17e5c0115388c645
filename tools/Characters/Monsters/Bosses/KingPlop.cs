/*
 * Describes the slime king in two halves that meet by name: a rig of pivots, draw order and move
 * tracks, and a table of painters for the parts in that order. When the type is initialised, the
 * move text passes through StiffCrown, which adds a crown track beside each body height track.
 * Draw fills the table, and the painters of king, cloak and crown go through Slim, which narrows
 * them. Shapes use rest pose coordinates with the ground at y 0 and negative y upwards, while the
 * tracks count y upwards as positive. Rename a part in both halves or not at all.
 */
using System.Text.RegularExpressions;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>A pond that wears a crown. What he has swallowed floats in him, and who he really is sits at the bottom.</summary>
public static partial class KingPlop
{
    /// <summary>
    /// These stay above the gaze because static fields are initialised in the order they are
    /// written, and the gaze takes jelly as an argument.
    /// </summary>
    private static readonly Mat jelly = "#4f86e6", gold = "#ffc83c", velvet = "#b8304e", ermine = "#fff6ea", frog = "#6cc04a";
    private static readonly Gaze gaze = new(-92, 20.5f, (-20, 18), (54, 15), "#d8862c", jelly, (14, 26));

    /// <summary>
    /// The crown (top) hangs from brow, and brow hangs from root rather than body, so body scaling
    /// never reaches it. Brow is only a pivot and has no painter. Its y track is generated, so
    /// top.y in the moves is an extra hop on top of that ride. Parts with a trailing minus in the
    /// draw order are switched on by a name= track, as the drops are at .57 in attack2. They are
    /// switched off just after their last position key, so a changed flight time needs both edited.
    /// </summary>
    public static readonly Rig Rig = new("slime_king", """
        splat root 0,0; mantle root 0,0; body root 0,0; center body 0,-80; inside body 0,-60; head body 16,-84; face_center head 18,-92
        brow root 4,-156; top brow 4,-156; fire_view body 104,-70; frog root 10,0; pop root 0,-80
        drop_0 root 0,-90; drop_1 root 0,-90; drop_2 root 0,-90; drop_3 root 0,-90
        """,
        "shadow:ground splat- mantle body inside face:head frog- drop_0- drop_1- drop_2- drop_3- top pop-", Feet: "", StiffCrown("""
        idle 1.8
        body.sx 1~1.045; body.sy 1~.95; mantle.sx 1~1.02@.1; inside.y -4~5@.3; inside.r -3~3@.2; top.r -2~2@.15; top.y 0~-4@.1
        head.y 0~-3@.1

        idle0 = idle

        run .9
        root.y 0:0 .16:0 .44:46 .68:0 .9:0; body.sx 0:1.12 .17:1.16 .3:.9 .6:.95 .72:1.2 .82:1.02 .9:1.12
        body.sy 0:.86 .17:.78 .3:1.16 .6:1.06 .72:.76 .82:.98 .9:.86; mantle.sy 0:.9 .3:1.2 .6:1.24 .74:.84 .9:.9
        top.y 0:0 .17:-4 .34:0 .6:16 .74:-6 .9:0; inside.y 0:-4 .4:12 .74:-14 .9:-4; head.y 0:-4 .4:5 .74:-8 .9:-4

        attack0 .8 once
        root.x 0:0 .3:-24 .41:50 .56:46 .8:0; root.r 0:0 .3:11 .41:-13 .56:-10 .8:0
        body.sx 0:1 .26:.9 .4:1.24 .47:1.02 .54:1.1 .66:.98 .8:1; body.sy 0:1 .26:1.14 .4:.84 .47:1.03 .54:.94 .66:1.02 .8:1
        top.r 0:0 .3:-8 .46:14 .6:-4 .8:0; inside.x 0:0 .3:12 .46:-16 .6:6 .8:0; head.x 0:0 .3:-5 .41:9 .8:0; face= 0:angry .7:face

        attack1 1.8 once
        body.sx 0:1 .3:1.34 .4:1.3 .48:.74 .66:.8 1.16:.78 1.24:1.58 1.34:.92 1.46:1.12 1.6:.97 1.8:1
        body.sy 0:1 .3:.56 .4:.58 .48:1.42 .66:1.3 1.16:1.36 1.24:.44 1.34:1.16 1.46:.9 1.6:1.03 1.8:1
        mantle.sx 0:1 .3:1.26 .48:.76 1.16:.7 1.24:1.4 1.4:.95 1.8:1; mantle.sy 0:1 .3:.7 .48:1.34 1.16:1.6 1.24:.5 1.4:1.1 1.8:1
        root.y 0:0 .42:0 .54:330 .68:900 .96:900 1.2:0; ground.sx 0:1 .42:1.2 .62:.2 .96:.2 1.2:1.2 1.8:1; shadow.a 0:1 .6:0 1:0 1.2:1
        top.y 0:0 .3:-8 .46:-12 .66:0 1.16:60 1.26:-22 1.38:26 1.5:-4 1.8:0; top.r 0:0 1.16:-12 1.3:16 1.46:-6 1.8:0
        inside.y 0:0 .3:-16 .5:10 1.26:-20 1.4:14 1.8:0; face= 0:angry 1.24:happy 1.62:face

        attack2 1.1 once
        root.r 0:0 .08:-6 .16:6 .24:-7 .32:7 .4:-8 .48:8 .56:0; body.sx 0:1 .5:.9 .58:1.36 .7:.93 .82:1.06 1.1:1
        body.sy 0:1 .5:1.18 .58:.76 .7:1.1 .82:.95 1.1:1; top.y 0:0 .56:6 .7:34 .84:-4 1.1:0; inside.r 0:0 .2:16 .4:-16 .6:10 1.1:0
        drop_0.x 0:0 .57:0 1.04:-150; drop_0.y 0:0 .57:0 .76:80 1.04:-80; drop_1.x 0:0 .57:0 1.06:-66; drop_1.y 0:0 .57:0 .8:130 1.06:-80
        drop_2.x 0:0 .57:0 1.06:88; drop_2.y 0:0 .57:0 .8:140 1.06:-80; drop_3.x 0:0 .57:0 1.04:170; drop_3.y 0:0 .57:0 .76:90 1.04:-80
        drop_0= .57:drop_0 1.05:-; drop_1= .57:drop_1 1.07:-; drop_2= .57:drop_2 1.07:-; drop_3= .57:drop_3 1.05:-
        face= 0:hurt .57:happy .95:face

        appear 1.5 once
        splat= 0:splat .6:-; splat.s 0:.2 .3:1 .6:1.2; body.sx 0:1.3 .3:1.2 .56:.82 .7:1.12 .82:.97 .92:1
        body.sy 0:.03 .3:.07 .56:1.22 .7:.88 .82:1.04 .92:1; mantle.sy 0:0 .4:0 .66:1.16 .8:.94 .92:1; mantle.sx 0:.6 .4:.6 .66:1.05 .92:1
        top.y 0:700 .6:560 .94:-14 1.06:26 1.17:-5 1.3:0; top.r 0:-40 .86:-14 .96:12 1.08:-8 1.3:0; inside.a 0:0 .6:0 .8:1
        root.sy 0:1 .96:1 1.02:.9 1.12:1.05 1.22:1; root.sx 0:1 .96:1 1.02:1.08 1.12:.97 1.22:1
        face= 0:- .5:happy 1:hurt 1.14:angry 1.42:face

        dead 1.9 once
        body.sx 0:1 .1:.82 .24:1.1 .34:1.02 .5:1.08 .62:1.03 .76:1.34; body.sy 0:1 .1:1.12 .24:.92 .34:1.03 .5:.97 .62:1.05 .76:1.24
        root.x 0:0 .1:-16 .3:-16; mantle.sx 0:1 .76:1.1 .9:1.2 1.2:1.3; mantle.sy 0:1 .76:1 .9:.3 1.1:.12; mantle.a 0:1 1.2:1 1.5:0
        top.y 0:0 .76:10 .76:10 1:110 1.32:-130 1.42:-112 1.52:-130; top.x 0:0 .76:0 1.32:-74 1.52:-84
        top.r 0:0 .76:0 1.32:74 1.42:60 1.52:70; top.a 0:1 1.7:1 1.9:0; splat.s 0:.3 .76:.4 .86:1.14 1:1; splat.a 0:1 1.6:1 1.9:0
        pop.s 0:.3 .76:.4 .82:1.2 .9:1.5; pop.a 0:1 .82:1 .92:0; inside.s 0:1 .3:1.1 .76:1.2; drop_0.x 0:0 .76:0 1.2:-170
        drop_0.y 0:0 .76:0 .94:90 1.2:-80; drop_1.x 0:0 .76:0 1.24:-80; drop_1.y 0:0 .76:0 .98:150 1.24:-80; drop_2.x 0:0 .76:0 1.24:90
        drop_2.y 0:0 .76:0 .98:140 1.24:-80; drop_3.x 0:0 .76:0 1.2:180; drop_3.y 0:0 .76:0 .94:80 1.2:-80
        frog.y 0:0 .76:60 .92:90 1.08:0 1.3:0 1.42:30 1.54:0 1.66:34 1.8:0; frog.x 0:0 1.3:0 1.54:44 1.8:100
        frog.sy 0:1 1.06:1 1.1:.7 1.2:1.05 1.26:1; frog.a 0:1 1.7:1 1.9:0; face= 0:hurt .76:-; body= .76:-; inside= .76:-; splat= .76:splat
        pop= .76:pop .92:-; frog= .78:frog; shadow.a 0:1 .76:1 .9:0; drop_0= .76:drop_0 1.2:-; drop_1= .76:drop_1 1.24:-
        drop_2= .76:drop_2 1.24:-; drop_3= .76:drop_3 1.2:-
        """));

    /// <summary>
    /// The keys set here must match the names in the rig's draw order. Frog, splat, pop and drops
    /// skip Slim, so their coordinates are the real ones. For the slimmed parts an x of 100 ends up
    /// at 87, which matters when lining one kind up with the other.
    /// </summary>
    public static Parts Draw()
    {
        // The rig also lists a shadow, which is not painted below; the collection that comes back
        // from here is the one to extend, not replace.
        var parts = Creature.WithShadow(116);
        parts["mantle"] = static g => Slim(g, Mantle);
        parts["body"] = static g => Slim(g, Body);
        parts["inside"] = static g => Slim(g, Swallowed);
        // The loop variable is new in each round, so every stored painter keeps its own mood
        // although it runs much later.
        foreach (var mood in Face.Moods)
            parts[Face.PartOf(mood)] = g => Slim(g, g => DrawFace(g, mood));
        parts["top"] = static g => Slim(g, Crown);
        parts["frog"] = g => Frog(g, 10, 0, 1, frog, true);
        // Lies flat across the ground line, from y -29 to 22, around the splat pivot at 0,0.
        // Scaling by splat.s therefore spreads it from the middle of the puddle.
        parts["splat"] = g => g.Body(
            "-150,0 -128,-16 -92,-13 -60,-27 0,-22 44,-29 92,-14 136,-16 152,2 110,15 58,12 10,22 -50,14 -108,16", jelly, 6, () =>
            {
                g.Fill(Ell(-50, -10, 40, 6), SKColors.White.A(.6f));
                g.Fill(Ell(70, 0, 26, 4), jelly.Light.A(.8f));
            });
        // Both stars are centred on the pop pivot at 0,-80, so pop.s makes the burst grow in
        // place. The smaller white one comes second and leaves a rim of light jelly around it.
        parts["pop"] = g =>
        {
            g.Fill(Star(0, -80, 140, 11, .66f), jelly.Light.A(.9f));
            g.Fill(Star(0, -80, 104, 11, .66f), SKColors.White.A(.95f));
        };
        // The index names the part and the number beside it sets the drop's size, so a fifth size
        // would also need a drop_4 in the rig and its tracks. The drops are drawn at y -90, where
        // their pivots are.
        foreach (var (i, r) in new[] { 24f, 29, 27, 22 }.Index())
            parts[$"drop_{i}"] = g => g.Body(Creature.Drop(-90, r), jelly, 5, () =>
            {
                // The shine is measured from the drop's size: for 24 it sits at about -8,-92 with
                // radii 5.8 and 8.6. The eyes below keep one size and place on each drop.
                g.Fill(Ell(-r * .34f, -90 - r * .1f, r * .24f, r * .36f), SKColors.White.A(.9f));
                g.Fill(Ell(-2, -88, 2.6f, 3.6f), Creature.Dark);
                g.Fill(Ell(9, -88, 2.6f, 3.6f), Creature.Dark);
            });
        return parts;
    }

    /// <summary>The crown rides on whatever the body does, but never bends with it.</summary>
    private static string StiffCrown(string moves)
    {
        // Equals the height of the brow pivot above the ground, where the body has its own pivot.
        // Move the brow in the rig and this has to move with it, or the crown will sink into the
        // body or float off it.
        const int height = 156;
        // A point 156 above the ground moves by (scale - 1) * 156 when the body is stretched, so
        // each scale becomes that offset while times, phases and repeats are copied unchanged. The
        // idle track 1~.95 turns into brow.y 0~-7.8, and the landing key 1.24:.44 in attack1 into
        // 1.24:-87.4. The original track stays in front, since the body still needs it.
        return BodyHeight().Replace(moves, static found => $"{found.Value}; brow.y "
            + KeyValue().Replace(found.Groups[1].Value, static key => $"{(Rig.Number(key.Value) - 1) * height:0.#}"));
    }

    /// <summary>
    /// A track ends at a semicolon or at the end of its line, so a body.sy track must not be
    /// wrapped onto a second line: the keys there would not reach the crown. The mantle's sy tracks
    /// don't match and stay as they are.
    /// </summary>
    [GeneratedRegex(@"body\.sy ([^;\n]+)")]
    private static partial Regex BodyHeight();

    /// <summary>The values, not the times.</summary>
    [GeneratedRegex(@"(?<=[:~])[\d.]+|[\d.]+(?=~)")]
    private static partial Regex KeyValue();

    /// <summary>A king is rather tall than broad.</summary>
    private static void Slim(Pen g, Action<Pen> draw) => g.Fitted(SKMatrix.CreateScale(.87f, 1), () => draw(g));

    /// <summary>
    /// The outline is wider than the king appears, because Slim takes its -122 to 124 down to about
    /// -106 to 108. Lights and bubbles are passed as a callback to the outline's own call, while
    /// the two glossy patches follow it and lie over the finished body.
    /// </summary>
    private static void Body(Pen g)
    {
        g.Body("-100,3 -122,-22 -114,-70 -84,-124 -40,-156 6,-163 52,-154 94,-120 118,-68 124,-22 102,3 52,9 -50,9", jelly, 14, () =>
        {
            g.Fill(Ell(8, -24, 92, 44), Hex("#9fe0ff").A(.85f), 14);
            g.Fill(Ell(-2, -150, 84, 34), Mix(jelly.Base, jelly.Dark, .6f).A(.5f), 12);
            // streams of an old pond, and bubbles that never reach its surface
            foreach (var stream in new[] { "-108,-60 -84,-74 -66,-60 -48,-72", "60,-30 82,-42 98,-28 120,-40",
                "-60,-132 -40,-142 -22,-132" })
                g.Line(stream, jelly.Light.A(.5f), 4);
            foreach (var (x, y, r) in new[] { (-88f, -38f, 7f), (-74, -22, 4), (98, -60, 6), (88, -78, 3.6f), (-60, -104, 4.4f),
                (70, -112, 5), (-98, -62, 3) })
            {
                // Each bubble is a ring with a glint moved up and left by .3 of its radius, so the
                // one of radius 7 at -88,-38 has its glint at about -90,-40.
                g.Line(Ell(x, y, r), Hex("#d4f2ff").A(.9f), 2.2f);
                g.Fill(Ell(x - r * .3f, y - r * .3f, r * .3f), SKColors.White);
            }
        });
        g.Fill("-94,-84 -76,-118 -44,-140 -36,-130 -62,-110 -80,-78", SKColors.White.A(.85f));
        g.Fill(Ell(-92, -60, 6, 9, 20), SKColors.White.A(.8f));
    }

    /// <summary>A sword, coins, the bones of a fish and a frog: seen through the jelly.</summary>
    private static void Swallowed(Pen g)
    {
        var seen = Hex("#2f5cc0").A(.75f);
        // The sword is drawn upright around a point just above its guard, then put in place and
        // turned by -38 as a whole. Change its shape in these local numbers and its place in the
        // call.
        g.At(-66, -62, () =>
        {
            g.Fill("-5,-46! 5,-46! 4,6! -4,6!", Hex("#cfe6ff").A(.75f));
            g.Fill("-5,-46! 0,-60! 5,-46!", Hex("#cfe6ff").A(.75f));
            g.Fill(Box(-14, 4, 14, 10, 3), Hex("#ffd98a").A(.8f));
            g.Fill(Box(-3, 10, 3, 24, 2), seen);
        }, -38);
        // Spine, ribs, head and tail share a local origin on the spine, so the fish tilts in one
        // piece. Each rib is a chevron: the first runs from -10,-7 over -8,0 to -10,7.
        g.At(-82, -26, () =>
        {
            g.Line("-20,0 16,0", Hex("#e4f4ff").A(.85f), 2.6f);
            foreach (var x in new[] { -10f, -2, 6 })
                g.Line($"{x},-7 {x + 2},0 {x},7", Hex("#e4f4ff").A(.85f), 2.4f);
            g.Fill("14,-7! 28,0! 14,7!", Hex("#e4f4ff").A(.85f));
            g.Fill("-20,0! -29,-7! -29,7!", Hex("#e4f4ff").A(.85f));
        }, -24);
        foreach (var (x, y) in new[] { (-44f, -14f), (-30, -9), (34, -10), (-38, -4) })
        {
            g.Fill(Ell(x, y, 8, 7), Hex("#ffd15c").A(.85f));
            g.Line(Ell(x, y, 8, 7), Hex("#9a6a2c").A(.6f), 1.8f);
        }
        // The same painter as the frog that hops out at the end, here smaller, in blue and without
        // its crown. It belongs to the inside part, so it is slimmed and sways with the other
        // things he swallowed.
        Frog(g, 74, -8, .74f, "#3f74d0", false);
    }

    /// <summary>
    /// Drawn with its feet at y 0 and placed by x and y, with k scaling both directions. Draw
    /// passes 10,0, which is the frog pivot in the rig, so the squash of frog.sy presses it down
    /// onto its feet. The isOut flag decides everything that tells the free frog from the swallowed
    /// one: outline numbers, eye and mouth colours, and the little crown.
    /// </summary>
    private static void Frog(Pen g, float x, float y, float k, Mat m, bool isOut) => g.At(x, y, () =>
    {
        g.Body("-30,0! -34,-14 -20,-22 -12,-32 -20,-44 -8,-52 2,-44 14,-44 24,-52 36,-44 30,-32 26,-20 38,-12 36,0! " +
            "4,3", m, isOut ? 5 : 0, isOut ? 3 : 1.6f, 0, () => g.Fill(Ell(8, -8, 18, 12), m.Light.A(.8f)));
        foreach (var ex in new[] { -7f, 24 })
        {
            g.Fill(Ell(ex, -44, 6.4f), isOut ? SKColors.White : m.Light.A(.8f));
            g.Fill(Ell(ex + 1.4f, -43, 3, 3.8f), Creature.Dark);
        }
        g.Line("-4,-28 8,-24 22,-28", isOut ? Creature.Dark : m.Line, 2.6f);
        if (isOut)
            g.Body("-2,-50! -5,-64! 3,-58! 8,-68! 14,-58! 21,-64! 18,-50!", gold, 2, 2.6f);
    }, 0, k, k);

    /// <summary>
    /// Stands before body in the draw order, so the king covers its middle and only the sides and
    /// the hem show.
    /// </summary>
    private static void Mantle(Pen g)
    {
        g.Body("-56,-140 -108,-104 -138,-50 -152,12! -112,4 -80,14! -40,6 0,14! 40,6 82,14! 114,4 154,12! 140,-50 110,-104 " +
            "60,-140", velvet, 12, () =>
            {
                // The folds lean inwards as they rise: one that starts at x -128 passes -120 and
                // ends at -92, which gathers the cloth towards the neck.
                foreach (var x in new[] { -128f, -100, 102, 130 })
                    g.Fill(Lens(x, 8, x * .94f, -50, x * .72f, -112, 5), velvet.Line.A(.55f));
                foreach (var (x, y) in new[] { (-122f, -36f), (-108, -70), (124, -36), (110, -70) })
                    g.Fill(Star(x, y, 8, 5), gold.Base);
            });
        // Comes after the cloth and follows its scalloped hem, hiding the lower edge. The spots
        // come later still, or the trim would cover them.
        g.Cord("-150,8! -112,1 -80,10! -40,3 0,10! 40,3 82,10! 114,1 152,8!", ermine, 13);
        foreach (var x in new[] { -134f, -106, -78, 80, 108, 136 })
            g.Fill(Lens(x, -1, x + 1, 5, x + 2, 11, 2.6f), Creature.Dark);
    }

    /// <summary>
    /// Order matters here: brows go over the eyes, and the moustache comes last so that it overlaps
    /// the mouth.
    /// </summary>
    private static void DrawFace(Pen g, string mood)
    {
        gaze.Draw(g, mood);
        // Added to the outer end of each brow and subtracted from the inner one, so a single
        // number tilts both as mirror images. For worried, 16 puts the outer ends at -101 and the
        // inner ends at -124, which lifts them in the middle.
        var up = mood switch { "angry" => 0f, "worried" => 16, _ => -5 };
        g.Body($"-48,{-117 + up}! -20,{-132 + up} 6,{-108 - up}! -18,{-114 + up}", ermine, 2, 2.8f);
        g.Body($"30,{-108 - up}! 54,{-132 + up} 80,{-117 + up}! 54,{-114 + up}", ermine, 2, 2.8f);
        g.Cheek(-44, -66, 12);
        g.Cheek(78, -66, 9);
        if (mood is "hurt" or "worried" or "surprised")
            g.Maw("-2,-38! 8,-54 28,-54 38,-38! 18,-30", jelly, 18, -31, 12);
        else
            g.Maw("-14,-50! 18,-46 50,-50! 42,-24 18,-16 -6,-24", jelly, 20, -16, 17, () =>
            {
                g.Fill("-8,-52! 4,-49! -1,-38!", SKColors.White);
                g.Fill("34,-49! 46,-52! 40,-38!", SKColors.White);
            });
        // a moustache that any admiral would envy
        g.Body("18,-56! -4,-68 -30,-58 -54,-68! -64,-84! -72,-58 -44,-38 -8,-44 18,-50 44,-44 82,-38 108,-58 98,-84! 90,-68! 66,-58 " +
            "40,-68", ermine, 5, 3.4f);
    }

    /// <summary>A lily pad under a crown that is too heavy for it.</summary>
    private static void Crown(Pen g)
    {
        // Built from the bottom up: pad, velvet cap, gold, jewels, pearls, flower. Each layer
        // hides the lower edge of the one before, so a new ornament belongs after the layer it
        // sits on.
        g.Body("-96,-146 -80,-164 -30,-172 34,-172 86,-163 104,-146 70,-136 50,-146! 40,-134 4,-132 -50,-134", "#58b04e", 7, () =>
        {
            foreach (var x in new[] { -70f, -34, 6, 44, 78 })
                g.Line($"4,-168 {x},-136", Hex("#b4e88a").A(.8f), 2.6f);
        });
        g.Body("-42,-164 -44,-190 -20,-206 6,-210 34,-205 54,-190 50,-164", velvet, 7);
        g.Body("-54,-158! -76,-222! -38,-196! -22,-244! 6,-200! 32,-246! 50,-196! 88,-224! 64,-158! 4,-147", gold, 10, () =>
        {
            g.Line("-64,-172 4,-160 72,-172", gold.Dark, 4);
            g.Fill("-48,-164! -62,-204! -46,-190! -36,-162!", gold.Light);
            g.Fill("-14,-160! -20,-222! -10,-206! -2,-160!", gold.Light.A(.8f));
        });
        g.Body("4,-192! 16,-176! 4,-158! -8,-176!", "#e83a5a", 4, 3, inner: () =>
            g.Fill("4,-192! -8,-176! 4,-172!", SKColors.White.A(.55f)));
        foreach (var x in new[] { -34f, 42 })
            g.Body(Ell(x, -174, 7.4f), "#4ad0e8", 3, 2.8f, inner: () => g.Fill(Ell(x - 2, -177, 2.4f), SKColors.White));
        // Each pearl has the x of a crown point and a centre 4 above its tip, as -76,-226 over
        // -76,-222. Move a point and its pearl must follow.
        foreach (var (x, y) in new[] { (-76f, -226f), (-22, -248), (32, -250), (88, -228) })
            g.Body(Ell(x, y, 9), "#fff0b0", 3, 3, inner: () => g.Fill(Ell(x - 2.6f, y - 3, 2.6f), SKColors.White));
        g.At(-74, -154, () =>
        {
            // Petals go from the outside in, so the upright one, with turn 0 and the paler colour,
            // ends on top. The inner At moves nothing and only turns the petal about the flower's
            // centre.
            foreach (var turn in new[] { -64f, 64, -34, 34, 0 })
                g.At(0, 0, () => g.Body("0,3! -10,-10 0,-31! 10,-10", turn == 0 ? "#ffe4ee" : "#ff9ac0", 3, 2.8f), turn);
            g.Fill(Ell(0, -4, 5, 4), gold.Base);
        }, -14);
    }
}
