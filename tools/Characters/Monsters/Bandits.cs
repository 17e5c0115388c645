/*
 * Builds two enemies out of the parts of heroes. Robber is just a Hero with its looks filled in.
 * Skeleton has HeroParts draw the hero in bones and then replaces the head, the face of each mood
 * and the hat, while the other parts stay as the hero's. Sockets paints the faces that go over the
 * skull.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Enemies with the bones and clothes of heroes.</summary>
public static class Bandits
{
    public static readonly Hero Robber = new("bandit")
    {
        Slim = false,
        WeaponLook = "cutlass",
        Skin = Mat.Skin("#d8a07a"),
        Hair = "#3a2c34",
        EyeColour = "#a84a2c",
        Eyes = "keen",
        Brows = "thick",
        Face = "square",
        Marks = "scar",
        Fringe = "short",
        Back = "short",
        Hat = "mask",
        Outfit = "leather",
        Main = "#7a5a4a",
        Second = "#a8324a",
        Trim = "#c8ccd8",
        Accent = "#5a4a58",
        Legs = "#5a4a58",
        Boots = "#4a3434",
        Gloves = "#6a4a3c",
    };

    private static readonly Hero bones = new("skeleton")
    {
        Slim = false,
        OffHand = "buckler",
        Skin = "#f0e8d8",
        Fringe = "bald",
        Back = "none",
        Steel = "#b8a894",
        Outfit = "plate",
        Main = "#8a8494",
        Second = "#6a3a4a",
        Trim = "#b88a4a",
        Legs = "#f0e8d8",
        Boots = "#6a5a58",
        Gloves = "#f0e8d8",
        Cape = "#7a3448",
    };

    /// <summary>
    /// The entries hold drawing actions, so nothing is painted here; the actions run when the
    /// figure is drawn.
    /// </summary>
    public static Parts Skeleton()
    {
        var parts = HeroParts.Draw(bones);
        Mat bone = bones.Skin;
        // Puts a drawing into a slot in place of the hero's own. Scaling about the hero's head
        // position lets the skull, faces and helmet share one set of coordinates, so they stay
        // aligned.
        void OnHead(string slot, Action<Pen> draw) => parts[slot] = g =>
            g.Scaled(HeroRig.HeadX, HeroRig.HeadY, HeroRig.HeadScale, () => draw(g));
        OnHead("head", g =>
        {
            // The lower jaw comes before the skull, which overlaps its upper edge.
            g.Body("-34,34! 50,30! 46,62 22,72 -18,66", bone.Far, 5, () =>
            {
                foreach (var x in new[] { -8f, 6, 20, 34 })
                    g.Line($"{x},40 {x},56", bone.Line, 3);
            });
            g.Body("-62,-14 -52,-60 -14,-86 30,-80 62,-48 68,-8 60,18! 48,24 48,40! -4,46! -10,30 -34,30! -56,16", bone, 10, () =>
            {
                g.Fill(Lens(-20, -80, -6, -56, -18, -34, 3), bone.Line);
                g.Line("-12,-58 2,-52", bone.Line, 2.6f);
            });
        });
        // Each entry in Face.Moods gets a face, or the hero's own would show on the skull. Only
        // "blink" differs; the other moods look alike.
        foreach (var mood in Face.Moods)
            OnHead(Face.PartOf(mood), g => Sockets(g, mood is "blink"));
        OnHead("hat", g =>
        {
            g.Body("-72,-26! -74,-62 -48,-98 4,-108 52,-94 78,-58 76,-26! 40,-38 4,-40 -36,-36", bones.Main, 9, () =>
            {
                g.Fill("34,-92! 58,-84! 44,-58!", Creature.Dark);
                g.Line("-54,-80 -44,-60", bones.Main.Dark, 3);
                g.Fill("-34,-90 -14,-100 -20,-72 -38,-64", Hex("#ffffff").A(.35f));
            });
            g.Body("-82,-20! -78,-38 4,-52 78,-38 84,-20! 40,-32 4,-34 -38,-30", bones.Trim, 4, 3.4f);
            g.Body("16,-46! 30,-46! 28,2! 20,6!", bones.Trim, 3, 3.2f);
            g.Spike(4, -104, 4, 24, bones.Trim);
        });
        return parts;
    }

    private static void Sockets(Pen g, bool dim)
    {
        // The second socket is narrower, 13 against 17 to each side, because the head is turned:
        // they span x 29 to 55 and -25 to 9.
        foreach (var (x, rx) in new[] { (-8f, 17f), (42, 13) })
        {
            g.Fill($"{x - rx},2 {x - rx * .3f},-12 {x + rx * .8f},-8 {x + rx},10 {x + rx * .3f},26 {x - rx * .8f},20", Creature.Dark);
            // A blink leaves the socket dark by skipping its glow, yet the nose and teeth below
            // are still drawn.
            if (dim)
                continue;
            g.Fill(Ell(x + 2, 7, 10), Hex("#ff5a3a").A(.5f), 4);
            g.Fill(Ell(x + 2, 7, 4.4f, 5), Hex("#ffd890"));
        }
        g.Fill("20,20! 27,32! 15,32!", Creature.Dark);
        foreach (var x in new[] { 2f, 12, 22, 32, 42 })
            g.Line($"{x},36 {x},44", Hex("#6a5a58"), 2.6f);
    }
}
