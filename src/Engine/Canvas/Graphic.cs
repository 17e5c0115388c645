namespace Quellmoor.Engine;

/// <summary>Everything that is seen on a canvas. It describes itself as a mesh whenever it changed.</summary>
public abstract class Graphic : Component
{
    private readonly Mesh mesh = new();
    private bool isDirty = true;

    public Color Color { get; set; } = Color.White;

    public Material? Material { get; set; }

    /// <summary>Whether the pointer can hit it; what is invisible can still be hit.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>The present picture in units of its own rectangle.</summary>
    internal Mesh Mesh
    {
        get
        {
            if (isDirty)
            {
                isDirty = false;
                mesh.Clear();
                Fill(mesh);
            }
            return mesh;
        }
    }

    /// <summary>Fills its mesh anew before the next draw.</summary>
    public void MarkDirty() => isDirty = true;

    /// <summary>Adds what is seen, measured from the pivot; colour and alpha come on top.</summary>
    protected abstract void Fill(Mesh mesh);

    protected override void OnSizeChanged() => MarkDirty();
}
