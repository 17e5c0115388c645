using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A value between two ends, to be drawn along or only to be seen.</summary>
public class Slider : Selectable, IDrag, ILayoutElement
{
    private const float UsualHeight = 28;

    private float value;
    private float min;
    private float max = 1;
    private Image? fill;
    private Image? handle;

    public float Value
    {
        get => value;
        set => Set(value, tells: true);
    }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
        }
    }

    /// <summary>The names of its pictures: the part that is full, the groove behind it, and the knob that makes it movable.</summary>
    public string Bar { get; set; } = "bar_experience";

    public string Track { get; set; } = "bar";

    public string Knob { get; set; } = "";

    public UiEvent<float> Change { get; set; } = new();

    public UiEvent Press { get; set; } = new();

    public UiEvent Release { get; set; } = new();

    public float PreferredHeight => UsualHeight;

    /// <summary>Between the ends, from 0 to 1.</summary>
    public float Share => max > min ? (value - min) / (max - min) : 0;

    private bool IsMovable => Knob.Length > 0;

    public void SetWithoutEvent(float newValue) => Set(newValue, tells: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsMovable || !CanBeUsed)
            return;
        Press.Invoke();
        OnDrag(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (IsMovable && CanBeUsed)
            Release.Invoke();
    }

    public override void OnPointerExit(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsMovable || !CanBeUsed)
            return;
        var place = Owner.Ui.ToLocal(new Vector3(pointer.Position, 0));
        var rect = Owner.Ui.Rect;
        Value = min + Math.Clamp((place.X - rect.Min.X) / rect.Width, 0, 1) * (max - min);
    }

    protected override void OnCreated()
    {
        var groove = Owner.Get<Image>() ?? Owner.Add<Image>();
        groove.Sprite ??= Sprites.Find(Track);
        groove.TakesHits = IsMovable;
        fill = Picture("fill", Bar);
        fill.Owner.MoveToBack();
        if (IsMovable)
            handle = Picture("knob", Knob);
        Show();
    }

    protected override void OnSizeChanged() => Show();

    private void Set(float newValue, bool tells)
    {
        newValue = Math.Clamp(newValue, min, Math.Max(min, max));
        if (newValue == value)
            return;
        value = newValue;
        Show();
        if (tells)
            Change.Invoke(value);
    }

    private Image Picture(string name, string sprite)
    {
        var picture = SceneObject.ForCanvas(name, Owner).Add<Image>();
        picture.Owner.Add<LayoutElement>().IgnoreLayout = true;
        picture.Sprite = Sprites.Find(sprite);
        picture.TakesHits = false;
        return picture;
    }

    /// <summary>The full part is never shorter than its round ends.</summary>
    private void Show()
    {
        if (fill is null)
            return;
        var size = Owner.Ui.Size;
        var edge = Math.Min(4, size.Y * 0.16f);
        var inner = size - new Vector2(edge * 2);
        var width = Math.Max(inner.Y, inner.X * Share);
        fill.Enabled = Share > 0;
        var place = fill.Owner.Ui;
        place.SetAnchors(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        place.SetSize(new Vector2(width, inner.Y));
        place.AnchoredPosition = new Vector2(edge + width / 2, 0);
        if (handle is null)
            return;
        var knob = handle.Owner.Ui;
        knob.SetAnchors(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        knob.SetSize(new Vector2(size.Y * 2));
        knob.AnchoredPosition = new Vector2(edge + inner.X * Share, 0);
    }
}
