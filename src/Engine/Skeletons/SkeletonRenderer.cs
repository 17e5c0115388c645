namespace Quellmoor.Engine;

/// <summary>
/// A skeleton in the world. Moving time on, posing, placing the bones and building the mesh are calls of their own,
/// so that whoever moves it decides when.
/// </summary>
public class SkeletonRenderer : WorldRenderer
{
    public SkeletonRenderer() => SortingLayer = "Actor";

    public Skeleton? Skeleton { get; private set; }

    public AnimationState? State { get; private set; }

    /// <summary>Whether it is seen; a hidden one keeps its pose.</summary>
    public bool IsShown { get; set; } = true;

    /// <summary>Whether it is shown and its pictures have come: until then there is nothing to be seen.</summary>
    public bool IsSeen => IsShown && Skeleton?.PreparePictures() == true;

    /// <summary>How large it is drawn: 1 as large as its bones, which stay where they are.</summary>
    public virtual float ShownSize => 1;

    /// <summary>How large it will be drawn once it has grown: its pictures are read for that.</summary>
    public virtual float FullSize => ShownSize;

    /// <summary>Begins with a skeleton in its setup pose that plays nothing. One of the same figure is taken again.</summary>
    public void Initialize(SkeletonData data)
    {
        if (Skeleton?.Data == data)
        {
            Skeleton.Reset();
            State!.Reset();
        }
        else
        {
            Skeleton = new Skeleton(data);
            State = new AnimationState(data);
        }
        RebuildMesh();
    }

    /// <summary>Writes the state's present moment into the skeleton and places its bones.</summary>
    public void Pose()
    {
        if (Skeleton is null || State is null)
            return;
        State.Apply(Skeleton);
        Skeleton.ComputeBones();
    }

    public void RebuildMesh()
    {
        Mesh.Clear();
        if (IsShown)
            Skeleton?.AddTo(Mesh, SpriteRenderer.UnitsPerPoint * ShownSize);
    }

    protected override void NoteScale(float pixels)
    {
        if (Skeleton is null || !IsShown)
            return;
        var place = Place;
        var own = SpriteRenderer.UnitsPerPoint * FullSize * Skeleton.Data.Size * MathF.Sqrt(MathF.Abs(place.GetDeterminant()));
        var zoom = pixels * own / Display.PixelsPerUnit;
        if (zoom > 1)
            Skeleton.ShowAt(zoom);
    }
}
