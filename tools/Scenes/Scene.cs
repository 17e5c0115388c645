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
    /// <summary>Where the ground begins. Everything behind it is drawn down to here, everything in front from here.</summary>
    public const int Floor = 770;

    public string Name => name;
    public string Light => light;

    /// <summary>The sky and what is too far away to move.</summary>
    protected abstract void PaintSky(Brush b);
    protected virtual void PaintFar(Brush b) { }
    protected virtual void PaintMiddle(Brush b) { }
    /// <summary>What stands at the edge of the ground.</summary>
    protected virtual void PaintNear(Brush b) { }
    protected abstract void PaintGround(Brush b);
    /// <summary>Air and light between the figures and the viewer.</summary>
    protected virtual void PaintAir(Brush b) { }
    /// <summary>A narrow strip along the lower edge, in front of the figures.</summary>
    protected virtual void PaintFront(Brush b) { }

    public IEnumerable<(string Name, float Speed, bool OverFigures, Action<Brush> Paint)> Layers =>
    [
        ("sky", 0, false, PaintSky), ("far", .12f, false, PaintFar), ("middle", .35f, false, PaintMiddle), ("near", .7f, false, PaintNear),
        ("ground", 1, false, PaintGround), ("air", .5f, true, PaintAir), ("front", 1.25f, true, PaintFront),
    ];
}
