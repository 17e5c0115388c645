namespace Quellmoor.Scenes;

/// <summary>The ground between the fight and the viewer: what lies there is larger and darker the nearer it is.</summary>
public static class Foreground
{
    /// <summary>How near a row is: 0 at the lower edge of the usual view, 1 at the viewer's feet.</summary>
    public static float Nearness(float y) => Math.Clamp((y - Scene.Height) / (float)Scene.Below, 0, 1);

    /// <summary>Soft patches of light and shade, so that no ground lies there flat.</summary>
    public static void Patches(this Brush b, int count, Tones ground, float strength = .3f, float top = Scene.Height - 40)
    {
        for (int i = 0; i < count; i++)
        {
            float x = b.Between(0, b.Width), y = b.Between(top, b.Foot), near = Nearness(y), w = b.Between(90, 260) * (1 + near);
            var colour = (i % 2 == 0 ? ground.Light : ground.Dark).A(strength * b.Between(.4f, 1) * (1 - near * .4f));
            b.Stamp(x, w * 1.3f, () => b.Oval(x, y, w, w * .14f, colour, w * .05f));
        }
    }

    /// <summary>Tufts of grass all over, in a light that fades towards the viewer.</summary>
    public static void Tufts(this Brush b, int count, float height, Tones grass, string shade, float top = Scene.Height + 10)
    {
        foreach (float y in Enumerable.Range(0, count).Select(_ => b.Between(top, b.Foot + 20)).Order().ToArray())
        {
            float near = Nearness(y), h = height * (1 + near * 1.3f);
            b.Grass(b.Between(0, b.Width), y, h * b.Between(.7f, 1.2f), 9, grass.Through(shade, near * .6f), h * .55f);
        }
    }

    /// <summary>Stones strewn all over.</summary>
    public static void Boulders(this Brush b, int count, float size, Tones stone, string shade, float top = Scene.Height + 20)
    {
        foreach (float y in Enumerable.Range(0, count).Select(_ => b.Between(top, b.Foot)).Order().ToArray())
        {
            float near = Nearness(y);
            b.Rock(b.Between(0, b.Width), y, size * (1 + near * 1.2f) * b.Between(.35f, 1), stone.Through(shade, near * .6f));
        }
    }

    /// <summary>The soft dark edge, last of all. The lowest row has one colour: long screens see it go on.</summary>
    public static void Dusk(this Brush b, string shade, float height = 330, float strength = .8f)
    {
        var c = Hex(shade);
        b.Box(0, b.Foot - height, b.Width, b.Foot, Ink.Down(b.Foot - height, b.Foot, c.A(0), c.A(strength * .45f), c.A(strength)));
        b.Box(0, b.Foot - 40, b.Width, b.Foot, Ink.Down(b.Foot - 40, b.Foot - 2, c.A(0), c));
    }

    /// <summary>The shadow under a row that stands along the lower edge of the usual view, and what it stands on.</summary>
    public static void Footing(this Brush b, float y, string colour, float height = 90, float strength = .5f)
    {
        var c = Hex(colour);
        b.Box(0, y - height * .4f, b.Width, y + height, Ink.Down(y - height * .4f, y + height, c.A(0), c.A(strength), c.A(strength * .35f), c.A(0)));
    }
}
