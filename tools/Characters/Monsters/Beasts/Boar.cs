/*
 * A boar built on Beast: it keeps the rig, legs and assembly and brings its own trunk, stripes,
 * cord tail, bristling mane, jaw and tusked head. It differs from a plain beast mainly in
 * returning a mane, which Beast.Draw then adds as a part of its own.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

public sealed class Boar() : Beast("#b0744c", "#e0b088", "#c8401c")
{
    protected override float HeadScale => 1.05f;

    protected override Mat Paws => "#5a4038";

    protected override string Trunk => "-78,-54 -64,-90 -20,-104 26,-102 60,-86 66,-52 44,-28 -10,-22 -60,-26";

    protected override void Markings(Pen g)
    {
        // Each streak runs 18 to the right of its start and hardly falls, so the coat looks
        // brushed backwards: the first goes from -50,-62 to -32,-59.
        foreach (var (x, y) in new[] { (-50f, -62f), (-30, -52), (-10, -66), (8, -54), (-56, -44) })
            g.Fill(Lens(x, y, x + 8, y + 4, x + 18, y + 3, 2), Fur.Dark);
    }

    protected override void Tail(Pen g) => g.Cord("-66,-72 -84,-78 -88,-66 -80,-64 -84,-82 -98,-86", Fur, 3);

    /// <summary>
    /// Being non-null, this makes Beast.Draw fill the mane slot, which the rig ties to the body and
    /// places over it.
    /// </summary>
    protected override Action<Pen> Mane => g => g.Body("-56,-86! -54,-108! -36,-96! -30,-120! -14,-102! -4,-126! 12,-104! 26,-124! " +
        "36,-100! 52,-114! 62,-80! 30,-90 -16,-94", "#5a3440", 6);

    /// <summary>
    /// Plain, without the mouth and tooth of the default jaw.
    /// </summary>
    protected override void Jaw(Pen g) => g.Body("-8,22 20,26 50,22 56,30 38,42 4,40 -14,32", Belly, 5);

    protected override void Head(Pen g)
    {
        g.Body("-40,-34! -56,-56 -50,-66! -28,-56 -18,-40", Fur.Far, 5);
        g.Body("-50,4 -46,-30 -16,-50 18,-42 40,-22 64,-16 76,-4 74,18 60,28 30,26 0,34 -34,32", Fur, 9, () =>
        {
            g.Fill(Ell(40, 20, 44, 14), Belly.Base.A(.6f));
            foreach (var x in new[] { -36f, -24, -12 })
                g.Fill(Lens(x, 4, x + 6, 10, x + 16, 10, 2), Fur.Dark);
        });
        g.Body("60,-20 76,-18 84,2 80,22 66,28 56,6", "#f0a090", 5);
        g.Fill(Ell(70, -3, 3, 5), Creature.Dark);
        g.Fill(Ell(71, 13, 3, 5), Creature.Dark);
        // The tusk belongs to the head, so it stays still when the jaw opens. It follows the snout
        // because it overlaps it.
        g.Body("34,22! 38,4 54,-14 62,-30! 66,-6 56,16 46,28!", Creature.Ivory, 5, () =>
            g.Line("42,20 52,6 60,-12", Creature.Ivory.Dark, 2));
        g.Eye(14, -14, 10, 10, Iris, Fur, 20);
        g.Line("-2,-30 14,-28 28,-18", Fur.Line, 5);
        g.Body("-22,-40! -30,-66 -14,-78! 0,-58 2,-42!", Fur, 5, () => g.Fill("-16,-44! -20,-62 -12,-70! -4,-54 -4,-44!", Hex("#f0a090")));
    }
}
