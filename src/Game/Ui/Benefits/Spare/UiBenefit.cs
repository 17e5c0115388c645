/*
 * Switches between two pictures, so that one shows while the other is hidden, and writes a number
 * of days through a format. It starts as off.
 */
namespace Quellmoor.Game;

/// <summary>Whether a blessing is on, and for how many days.</summary>
public sealed class UiBenefit : Component
{
    private SceneObject _objectOff;
    private SceneObject _objectOn;
    private RichText _textTime;
    private string _formatText = "{0}";

    public void SetEnable(bool isOn)
    {
        _objectOn.SetActive(isOn);
        _objectOff.SetActive(!isOn);
    }

    public void SetDay(int day) => _textTime.Text = string.Format(_formatText, day);

    protected override void OnCreated() => SetEnable(false);
}
