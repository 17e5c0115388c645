/*
 * Builds a hero's drawings as a table from slot name to a function that paints with a Pen, and
 * joins them with a skeleton into an Actor. Actor takes the body from HeroRig and hands over a
 * function that runs Draw and then Fit. Draw fills the table with shadow, outfit, head, back and
 * weapon; Fit wraps each entry in the matrix of its bone. Slot names and hand positions here must
 * agree with the bone and slot strings in HeroRig.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>All pictures of a hero, slot by slot.</summary>
public static class HeroParts
{
    public static Actor Actor(Hero h)
    {
        // HeroRig caches bodies, so heroes of equal weapon, build and temper share one. A weapon
        // without a stance there throws here, before any drawing is built.
        var body = HeroRig.Of(h.Weapon, h.Build, h.Temper);
        return new(h.Name, "hero", body.Rig, () => Fit(Draw(h), body), h.Size, Cards.LightOf(h));
    }

    public static Parts Draw(Hero h)
    {
        // Entries are closures, so filling the table paints nothing. Setting a slot again replaces
        // its earlier drawing, which makes the order of the calls below matter.
        var parts = new Parts { ["shadow"] = g => g.Fill(Ell(4, 1, 60, 12), Hex("#1b1030").A(.5f), 4) };
        // Heads are drawn at their own size; whatever is added through this function gets the
        // common place and scale, so face, hair and hat stay aligned.
        void OnHead(string slot, Action<Pen> draw) => parts[slot] = g =>
            g.Scaled(HeroRig.HeadX, HeroRig.HeadY, HeroRig.HeadScale, () => draw(g));

        Outfits.Make(h).Dress(parts);
        OnHead("head", g => Face.Head(g, h, Hair.Fringe(h)));
        foreach (var mood in Face.Moods)
            OnHead(Face.PartOf(mood), g => Face.Draw(g, h, mood));
        Hair.Add(h, OnHead);
        Headwear.Add(h, OnHead);
        if (h.Cape is { } cape)
            parts["cape"] = g => Cape(g, cape, h.Trim);
        if (h.Tail is { } tail)
            parts["tail"] = g => Tail(g, tail, h.Ears == "demon");
        if (h.OnBack is not null)
            parts["back"] = g => OnBack(g, h);
        Weapon(h, parts);
        return parts;
    }

    /// <summary>The same drawings for a body of another build.</summary>
    private static Parts Fit(Parts parts, HeroBody body)
    {
        var bones = body.Rig.SlotBones();
        var fitted = new Parts();
        foreach (var (slot, draw) in parts)
        {
            // A variant is fitted like its slot: "weapon_0:drawn" is looked up as "weapon_0". A
            // bone without a matrix in Fits leaves the drawing as it is.
            var fit = body.Fits.GetValueOrDefault(bones[slot.Split(':')[0]], SKMatrix.Identity);
            fitted[slot] = g => g.Fitted(fit, () => draw(g));
        }
        return fitted;
    }

    private static void Weapon(Hero h, Parts parts)
    {
        var look = h.WeaponLook ?? h.Weapon;
        // The x must be that of the hand's bone at rest in HeroRig: -18 for the near hand, 19 for
        // the far one, both at y -60. HeroRig uses the same 1.14 to place fire_view, so change
        // both together.
        void Held(string slot, float x, string what) => parts[slot] = g => g.Scaled(x, -60, 1.14f, () => Weapons.Draw(g, what, h));
        // With a bow the hands swap: HeroRig puts weapon_0 in the far hand, hence 19 for the bow
        // and -18 for the arrow.
        if (h.Weapon == "bow")
        {
            Held("weapon_0", 19, "bow");
            Held("weapon_0:drawn", 19, "bow:drawn");
            Held("weapon_1", -18, "arrow");
            return;
        }
        Held("weapon_0", -18, look);
        if (h.OffHand is not null)
            Held("weapon_1", 19, h.OffHand);
        // A staff gets no "slash" or "smear" drawing, and neither does a bow, which has returned
        // above.
        if (h.Weapon == "staff")
            return;
        var light = Hex(Cards.LightOf(h));
        parts["slash"] = g => Trail(g, light);
        // The last number is the smear's reach from the hand. For a sword it is close to the
        // muzzle distance in HeroRig, 118 * 1.14 = 134.52.
        parts["smear"] = g => Smear(g, light, h.Weapon == "sword" ? 134 : h.Weapon == "mace" ? 100 : 82);
    }

    /// <summary>The trail of a blow, from behind the head to the knees.</summary>
    private static void Trail(Pen g, SKColor colour) =>
        Effect.Sweep(g, "-50,-190! 0,-226 74,-224 134,-184 164,-118 148,-46 108,-2", "126,-58 116,-116 74,-164 14,-186", colour);

    /// <summary>Where a blade has just been, as one broad shape: what the eye sees of the fastest moments.</summary>
    private static void Smear(Pen g, SKColor light, float length) => g.At(-18, -60, () =>
    {
        // Turn 0 points straight up and growing turns go backwards, to negative x. With length
        // 134, turn 96 and share .92 the point is about (-122.6, 12.9).
        SKPoint Tip(float turn, float share) => new(-MathF.Sin(turn * MathF.PI / 180) * length * share,
            -MathF.Cos(turn * MathF.PI / 180) * length * share);
        var outer = new[] { 0f, 24, 48, 72, 96 }.Select((turn, i) => Tip(turn, 1 - i * .02f));
        // Runs back from 72 to 0 so that the nine points form one closed loop. The shares fall
        // from .8 to .32, which makes the shape broad at the newest end and narrow at the oldest.
        var inner = new[] { 72f, 48, 24, 0 }.Select((turn, i) => Tip(turn, .8f - i * .16f));
        // Points 0 and 4 are the ends of the outer edge and 8 is the last inner one; these three
        // get the "!" mark. Another number of turns needs other indices.
        var shape = string.Join(' ', outer.Concat(inner).Select((at, i) =>
            $"{at.X:0.#},{at.Y:0.#}{(i is 0 or 4 or 8 ? "!" : "")}"));
        g.Fill(shape, light.A(.6f), 6);
        g.Fill(shape, Mix(light, SKColors.White, .7f).A(.85f));
    });

    private static void Cape(Pen g, Mat m, Mat trim) => g.Body("-20,-118 8,-120 20,-112 14,-70 6,-34 -6,-22! -16,-30 -26,-20! -38,-28 -54,-17! " +
        "-58,-34 -47,-70 -32,-104", m, 8, () =>
        {
            // Each fold bends through its midpoint moved 4 to the left: the first goes from
            // (-26,-22) by (-23,-66) to (-12,-110).
            foreach (var (x0, y0, x1, y1) in new[] { (-26f, -22f, -12f, -110f), (-42, -28, -22, -104), (-10, -30, -2, -100) })
                g.Fill(Lens(x0, y0, (x0 + x1) / 2 - 4, (y0 + y1) / 2, x1, y1, 3), m.Line.A(.55f));
            g.Line("8,-37 -6,-27 -16,-35 -26,-25 -38,-33 -56,-22", trim.Base, 4.4f);
        });

    private static void Tail(Pen g, Mat m, bool demon)
    {
        if (demon)
        {
            g.Cord("-10,-62 -40,-50 -54,-72 -76,-78", m, 4.5f);
            g.Body("-70,-78! -84,-94! -92,-78 -104,-74! -88,-66 -82,-60!", m, 3, 3.4f);
            return;
        }
        g.Body("-8,-58 -30,-46 -58,-50 -84,-78 -86,-112 -74,-136! -58,-128 -46,-108 -40,-84 -20,-76", m, 8, () =>
        {
            g.Fill("-96,-106! -80,-98 -72,-106! -64,-98 -54,-108! -44,-104! -60,-150! -100,-140!", Hex("#fff4e6"));
            g.Fill(Lens(-20, -62, -48, -62, -68, -90, 2.4f), m.Dark.A(.7f));
        });
    }

    private static void OnBack(Pen g, Hero h)
    {
        // A value without a case leaves the "back" slot with a drawing that paints nothing.
        switch (h.OnBack)
        {
            case "quiver":
                g.At(-24, -108, () =>
                {
                    // The arrows come before the quiver, whose body then covers the shafts below
                    // its rim at y -20.
                    foreach (var (x, y) in new[] { (-7f, -34f), (0, -40), (7, -33) })
                    {
                        g.Line($"{x},0 {x},{y}", Hex("#6b4a34"), 3);
                        g.Body($"{x},{y + 8}! {x - 6},{y + 3}! {x - 6},{y - 8}! {x},{y - 3}! {x + 6},{y - 8}! {x + 6},{y + 3}!", h.Second,
                            2, 2.4f);
                    }
                    g.Body("-12,-20! 12,-20! 10,44 0,49 -10,44", "#8a5a3c", 5, () =>
                    {
                        g.Line("-14,-10 14,-10", h.Trim.Base, 4);
                        g.Line("-12,28 12,28", h.Trim.Base, 3);
                    });
                }, -24);
                break;
            case "wings":
                // The wing with factors -.8 and .8 is painted first, so the full-sized one lies
                // over it where they meet.
                foreach (var (flip, k) in new[] { (-1f, .8f), (1, 1) })
                    g.At(flip * -12, -104, () =>
                        g.Body("6,8 -18,-26 -54,-46 -92,-44! -80,-28 -90,-18! -74,-10 -78,2! -58,4 -56,16! -34,14 -20,22 0,20",
                            "#ffffff", 6, () =>
                            {
                                foreach (var (x, y) in new[] { (-80f, -24f), (-70, -6), (-52, 8) })
                                    g.Fill(Lens(-10, -4, x * .5f, y * .5f - 8, x, y, 2), Hex("#9aa8d4"));
                            }), 0, flip * k, k);
                break;
            case "fairy":
                // The "with" expression makes a paler copy for the wings; the hero's own Accent is
                // unchanged and still colours the veins.
                foreach (var (shape, flip) in new[] { ("0,0 -30,-50 -66,-58 -74,-30 -44,-4", 1f), ("0,4 -40,10 -58,34 -40,46 -10,26", 1),
                    ("0,0 -30,-50 -66,-58 -74,-30 -44,-4", -1) })
                    g.At(-8, -100, () => g.Body(shape, h.Accent with { Base = Mix(h.Accent.Light, SKColors.White, .5f) }, 4, 3,
                        inner: () => g.Line("-4,-2 -30,-28 -58,-44", h.Accent.Base, 2.2f)), 0, flip, 1);
                break;
            case "sheath":
                g.At(-14, -76, () =>
                {
                    g.Body("-6,0! 6,0! 5,76 0,84 -5,76", h.Second, 4, () => g.Line("-8,14 8,14", h.Trim.Base, 4));
                }, 62); break;
        }
    }
}
