namespace Quellmoor.Scenes;

/// <summary>
/// A place where figures fight: layers of 2160 x 1080 that repeat sideways. A scene paints the layers it has, from far to near;
/// all scenes have the same layers, speeds and marks, so the game shows any of them the same way.
/// </summary>
/// <param name="name">The folder of its pictures.</param>
/// <param name="light">Multiply figures by this colour: they stand in the light of the place.</param>
public abstract class Scene(string name, string light)
{
    public const int Width = 2160, Height = 1080;

    /// <summary>What goes on above and below the usual view: seen where menus leave more of the screen to the fight, or all of it.</summary>
    public const int Above = 440, Below = 440;

    /// <summary>The lowest row that is ever seen.</summary>
    public const int Foot = Height + Below;

    /// <summary>Where the ground begins. Everything behind it is drawn down to here, everything in front from here.</summary>
    public const int Floor = 770;

    public string Name => name;

    public string Light => light;

    /// <summary>Brings what was painted for another hour into this one's light. The sky is painted anew.</summary>
    public virtual SKColorFilter? Daylight => null;

    /// <summary>The sky and what is too far away to move.</summary>
    protected abstract void PaintSky(Brush b);

    /// <summary>They drift by themselves.</summary>
    protected virtual void PaintClouds(Brush b) { }

    protected virtual void PaintFar(Brush b) { }

    protected virtual void PaintMiddle(Brush b) { }

    /// <summary>What stands at the edge of the ground.</summary>
    protected virtual void PaintNear(Brush b) { }

    protected abstract void PaintGround(Brush b);

    /// <summary>Rays between the figures and the viewer.</summary>
    protected virtual void PaintLight(Brush b) { }

    /// <summary>What floats in the air; the wind carries it.</summary>
    protected virtual void PaintAir(Brush b) { }

    /// <summary>A narrow strip along the lower edge, in front of the figures.</summary>
    protected virtual void PaintFront(Brush b) { }

    /// <summary>Units a second that the air carries things to the left and down. What falls has to fill the whole height.</summary>
    protected virtual SKPoint Wind => new(9, 0);

    public IEnumerable<SceneLayer> Layers =>
    [
        new("sky", 0, PaintSky, Seed: 1), new("clouds", .04f, PaintClouds, Seed: 8) { Drift = new(5, 0) },
        new("far", .12f, PaintFar, Seed: 2), new("middle", .35f, PaintMiddle, Seed: 3), new("near", .7f, PaintNear, Seed: 4),
        new("ground", 1, PaintGround, Seed: 5), new("light", .5f, PaintLight, Seed: 9) { OverFigures = true, Grain = 4 },
        new("air", .5f, PaintAir, Seed: 6) { OverFigures = true, Drift = Wind },
        new("front", 1.25f, PaintFront, Seed: 7) { OverFigures = true },
    ];
}

/// <summary>One layer while it is painted.</summary>
/// <param name="Speed">Of its scrolling; 1: with the ground.</param>
/// <param name="Seed">Decides all chances in its picture.</param>
public sealed record SceneLayer(string Name, float Speed, Action<Brush> Paint, int Seed)
{
    public bool OverFigures { get; init; }

    /// <summary>Units that a pixel is wide: what is soft needs few of them.</summary>
    public int Grain { get; init; } = 1;

    /// <summary>Units a second that it moves by itself, to the left and down.</summary>
    public SKPoint Drift { get; init; }
}
