namespace Quellmoor.Game;

/// <summary>The red dot of something that opens and closes: what is open has been seen.</summary>
public sealed class UiToggleNotifyTarget : UiNotifyTarget
{
    public bool IsToggle { get; private set; }

    public override void SetActiveNotify(bool isActive) => base.SetActiveNotify(isActive && !IsToggle);

    public void OnChangeToggle(bool isActive)
    {
        if (isActive)
            base.SetActiveNotify(false);
        else
            RefreshNotify();
    }

    protected override void OnClickButton()
    {
        IsToggle = !IsToggle;
        OnChangeToggle(IsToggle);
    }
}
