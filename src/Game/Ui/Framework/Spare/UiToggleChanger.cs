/*
 * Gives a graphic one of two colours by the toggle on its own object. It listens to the toggle
 * from creation on, and the handler and the enabling both end in SetToggle.
 */
namespace Quellmoor.Game;

/// <summary>Colours something by the switch on the same object.</summary>
public sealed class UiToggleChanger : Component
{
    private Graphic? _colorTarget;
    private Color _colorOff = Color.White;
    private Color _colorOn = Color.White;
    private Toggle? _cachedToggle;

    public void OnValueChanged(bool isOn) => SetToggle(isOn);

    public void SetToggle(bool isOn)
    {
        if (_colorTarget.IsAlive())
            _colorTarget.Color = isOn ? _colorOn : _colorOff;
    }

    protected override void OnCreated()
    {
        _cachedToggle = Owner.Get<Toggle>();
        _cachedToggle?.Change.Add(OnValueChanged);
    }

    protected override void OnEnabled()
    {
        // Brings the colour in line with the present state without waiting for a change.
        if (_cachedToggle is not null)
            SetToggle(_cachedToggle.IsOn);
    }
}
