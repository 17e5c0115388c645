/*
 * Makes chiefs out of ordinary monsters by copying their Actor and putting extra pieces on the
 * drawing. Of looks the monster up in Bestiary and stores a delegate; when that runs, the plain
 * parts are made, passed through the kind's own method below, and then through Bruise, which may
 * add a hurt look. The rig stays that of the plain monster, so the ornaments go over or under
 * parts it already has and use its coordinates.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The chief of each kind, at the end of a stage: seen larger than the others, so it has finer lines, and more to look at.</summary>
public static class Chiefs
{
    /// <summary>Tables show them larger than their kind, and the game beside its menu larger still.</summary>
    private const float Magnified = 2.5f;

    private static readonly Mat stone = "#4a3c50", ice = "#a8ecff", crystal = "#3ad0e8";

    /// <summary>
    /// Each entry joins a name in Bestiary with the method that adorns it; the two numbers, where
    /// given, move the plaster from its usual place on the cheek. The table is filled when the
    /// class is initialised, and a name that Bestiary lacks fails right then. In this table Orc,
    /// Yeti and Treant mean the methods below, not the classes of the same name.
    /// </summary>
    public static readonly Actor[] All =
    [
        Of("slime", Slime), Of("mushroom", Mushroom), Of("boar", Boar), Of("wolf", Wolf), Of("maneater", Maneater, -48, 4), Of("hornet", Hornet, -24, 38),
        Of("bat", Bat, -54, 54), Of("spider", Spider), Of("crab", Crab, -74, 4), Of("goblin", Goblin), Of("orc", Orc), Of("cactus", Cactus, -56, 60), Of("cobra", Cobra),
        Of("magma_slime", MagmaSlime), Of("bear", Bear), Of("yeti", Yeti), Of("wisp", Wisp, -44, 44), Of("ghost", Ghost, 26, 48), Of("skeleton", Skeleton),
        Of("bandit", Bandit), Of("gazer", Gazer, -54, 62), Of("mimic", Fibbox, -60, -16), Of("golem", Golem), Of("treant", Treant),
    ];

    /// <param name="cheekX">Where it has a cheek, from the middle of its face; this and the next.</param>
    private static Actor Of(string kind, Func<Parts, Parts> adorn, float cheekX = -22, float cheekY = 20)
    {
        // First throws if there is no such monster, and again below if its rig has no face_center
        // joint, so a chief needs both.
        var plain = Bestiary.Monsters.First(monster => monster.Name == kind);
        var face = plain.Rig.Joints.First(static joint => joint.Name == "face_center");
        // The copy leaves the plain monster's own entry as it was, and what is not set here, such
        // as the rig, is kept. Parts is a delegate, so the drawing is put together on each call
        // rather than when the table is made.
        return plain with
        {
            Name = kind + "_chief",
            Kind = "chief",
            Parts = () => Bruise(adorn(plain.Parts()), face, cheekX, cheekY),
            Magnified = Magnified,
        };
    }

    /// <summary>How it looks when it is nearly beaten, for those whose kind has no face for that.</summary>
    private static Parts Bruise(Parts parts, Joint face, float cheekX, float cheekY)
    {
        // A set that has a face part is returned as it is; Slime and Mushroom, for example, put
        // one in. Otherwise the marks go on the head, or on the body for a kind without a head
        // part.
        if (parts.ContainsKey("face"))
            return parts;
        var slot = parts.ContainsKey("head") ? "head" : "body";
        // Adding the delegates gives one that runs the plain drawing first and the marks after it.
        // The plain slot is left alone, so the marks belong to the hurt variant only.
        parts[$"{slot}:hurt"] = parts[slot] + (g =>
        {
            // Two strips of 30 by 10, turned 90 apart, cross on the cheek; with the default
            // offsets that is 22 to the left of the face joint and 20 below it.
            foreach (var turn in new[] { 28f, -62 })
                g.At(face.X + cheekX, face.Y + cheekY, () => g.Body(Box(-15, -5, 15, 5, 4), "#f8d8a8", 2, () => g.Fill(Box(-5, -5, 5, 5), Hex("#fff4dc"))), turn);
            foreach (var (dropX, dropY, turn) in new[] { (-34f, -30f, -24f), (36, -38, 24) })
                g.At(face.X + dropX, face.Y + dropY, () => g.Body(Creature.Drop(0, 8), "#8ad8ff", 3, () => g.Fill(Ell(-2, 1, 2, 3), SKColors.White)), turn);
        });
        return parts;
    }

    /// <summary>
    /// The plain parts are ignored and the slime is drawn afresh in its own colour; m also goes to
    /// the eyes, scowl, mouth and scar, so that they match the body.
    /// </summary>
    private static Parts Slime(Parts _)
    {
        Mat m = "#3fa65c";
        var parts = Blobs.Slime(m, "#d8481c", "thorns");
        parts["face"] = g =>
        {
            g.Eye(-12, -46, 13, 14, "#e8541c", m, 26, true, "#fff0a0");
            g.Eye(36, -46, 11, 13, "#e8541c", m, -26, true, "#fff0a0");
            g.Scowl(-13, 37, -58, 15, m);
            g.Maw("-10,-14! -4,-27 13,-31 30,-27 36,-14! 13,-19", m, 13, -16, 0, () =>
            {
                // Steps of 8 from -8 give six teeth, the last at 32 to 40. Each starts at -34,
                // above the upper lip, and comes to a point at -22.
                for (var x = -8; x < 34; x += 8)
                    g.Fill($"{x},-34! {x + 8},-34! {x + 4},-22!", SKColors.White);
            });
            g.Scar(48, -30, 60, -12, m);
        };
        return parts.Under("back", static g => g.Horns(-50, 54, -64, 62, Regalia.Bone)).Over("top", static g =>
        {
            Blobs.Sprout(g);
            // The thorns stand at -36, -12, 18 and 42, and the berries in the loop below sit in
            // the gaps between them, at -26, 2 and 32.
            g.Bramble("-46,-78 -24,-86 4,-82 30,-88 54,-72", (-36, -88, -30), (-12, -92, -8), (18, -92, 10), (42, -88, 32));
            foreach (var x in new[] { -26f, 2, 32 })
                g.Body(Ell(x, -83, 5.4f), "#e8404a", 2, 2.6f, inner: () => g.Fill(Ell(x - 2, -85, 1.6f), SKColors.White));
        });
    }

    private static Parts Mushroom(Parts parts)
    {
        parts["face"] = static g =>
        {
            // Declared inside because a static lambda cannot capture a local from around it.
            Mat stem = "#ffeccc";
            g.Eye(-9, -38, 11, 12, "#d8481c", stem, 26, true, "#fff0a0");
            g.Eye(27, -38, 10, 11, "#d8481c", stem, -26, true, "#fff0a0");
            g.Maw("-8,-10! -2,-21 10,-24 22,-21 28,-10! 10,-13", stem, 10, -11, 0);
            g.Tooth(0, -21, 3.4f, 11);
            g.Tooth(19, -21, 3.4f, 11);
        };
        return parts.Under("top", static g => g.Horns(-64, 64, -100, 62, Regalia.Bone)).Over("top", static g => g.Crown(4, -138, 62, 0, Regalia.Gold));
    }

    private static Parts Boar(Parts parts) => parts
        .Over("body", static g => g.Plate("-58,-84! -20,-100 16,-98! 16,-60 -2,-46! -20,-54 -40,-44! -58,-58", Regalia.Iron,
            (-48, -76), (-20, -88), (6, -86)))
        .Over("head", static g =>
        {
            g.Plate("44,-146! 64,-142 92,-128 118,-114! 110,-106 90,-112 66,-124 48,-130!", Regalia.Iron, (60, -135), (108, -112));
            g.Spike(84, -136, 24, 38, Regalia.Bone);
        });

    private static Parts Wolf(Parts parts) => parts
        .Under("mane", static g => g.Cape("20,-112! -20,-106 -66,-94! -84,-62 -92,-34! -74,-42 -62,-24! -48,-40 -30,-24! -18,-42 4,-30! 20,-60",
            Regalia.Cloth, "-96,-42 -70,-50 -40,-46 10,-44"))
        .Over("head", static g => g.Crown(56, -146, 46, 12, Regalia.Gold));

    private static Parts Maneater(Parts parts) => parts
        .Under("head", static g => g.Horns(-34, 66, -168, 58, "#5aa84a"))
        .Over("head", static g => g.Crown(16, -194, 62, 2, Regalia.Gold, "#5ad06a"));

    private static Parts Hornet(Parts parts) => parts
        .Under("tail", static g => g.Body("-78,-58! -54,-46! -76,-4!", Regalia.Bone, 4))
        .Over("body", static g => g.Crown(24, -156, 48, -4, Regalia.Gold));

    private static Parts Bat(Parts parts) => parts
        .Under("tail", static g => g.Cape("-40,-116! -60,-70 -62,-16! -42,-34 -26,-8! -8,-32 8,-6! 24,-32 42,-8! 56,-34 74,-16! 68,-70 48,-116!",
            Regalia.Cloth, "-66,-30 -26,-32 30,-32 78,-30"))
        .Over("body", static g => g.Crown(6, -154, 52, 0, Regalia.Gold));

    private static Parts Spider(Parts parts) => parts
        .Under("tail", static g =>
        {
            foreach (var (x, y, turn) in new[] { (-88f, -90f, -62f), (-74, -110, -32), (-48, -118, -4), (-22, -106, 28) })
                g.Spike(x, y, turn, 26, Regalia.Bone);
        })
        .Over("head", static g => g.Crown(46, -88, 50, 4, Regalia.Gold));

    /// <summary>
    /// The crown goes under the head part and the scowl over it. The shell colour is written out
    /// for the scowl and the scar, because the parts arrive as finished drawings that do not tell
    /// their colours.
    /// </summary>
    private static Parts Crab(Parts parts) => parts
        .Under("head", static g => g.Crown(-24, -90, 56, -14, Regalia.Gold))
        .Over("head", static g => g.Scowl(15, 45, -128, 12, "#e8683c"))
        .Over("claw_n", static g => g.Scar(76, -62, 104, -46, "#e8683c"));

    private static Parts Goblin(Parts parts) => parts
        .Over("cape", static g => BruteCape(g, "#6a3f8c"))
        .Over("head", static g => g.Crown(38, -256, 96, 6, Regalia.Gold));

    private static Parts Orc(Parts parts) => parts
        .Over("cape", static g => BruteCape(g, Regalia.Cloth))
        .Under("head", static g => g.Horns(6, 78, -214, 78, Regalia.Bone));

    /// <summary>
    /// Shared by the goblin, the orc and the yeti, which hang it over their cape part, so one set
    /// of coordinates has to fit all three.
    /// </summary>
    private static void BruteCape(Pen g, Mat cloth) => g.Cape("-40,-186! -90,-130 -104,-70 -104,-10! -84,-26 -66,-6! -44,-24 -20,-4! 6,-22 30,-4! " +
        "52,-24 76,-8! 84,-90 60,-186!", cloth, "-110,-24 -70,-34 0,-34 84,-26");

    private static Parts Cactus(Parts parts) => parts
        .Under("head", static g =>
        {
            foreach (var (x, y, turn) in new[] { (-40f, -132f, -64f), (-40, -100, -84), (42, -132, 64), (42, -100, 84) })
                g.Spike(x, y, turn, 28, Regalia.Bone);
        })
        .Over("head", static g =>
        {
            g.Scowl(-5, 29, -132, 14, "#5ab07a");
            g.Crown(0, -162, 62, 0, Regalia.Gold);
        });

    private static Parts Cobra(Parts parts) => parts
        .Over("neck_1", static g =>
        {
            g.Cord("-46,-108 -22,-94 10,-94 32,-110", Regalia.Gold, 6);
            g.Body("-6,-104! 4,-92! -6,-78! -16,-92!", "#e83a5a", 3);
        })
        .Over("head", static g => g.Crown(10, -180, 50, -6, Regalia.Gold));

    private static Parts MagmaSlime(Parts parts) => parts
        .Over("back", static g => g.Horns(-50, 54, -64, 70, stone))
        .Over("face", static g => g.Scowl(-13, 37, -58, 15, "#e8583a"))
        .Over("top", static g => g.Crown(6, -90, 58, 0, stone, "#ffb02e"));

    private static Parts Bear(Parts parts) => parts
        .Over("body", static g => g.Cape("30,-120! -20,-122 -72,-104! -92,-70 -96,-34! -78,-44 -64,-26! -48,-42 -30,-26! -14,-44 10,-30! 30,-60",
            Regalia.Cloth, "-100,-42 -70,-52 -40,-48 20,-46"))
        .Over("head", static g => g.Crown(54, -152, 54, 6, Regalia.Gold));

    private static Parts Yeti(Parts parts) => parts
        .Over("cape", static g => BruteCape(g, "#3c5aa4"))
        .Over("head", static g => g.Crown(40, -242, 84, 2, ice, "#3a7ae8"));

    private static Parts Wisp(Parts parts) => parts
        .Under("body", static g => g.Body("-54,-92 -68,-124 -62,-162! -50,-148 -40,-146! -40,-182 -14,-212! -10,-186 8,-176! 20,-194 18,-218! " +
            "50,-182 46,-154! 58,-158 66,-172! 72,-124 54,-84 0,-66", "#3a4ac0", 8))
        .Over("head", static g =>
        {
            g.Scowl(-9, 25, -124, 13, "#2a5ad8");
            g.Crown(6, -136, 56, 0, stone, "#4ae0ff");
        });

    /// <summary>
    /// The nine points drop from -66 at one end to -46 near the middle and rise to -64 at the
    /// other, so that the chain sags.
    /// </summary>
    private static Parts Ghost(Parts parts) => parts
        .Over("body", static g => g.Chain((-44, -66), (-34, -58), (-22, -52), (-9, -48), (4, -46), (17, -47), (30, -51), (42, -57), (52, -64)))
        .Over("head", static g => g.Crown(8, -172, 62, 0, Regalia.Gold));

    private static Parts Skeleton(Parts parts) => parts.Under("hat", static g => g.Horns(-50, 72, -222, 80, Regalia.Bone));

    /// <summary>
    /// Robber is a description that HeroParts can draw, so the chief is a copy of it with other
    /// clothes, drawn from scratch. The parts passed in are not used, and Robber itself stays
    /// unchanged.
    /// </summary>
    private static Parts Bandit(Parts _) => HeroParts.Draw(Bandits.Robber with
    {
        Hat = "pirate",
        Mouth = "stern",
        Marks = "patch",
        Beard = "big",
        Cape = Regalia.Cloth,
        Main = "#3c3448",
        Trim = Regalia.Gold,
    });

    private static Parts Gazer(Parts parts) => parts.Over("body", static g => g.Crown(2, -160, 66, 0, Regalia.Gold));

    private static Parts Fibbox(Parts parts) => parts
        .Under("head", static g => g.Horns(-50, 54, -96, 66, Regalia.Bone))
        .Over("head", static g =>
        {
            g.Scowl(-17, 28, -102, 16, "#b0703c");
            g.Crown(2, -114, 60, 0, Regalia.Gold);
        });

    private static Parts Golem(Parts parts) => parts.Under("head", static g =>
    {
        // The crystals fan out from a turn of -34 to 34, with the longest, 58 and 50, in the
        // middle; lying under the head, they have their feet hidden by it.
        foreach (var (x, y, turn, length) in new[] { (2f, -214f, -34f, 44f), (22, -226, -10, 58), (46, -228, 10, 50), (66, -216, 34, 40) })
            g.Spike(x, y, turn, length, crystal);
    });

    private static Parts Treant(Parts parts) => parts.Under("head", static g => g.Horns(0, 66, -226, 100, "#8a5a3c"));
}
