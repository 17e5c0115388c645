/*
 * Draws the wolf by filling in three hooks of Beast: tail, mane and head. Later strokes cover
 * earlier ones, so the order of the calls inside a hook is the order of depth. The colours passed
 * to Beast serve the whole animal, while ruff colours the mane alone.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

public sealed class Wolf() : Beast("#7a8cb4", "#e8ecf6", "#e89a1c")
{
    private static readonly Mat ruff = "#4c5a88";

    protected override void Tail(Pen g) => g.Body("-58,-56 -86,-52 -108,-64! -104,-80 -124,-90! -112,-104 -120,-124! -94,-118 -76,-94 " +
        "-62,-76", Fur, 8, () => g.Fill("-130,-72! -108,-86! -100,-98! -88,-132! -140,-142!", Belly.Base));

    protected override Action<Pen> Mane => g => g.Body("84,-44! 62,-32 54,-12! 40,-26 22,-16! 20,-34 -4,-34! 4,-50 -20,-58! -6,-72 " +
        "-28,-88! -6,-94 -16,-116! 10,-116 12,-138! 44,-132 84,-102", ruff, 8, () =>
        {
            // Each pair is the foot of a tuft, whose tip lies 14 to the right and 46 up, as
            // negative y is up: (10, -42) ends at (24, -88).
            foreach (var (x, y) in new[] { (10f, -42f), (34, -28), (56, -30), (0, -64) })
                g.Fill(Lens(x, y, x + 8, y - 20, x + 14, y - 46, 3), ruff.Line.A(.5f));
            g.Fill(Lens(20, -44, 28, -64, 36, -90, 3), ruff.Light.A(.5f));
        });

    protected override void Head(Pen g)
    {
        // The far ear comes before the head, which covers its foot; the near ear is drawn after
        // the head and lies on top.
        g.Body("2,-36! 12,-66 22,-84! 32,-60 30,-30!", Fur.Far, 5);
        g.Body("-48,2 -42,-32 -10,-50 24,-46 40,-24 58,-16 70,-6 70,8 56,17 32,22 12,34 -6,48! -16,36 -34,46! -38,28 -62,28! -52,12", Fur,
            9, () =>
            {
                g.Fill("90,2! 60,4 30,4 10,16 -10,16 -60,14! -60,60! 90,60!", Belly.Base);
                g.Fill("10,-52! 22,-50! 44,-22! 30,-22!", Fur.Dark.A(.7f));
            });
        g.Body("56,-18 70,-17 76,-8 68,-1 57,-5", "#4a3a50", 2, 3);
        g.Fill(Ell(64, -12, 3, 1.8f), SKColors.White.A(.8f));
        g.Line("69,8 52,14 34,12", Fur.Line, 2.6f);
        g.Tooth(59, 11, 4, 11);
        g.Tooth(45, 13, 3, 8);
        g.Eye(22, -14, 11, 10, Iris, Fur, 24, true, "#fff0b0");
        g.Fill(Lens(4, -34, 22, -36, 42, -16, 4), Fur.Line);
        g.Body("-36,-26! -40,-66 -30,-90! -10,-66 0,-44!", Fur, 6, () => g.Fill("-28,-34! -30,-62 -26,-74! -14,-58 -10,-42!", Belly.Dark));
        g.Scar(8, -30, 16, 4, Fur);
    }
}
