namespace Quellmoor.Game;

/// <summary>Of a switch, such as a tab, or a button that opens and closes by turns: it shows no mark while it is on.</summary>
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
