using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>A boss: ice over black rock, armour plates and a crown of icicles.</summary>
public sealed class FrostTitan() : Golem("#6a84b8", "#eaf8ff", "#5ae0ff")
{
    static readonly Mat ice = "#a4e2fa", gold = "#e8c060";

    void Shards(Pen g, Mat m, params (float X, float Y, float Turn, float Length)[] shards)
    {
        foreach (var (x, y, turn, length) in shards)
            g.At(x, y, () => g.Body($"{-length * .24f},4! {-length * .26f},{-length * .5f}! 0,{-length}! " +
                $"{length * .26f},{-length * .5f}! " + $"{length * .24f},4!", m, 3, 3.2f, inner: () =>
                g.Fill($"{-length * .3f},4! {-length * .26f},{-length * .5f}! 0,{-length}! 0,4!", SKColors.White.A(.55f))), turn);
    }

    protected override void OnTorso(Pen g)
    {
        base.OnTorso(g);
        g.Body("-52,-150! -34,-170! -14,-160! -12,-120! -34,-108! -48,-122!", ice, 6, () =>
            g.Fill("-52,-150! -34,-170! -30,-140! -44,-124!", SKColors.White.A(.5f)));
        g.Body("-40,-100! 0,-92! 46,-102! 42,-84! 0,-74! -38,-82!", gold, 5, () => g.Line("-40,-92! 0,-84! 46,-93!", gold.Dark, 3));
    }

    protected override void OnArm(Pen g, bool far)
    {
        var m = far ? ice.Far : ice;
        Shards(g, m, (-18, -16, -40, 40), (18, -18, 34, 34), (0, -22, -4, 54));
        g.Body("-32,16! -30,-14! 0,-34! 30,-14! 32,16! 0,26!", m, 8, () =>
        {
            g.Fill("-30,-14! 0,-34! 0,26! -32,16!", SKColors.White.A(.4f));
            g.Line("-34,10! 0,20! 34,10!", gold.Base, 4.4f);
        });
    }

    protected override void OnFore(Pen g, bool far)
    {
        base.OnFore(g, far);
        Shards(g, far ? ice.Far : ice, (-22, 34, -70, 26), (-18, 14, -50, 22));
    }

    protected override void Skirt(Pen g) { base.Skirt(g); Shards(g, ice, (-26, -84, 176, 42), (2, -80, 180, 54), (30, -84, 184, 42)); }

    protected override void Head(Pen g)
    {
        Shards(g, ice, (-28, -30, -34, 44), (-8, -38, -14, 60), (16, -40, 6, 70), (38, -28, 28, 44));
        base.Head(g);
        g.Body("-44,-12! -28,-36! 16,-42! 44,-24! 46,-10! 16,-26! -24,-22!", gold, 4, 3.4f);
        g.Body("8,-36! 18,-28! 10,-12! 0,-26!", "#5ae0ff", 3, 3);
        Shards(g, ice, (-4, 32, 190, 30), (14, 34, 178, 44), (30, 30, 168, 28));
    }
}
