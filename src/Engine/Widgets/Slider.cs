using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A value between two ends: a bar to look at, or with a knob to be moved.</summary>
public class Slider : Selectable, IDrag, ILayoutElement
{
    private const float UsualHeight = 28;

    private float value;
    private bool isHeld;
    private SceneObject? knob;

    public float Value
    {
        get => value;
        set => Set(value, tells: true);
    }

    public float Min
    {
        get;
        set
        {
            field = value;
            Set(this.value, tells: true);
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Set(this.value, tells: true);
        }
    } = 1;

    /// <summary>Between the ends, from 0 to 1.</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    /// <summary>The names of its pictures: the part that is full, the groove behind it, and the knob that makes it movable. An empty name is none.</summary>
    public string Bar { get; set; } = "bar_experience";

    public string Track { get; set; } = "bar";

    public string Knob { get; set; } = "";

    /// <summary>The part that is full.</summary>
    public Image? Fill { get; set; }

    /// <summary>What is moved; with one of the template's own the slider needs no picture for its knob.</summary>
    public SceneObject? Handle { get; set; }

    public UiEvent<float> Change { get; set; } = new();

    public UiEvent Press { get; set; } = new();

    public UiEvent Release { get; set; } = new();

    public float PreferredHeight => UsualHeight;

    internal override bool IsOnlySeen => Knob.Length == 0 && Handle is null;

    public void SetWithoutEvent(float newValue) => Set(newValue, tells: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        isHeld = CanBeUsed;
        if (!isHeld)
            return;
        Press.Invoke();
        OnDrag(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (!isHeld)
            return;
        isHeld = false;
        Release.Invoke();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!isHeld || !CanBeUsed)
            return;
        var place = Owner.Ui.ToLocal(new Vector3(pointer.Position, 0));
        var rect = Owner.Ui.Rect;
        Value = Min + Math.Clamp((place.X - rect.Min.X) / rect.Width, 0, 1) * (Max - Min);
    }

    protected override void OnCreated()
    {
        value = Clamp(value);
        var groove = Owner.Get<Image>() ?? Owner.Add<Image>();
        groove.Sprite ??= Sprites.Find(Track);
        groove.TakesHits = !IsOnlySeen;
        if (Track.Length == 0)
            groove.Color = default;
        if (Fill is null)
        {
            Fill = WidgetParts.AddPicture(Owner, "fill", Bar);
            Fill.Owner.MoveToBack();
        }
        if (Knob.Length > 0)
            Handle ??= knob = WidgetParts.AddPicture(Owner, "knob", Knob).Owner;
        Show();
    }

    protected override void OnSizeChanged() => Show();

    private float Clamp(float any) => Math.Clamp(any, Min, Math.Max(Min, Max));

    private void Set(float newValue, bool tells)
    {
        // A template writes value and ends in any order.
        if (SceneObject.IsBuilding)
        {
            value = newValue;
            return;
        }
        newValue = Clamp(newValue);
        var isChange = newValue != value;
        value = newValue;
        Show();
        if (isChange && tells)
            Change.Invoke(value);
    }

    /// <summary>The full part is never shorter than its round ends.</summary>
    private void Show()
    {
        if (Fill is null)
            return;
        var size = Owner.Ui.Size;
        var edge = Math.Min(4, size.Y * 0.16f);
        var inner = size - new Vector2(edge * 2);
        var width = Math.Max(inner.Y, inner.X * Share);
        Fill.Enabled = Share > 0;
        Place(Fill.Owner.Ui, edge + width / 2, new Vector2(width, inner.Y));
        if (Handle is not null)
            Place(Handle.Ui, edge + inner.X * Share, Handle == knob ? new Vector2(size.Y * 2) : Handle.Ui.Size);
    }

    private static void Place(UiTransform part, float x, Vector2 size)
    {
        part.SetAnchors(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        part.SetSize(size);
        part.AnchoredPosition = new Vector2(x, 0);
    }
}
