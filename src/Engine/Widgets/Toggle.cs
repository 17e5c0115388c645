namespace Quellmoor.Engine;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Selectable, IPointerClick
{
    private bool isOn;
    private string on = "";
    private string off = "";
    private ToggleGroup? group;

    public new bool IsOn
    {
        get => isOn;
        set => Set(value, tells: true);
    }

    /// <summary>The pictures of both states; without one there is nothing to see.</summary>
    public string On
    {
        get => on;
        set
        {
            on = value;
            Show();
        }
    }

    public string Off
    {
        get => off;
        set
        {
            off = value;
            Show();
        }
    }

    /// <summary>Seen only while it is on.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>The colour of its words while it is off.</summary>
    public Color OffColor { get; set; } = Color.White;

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value)
                return;
            group?.Leave(this);
            group = value;
            group?.Join(this);
        }
    }

    /// <summary>Comes only when the state really changes.</summary>
    public UiEvent<bool> Change { get; set; } = new();

    public void SetWithoutEvent(bool value) => Set(value, tells: false);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed && !(isOn && group is { AllowsAllOff: false }))
            IsOn = !isOn;
    }

    protected override void OnCreated()
    {
        Group ??= Owner.GetAbove<ToggleGroup>();
        Show();
    }

    protected override void OnDestroyed() => Group = null;

    private void Set(bool value, bool tells)
    {
        if (isOn == value)
            return;
        isOn = value;
        Show();
        // The one that was on says so before this one does.
        if (isOn)
            group?.SwitchOffOthers(this, tells);
        if (!tells)
            return;
        Change.Invoke(isOn);
        if (isOn)
            group?.Tell(this);
    }

    private void Show()
    {
        if (Owner is null)
            return;
        if (on.Length + off.Length > 0)
        {
            var picture = Owner.Get<Image>() ?? Owner.Add<Image>();
            var name = isOn ? on : off;
            picture.Sprite = name.Length > 0 ? Sprites.Find(name) : null;
            // It can still be pressed where nothing is seen.
            picture.Color = picture.Color with { A = name.Length > 0 ? 1 : 0 };
        }
        Mark?.SetActive(isOn);
        if (OffColor == Color.White)
            return;
        foreach (var text in Owner.GetAllBelow<RichText>())
            text.Color = isOn ? Color.White : OffColor;
    }
}
