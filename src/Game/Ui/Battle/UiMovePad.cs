using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where the player presses, a pad appears; from there the pointer says which way the heroine walks.</summary>
public sealed class UiMovePad : Component, IPointerDown, IDrag, IPointerUp
{
    private UiTransform _pad;
    private UiTransform _knob;
    private Vector2 _home;
    private bool _isAlwaysSeen;

    public UiEvent Drag { get; set; } = new();

    public UiEvent Release { get; set; } = new();

    public bool IsPressed { get; private set; }

    /// <summary>Where the heroine takes no step by herself, the pad of an upright screen says how she does.</summary>
    public bool IsAlwaysSeen
    {
        set
        {
            _isAlwaysSeen = value;
            if (!IsPressed)
                Rest();
        }
    }

    /// <summary>At most 1 long.</summary>
    public Vector2 Direction { get; private set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        IsPressed = true;
        Direction = Vector2.Zero;
        _pad.Owner.SetActive(true);
        _pad.Position = new Vector3(pointer.Position, 0);
        _knob.AnchoredPosition = Vector2.Zero;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsPressed)
            return;
        var radius = _pad.Width / 2;
        var way = _pad.ToLocal(new Vector3(pointer.Position, 0)).AsVector2() / radius;
        Direction = way.Length() > 1 ? Vector2.Normalize(way) : way;
        _knob.AnchoredPosition = Direction * radius;
        Drag.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer) => LetGo();

    protected override void OnCreated()
    {
        _home = _pad.AnchoredPosition;
        Rest();
    }

    protected override void OnSizeChanged()
    {
        if (!IsPressed)
            Rest();
    }

    /// <summary>A pad that is hidden under the finger lets go too.</summary>
    protected override void OnDisabled() => LetGo();

    private void LetGo()
    {
        if (!IsPressed)
            return;
        IsPressed = false;
        Direction = Vector2.Zero;
        Rest();
        Release.Invoke();
    }

    private void Rest()
    {
        _pad.AnchoredPosition = _home;
        _knob.AnchoredPosition = Vector2.Zero;
        _pad.Owner.SetActive(_isAlwaysSeen && Display.Stage is null);
    }
}
