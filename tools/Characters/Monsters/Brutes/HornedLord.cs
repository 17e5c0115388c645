using SkiaSharp;
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>A boss: horns, a crown, engraved gold armour and old wounds.</summary>
public sealed class HornedLord() : Brute("#c8504a")
{
    static readonly Mat gold = "#d8a848", cloth = "#5a2c6a", iron = "#5c4458";

    protected override void TorsoDetail(Pen g)
    {
        base.TorsoDetail(g);
        foreach (var s in new[] { "-44,-150 -34,-134 -42,-118 -30,-102", "56,-146 46,-130 54,-112" })
        {
            g.Line(s, Hex("#ffb040").A(.55f), 6);
            g.Line(s, Hex("#ffe08a"), 2.4f);
        }
    }

    protected override void OnTorso(Pen g)
    {
        g.Scar(-6, -150, 20, -116, Hide);
        g.Scar(36, -156, 24, -128, Hide);
        g.Body("-60,-158! -44,-170! 58,-92! 47,-78!", "#5a342c", 3, 3.4f);
        for (int i = 0; i < 4; i++)
            g.Fill(Ell(-38 + i * 26, -152 + i * 19, 3), gold.Light);
        g.Body("-14,-136! 2,-144! 16,-134! 14,-116! 0,-106! -14,-118!", gold, 5, 3.4f);
        g.Body("0,-132! 8,-124! 0,-114! -8,-124!", "#ffb020", 2, 2.6f);
        g.Body("-44,-104! 0,-96 48,-106! 44,-84! 0,-76 -40,-84!", iron, 6, () =>
        {
            g.Line("-44,-99! 0,-91 48,-101!", gold.Base, 4);
            g.Line("-22,-98 -20,-80", iron.Line, 2.4f);
            g.Line("24,-98 22,-80", iron.Line, 2.4f);
        });
    }

    protected override void OnArm(Pen g, bool far)
    {
        Pauldron(g, gold, far);
        var m = far ? iron.Far : iron;
        g.Body("-24,14! 0,22 24,14! 20,32 0,38 -20,32", m, 4, 3.4f, inner: () => g.Line("-24,19 0,27 24,19", gold.Base, 3));
    }

    protected override void OnFore(Pen g, bool far)
    {
        Bracer(g, gold, far);
        g.Spike(far ? 22 : -22, 24, far ? 80 : -80, 18, Creature.Ivory);
    }

    protected override void OnLeg(Pen g, bool far)
    {
        var m = far ? iron.Far : iron;
        g.Body("-23,36! -2,28! 20,34! 16,52 34,62! 36,75! -21,75!", m, 6, () =>
        {
            g.Line("-24,42! -2,34! 22,40!", gold.Base, 4);
            g.Line("14,56 8,74", m.Line, 2.4f);
        });
        g.Spike(-2, 34, 0, 14, gold);
    }

    protected override void Skirt(Pen g)
    {
        Kilt(g, cloth, gold);
        g.Body("-50,-92! -26,-86! -24,-56! -38,-46! -52,-60!", iron, 6, () => g.Line("-50,-62! -38,-52! -24,-62!", gold.Base, 3.4f));
        g.Body("30,-86! 52,-92! 56,-60! 42,-46! 30,-58!", iron, 6, () => g.Line("30,-64! 42,-52! 56,-66!", gold.Base, 3.4f));
        g.Body("2,-108 24,-100 26,-78 6,-66 -16,-78 -16,-100", gold, 5, 3.6f);
        foreach (var x in new[] { -3f, 13 })
            g.Fill(Ell(x, -88, 4, 5), Creature.Dark);
        foreach (var x in new[] { -2f, 5, 12 })
            g.Fill(Box(x - 1.6f, -78, x + 1.6f, -72), Creature.Dark);
    }

    protected override Action<Pen> Cape => g => g.Body("-44,-176 40,-182 50,-120 40,-40 22,-24! 6,-36 -12,-18! -34,-32 -56,-12! -72,-28 " +
        "-92,-14! -86,-70 -66,-130", cloth, 12, () =>
    {
        foreach (var (x0, x1) in new[] { (-50f, -36f), (-16, -10), (-76, -52), (20, 14) })
            g.Fill(Lens(x0, -24, (x0 + x1) / 2 - 4, -90, x1, -160, 5), cloth.Line.A(.5f));
        g.Line("42,-44 22,-30 6,-42 -12,-24 -34,-38 -56,-18 -72,-34 -94,-20", gold.Base, 5);
    });

    protected override void Head(Pen g)
    {
        foreach (var (x, flip) in new[] { (26f, -1f), (-16, 1) })
            g.At(x, -30, () =>
            g.Body("-10,10! -36,0 -58,-22 -56,-62! -42,-36 -18,-24 12,-6!", "#f6e6c4", 7, () =>
            {
                for (int i = 0; i < 4; i++)
                    g.Line($"{-58 + i * 12},{-40 + i * 12} {-38 + i * 11},{-46 + i * 13}", Hex("#b08a60").A(.8f),
                    2.6f);
                g.Fill("-60,-64! -40,-64! -44,-44! -60,-44!", Hex("#5a3a48").A(.7f));
            }), 0, flip, 1);
        Ear(g, 46, true, false);
        g.Body("-34,0 -30,-28 -4,-42 24,-40 44,-22 48,2 54,22 38,38 6,40 -22,32", Hide, 8, () =>
            g.Fill(Ell(28, 30, 34, 14), Hide.Light.A(.5f)));
        Ear(g, -28, false, false);
        g.Line(Ell(-50, -6, 5, 6), gold.Base, 3);
        g.Line(Ell(25, 15, 6, 7), gold.Line, 5);
        g.Line(Ell(25, 15, 6, 7), gold.Base, 2.6f);
        Scowl(g, "#ffb020", 9);
        Tusks(g);
        g.Scar(30, -26, 42, 12, Hide);
        g.Body("-32,-14! -30,-34 0,-46 30,-44 46,-24! 20,-32 -6,-28", gold, 5, () =>
            g.Line("-30,-20 -4,-34 24,-37 44,-28", gold.Dark, 2.4f));
        g.Body("2,-40! 14,-68! 26,-40! 14,-28!", "#ffb020", 4, 3.2f, inner: () => g.Fill("2,-40! 14,-68! 14,-28!", SKColors.White.A(.45f)));
        g.Body("-2,38! 4,54 2,66! 14,58 22,72! 28,56 40,60! 40,46 44,34! 20,42", "#3a2230", 4, () =>
            g.Fill(Lens(14, 44, 16, 52, 20, 64, 2), Hex("#7a5468")));
    }

    protected override Action<Pen> Weapon => g => Weapons.Draw(g, "axe", new Hero("") { Steel = "#c4cce4", Trim = gold });
}
