namespace Quellmoor.Game;

/// <summary>One object for on, another one for off.</summary>
public sealed class ObjectToggler : Component
{
    private SceneObject _objectOff;
    private SceneObject _objectOn;
    private bool _isOn;

    public void Set(bool isOn)
    {
        _isOn = isOn;
        _objectOff.SetActive(!isOn);
        _objectOn.SetActive(isOn);
    }

    protected override void OnStarted() => Set(_isOn);
}
