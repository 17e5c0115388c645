namespace Quellmoor.Engine;

/// <summary>What buttons, switches and sliders share: whether they can be used, and how they look while pressed.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnStateChanged();
        }
    } = true;

    /// <summary>Its own switch and those of the groups round it.</summary>
    public bool CanBeUsed
    {
        get
        {
            if (!Interactable || !IsOn)
                return false;
            for (var at = Owner; at is not null; at = at.Parent)
            {
                if (at.Parts?.Group is not { IsOn: true } group)
                    continue;
                if (!group.IsInteractable)
                    return false;
                if (group.IgnoresParents)
                    break;
            }
            return true;
        }
    }

    /// <summary>Shows something and cannot be used, such as the bar of a fighter: the pointer goes to what lies round it.</summary>
    internal virtual bool IsOnlySeen => false;

    protected bool IsPressed { get; private set; }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (CanBeUsed)
            SetPressed(true);
    }

    public virtual void OnPointerUp(PointerEvent pointer) => SetPressed(false);

    /// <summary>Back on it, the pointer that pressed it presses it again.</summary>
    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer.Pressed == Owner && CanBeUsed)
            SetPressed(true);
    }

    public virtual void OnPointerExit(PointerEvent pointer) => SetPressed(false);

    /// <summary>Shows the present state; called whenever it changed.</summary>
    protected virtual void OnStateChanged() { }

    protected override void OnEnabled() => OnStateChanged();

    protected override void OnDisabled() => SetPressed(false);

    private void SetPressed(bool pressed)
    {
        if (IsPressed == pressed)
            return;
        IsPressed = pressed;
        OnStateChanged();
    }
}
