using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// Effects and things that drop. Each is a small skeleton of layers, every layer a bone and a slot of its own, with the animation "idle0".
/// Blows and bursts are centred 80 above the ground; missiles fly to the right.
/// </summary>
public static class Effect
{
    public const float Middle = -80;

    /// <summary>The outline of dust or steam, 90 wide.</summary>
    public const string Puff =
        "-40,14 -46,-6 -32,-18! -30,-38 -6,-44 8,-32! 24,-42 42,-28 36,-10! 48,2 40,22 20,24! 8,38 -14,36 -18,24! -30,28 -38,24";

    public static readonly SKColor White = SKColors.White;

    /// <param name="layers">"name:x,y …" from back to front; a "-" at the end of a name: empty until the animation fills it.</param>
    public static Actor Make(string name, string layers, string animation, Parts parts)
    {
        var all = Rig.Words(layers).Select(l => l.Split(':')).ToArray();
        string bones = string.Join("; ", new[] { "center", "head", "face_center", "fire_view" }.Select(b => $"{b} root 0,{Middle}")
            .Concat(all.Select(l => $"{l[0].TrimEnd('-')} root {l[1]}")));
        return new(name, "effect", new Rig("effect_" + name, bones, string.Join(' ', all.Select(l => l[0])), Feet: "",
            "idle0 " + animation), () => parts);
    }

    /// <summary>Animations with their names; layers as in <see cref="Make"/>.</summary>
    public static Actor Layers(string name, string layers, string animations, Parts parts)
    {
        var bones = string.Join("; ", Rig.Words(layers).Select(layer => layer.Split(':')).Select(layer => $"{layer[0].TrimEnd('-')} root {layer[1]}"));
        var slots = string.Join(' ', Rig.Words(layers).Select(layer => layer.Split(':')[0]));
        return new(name, "effect", new Rig("effect_" + name, bones, slots, Feet: "", animations), () => parts);
    }

    /// <summary>Seen only while one of its animations plays, which last so many seconds.</summary>
    public static Actor Flash(string name, string layers, string animations, Parts parts, float seconds = .6f)
    {
        var shown = string.Join("; ", parts.Keys.Select(part => FormattableString.Invariant($"{part}= 0:{part} {seconds - .02f:0.##}:-")));
        var blocks = animations.ReplaceLineEndings("\n").Split("\n\n").Select(block => $"{block.TrimEnd()}; {shown}");
        return Layers(name, layers.Replace(":", "-:", StringComparison.Ordinal), string.Join("\n\n", blocks), parts);
    }

    /// <summary>The same words for each of several parts.</summary>
    public static string Each(int count, Func<int, string> write) => string.Join(' ', Enumerable.Range(0, count).Select(write));

    /// <summary>A line of light with a white heart, as long on both sides of the middle.</summary>
    public static void Cut(Pen g, string shape, SKColor light)
    {
        g.Fill(shape, light.A(.7f), 8);
        g.Fill(shape, light);
        g.At(0, 0, () => g.Fill(shape, White), 0, .94f, .55f);
    }

    /// <summary>What a blade leaves in the air: brightest at its edge and where the blade is now, gone where it came from.</summary>
    /// <param name="edge">From where the blade came.</param>
    /// <param name="back">The way back from its end.</param>
    public static void Sweep(Pen g, string edge, string back, SKColor light)
    {
        var shape = Smooth($"{edge}! {back}");
        g.Fill(shape, light.A(.35f), 9);
        g.Gradient(shape, light.A(0), light.A(.95f), 0, .5f);
        Streak(24, 14, Mix(light, White, .5f), .55f);
        Streak(9, 6, White, .4f);

        void Streak(float x, float y, SKColor colour, float full) =>
            g.Gradient(shape.Op(shape.Moved(-x, y), SKPathOp.Difference), colour.A(0), colour, 0, full);
    }

    /// <summary>A soft-edged body of light: no shadow, a pale heart.</summary>
    public static void Flare(Pen g, string shape, Mat m, string heart)
    {
        g.Fill(shape, m.Base.A(.6f), 8);
        g.Body(shape, m, 0, 3, 0, () => g.Fill(heart, Mix(m.Light, White, .75f)));
    }

    public static void Twinkle(Pen g, float x, float y, float r, Mat m)
    {
        g.Glow(x, y, r * 2, m.Light.A(.7f));
        g.Fill(Star(x, y, r, 4, .26f), White);
    }

    /// <summary>A flash of light: long rays out of a bright middle, soft at their edges.</summary>
    public static void Blink(Pen g, float x, float y, float r, Mat m)
    {
        g.Glow(x, y, r, m.Light.A(.9f));
        g.Fill(Star(x, y, r, 4, .16f), White.A(.95f), 1.6f);
        g.At(x, y, () => g.Fill(Star(0, 0, r * .62f, 4, .24f), White.A(.95f), 1.6f), 45);
        g.Fill(Ell(x, y, r * .26f), White, 3);
    }

    public static void Ring(Pen g, float x, float y, float rx, float ry, Mat m, float width)
    {
        g.Line(Ell(x, y, rx, ry), m.Base.A(.35f), width * 2.4f);
        g.Line(Ell(x, y, rx, ry), m.Base, width);
        g.Line(Ell(x, y, rx, ry), Mix(m.Light, White, .6f), width * .4f);
    }

    /// <summary>Mist in three puffs: no lines, denser and paler toward its hearts.</summary>
    public static Parts Cloud(Mat m) => new()
    {
        ["puff_0"] = g => Mist(g, 0, -92, 1.25f, m, m.Light),
        ["puff_1"] = g => Mist(g, -46, -46, 1.05f, m.Far, m.Base),
        ["puff_2"] = g => Mist(g, 44, -38, 1, m.Far, m.Base),
    };

    public static void Cross(Pen g, float x, float y, float r)
    {
        var upright = Box(x - r * .34f, y - r, x + r * .34f, y + r);
        g.Body(upright.Op(Box(x - r, y - r * .34f, x + r, y + r * .34f), SKPathOp.Union), "#8af07a", 3, 3);
    }

    public static void Up(Pen g, float x, float y, float k) =>
        g.At(x, y, () => g.Body("0,-16! 18,4! 18,16! 0,-2! -18,16! -18,4!", "#ffc04a", 3, 3), 0, k, k);

    public static void Ice(Pen g, float x, float turn, float length) => g.At(x, 0, () =>
    {
        string left = $"{-length * .15f - 2},{-length * .55f}! 0,{-length}!", right = $"{length * .14f + 2},{-length * .5f}!";
        g.Body($"{-length * .17f - 4},2! {left} {right} {length * .17f + 4},2!", "#8ad8fa", 5, () =>
        {
            g.Fill($"{-length * .2f - 6},4! {left} {-length * .04f},4!", White.A(.65f));
            g.Fill($"{length * .06f},4! 0,{-length}! {right}", Hex("#4aa8e0").A(.6f));
        });
    }, turn);

    public static void Bolt(Pen g, string shape)
    {
        g.Fill(shape, Hex("#ffe04a").A(.7f), 10);
        g.Body(shape, "#ffd83a", 0, 3.4f, 0, () => g.Fill(Smooth(shape).Moved(-3, -4), Hex("#fffbe0")));
    }

    public static void Bubble(Pen g, float x, float y, float r) =>
        g.Body(Ell(x, y, r), "#a0e04a", 3, 2.8f, inner: () => g.Fill(Ell(x - r * .3f, y - r * .3f, r * .3f), White.A(.9f)));

    public static void Gold(Pen g, float x, float y, float r) => g.Body(Star(x, y, r), "#ffd03a", 3, 3);

    private static void Mist(Pen g, float x, float y, float size, Mat m, SKColor heart) => g.At(x, y, () =>
    {
        g.Fill(Puff, m.Dark.A(.5f), 6);
        g.At(-2, -3, () => g.Fill(Puff, m.Base.A(.75f), 3), 0, .86f, .84f);
        g.At(-7, -9, () => g.Fill(Puff, heart.A(.55f), 4), 0, .5f, .44f);
    }, 0, size, size);
}
