/*
 * Paints a hero's card in layers, starting from Draw. Inside a rounded clip come the scenery of
 * the element, the hero with a halo, floating motes and a shade along the bottom; the frame and
 * the empty name plate go on top, outside the clip. The element picks five colours from scenes and
 * a branch in Scenery, while the number of stars picks the metal and ornaments in Frame. The
 * layers cover one another, so their order is part of the picture.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The card of a hero: scenery of its element, the hero, a frame of its rarity. Name and stars are left to the game.</summary>
public static class Cards
{
    /// <summary>
    /// The size of the card in canvas units. Many places below are plain numbers that fit just this
    /// size, such as the corners at 498 and 626, which are Width - 14 and Height - 14, so changing
    /// these constants alone would pull the picture apart.
    /// </summary>
    public const int Width = 512, Height = 640;

    private static readonly SKColor white = SKColors.White;

    private sealed record Scene(string Top, string Bottom, string Light, string Far, string Near);

    /// <summary>
    /// Draw looks the element up here before it paints, and an element without an entry throws. A
    /// new element needs a row here and a case in Scenery, or it gets the night scene of the
    /// default branch.
    /// </summary>
    private static readonly Dictionary<string, Scene> scenes = new()
    {
        ["light"] = new("#7ec8f4", "#fff0c0", "#fff8d8", "#a8d4f0", "#b8783c"),
        ["fire"] = new("#6a1c44", "#ff9a4a", "#ffd87a", "#a83448", "#5a1c38"),
        ["water"] = new("#1c3c8a", "#7ae0f0", "#d8fbff", "#3a7ac8", "#1f4a98"),
        ["leaf"] = new("#1f6a5a", "#d4f08a", "#f8ffc8", "#4aa06a", "#1c5a48"),
        ["dark"] = new("#22164a", "#b06ad8", "#f0c8ff", "#523a8a", "#2a1a50"),
        ["feast"] = new("#2a2a8a", "#e070b0", "#ffe0a0", "#5a4aa8", "#7a2c5a"),
    };

    /// <summary>The colour in which somebody's skills shine.</summary>
    public static string LightOf(Hero hero) => hero.Element switch
    {
        "fire" => "#ff7a3c",
        "water" => "#38b4ff",
        "leaf" => "#58d078",
        "dark" => "#a860f0",
        "feast" => "#f068b0",
        _ => "#ffd25a",
    };

    public static void Draw(SKCanvas canvas, Hero hero)
    {
        var pen = new Pen(canvas);
        var scene = scenes[hero.Element];
        // The clip starts 10 units inside the card, and the widest band of the frame covers about
        // 1 to 21, so the cut edge disappears under it. Frame has to stay outside, or the clip
        // would cut off its outer half.
        pen.Clip(Box(10, 10, Width - 10, Height - 10, 26), () =>
        {
            Scenery(pen, hero.Element, scene);
            Figure(canvas, hero, scene);
            // The seed is the length of the name, so a card gets the same motes whenever it is
            // drawn again.
            Motes(pen, scene, hero.Name.Length);
            // This comes after the hero and the motes, so it darkens the legs as well and gives
            // the name plate a calm ground. It starts fully transparent at 470, so no edge shows.
            pen.Gradient(Box(0, 470, Width, Height), Hex(scene.Near).A(0), Hex(scene.Near).Mul(.55f, .5f, .6f).A(.95f));
        });
        Frame(pen, hero, scene);
    }

    private static void Figure(SKCanvas canvas, Hero hero, Scene scene)
    {
        var puppet = new Puppet(HeroParts.Actor(hero), "idle0", .5f);
        var face = puppet.Joint("face_center");
        // ears and hats stay inside the frame: the face sinks for them, and the figure shrinks when that isn't enough
        const float top = 26, highest = 285, lowest = 338, smallest = 1.95f, largest = 2.28f;
        // Above is the distance from face to topmost point before scaling. Up to about 113 the
        // face stays at 285 in the largest scale. At 130 the scale is still 2.28 and the face
        // sinks to 26 + 296 = 322. From about 137 on the scale gives way: at 150 it is 312 / 150 =
        // 2.08 and the face reaches 338.
        float above = -puppet.Bounds().Top - face.Y, scale = Math.Clamp((lowest - top) / above, smallest, largest);
        // Only 55 percent of the face's sideways offset is taken back, so a leaning hero still
        // leans. With face.X 20 and scale 2, x is 240 and the face lands at 280. Adding face.Y *
        // scale turns the height wanted for the face into the height of the feet.
        float x = 262 - face.X * scale * .55f, y = Math.Clamp(top + above * scale, highest, lowest) + face.Y * scale;
        // a rim of light round the whole figure lifts it off the scenery
        using var shape = SKImageFilter.CreateDilate(4, 4);
        // The filters work from the inside out: the silhouette grows by 4, SrcIn swaps its colours
        // for the scene's light but keeps its alpha, and the result is blurred.
        using var soft = SKImageFilter.CreateBlur(5, 5,
            SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(Hex(scene.Light), SKBlendMode.SrcIn), shape));
        using var glow = new SKPaint { ImageFilter = soft };
        // The filter applies to the whole layer at Restore, so this first drawing leaves only the
        // halo. The second one, with the same place, scale and pose, puts the sharp figure on top;
        // both calls must keep the same arguments.
        canvas.SaveLayer(glow);
        puppet.Draw(canvas, x, y, scale, .66f);
        canvas.Restore();
        puppet.Draw(canvas, x, y, scale, .66f);
    }

    private static void Scenery(Pen pen, string element, Scene scene)
    {
        pen.Gradient(Box(0, 0, Width, Height), Hex(scene.Top), Hex(scene.Bottom), 0, .85f);
        // Fourteen thin wedges, about 25.7 degrees apart, meet at 256,270 behind the hero. They
        // are 620 long and the farthest corner is about 450 away, so no end shows on the card.
        for (int i = 0; i < 14; i++)
            pen.At(256, 270, () => pen.Fill("-24,-620! 24,-620! 0,0!", Hex(scene.Light).A(.13f)), i * 360 / 14f + 6);
        pen.Glow(256, 260, 300, Hex(scene.Light).A(.75f));
        Mat far = scene.Far, near = scene.Near;
        switch (element)
        {
            case "light":
                foreach (var (x, y, k) in new[] { (70f, 150f, 1f), (440, 110, .8f), (410, 330, 1.2f), (40, 350, 1.1f) })
                    pen.At(x, y, () => pen.Fill("-80,20 -86,0 -60,-14 -40,-34 -4,-36 18,-20 46,-26 66,-4 84,14 60,24", white.A(.75f)), 0, k,
                        k);
                foreach (var (x, h) in new[] { (56f, 250f), (106, 190), (430, 230), (476, 170) })
                    Tower(pen, x, 560, h, far);
                break;
            case "fire":
                pen.Fill("0,470! 90,300! 120,320! 150,296! 250,470! 330,340! 400,250! 424,268! 452,240! 512,330! 512,640! 0,640!",
                    far.Base);
                foreach (var lava in new[] { "120,312 112,350 130,390 116,440", "428,260 440,310 420,350 440,420" })
                {
                    pen.Line(lava, Hex("#ff9a3a").A(.6f), 12);
                    pen.Line(lava, Hex("#ffe08a"), 4.5f);
                }
                break;
            case "water":
                pen.Fill(Ell(392, 120, 62), Hex("#f4ffff").A(.9f));
                pen.Fill(Ell(372, 104, 54), Hex(scene.Top).A(.25f));
                // Waves stand 110 apart but are 132 wide after scaling, so neighbours overlap.
                // Each row shifts by 50, which is why i starts at -1: in the last row the wave for
                // 0 begins only at x = 34. That row is the nearest and takes the near colour.
                for (int row = 0; row < 3; row++)
                    for (int i = -1; i < 6; i++)
                        pen.At(i * 110 + row * 50, 430 + row * 54, () =>
                            pen.Body("-60,30! -50,-4 -20,-26 16,-20 28,2! 8,-6 0,8 20,24 60,30!", row == 2 ? near : far, 5, 3), 0, 1.1f, 1.1f);
                break;
            case "leaf":
                foreach (var (x, w) in new[] { (40f, 26f), (128, 15), (400, 17), (482, 28) })
                    pen.Fill($"{x - w},640! {x - w * .7f},200 {x - w},-10! {x + w},-10! {x + w * .7f},220 {x + w * 1.2f},640!",
                        far.Base.A(.85f));
                for (int i = 0; i < 9; i++)
                    pen.At(i * 64, i % 2 * 22 + 4, () =>
                        pen.Body("-54,10 -40,40! -24,26 -6,54! 10,28 34,44! 52,12 40,-40 -40,-40", i % 2 == 0 ? near : far, 6, 3));
                break;
            case "feast":
                foreach (var (x, y, w) in new[] { (40f, 400f, 110f), (470, 386, 130) })
                    Stall(pen, x, y, w, far);
                // Laid over the stalls, whose walls reach below 440, to let their feet sink into
                // the ground; the lanterns come after it and stay bright.
                pen.Gradient(Box(0, 440, Width, Height), Hex("#2a3a8a").A(.7f), Hex(scene.Near), 0, .9f);
                foreach (var (x, y, k) in new[] { (52f, 470f, .5f), (118, 510, .7f), (404, 500, .7f), (466, 462, .5f) })
                    Lantern(pen, x, y, k);
                foreach (var (left, right, slack) in new[] { (82f, 60f, 70f), (30, 118, 60) })
                    Garland(pen, left, right, slack);
                break;
            // Reached for dark, the one key of scenes without a case of its own.
            default:
                pen.Fill(Ell(382, 130, 78), Hex("#fff0e0").A(.95f));
                foreach (var (x, y, r) in new[] { (360f, 110f, 14f), (404, 150, 10), (396, 96, 7) })
                    pen.Fill(Ell(x, y, r), Hex("#d8b8d8").A(.6f));
                foreach (var (x, h) in new[] { (46f, 300f), (96, 220), (424, 250), (478, 330) })
                    Spire(pen, x, 580, h, far);
                foreach (var (x, y, k) in new[] { (120f, 120f, 1f), (300, 70, .7f), (70, 210, .6f) })
                    pen.At(x, y, () => pen.Fill("0,0! -10,-12 -34,-14! -26,-4 -24,8! -12,2 0,12! 12,2 24,8! 26,-4 34,-14! 10,-12",
                        near.Base), 0, k, k);
                break;
        }
    }

    /// <summary>A string of lanterns from edge to edge.</summary>
    private static void Garland(Pen pen, float left, float right, float slack)
    {
        const int lanterns = 7;
        // The height of the string for t from 0 to 1: a straight line between the ends plus a
        // parabola that is 0 at both ends and exactly slack in the middle. For 82, 60 and 70 the
        // middle hangs at 71 + 70 = 141.
        float At(float t) => left + (right - left) * t + slack * 4 * t * (1 - t);
        pen.Line(string.Join(' ', Enumerable.Range(0, 9).Select(i => FormattableString.Invariant($"{i * 64},{At(i / 8f)}"))), Hex("#3a2448"), 3.5f);
        for (var i = 0; i < lanterns; i++)
        {
            // The half step keeps lanterns off the edges: the first hangs at x = 37 and the last
            // at 475.
            var t = (i + .5f) / lanterns;
            Lantern(pen, t * Width, At(t) + 26, i % 2 == 0 ? .9f : .7f);
        }
    }

    private static void Lantern(Pen pen, float x, float y, float size)
    {
        // The glow lies outside the scaled At below, so it has to multiply its radius by size
        // itself.
        pen.Glow(x, y, 62 * size, Hex("#ffd27a").A(.8f));
        pen.At(x, y, () =>
        {
            pen.Body("-8,-26! 8,-26! 8,-18 24,-8 24,10 8,20! 8,28! -8,28! -8,20 -24,10 -24,-8 -8,-18!", "#f0603c", 5, 3,
                inner: () => pen.Fill(Ell(0, 2, 11, 15), Hex("#ffe9a0")));
        }, 0, size, size);
    }

    private static void Stall(Pen pen, float x, float y, float width, Mat m)
    {
        pen.Fill(Box(x - width * .42f, y, x + width * .42f, y + 110), m.Base);
        pen.Fill(Box(x - width * .34f, y + 16, x + width * .34f, y + 54, 4), Hex("#ffd88a"));
        pen.Fill(FormattableString.Invariant($"{x - width * .6f},{y + 8}! {x - width * .4f},{y - 40}! {x + width * .4f},{y - 40}! {x + width * .6f},{y + 8}!"),
            Mix(m.Base, Hex("#e2574c"), .6f));
    }

    private static void Tower(Pen pen, float x, float foot, float height, Mat m)
    {
        // The wall runs 90 below foot, which for a foot at 560 is 650 and thus past the lower edge
        // of the card. For height 250 its top is at 310 and the tip of the roof at 246.
        pen.Fill(Box(x - 22, foot - height, x + 22, foot + 90), m.Base);
        pen.Fill($"{x - 30},{foot - height}! {x},{foot - height - 64}! {x + 30},{foot - height}!", Mix(m.Base, Hex("#5a8ad0"), .5f));
        pen.Fill(Box(x - 6, foot - height + 24, x + 6, foot - height + 48, 6), Hex("#fff4c0"));
    }

    private static void Spire(Pen pen, float x, float foot, float height, Mat m)
    {
        pen.Fill($"{x - 26},{foot + 70}! {x - 20},{foot - height + 70}! {x},{foot - height - 30}! {x + 20},{foot - height + 70}! " +
            $"{x + 26},{foot + 70}!", m.Base);
        // The windows are measured down from foot - height, like the walls, so they keep their
        // distance from the tip whatever the height.
        foreach (var y in new[] { 96f, 150 })
            pen.Fill($"{x - 6},{foot - height + y + 24}! {x - 6},{foot - height + y + 4} "
                + $"{x},{foot - height + y - 8}! {x + 6},{foot - height + y + 4} {x + 6},{foot - height + y + 24}!", Hex("#ffd88a"));
    }

    private static void Motes(Pen pen, Scene scene, int seed)
    {
        var random = new Random(seed);
        for (int i = 0; i < 26; i++)
        {
            // Three numbers are drawn for each mote, even for one that is then left out, so
            // changing the test below doesn't move the others.
            float x = random.Next(30, 482), y = random.Next(40, 560), r = 1.5f + random.NextSingle() * 4;
            // The figure is already painted, so a mote between x 116 and 396 and above 500 could
            // land on its face or body.
            bool overHero = MathF.Abs(x - 256) < 140 && y < 500;
            if (!overHero)
                pen.Fill(Ell(x, y, r), Hex(scene.Light).A(.75f), r > 4 ? 2 : 0);
        }
    }

    private static void Frame(Pen pen, Hero hero, Scene scene)
    {
        Mat metal = hero.Stars switch { 3 => "#b8c4d8", 4 => "#f0b848", _ => "#ffcf5a" }, gem = hero.Stars == 5 ? "#ff5a8a" : scene.Far;
        // The radius shrinks as the band moves inwards, 23.6 at inset 11 and 18.8 at 23, so the
        // rounded corners stay nested.
        void Band(float inset, float width, SKColor c) =>
            pen.Line(Box(inset, inset, Width - inset, Height - inset, 28 - inset * .4f), c, width);
        // The first two bands share a centre line and differ by 6 in width, which leaves a dark
        // rim of 3 on either side. The narrower ones then add light outside and shade inside.
        Band(11, 20, metal.Line);
        Band(11, 14, metal.Base);
        Band(8, 5, metal.Light);
        Band(15, 3, metal.Dark);
        Band(23, 2.4f, metal.Light.A(.8f));
        // One ornament is drawn for the upper left corner and turned by 90 degrees at a time; the
        // list goes clockwise so that each copy points into the card.
        foreach (var (x, y, turn) in new[] { (14f, 14f, 0f), (498, 14, 90), (498, 626, 180), (14, 626, 270) })
            pen.At(x, y, () =>
            {
                pen.Body("-10,-10! 78,-8! 58,8 40,8! 34,20 22,22! 20,36 8,40! 8,58 -8,78!", metal, 6, 3.4f);
                pen.Body("12,-2! 26,12! 12,26! -2,12!", gem, 3, 3, inner: () => pen.Fill("12,-2! 12,12! -2,12!", white.A(.6f)));
            }, turn);
        if (hero.Stars == 5)
        {
            foreach (var flip in new[] { 1f, -1 })
                pen.At(256, 16, () => pen.Body("0,-12! 26,-10 60,-6 96,4! 64,12 40,10! 30,24 8,26!", metal, 5, 3.2f), 0, flip, 1);
            pen.Body("256,-2! 274,16! 256,38! 238,16!", gem, 4, 3.2f, inner: () => pen.Fill("256,-2! 256,16! 238,16!", white.A(.6f)));
        }
        // the plate for the name
        foreach (var flip in new[] { 1f, -1 })
            pen.At(256, 574, () => pen.Body("150,-14! 222,-22! 204,4! 222,30! 150,26!", metal.Far, 5, 3.4f), 0, flip, 1);
        // The plate goes over the inner ends of the two ribbons, which start at 406 and 106, well
        // inside its edges at 436 and 76.
        pen.Body("76,548! 256,540 436,548! 428,574 436,602! 256,608 76,602! 84,574", metal, 6, 3.6f);
        pen.Body("92,556! 256,549 420,556! 414,574 420,594! 256,600 92,594! 98,574", Hex(scene.Near).Mul(.8f, .75f, .85f), 0, 2.6f, 0);
    }
}
