/*
 * Keeps the colour of a tab's words in step with its toggle, by a handler added on creation and
 * once more on each enabling. The channel tab adds a button and a callback, and ClearTab takes off
 * what its user attached.
 */
namespace Quellmoor.Game;

/// <summary>A switch whose words change their colour with it.</summary>
public class UiToggleTab : Component
{
    private RichText _textToggleName;
    private Toggle _toggle;
    private Color _toggledTextColor = Color.White;
    private Color _normalTextColor = Color.Black;

    public void SetToggleName(string text) => _textToggleName.Text = text;

    public void SetToggle(bool isOn) => _toggle.IsOn = isOn;

    public void SetToggleGroup(ToggleGroup? group) => _toggle.Group = group;

    public virtual void ClearTab() => SetToggleGroup(null);

    protected override void OnEnabled() => OnChangeToggle(_toggle.IsOn);

    protected virtual void OnChangeToggle(bool isOn) => _textToggleName.Color = isOn ? _toggledTextColor : _normalTextColor;

    /// <summary>
    /// ClearTab leaves this handler in place, so a cleared tab still changes colour.
    /// </summary>
    protected override void OnCreated() => _toggle.Change.Add(OnChangeToggle);
}

/// <summary>The tab of a chat channel; a button on it leads to another channel.</summary>
public sealed class UiChannelToggleTab : UiToggleTab
{
    private Button _button;
    private Action? _onChangeChannel;

    public Button GetButton() => _button;

    /// <summary>
    /// Actions add up until ClearTab; one that is added twice runs twice.
    /// </summary>
    public void AddOnChangeChannel(Action action) => _onChangeChannel += action;

    public void OnClickSlot() => _onChangeChannel?.Invoke();

    public override void ClearTab()
    {
        base.ClearTab();
        _button.Click.Clear();
        _onChangeChannel = null;
    }
}
