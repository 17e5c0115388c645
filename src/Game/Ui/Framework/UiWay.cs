namespace Quellmoor.Game;

/// <summary>A button or tab that opens a window. Until the game has that window there is nothing to press, and nothing lights up.</summary>
public sealed class UiWay : Component
{
    public string Window = "";

    /// <summary>Whether one of these windows can open; else the button is hidden, and its red dot lights none that lead there.</summary>
    public static bool Show(SceneObject button, params string[] windows)
    {
        if (Array.Exists(windows, Templates.Exists))
            return true;
        button.SetActive(false);
        if (button.Get<UiNotifyTarget>() is { } target)
            NotificationManager.Instance.Close(target.NotificationType);
        return false;
    }

    /// <summary>Each time: windows show some buttons only now and then.</summary>
    protected override void OnEnabled() => Show(Owner, Window);
}
