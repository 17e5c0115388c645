namespace Quellmoor.Engine;

/// <summary>A skeleton on a canvas: one battle point is one canvas unit, the feet stand on the pivot.</summary>
public class SkeletonView : Graphic
{
    /// <summary>The figure's name; another one drops the present skeleton.</summary>
    public string Figure
    {
        get;
        set
        {
            field = value;
            Data = value.Length == 0 ? null : SkeletonData.Find(value);
        }
    } = "";

    public SkeletonData? Data
    {
        get => Skeleton?.Data;
        set
        {
            Skeleton = value is null ? null : new Skeleton(value);
            State = value is null ? null : new AnimationState(value) { DefaultMix = Mix, TimeScale = TimeScale };
            if (Animation.Length > 0)
                Play(Animation);
            MarkDirty();
        }
    }

    public Skeleton? Skeleton { get; private set; }

    public AnimationState? State { get; private set; }

    /// <summary>The animation that plays from the start on, looping.</summary>
    public string Animation { get; set; } = "idle0";

    /// <summary>Seconds of blending between animations.</summary>
    public float Mix
    {
        get;
        set
        {
            field = value;
            State?.DefaultMix = value;
        }
    }

    public float TimeScale { get; set; } = 1;

    public float Zoom { get; set; } = 1;

    /// <summary>Whether it shows the present pose and does not move on.</summary>
    public bool IsFrozen { get; set; }

    public TrackEntry? Play(string name, bool loops = true)
    {
        Animation = name;
        var entry = State?.Set(name, loops);
        Advance(0);
        return entry;
    }

    /// <summary>Moves time on and shows the new pose.</summary>
    public void Advance(float seconds)
    {
        if (Skeleton is null || State is null)
            return;
        State.TimeScale = TimeScale;
        State.Advance(seconds);
        State.Apply(Skeleton);
        Skeleton.ComputeBones();
        MarkDirty();
    }

    /// <summary>Whether also that is there which its animation shows only later; what is missing is asked for.</summary>
    public bool HasPicturesForLater()
    {
        Skeleton?.ShowAt(Zoom);
        return Skeleton?.PreparePictures() ?? true;
    }

    /// <summary>Gives the rectangle the size of what is shown; the picture stays where it is.</summary>
    public void FitToFigure()
    {
        if (Skeleton is null)
            return;
        var bounds = Skeleton.Bounds();
        if (bounds.Width <= 0 || bounds.Height <= 0)
            return;
        Owner.Ui.Pivot = -bounds.Min / bounds.Size;
        Owner.Ui.SetSize(bounds.Size * Zoom);
    }

    protected override void OnFrame()
    {
        if (!IsFrozen && Color.A > 0)
            Advance(Clock.Delta);
    }

    protected override void Fill(Mesh mesh)
    {
        mesh.Zoom = Zoom;
        Skeleton?.AddTo(mesh, Zoom);
    }
}
