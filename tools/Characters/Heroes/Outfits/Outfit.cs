/*
 * Turns a Hero into the drawing callbacks for a figure's clothes. Outfits.Make picks the subclass
 * by Hero.Outfit, and Dress stores that outfit's slot methods in a Parts table under names such as
 * "torso" or "arm_n". Nothing is painted until a stored callback is called with a Pen. Subclasses
 * fill the slots and share the helpers for hand, boot, belt and folds; the base class keeps no
 * state but the Hero.
 */
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// A suit of clothes. Every outfit fills the same slots, so any of them fits any hero. Limbs are drawn round x = 0:
/// shoulder at -106, elbow -84, hand -58; hip -60, knee -36, sole 0.
/// </summary>
public abstract class Outfit(Hero h)
{
    protected Hero Hero => h;

    protected Mat Main => h.Main;

    protected Mat Second => h.Second;

    protected Mat Trim => h.Trim;

    protected Mat Accent => h.Accent;

    protected abstract void Torso(Pen g);

    protected abstract void Skirt(Pen g);

    protected abstract void Sleeve(Pen g);

    protected virtual void Forearm(Pen g)
    {
        g.Body(Limb(0, -85, 7.5f, 0, -66, 7), h.Gloves, 4);
        Hand(g, h.Gloves);
        g.Body("-11,-88! 11,-88! 9,-76! -9,-76!", Trim, 3, 3);
    }

    protected virtual void Thigh(Pen g) => g.Body(Limb(0, -60, 10.5f, 0, -36, 8.5f), h.Legs, 4);

    protected virtual void Boot(Pen g) { Shaft(g); Cuff(g, Trim); }

    /// <summary>
    /// Null when the hero has no cape; Dress then leaves the "collar" entry out altogether.
    /// </summary>
    protected virtual Action<Pen>? Collar => h.Cape is null ? null : g =>
    {
        g.Body("-27,-111 -20,-124 4,-128 26,-123 31,-110 16,-105 2,-102 -14,-105", h.Cape, 5, 3.6f, inner: () =>
            g.Fill(Lens(-22, -114, 0, -104, 26, -113, 2), h.Cape.Line.A(.5f)));
        g.Body(Ell(14, -106, 5.5f), Trim, 2, 2.8f);
    };

    /// <summary>The upper body's outline: everything worn on it is cut from this.</summary>
    protected string Trunk => h.Slim
        ? "-18,-121 4,-124 22,-119 26,-102 18,-86 22,-64 -20,-64 -16,-86 -25,-104"
        : "-22,-121 4,-124 26,-119 30,-102 24,-84 24,-64 -22,-64 -22,-84 -29,-104";

    protected static void Hand(Pen g, Mat m)
    {
        g.Body("-8,-64 0,-69 9,-64 10,-55 3,-49 -6,-50 -10,-57", m, 4, 3.6f);
        g.Line("9,-60 2,-59", m.Line.A(.7f), 2);
        g.Line("9,-55 3,-54", m.Line.A(.5f), 1.8f);
    }

    /// <summary>The part of the boot that turns with the ankle.</summary>
    protected virtual void Foot(Pen g)
    {
        g.Body("-10,-18 0,-22 10,-18 19,-14 25,-4 22,1! -11,1! -12,-9", h.Boots, 5, () =>
            g.Fill("14,-16 30,-10 30,4! 15,4!", h.Boots.Light.A(.35f)));
        // The with expression makes a copy, so the darker sole leaves h.Boots itself unchanged.
        g.Body(Box(-13, -2, 25, 3, 2), h.Boots with { Base = Colors.Mix(h.Boots.Dark, h.Boots.Line, .45f) }, 0, 2.8f, 0);
    }

    protected void Shaft(Pen g) => Shaft(g, h.Boots);

    /// <summary>
    /// Ends at -8 while Foot starts at -22; this overlap keeps the ankle closed when the foot
    /// turns.
    /// </summary>
    protected static void Shaft(Pen g, Mat m) => g.Body("-10,-40! 10,-40! 10,-18 6,-10 -1,-8 -8,-10 -11,-18", m, 5);

    /// <summary>The top of the boot, over the knee: the joint becomes a seam.</summary>
    protected static void Cuff(Pen g, Mat m) => g.Body("-13,-45! 0,-42 13,-46! 12,-34! 0,-31 -12,-34!", m, 3, 3.2f);

    protected static void Belt(Pen g, Mat leather, Mat buckle)
    {
        g.Body(Box(-23, -82, 25, -72, 4), leather, 3, 3);
        g.Body(Box(4, -85, 16, -69, 3), buckle, 3, 3);
        g.Fill(Box(7.5f, -81, 12.5f, -73, 1), leather.Dark);
    }

    protected static void Fold(Pen g, Mat cloth, params (float X0, float Y0, float X1, float Y1)[] folds)
    {
        // The middle point is set 2 left of halfway, which bends the fold: from (4, -26) to (3,
        // -72) it is (1.5, -49).
        foreach (var (x0, y0, x1, y1) in folds)
            g.Fill(Lens(x0, y0, (x0 + x1) / 2 - 2, (y0 + y1) / 2, x1, y1, 2.4f), cloth.Line.A(.55f));
    }

    public void Dress(Parts parts)
    {
        parts["torso"] = Torso;
        parts["skirt"] = Skirt;
        if (Collar is { } collar)
            parts["collar"] = collar;
        // The far arm and leg come from a second outfit built on the shaded hero. Dress is not
        // called on that one, so its torso and skirt go unused and nothing recurses.
        var far = Outfits.Make(h.InShade);
        foreach (var (side, outfit, shoulder, hip) in new[] { ("_f", far, 19f, 12f), ("_n", this, -18f, -9f) })
        {
            // Moves a limb drawn round x = 0 to its joint, 19 for the far arm and -18 for the near
            // one. Thigh, shin and foot share one hip value, so they stay in line.
            Action<Pen> Beside(Action<Pen> draw, float x) => g => g.At(x, 0, () => draw(g));
            parts["arm" + side] = Beside(outfit.Sleeve, shoulder);
            parts["fore" + side] = Beside(outfit.Forearm, shoulder);
            parts["leg" + side] = Beside(outfit.Thigh, hip);
            parts["shin" + side] = Beside(outfit.Boot, hip);
            parts["foot" + side] = Beside(outfit.Foot, hip);
        }
    }
}

public static class Outfits
{
    /// <summary>
    /// A name without a case of its own, "dress" among them, gives a FrillDress, so a misspelt
    /// outfit shows up as a dress and not as an exception.
    /// </summary>
    public static Outfit Make(Hero h) => h.Outfit switch
    {
        "plate" => new Plate(h),
        "guard" => new Guard(h),
        "robe" => new Robe(h),
        "leather" => new Leather(h),
        "fur" => new Fur(h),
        "coat" => new Coat(h),
        "kimono" => new Kimono(h),
        _ => new FrillDress(h),
    };
}
