namespace Quellmoor.Engine;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Selectable, IPointerClick
{
    private bool isOn;
    private ToggleGroup? group;
    private bool hasChosenGroup;

    public new bool IsOn
    {
        get => isOn;
        set => Set(value, tells: true);
    }

    /// <summary>The pictures of both states; without one there is nothing to see.</summary>
    public string On
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    public string Off
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>Seen only while it is on.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>The colour of its words while it is off; without one they keep their own.</summary>
    public Color OffColor { get; set; } = Color.White;

    public Color OnColor { get; set; } = Color.White;

    /// <summary>Of its words while it is on; else they keep their own.</summary>
    public Color? OnOutline { get; set; }

    /// <summary>The nearest one round it unless something else is said; none stands for itself.</summary>
    public ToggleGroup? Group
    {
        get => hasChosenGroup ? group : Owner.GetAbove<ToggleGroup>();
        set
        {
            group?.RemoveGuest(this);
            group = value;
            hasChosenGroup = true;
            group?.AddGuest(this);
        }
    }

    /// <summary>Comes only when the state really changes.</summary>
    public UiEvent<bool> Change { get; set; } = new();

    public void SetWithoutEvent(bool value) => Set(value, tells: false);

    /// <summary>A double click leaves it as its first click made it.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed && !pointer.IsSecond && !(isOn && Group is { AllowsAllOff: false }))
            IsOn = !isOn;
    }

    protected override void OnCreated() => Show();

    protected override void OnDestroyed() => group?.RemoveGuest(this);

    private void Set(bool value, bool tells)
    {
        if (isOn == value)
            return;
        isOn = value;
        Show();
        if (SceneObject.IsBuilding)
            return;
        // The one that was on says so before this one does.
        if (isOn)
            Group?.SwitchOffOthers(this, tells);
        // A listener may have switched it back.
        if (!tells || isOn != value)
            return;
        Change.Invoke(value);
        if (value && isOn)
            Group?.Tell(this);
    }

    private void Show()
    {
        if (On.Length + Off.Length > 0)
        {
            var picture = Owner.Get<Image>() ?? Owner.Add<Image>();
            var name = isOn ? On : Off;
            picture.Sprite = name.Length > 0 ? Sprites.Find(name) : null;
            // It can still be pressed where nothing is seen.
            picture.Color = picture.Color with { A = name.Length > 0 ? 1 : 0 };
        }
        Mark?.SetActive(isOn);
        if (OffColor == Color.White)
            return;
        foreach (var text in Owner.GetAllBelow<RichText>())
        {
            text.Color = isOn ? OnColor : OffColor;
            if (OnOutline is { } outline)
                text.OutlineColor = isOn ? outline : RichText.Ink;
        }
    }
}
