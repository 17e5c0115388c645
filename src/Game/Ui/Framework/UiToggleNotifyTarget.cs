namespace Quellmoor.Game;

/// <summary>The mark on a switch, such as a tab, or on a button that opens and closes by turns: hidden while that is on.</summary>
public sealed class UiToggleNotifyTarget : UiNotifyTarget
{
    protected override void OnEnabled()
    {
        if (NotifyToggle is { } toggle)
            OnChangeToggle(toggle.IsOn);
        base.OnEnabled();
    }

    protected override void OnValueChanged(bool value) => OnChangeToggle(value);

    protected override void OnClickButton() => OnChangeToggle(!IsToggle);
}
