/*
 * Shows one option text and, when comparing, a second one with an extra object that is switched on
 * for it.
 */
namespace Quellmoor.Game;

/// <summary>An option and the one that could take its place.</summary>
public sealed class UiCompareText : Component
{
    private RichText _textSourceOption;
    private RichText _textTargetOption;
    private SceneObject _compareInstance;
    private Button _button;

    public void SetSourceOption(string text) => _textSourceOption.Text = text;

    public void SetTargetOption(string text) => _textTargetOption.Text = text;

    public void SetCompare() => _compareInstance.SetActive(true);

    /// <summary>
    /// Empties the target text as well, so it must be set again before the next comparison.
    /// </summary>
    public void SetNormal()
    {
        _textTargetOption.Text = "";
        _compareInstance.SetActive(false);
    }

    /// <summary>
    /// Removes the button's handlers too; whoever added one through GetButton has to add it again.
    /// </summary>
    public void Clear()
    {
        _button.Click.Clear();
        _textSourceOption.Text = "";
        SetNormal();
    }

    public Button GetButton() => _button;
}
