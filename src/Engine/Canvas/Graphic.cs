using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Everything that is seen on a canvas. It describes itself as a mesh whenever it changed.</summary>
public abstract class Graphic : Component
{
    private readonly Mesh mesh = new();
    private bool isDirty = true;
    private Rect filledBox;

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnColorChanged();
        }
    } = Color.White;

    public Material? Material { get; set; }

    /// <summary>Whether the pointer can hit it; what is invisible can still be hit.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>How many pixels of the screen a unit has.</summary>
    protected float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The colour by which the mesh is multiplied when it is drawn.</summary>
    internal virtual Color Tint => Color;

    /// <summary>Fills its mesh anew before the next draw.</summary>
    public void MarkDirty() => isDirty = true;

    /// <summary>Gives the present picture in units of its own rectangle, as sharp as the canvas shows it.</summary>
    internal Mesh MeshFor(float pixelsPerUnit)
    {
        // The box is compared, not waited for: hidden objects hear nothing of a new size.
        var box = Owner.Ui.Rect;
        if (!isDirty && filledBox == box && PixelsPerUnit == pixelsPerUnit)
            return mesh;
        isDirty = false;
        filledBox = box;
        PixelsPerUnit = pixelsPerUnit;
        mesh.Clear();
        Guard.Run(this, static graphic => graphic.Fill(graphic.mesh));
        return mesh;
    }

    internal void PreparePictures() => MeshFor(PixelsPerUnit).PreparePictures();

    /// <summary>Whether a point of the world lies on it; by default anywhere in its rectangle.</summary>
    public virtual bool IsHit(Vector2 point) => Owner.Ui.Contains(point);

    /// <summary>Adds what is seen, measured from the pivot; colour and alpha come on top.</summary>
    protected abstract void Fill(Mesh mesh);

    /// <summary>Changes a setting that concerns nothing but its picture.</summary>
    private protected void Repaint<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty();
    }

    protected virtual void OnColorChanged() { }
}
