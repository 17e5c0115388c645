/*
 * Turns Beast into a pet by enlarging the head, emptying jaw and markings, and offering a shared
 * face.
 */
using static Quellmoor.Characters.Colors;

namespace Quellmoor.Characters;

/// <summary>Pets on four legs: a large head and friendly eyes.</summary>
public abstract class SmallBeast(Mat fur, Mat belly, string eye) : Beast(fur, belly, eye)
{
    protected override float HeadScale => 1.42f;

    /// <summary>
    /// The jaw part still exists but paints nothing, so the mouth is drawn by Muzzle.
    /// </summary>
    protected override void Jaw(Pen g) { }

    protected override void Markings(Pen g) { }

    /// <summary>
    /// Call it after the skull, which would otherwise cover it.
    /// </summary>
    protected void Muzzle(Pen g, float cheek = 8)
    {
        g.Eye(-8, -2, 13, 16, Iris, Fur, 0);
        g.Eye(38, -2, 10, 15, Iris, Fur, 0);
        g.Fill("14,12! 24,12! 19,17!", Hex("#d8606a"));
        g.Line("10,20 14,23 19,18 24,23 28,20", Fur.Line, 2.4f);
        g.Cheek(-22, 18, cheek);
        g.Cheek(48, 17, cheek * .7f);
    }
}
